/**
 * An empty class that holds no fields and no methods.
 */
export class LocalDataMgr {}
