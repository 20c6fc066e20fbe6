/**
 * A class without members: its instances hold and do nothing.
 */
export class GameDataListner {}
