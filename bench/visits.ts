// Runs in the page.
import { clock, step } from '#engine';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { beginRun } from '../dev/tour/adventure.ts';
import type { Stops } from '../dev/tour/stops.ts';
import { openWindows, type Visit, visit } from '../dev/tour/visit.ts';

const HURRY = 10;
let isMeasured = false;

async function follow(visit: Visit, hurries = true) {
  for (const seconds of visit) {
    for (const end = clock.step + 60 * seconds; clock.step < end; ) {
      await new Promise(requestAnimationFrame);
      // What isn't measured needn't take its time.
      for (let i = 0; hurries && !isMeasured && i < HURRY; i++) step();
    }
  }
}

/** Not in a hurry, as the server has much to answer. */
export const startRun = () => follow(beginRun(), false);

/**
 * Opens and closes each window, with a mark of its path until it closes. On a further visit what the first one began may
 * be under way, and other windows open.
 */
export async function visitAll(stops: Stops, isFirst = true) {
  for (const [path, stop] of Object.entries<string | (() => unknown[])>(stops)) {
    const onStage = (stage: 'opening' | 'closing') => {
      isMeasured = stage === 'opening';
      performance.mark(isMeasured ? path : 'between');
    };
    const home = openWindows().length;
    try {
      await follow(visit(path, stop, onStage));
    } catch (error) {
      if (isFirst) throw error;
      while (openWindows().length > home) WinMgr.closeWin();
    }
  }
}
