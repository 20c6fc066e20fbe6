/**
 * A class without members; the tests take their TipsMgr from the window folder.
 */
export class TipsMgr {}
