/*
 * Carries out `npm run tables` and prints the result to the console. Without a word it checks the
 * files, with `format` it rewrites them first, and with a word from `lookups` and an id it loads
 * the tables through the game's own managers and shows one row.
 */
import { serveResources } from '#src/resources.ts';
import { loadTables } from '../managers.ts';
import { checkFiles } from './check.ts';
import { formatTables, readTables } from './files.ts';
import { rowText } from './layout.ts';
import { lookups } from './lookups.ts';

const USAGE = `npm run tables               tells what is wrong in the tables
npm run tables format        writes every table anew, a record a line
npm run tables hero 4        shows a row as its manager finds it; also:
  ${Object.keys(lookups).join(' ')}`;

function check(): boolean {
  const problems = checkFiles(readTables());
  for (const problem of problems) console.log(problem);
  console.log(problems.length ? `Problems: ${problems.length}` : 'The tables fit together.');
  return !problems.length;
}

async function show(word: string, id: number): Promise<boolean> {
  serveResources();
  // The log names what is missing.
  if (!(await loadTables())) return false;
  const row = lookups[word](id);
  console.log(row ? rowText(row) : `There is no ${word} ${id}.`);
  return !!row;
}

/** `npm run tables`. Tells whether all went well. */
export async function runCommand([word, id]: string[]): Promise<boolean> {
  // Formatting goes on into the check, so its result tells whether the tables just written fit
  // together.
  if (word === 'format') formatTables();
  if (!word || word === 'format') return check();
  if (lookups[word] && id) return show(word, Number(id));
  console.log(USAGE);
  return false;
}
