export class UserSigninData {}
