import { existsSync, readFileSync, writeFileSync } from 'node:fs';
import { tableText } from './layout.ts';
import { sheetsByTable } from './rows.ts';

const fileOf = (name: string) => `resources/config/${name}.json`;

/** The texts of the tables that lie in the resource folder, by name. */
export function readTables(): Record<string, string> {
  const there = [...sheetsByTable.keys()].filter((name) => existsSync(fileOf(name)));
  return Object.fromEntries(there.map((name) => [name, readFileSync(fileOf(name), 'utf8')]));
}

/** Writes every table anew, a record a line. */
export function formatTables() {
  for (const [name, text] of Object.entries(readTables())) writeFileSync(fileOf(name), tableText(JSON.parse(text)));
}
