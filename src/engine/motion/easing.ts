// Each turns the share of time that has passed into the progress that is shown.

export const linear = (t: number): number => t;
export const smooth = (t: number): number => t * t * (3 - 2 * t);
export const sineIn = (t: number): number => 1 - Math.cos((t * Math.PI) / 2);
export const sineOut = (t: number): number => Math.sin((t * Math.PI) / 2);
export const sineInOut = (t: number): number => (1 - Math.cos(t * Math.PI)) / 2;
/** Slows down towards the middle and gathers speed again. */
export const sineOutIn = (t: number): number => (t < 0.5 ? sineOut(2 * t) / 2 : (1 + sineIn(2 * t - 1)) / 2);

const SWING = 1.70158 * 1.525;
const backIn = (t: number) => t * t * ((SWING + 1) * t - SWING);
/** Takes a run-up and swings past the end before it settles. */
export const backInOut = (t: number): number => (t < 0.5 ? backIn(2 * t) / 2 : 1 - backIn(2 - 2 * t) / 2);

export const easings = { linear, smooth, sineIn, sineOut, sineInOut, sineOutIn, backInOut };
/** Tweens and clips name their easing: clips are plain data. */
export type Easing = keyof typeof easings;
