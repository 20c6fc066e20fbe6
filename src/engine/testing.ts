import { vi } from 'vitest';
import { clock, STEP_RATE } from './core/clock.ts';
import { step } from './loop.ts';

/** The end of a step in whole milliseconds, so that plain timers of whole seconds end with their last step. */
const endOf = (step: number) => Math.round((step * 1000) / STEP_RATE);

/** Lets time pass as on the page: steps, and between them the plain timers that are due. Needs `vi.useFakeTimers()`. */
export function pass(seconds: number) {
  for (let left = Math.round(seconds * STEP_RATE); left > 0; left--) {
    vi.advanceTimersByTime(endOf(clock.step + 1) - endOf(clock.step));
    step();
  }
}
