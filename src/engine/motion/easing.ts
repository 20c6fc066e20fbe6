const sineIn = (t: number) => 1 - Math.cos((t * Math.PI) / 2);
const sineOut = (t: number) => Math.sin((t * Math.PI) / 2);

const SWING = 1.70158 * 1.525;
const backIn = (t: number) => t * t * ((SWING + 1) * t - SWING);

/** Progress as it is shown, from the share of time that has passed. */
export const easings = {
  linear: (t: number): number => t,
  smooth: (t: number): number => t * t * (3 - 2 * t),
  sineIn,
  sineOut,
  sineInOut: (t: number): number => (1 - Math.cos(t * Math.PI)) / 2,
  /** Slows down towards the middle and gathers speed again. */
  sineOutIn: (t: number): number => (t < 0.5 ? sineOut(2 * t) / 2 : (1 + sineIn(2 * t - 1)) / 2),
  /** Takes a run-up and swings past the end before it settles. */
  backInOut: (t: number): number => (t < 0.5 ? backIn(2 * t) / 2 : 1 - backIn(2 - 2 * t) / 2),
};
/** The name of an easing: clips hold plain data only. */
export type Easing = keyof typeof easings;
