import { checkTables } from './check.ts';
import { formatTables, readTables } from './files.ts';

/** `npm run tables`: tells what is wrong in the tables. Gives the exit code. */
export function runCommand([word]: string[]): number {
  if (word === 'format') formatTables();
  const problems = checkTables(readTables());
  for (const problem of problems) console.log(problem);
  console.log(problems.length ? `${problems.length} problems` : 'The tables fit together.');
  return problems.length ? 1 : 0;
}
