export class UserVipData {}
