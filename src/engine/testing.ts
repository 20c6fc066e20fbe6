import { vi } from 'vitest';
import { clock, STEP_RATE } from './core/clock.ts';
import { host } from './host/host.ts';
import { secrets } from './host/secrets.ts';
import { setStorageArea } from './host/storage.ts';
import { draw, step } from './loop.ts';
import { stage } from './tree/stage.ts';

/** The end of a step in whole milliseconds, so that plain timers of whole seconds end with their last step. */
const endOf = (step: number) => Math.round((step * 1000) / STEP_RATE);

/** Lets time pass as on the page: steps, and between them the plain timers that are due. Needs `vi.useFakeTimers()`. */
export function pass(seconds: number) {
  for (let left = Math.round(seconds * STEP_RATE); left > 0; left--) {
    vi.advanceTimersByTime(endOf(clock.step + 1) - endOf(clock.step));
    step();
  }
}

/** An empty stage on a desktop that has stored nothing. */
export function clearPage() {
  stage.reset();
  // What has changed waits for a picture, which tests don't draw.
  draw();
  setStorageArea();
  secrets.reset();
  Object.assign(host, { profile: 'desktop', system: 'other', calls: undefined });
}
