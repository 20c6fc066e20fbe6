export class UserBuildCardData {}
