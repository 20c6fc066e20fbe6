export class GameActionInfo {}
