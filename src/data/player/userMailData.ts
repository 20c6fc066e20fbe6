export class UserMailData {}
