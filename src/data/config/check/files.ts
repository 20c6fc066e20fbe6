import { existsSync, readFileSync, writeFileSync } from 'node:fs';
import type { Columns } from '../sheet.ts';
import * as tables from '../tables.ts';
import { tableText } from './layout.ts';

/** The columns of every sheet, by table. */
export const sheetsByTable = new Map<string, Record<string, Columns>>(Object.entries(tables));

const fileOf = (name: string) => `resources/config/${name}.json`;

/** The texts of the tables that lie in the resource folder. */
export function readTables(): Map<string, string> {
  const there = [...sheetsByTable.keys()].filter((name) => existsSync(fileOf(name)));
  return new Map(there.map((name) => [name, readFileSync(fileOf(name), 'utf8')]));
}

/** Writes every table anew, a record a line. */
export function formatTables() {
  for (const [name, text] of readTables()) writeFileSync(fileOf(name), tableText(JSON.parse(text)));
}
