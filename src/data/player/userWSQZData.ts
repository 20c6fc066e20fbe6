export class UserWSQZData {}
