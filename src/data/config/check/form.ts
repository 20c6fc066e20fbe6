import type { CellKind, Column, Columns } from '../sheet.ts';

type Plain = Record<string, unknown>;
const isRecord = (value: unknown): value is Plain =>
  typeof value === 'object' && value !== null && !Array.isArray(value);
const isNumber = (value: unknown) => Number.isInteger(value);
const isText = (value: unknown) => typeof value === 'string';
const listOf = (fits: (value: unknown) => boolean) => (value: unknown) => Array.isArray(value) && value.every(fits);
const isPack = (value: unknown) =>
  isRecord(value) && Object.keys(value).sort().join() === 'Count,Id' && Object.values(value).every(isNumber);

/** "2024-02-30 00:00:00" has the right form but is no day. */
function isDate(value: unknown) {
  if (typeof value !== 'string' || !/^\d{4}-\d\d-\d\d \d\d:\d\d:\d\d$/.test(value)) return false;
  const time = new Date(`${value.replace(' ', 'T')}Z`);
  return !Number.isNaN(time.getTime()) && time.toISOString().slice(0, 19) === value.replace(' ', 'T');
}

const cells: Record<CellKind, { fits: (value: unknown) => boolean; is: string }> = {
  key: { fits: isNumber, is: 'a whole number' },
  textKey: { fits: isText, is: 'a text' },
  n: { fits: isNumber, is: 'a whole number' },
  t: { fits: isText, is: 'a text' },
  rt: { fits: isText, is: 'a text' },
  f: { fits: (value) => typeof value === 'boolean', is: 'true' },
  1: { fits: (value) => value === 1, is: 'the number 1' },
  date: { fits: isDate, is: 'a date such as "2024-01-01 00:00:00"' },
  pack: { fits: isPack, is: 'an { Id, Count }' },
  'n[]': { fits: listOf(isNumber), is: 'a list of whole numbers' },
  't[]': { fits: listOf(isText), is: 'a list of texts' },
  'pack[]': { fits: listOf(isPack), is: 'a list of { Id, Count }' },
};

const mayBeEmpty = (column: Column) => typeof column !== 'string' || column.endsWith('?') || column.endsWith('[]');

function* cellProblems(column: Column, value: unknown, name: string): Generator<string> {
  if (typeof column === 'string') {
    const { fits, is } = cells[column.replace('?', '') as CellKind];
    if (!fits(value)) yield `${name} is ${JSON.stringify(value)}, not ${is}`;
  } else if (!Array.isArray(column)) {
    yield* recordProblems(column as Columns, value, `${name}.`);
  } else if (Array.isArray(value)) {
    for (const part of value) yield* recordProblems(column[0], part, `${name}.`);
  } else {
    yield `${name} is no list`;
  }
}

function* recordProblems(columns: Columns, record: unknown, prefix = ''): Generator<string> {
  if (!isRecord(record)) return yield `${prefix.slice(0, -1) || 'row'} is no record`;
  for (const name of Object.keys(record)) {
    if (Object.hasOwn(columns, name)) yield* cellProblems(columns[name], record[name], prefix + name);
    else yield `there is no column ${prefix}${name}`;
  }
  for (const [name, column] of Object.entries(columns))
    if (!mayBeEmpty(column) && !Object.hasOwn(record, name)) yield `${prefix}${name} is missing`;
}

const keysOf = (columns: Columns) =>
  Object.keys(columns).filter((name) => columns[name] === 'key' || columns[name] === 'textKey');

/** What a row is called in a complaint: its key, or else its place. */
const nameOf = (keys: string[], row: unknown, index: number | string) =>
  keys.length && isRecord(row) ? keys.map((key) => row[key]).join(', ') : index;

function* sheetProblems(columns: Columns, rows: unknown): Generator<string> {
  if (isRecord(rows)) {
    // Rows by id instead of a list.
    for (const [id, row] of Object.entries(rows))
      for (const problem of recordProblems(columns, row)) yield `${id}: ${problem}`;
    return;
  }
  if (!Array.isArray(rows) || !rows.length) return yield 'there are no rows';
  const keys = keysOf(columns);
  const seen = new Set<unknown>();
  for (const [i, row] of rows.entries()) {
    const name = nameOf(keys, row, i);
    for (const problem of recordProblems(columns, row)) yield `${name}: ${problem}`;
    if (keys.length && seen.has(name)) yield `${name}: there are two rows with this key`;
    seen.add(name);
  }
}

/** What a table's sheets, columns, cells and keys have that they should not. */
export function* formProblems(name: string, sheets: Record<string, Columns>, document: unknown): Generator<string> {
  if (!isRecord(document)) return yield `${name}: the file holds no table`;
  for (const [sheet, columns] of Object.entries(sheets))
    for (const problem of sheetProblems(columns, document[sheet])) yield `${name} ${sheet} ${problem}`;
  for (const sheet of Object.keys(document))
    if (!sheets[sheet] && !['Tool', 'Version', 'DoNotUseThis'].includes(sheet))
      yield `${name}: there is no sheet ${sheet}`;
}
