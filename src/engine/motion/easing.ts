/** Progress as it is shown, from the share of time that has passed: 0 stays 0 and 1 stays 1. */
export type Easing = (t: number) => number;

export const linear: Easing = (t) => t;
export const smooth: Easing = (t) => t * t * (3 - 2 * t);
export const sineIn: Easing = (t) => 1 - Math.cos((t * Math.PI) / 2);
export const sineOut: Easing = (t) => Math.sin((t * Math.PI) / 2);
export const sineInOut: Easing = (t) => (1 - Math.cos(t * Math.PI)) / 2;
/** Slows down towards the middle and gathers speed again. */
export const sineOutIn: Easing = (t) => (t < 0.5 ? sineOut(2 * t) / 2 : (1 + sineIn(2 * t - 1)) / 2);

const SWING = 1.70158 * 1.525;
const backIn: Easing = (t) => t * t * ((SWING + 1) * t - SWING);
/** Takes a run-up and swings past the end before it settles. */
export const backInOut: Easing = (t) => (t < 0.5 ? backIn(2 * t) / 2 : 1 - backIn(2 - 2 * t) / 2);
