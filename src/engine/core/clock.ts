/** Steps a second; every step lasts the same. */
export const STEP_RATE = 60;
export const STEP_SECONDS = 1 / STEP_RATE;

let steps = 0;

/** Counts the steps of the frame loop. What begins now is first due in the next step, wherever in a frame it began. */
export const clock = {
  /** The number of the running step, or of the last one between frames. */
  get step() {
    return steps;
  },
  /** Seconds that have passed in whole steps since a step number. */
  since: (step: number): number => (steps - step) / STEP_RATE,
  /** Whether a time that began at a step is over: never in the step in which it began. */
  isOver: (begun: number, seconds: number): boolean => steps > begun && (steps - begun) / STEP_RATE >= seconds - 1e-6,
  advance: () => {
    steps++;
  },
};
