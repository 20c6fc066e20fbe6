/*
 * Compares the raw tables with the columns declared for their sheets, before anything is known
 * about what the rows mean. It goes from tables to sheets to rows, and descends into nested
 * records by recursion between cellProblems and recordProblems, which build up the name of the
 * cell on the way. Pairs of columns that form a period are found once, when the module loads.
 */
import type { CellKind, Column, Columns } from '../sheets/sheet.ts';
import { type Documents, doubles, everyRow, isPack, isRecord, sheetsByTable } from './rows.ts';

/**
 * Refuses fractions and also numbers written as text, such as "5".
 */
const isNumber = (value: unknown) => Number.isInteger(value);
const isText = (value: unknown) => typeof value === 'string';
/**
 * An empty list fits any kind of list.
 */
const listOf = (fits: (value: unknown) => boolean) => (value: unknown) => Array.isArray(value) && value.every(fits);

/** "2024-02-30 00:00:00" has the right form but is no day. */
function isDate(value: unknown) {
  if (typeof value !== 'string' || !/^\d{4}-\d\d-\d\d \d\d:\d\d:\d\d$/.test(value)) return false;
  // Read as UTC, so the time zone of the machine can't shift it. A time that rolls over comes back
  // as another text: "2024-01-01 24:00:00" returns as the 2nd of January. The check for NaN must
  // come first, since toISOString throws on an invalid date.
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

/**
 * Nested records and lists may be left out, as may kinds with a question mark.
 */
const mayBeEmpty = (column: Column) => typeof column !== 'string' || column.endsWith('?') || column.endsWith('[]');

function* cellProblems(column: Column, value: unknown, name: string): Generator<string> {
  if (typeof column === 'string') {
    // "n?" is checked as "n": an optional cell may be absent, but if it is there it must fit, so
    // null is refused.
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
  // Cuts the dot off the prefix: "Pack." is told as "Pack", an empty prefix as the row itself. The
  // return ends the check, as there are no columns to go through.
  if (!isRecord(record)) return yield `${prefix.slice(0, -1) || 'the row'} is no record`;
  for (const name of Object.keys(record)) {
    // hasOwn keeps a column called "constructor" from being found on the prototype.
    if (Object.hasOwn(columns, name)) yield* cellProblems(columns[name], record[name], prefix + name);
    else yield `there is no column ${prefix}${name}`;
  }
  for (const [name, column] of Object.entries(columns))
    if (!mayBeEmpty(column) && !Object.hasOwn(record, name)) yield `${prefix}${name} is missing`;
}

/** The columns of a sheet that are the two ends of a period. */
const periodsOf = (columns: Columns): [start: string, end: string][] =>
  Object.keys(columns).flatMap((start) => {
    // Example: SellStartTime gives SellEndTime. A name without Start or Open stays as it is and
    // makes no period.
    const end = start.replace('Start', 'End').replace('Open', 'Close');
    const isPeriod = end !== start && String(columns[start]).startsWith('date') && Object.hasOwn(columns, end);
    return isPeriod ? [[start, end]] : [];
  });
/**
 * The key is the columns object itself, so rows must come with that very object; for another one
 * no periods are found.
 */
const periods = new Map([...sheetsByTable.values()].flatMap(Object.values).map((sheet) => [sheet, periodsOf(sheet)]));

function* periodProblems(columns: Columns, row: unknown): Generator<string> {
  if (!isRecord(row)) return;
  for (const [start, end] of periods.get(columns) ?? []) {
    // The fixed form of the dates lets them be compared as text. If both ends are absent, two
    // equal words are compared and nothing is reported.
    if (start in row !== end in row) yield `${start} and ${end} go together`;
    else if (String(row[start]) > String(row[end])) yield `${start} lies after ${end}`;
  }
}

/** What the tables, sheets, rows and cells have that they should not, and what is missing. */
export function* formProblems(documents: Documents): Generator<string> {
  for (const [table, sheets] of sheetsByTable) {
    const document = documents[table];
    if (!isRecord(document)) {
      // One complaint stands for the whole table; its sheets are not looked at.
      yield `${table}: there is no such table`;
      continue;
    }
    for (const sheet of Object.keys(sheets))
      if (!Object.keys(document[sheet] ?? []).length) yield `${table} ${sheet}: there are no rows`;
    for (const sheet of Object.keys(document))
      if (!sheets[sheet] && !['Tool', 'Version', 'DoNotUseThis'].includes(sheet))
        yield `${table}: there is no sheet ${sheet}`;
  }
  // Kept as a list because it is gone through twice, the second time for keys that occur more than
  // once.
  const rows = [...everyRow(documents)];
  for (const { where, columns, row } of rows) {
    for (const problem of recordProblems(columns, row)) yield `${where}: ${problem}`;
    for (const problem of periodProblems(columns, row)) yield `${where}: ${problem}`;
  }
  for (const where of doubles(rows.map((row) => row.where))) yield `${where}: there are two rows with this key`;
}
