// Where the players' cards stand on the versus screen.
import type { TableUserInfo } from '#src/data/tableDataMgr.ts';

export type CardPlace = { seated: TableUserInfo; isEnemy: boolean; x: number; y: number };

const SIDE_X = 431;
const ROWS = { single: -8, upper: 48, lower: -128 };
const COLUMNS = { right: 456, left: -470, top: 244, gap: 40 };

const onSide = (seated: TableUserInfo, isEnemy: boolean, y: number): CardPlace => ({
  seated,
  isEnemy,
  x: isEnemy ? SIDE_X : -SIDE_X,
  y,
});

export const oneAgainstOne = (players: readonly TableUserInfo[], own: TableUserInfo | undefined): CardPlace[] =>
  players.map((seated) => onSide(seated, seated !== own, ROWS.single));

/** Seats 1 and 2 against 3 and 4. The player stands above his partner, the odd seat of the others above the even. */
export function twoAgainstTwo(players: readonly TableUserInfo[], own: TableUserInfo | undefined): CardPlace[] {
  const isFirstSide = (seated?: TableUserInfo) => (seated?.seat ?? 0) < 3;
  return players.map((seated) => {
    const isEnemy = isFirstSide(seated) !== isFirstSide(own);
    const isUpper = isEnemy ? seated.seat % 2 === 1 : seated === own;
    return onSide(seated, isEnemy, isUpper ? ROWS.upper : ROWS.lower);
  });
}

/** Right and left in turn. Staggered, each left card stands a row below the right one before it. */
export const inColumns = (players: readonly TableUserInfo[], cardHeight: number, isStaggered: boolean): CardPlace[] =>
  players.map((seated, i) => ({
    seated,
    isEnemy: false,
    x: i % 2 ? COLUMNS.left : COLUMNS.right,
    y: COLUMNS.top - (isStaggered ? Math.ceil(i / 2) : Math.floor(i / 2)) * (cardHeight + COLUMNS.gap),
  }));
