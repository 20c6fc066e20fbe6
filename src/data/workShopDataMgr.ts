export class WorkShopDataMgr {}
