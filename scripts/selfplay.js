// The real client plays whole matches against robots: `npm run selfplay -- 500`. A second number is the first seed.
// The seeds take the modes in turn, unless a third number names one.
import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { existsSync, mkdtempSync, readFileSync, rmSync } from 'node:fs';
import { availableParallelism, tmpdir } from 'node:os';
import { join } from 'node:path';
import { installPackages } from './packages.js';

/** @typedef {{ title: string, status: string, failureMessages: string[], meta: import('vitest').TaskMeta }} Played */

const TEST = 'src/battle/selfplay/selfPlay.test.ts';
/** Of further failures only the first line is shown. */
const FULL_REPORTS = 5;

const [count = 50, first = 1, mode] = process.argv.slice(2).map(Number);
// Text becomes NaN and is refused here, before anything is installed; a missing mode passes as 1
// but stays undefined.
if (![count, first, mode ?? 1].every((number) => Number.isInteger(number) && number > 0))
  throw new Error('npm run selfplay -- <how many matches> <first seed> <mode>');
await installPackages();

const folder = mkdtempSync(join(tmpdir(), 'selfplay-'));
/**
 * No more workers than matches, or some would get no seeds. Unset, 0 or text in SELFPLAY_WORKERS
 * leaves the number to the machine.
 */
const workers = Math.min(count, Number(process.env.SELFPLAY_WORKERS) || availableParallelism());
/**
 * Dealt out in turn: of seeds 1 to 10 among 4 workers, worker 1 plays 2, 6 and 10.
 */
const seeds = Array.from({ length: count }, (_, i) => first + i);

/** @param {number} worker @returns {Promise<Played[]>} */
async function play(worker) {
  const file = join(folder, `${worker}.json`);
  const env = {
    ...process.env,
    SELFPLAY_MODE: `${mode ?? ''}`,
    SELFPLAY_SEEDS: seeds.filter((_, i) => i % workers === worker).join(),
  };
  const command = [
    'node_modules/vitest/vitest.mjs',
    'run',
    '--project=unit',
    '--reporter=json',
    `--outputFile=${file}`,
  ];
  // The exit code isn't looked at, since the report tells which matches failed.
  await once(spawn(process.execPath, [...command, TEST], { env, stdio: ['ignore', 'ignore', 'inherit'] }), 'close');
  // A process that died early leaves no report; its matches are then missing from the results, not
  // failed.
  const [result] = existsSync(file) ? JSON.parse(readFileSync(file, 'utf8')).testResults : [];
  if (result?.message) console.error(result.message);
  return result?.assertionResults ?? [];
}

const begun = Date.now();
const played = (await Promise.all(Array.from({ length: workers }, (_, worker) => play(worker)))).flat();
rmSync(folder, { recursive: true });

const failed = played.filter(({ status }) => status === 'failed');
for (const [i, { title, failureMessages }] of failed.entries()) {
  // Cuts the leading "Error: " and the stack from SelfPlay.play downwards; frames above that stay.
  const report = failureMessages[0].replace(/^Error: |\n +at SelfPlay\.play[\s\S]*/g, '');
  console.log(`${title}: ${i < FULL_REPORTS ? `${report}\n` : report.split('\n')[0]}`);
}
/**
 * A passed test without selfPlay data is dropped here, and so doesn't count as passed below.
 */
const passed = played.flatMap(({ status, meta }) => (status === 'passed' && meta.selfPlay) || []);
/**
 * A row that no match ran stands in every list, so filtering the first is enough: [3, 8] and [8,
 * 9] leave 8. Without a passed match this is undefined, and the line isn't printed.
 */
const neverRun = passed[0]?.rowsNotRun.filter((id) => passed.every(({ rowsNotRun }) => rowsNotRun.includes(id)));
const comparisons = passed.reduce((sum, match) => sum + match.comparisons, 0);
if (neverRun) console.log(`Rows that never ran: ${neverRun.join(', ') || 'none'}`);
const deeds = Object.keys(passed[0]?.deeds ?? {}).map(
  (deed) => `${deed} ${passed.filter((match) => match.deeds[deed]).length}`,
);
if (deeds.length) console.log(`Matches in which the player has: ${deeds.join(', ')}`);
const seconds = Math.round((Date.now() - begun) / 1000);
console.log(`${passed.length} of ${count} matches passed, ${comparisons} states compared, in ${seconds} s`);
// Compared with the number asked for, because matches lost with their worker never show up in
// failed.
process.exit(passed.length === count ? 0 : 1);
