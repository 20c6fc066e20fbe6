export class UserDeckData {}
