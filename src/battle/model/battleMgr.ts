export class BattleMgr {}
