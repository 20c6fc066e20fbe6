/** The entry of that turn, where a list is gone through again and again. */
export const inTurn = <T>(list: readonly T[] = [], turn: number): T => list[Math.floor(turn) % list.length];
