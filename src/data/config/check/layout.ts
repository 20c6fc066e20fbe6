import { isRecord } from './rows.ts';

function inOneLine(value: unknown): string {
  if (Array.isArray(value)) return `[${value.map(inOneLine).join(', ')}]`;
  if (!isRecord(value)) return JSON.stringify(value);
  const columns = named(value, inOneLine);
  return columns.length ? `{ ${columns.join(', ')} }` : '{}';
}

const named = (record: object, textOf: (value: unknown) => string) =>
  Object.entries(record).flatMap(([name, value]) =>
    value === undefined ? [] : `${JSON.stringify(name)}: ${textOf(value)}`,
  );

const block = (open: string, lines: string[], close: string, indent = '') =>
  `${open}\n${lines.map((line) => `${indent}  ${line}`).join(',\n')}\n${indent}${close}`;

/** A record with a column a line, or a list with a record a line. */
export const rowText = (row: object, indent = ''): string =>
  Array.isArray(row) ? block('[', row.map(inOneLine), ']', indent) : block('{', named(row, inOneLine), '}', indent);

function sheetText(rows: unknown): string {
  // Settings are one long record.
  if (Array.isArray(rows) && rows.length === 1 && isRecord(rows[0])) return `[${rowText(rows[0], '  ')}]`;
  return isRecord(rows) || (Array.isArray(rows) && rows.length) ? rowText(rows, '  ') : inOneLine(rows);
}

/** A table as it is read and edited best: a record a line. */
export const tableText = (document: object) => `${block('{', named(document, sheetText), '}')}\n`;
