export class WinMgr {}
