import { frame, STEP_SECONDS, setRenderer, stage } from '#engine';
import { createRenderer } from '#src/engine/render/renderer.ts';

/** A small canvas: without a GPU, filling a large one would take longer than all else. */
export const SIZE = { width: 320, height: 180 };
export const DENSITY = SIZE.width / 1600;

const ROUNDS = 60;

export const addCanvas = () => document.body.appendChild(document.createElement('canvas'));

/** Lets the engine draw into a canvas of its own. */
export async function openScreen() {
  const renderer = await createRenderer(addCanvas());
  stage.resize(SIZE.width, SIZE.height);
  renderer.resize(SIZE.width, SIZE.height, DENSITY);
  setRenderer(renderer);
}

export const runFrame = () => frame(STEP_SECONDS);

/** Lets the browser finish what it was given. */
export const pause = () => new Promise((resolve) => setTimeout(resolve, 30));

/** The middle one of the times that a piece of work took, in milliseconds, after some rounds to warm up. */
export async function timeOf(work: () => void, prepare = () => {}): Promise<number> {
  const times: number[] = [];
  for (let round = 0; round < ROUNDS; round++) {
    prepare();
    await pause();
    const begun = performance.now();
    work();
    if (round >= ROUNDS / 4) times.push(performance.now() - begun);
  }
  return times.sort((a, b) => a - b)[Math.floor(times.length / 2)];
}
