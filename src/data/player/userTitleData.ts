export class UserTitleData {}
