export class UserDataMgr {}
