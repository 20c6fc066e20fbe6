import { clock, STEP_SECONDS } from './core/clock.ts';
import { device } from './core/device.ts';
import { stepTimers } from './core/timers.ts';
import { deliverInput } from './input/router.ts';
import { runLayout } from './layout/pass.ts';
import { stepMotion } from './motion/motion.ts';
import { takeChanged } from './tree/changes.ts';
import { finishDestroyed, runStarts, runUpdates } from './tree/life.ts';
import { stage } from './tree/stage.ts';

/** Draws what changed since it was last asked, in a frame whose work began at that moment of `device.elapsed`. */
export type Renderer = { draw(began: number): void };

const MOST_STEPS = 5;
let owed = 0;
let renderer: Renderer | undefined;

export const setRenderer = (r: Renderer | undefined) => {
  renderer = r;
};

/** One step of everything, always a sixtieth of a second. The order is what the game counts on. */
export function step() {
  clock.advance();
  finishDestroyed();
  stage.switchScene();
  deliverInput();
  runStarts(stage.world);
  runUpdates(STEP_SECONDS);
  runLayout();
  stepTimers();
  stepMotion();
  runLayout();
  finishDestroyed();
}

/** A frame of the display: as many steps as its time holds, then one picture. What a slow display misses is dropped. */
export function frame(seconds: number) {
  const began = device.elapsed();
  owed = Math.min(owed + seconds, MOST_STEPS * STEP_SECONDS);
  for (; owed > STEP_SECONDS - 1e-3; owed -= STEP_SECONDS) step();
  draw(began);
}

export function draw(began = device.elapsed()) {
  if (renderer) renderer.draw(began);
  else for (const node of takeChanged()) node.changed = 0;
}
