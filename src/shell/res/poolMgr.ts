export class PoolMgr {}
