export class TableDataMgr {}
