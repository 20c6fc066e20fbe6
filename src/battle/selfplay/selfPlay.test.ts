import { test } from 'vitest';
import { useGame } from '#src/testing.ts';
import { ROWS } from '../../../server/battle/rows/index.ts';
import { SelfPlay } from './selfPlay.ts';

declare module 'vitest' {
  interface TaskMeta {
    /** For `npm run selfplay`. */
    selfPlay?: { comparisons: number; rowsNotRun: number[] };
  }
}

useGame();

const seeds = (process.env.SELFPLAY_SEEDS ?? '1,2,3,4,5,6').split(',').map(Number);

test.for(seeds)('seed %i', { timeout: 180_000 }, (seed, { task }) => {
  const match = new SelfPlay(seed);
  match.play();
  const { comparisons, rowsRun } = match;
  const rowsNotRun = Object.keys(ROWS)
    .map(Number)
    .filter((id) => !rowsRun.includes(id));
  task.meta.selfPlay = { comparisons, rowsNotRun };
});
