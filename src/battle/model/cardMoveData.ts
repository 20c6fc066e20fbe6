import type { Point } from '#engine';

/** One card on its way across the table. Both points are in the space of the card-move layer. */
export class CardMoveData {
  fromPos: Point | undefined;
  toPos: Point | undefined;
  /** 0 shows a back. */
  cardId = 0;
  /** Which back. */
  isBuild = false;

  static create(): CardMoveData {
    return new CardMoveData();
  }

  clear() {
    this.fromPos = this.toPos = undefined;
  }
}
