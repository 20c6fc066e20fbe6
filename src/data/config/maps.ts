/** Rows by the value of a column; of two with the same value the later one counts. */
export const indexBy = <Row, Name extends keyof Row>(rows: readonly Row[], column: Name): Map<Row[Name], Row> =>
  new Map(rows.map((row) => [row[column], row]));

/** Puts a value at the end of the list of a key. */
export function addTo<Key, Value>(lists: Map<Key, Value[]>, key: Key, value: Value) {
  const list = lists.get(key);
  if (list) list.push(value);
  else lists.set(key, [value]);
}

/** Lists of the rows that share the value of a column, in their order. */
export function groupBy<Row, Name extends keyof Row>(rows: readonly Row[], column: Name): Map<Row[Name], Row[]> {
  const groups = new Map<Row[Name], Row[]>();
  for (const row of rows) addTo(groups, row[column], row);
  return groups;
}

/** Sorts by a number, highest first; rows without it come last, equal ones keep their order. */
export const sortDown = <Row>(rows: Row[], value: (row: Row) => number | undefined): Row[] =>
  rows.sort((a, b) => (value(b) ?? Number.MIN_SAFE_INTEGER) - (value(a) ?? Number.MIN_SAFE_INTEGER));

/** Experience from a level to the next one; at the top that of the last step. */
export function expToNext(levels: ReadonlyMap<number, { readonly TotalExp: number }>, level: number): number {
  const from = Math.min(level, levels.size - 1);
  const expAt = (level: number) => levels.get(level)?.TotalExp ?? 0;
  return expAt(from + 1) - expAt(from);
}

/** Counts one more of a key. */
export const countUp = <Key>(counts: Map<Key, number>, key: Key) => counts.set(key, (counts.get(key) ?? 0) + 1);
