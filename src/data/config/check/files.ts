import { existsSync, readFileSync } from 'node:fs';
import type { Columns } from '../sheet.ts';
import * as tables from '../tables.ts';

/** The columns of every sheet, by table. */
export const sheetsByTable = new Map<string, Record<string, Columns>>(Object.entries(tables));

export const fileOf = (name: string) => `resources/config/${name}.json`;

/** The tables as they lie in the resource folder, those that exist. */
export function readTables(): Record<string, unknown> {
  const there = [...sheetsByTable.keys()].filter((name) => existsSync(fileOf(name)));
  return Object.fromEntries(there.map((name) => [name, JSON.parse(readFileSync(fileOf(name), 'utf8'))]));
}
