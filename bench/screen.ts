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

/** Lets the browser finish drawing and throw away what earlier work has left, or the next would pay for that. */
async function settle() {
  (globalThis as { gc?(): void }).gc?.();
  await new Promise((resolve) => setTimeout(resolve, 20));
  for (const canvas of document.querySelectorAll('canvas')) canvas.getContext('webgl2')?.finish();
}

type Work = {
  run(): void;
  /** How often it runs at a stretch; the time is that of one run. */
  times?: number;
  /** What must be done before and doesn't count. */
  prepare?(): void;
};

/** Milliseconds that each piece of work takes, measured in turn: the middle of many rounds, without those that warm up. */
export async function timesOf(...works: Work[]): Promise<number[]> {
  const times: number[][] = works.map(() => []);
  for (let round = 0; round < ROUNDS; round++) {
    for (const [which, { run, prepare, times: runs = 1 }] of works.entries()) {
      prepare?.();
      await settle();
      const begun = performance.now();
      for (let i = 0; i < runs; i++) run();
      if (round >= ROUNDS / 4) times[which].push((performance.now() - begun) / runs);
    }
  }
  return times.map((all) => all.sort((a, b) => a - b)[Math.floor(all.length / 2)]);
}

/** Milliseconds of each of some frames; pictures arrive between them. */
export async function timesOfFrames(count: number, before: (frame: number) => void): Promise<number[]> {
  const times: number[] = [];
  for (let i = 0; i < count; i++) {
    await new Promise(requestAnimationFrame);
    const begun = performance.now();
    before(i);
    runFrame();
    times.push(performance.now() - begun);
  }
  return times;
}
