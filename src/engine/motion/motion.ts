import { clock } from '../core/clock.ts';
import { reportError } from '../core/log.ts';

type Motion = { run: () => void; begun: number; live: boolean; complaint: string };

let motions: Motion[] = [];
let someEnded = false;

/**
 * Calls back in each step, in the order of registration, until the returned function is called.
 * The first call comes one step after the one that is running, or with the coming one between frames.
 */
export function everyStep(run: () => void): () => void {
  const motion = { run, begun: clock.step, live: true, complaint: '' };
  motions.push(motion);
  return () => {
    motion.live = false;
    someEnded = true;
  };
}

/** One step of tweens, clips, skeletons, sounds and videos. */
export function stepMotion() {
  for (const motion of motions) {
    if (!motion.live || motion.begun === clock.step) continue;
    try {
      motion.run();
    } catch (error) {
      // Sixty times a second the same complaint would drown the log.
      if (String(error) !== motion.complaint) reportError('motion', error);
      motion.complaint = String(error);
    }
  }
  if (!someEnded) return;
  motions = motions.filter((motion) => motion.live);
  someEnded = false;
}
