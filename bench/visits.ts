// Runs in the page.
import { clock, step } from '#engine';
import { beginRun } from '../dev/tour/adventure.ts';
import type { Stops } from '../dev/tour/stops.ts';
import { type Visit, visit } from '../dev/tour/visit.ts';

const HURRY = 10;
let isMeasured = false;

async function follow(visit: Visit) {
  for (const seconds of visit) {
    for (const end = clock.step + 60 * seconds; clock.step < end; ) {
      await new Promise(requestAnimationFrame);
      // What isn't measured needn't take its time.
      for (let i = 0; !isMeasured && i < HURRY; i++) step();
    }
  }
}

export const startRun = () => follow(beginRun());

/** Opens and closes each window, with a mark of its path until it closes. */
export async function visitAll(stops: Stops) {
  for (const [path, stop] of Object.entries<string | (() => unknown[])>(stops)) {
    const onStage = (stage: 'opening' | 'closing') => {
      isMeasured = stage === 'opening';
      performance.mark(isMeasured ? path : 'between');
    };
    await follow(visit(path, stop, onStage));
  }
}
