export class GameAnimateMgr {}
