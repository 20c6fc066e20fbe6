/*
 * Plays one whole match for each seed, and leaves in the test's meta what was compared, which rows
 * didn't run and which deeds were done. A fault in the match fails the test by an exception from
 * `play`.
 */
import { test } from 'vitest';
import { useGame } from '#src/testing.ts';
import { ROWS } from '../../../server/battle/rows/index.ts';
import { DEED_NAMES } from './deeds.ts';
import { SelfPlay } from './selfPlay.ts';
import { MODE_IDS, modeOfSeed } from './tables.ts';

declare module 'vitest' {
  interface TaskMeta {
    /** For `npm run selfplay`. */
    selfPlay?: { comparisons: number; rowsNotRun: number[]; deeds: Record<string, boolean> };
  }
}

useGame();

const { SELFPLAY_SEEDS, SELFPLAY_MODE } = process.env;
/**
 * Seeds from 1 up to the number of modes give each mode once.
 */
const seeds = SELFPLAY_SEEDS?.split(',').map(Number) ?? MODE_IDS.map((_, i) => i + 1);
/**
 * Unset, SELFPLAY_MODE becomes NaN, and the seed picks the mode.
 */
const matches = seeds.map((seed) => [seed, Number(SELFPLAY_MODE) || modeOfSeed(seed)]);

test.for(matches)('seed %i, mode %i', { timeout: 180_000 }, ([seed, modeId], { task }) => {
  const match = new SelfPlay(seed, modeId);
  match.play();
  const { comparisons, rowsRun, deeds } = match;
  const rowsNotRun = Object.keys(ROWS)
    .map(Number)
    .filter((id) => !rowsRun.includes(id));
  task.meta.selfPlay = {
    comparisons,
    rowsNotRun,
    deeds: Object.fromEntries(DEED_NAMES.map((deed) => [deed, deeds.includes(deed)])),
  };
});
