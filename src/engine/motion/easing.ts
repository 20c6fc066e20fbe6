/** Progress as it is shown, from the share of time that has passed: 0 stays 0 and 1 stays 1. */
export type Easing = (t: number) => number;
