/*
 * Fixes the sides by seat and hands wishes for cards to the shared helpers, before an open
 * question can see them.
 */
import type { Mode } from './mode.ts';
import { askForCard, forgetWishes, wishesKnownTo } from './neededCards.ts';

/** Seats 1 and 2 against seats 3 and 4. */
export const twoAgainstTwo: Mode = {
  seat: ({ seats }) => seats.map((one) => ({ ...one, side: one.seat <= 2 ? 1 : 2 })),
  picksInSilence: true,
  picksInPairs: true,
  bansInTurn: true,
  sharesHands: true,
  resumeNotices: wishesKnownTo,
  request(battle, role, move) {
    if (move.name === 'CReqSetNeedCard') askForCard(battle, role, move.fields);
    // True keeps the referee from reading the move as an answer.
    return move.name === 'CReqSetNeedCard';
  },
  cardsLeft: forgetWishes,
};
