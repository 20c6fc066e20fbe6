export class CardMoveData {}
