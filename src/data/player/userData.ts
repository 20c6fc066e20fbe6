export class UserData {}
