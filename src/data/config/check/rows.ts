import type { JsonUtil } from '../jsonUtil.ts';
import type { Columns, ItemPack } from '../sheets/sheet.ts';
import * as tables from '../sheets/tables.ts';

/** The tables as their files hold them, by name. */
export type Documents = Record<string, unknown>;
export type Plain = Record<string, unknown>;
export const isRecord = (value: unknown): value is Plain =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

export const isPack = (value: unknown): value is ItemPack =>
  isRecord(value) && Object.keys(value).length === 2 && Number.isInteger(value.Id) && Number.isInteger(value.Count);

/** The columns of every sheet, by table. */
export const sheetsByTable = new Map<string, Record<string, Columns>>(Object.entries(tables));

const keysOf = (columns: Columns) =>
  Object.keys(columns).filter((name) => columns[name] === 'key' || columns[name] === 'textKey');

/** A row of any sheet; `where` names it in a complaint. */
export type Found = { where: string; sheet: string; columns: Columns; row: unknown };

export function* everyRow(documents: Documents): Generator<Found> {
  for (const [table, sheets] of sheetsByTable) {
    const document = documents[table];
    if (!isRecord(document)) continue;
    for (const [sheet, columns] of Object.entries(sheets)) {
      const keys = keysOf(columns);
      // The target filters stand under the ids of their spells.
      for (const [place, row] of Object.entries(document[sheet] ?? [])) {
        const name = keys.length && isRecord(row) ? keys.map((key) => row[key]).join(', ') : place;
        yield { where: `${table} ${sheet} ${name}`, sheet, columns, row };
      }
    }
  }
}

/** Gives the rows of a sheet, none if it is missing. No manager has sorted them. */
export type Rows = typeof JsonUtil.rows;
export const rowsOf = (documents: Documents): Rows =>
  ((name: string, sheet: string) => (documents[name] as Plain | undefined)?.[sheet] ?? []) as Rows;

export const idsOf = <Row, Name extends keyof Row>(rows: readonly Row[], column: Name): Set<Row[Name]> =>
  new Set(rows.map((row) => row[column]));

/** What stands more than once. */
export function doubles<T>(values: readonly T[]): Set<T> {
  const seen = new Set<T>();
  return new Set(values.filter((value) => seen.size === seen.add(value).size));
}
