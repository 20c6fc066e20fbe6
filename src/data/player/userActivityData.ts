export class UserActivityData {}
