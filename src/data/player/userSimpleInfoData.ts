export class UserSimpleInfoData {}
