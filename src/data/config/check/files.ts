import { isUtf8 } from 'node:buffer';
import { existsSync, readFileSync, writeFileSync } from 'node:fs';
import { tableText } from './layout.ts';
import { sheetsByTable } from './rows.ts';

const fileOf = (name: string) => `resources/config/${name}.json`;

/** In another encoding the Chinese would be lost without a word. */
function textOf(name: string): string {
  const bytes = readFileSync(fileOf(name));
  const text = bytes.toString();
  if (!isUtf8(bytes) || text.startsWith('\uFEFF')) throw new Error(`${fileOf(name)}: save it as UTF-8 without BOM`);
  return text;
}

/** The texts of the tables that lie in the resource folder, by name. */
export function readTables(): Record<string, string> {
  const there = [...sheetsByTable.keys()].filter((name) => existsSync(fileOf(name)));
  return Object.fromEntries(there.map((name) => [name, textOf(name)]));
}

/** Writes every table anew, a record a line. */
export function formatTables() {
  for (const [name, text] of Object.entries(readTables())) writeFileSync(fileOf(name), tableText(JSON.parse(text)));
}
