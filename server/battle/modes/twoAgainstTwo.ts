import type { Mode } from './mode.ts';

/** Seats 1 and 2 against seats 3 and 4. */
export const twoAgainstTwo: Mode = {
  seat: ({ seats }) => seats.map((one) => ({ ...one, side: one.seat <= 2 ? 1 : 2 })),
  picksInPairs: true,
  sharesHands: true,
};
