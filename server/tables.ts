import type { SheetName, SheetRow, TableName } from '#src/data/config/jsonUtil.ts';

const files = import.meta.glob<Record<string, unknown>>('../resources/config/*.json', {
  eager: true,
  import: 'default',
});

/** The rows of a configuration sheet. */
export const rows = <Name extends Exclude<TableName, 'spell_filter'>, Sheet extends SheetName<Name>>(
  table: Name,
  sheet: Sheet,
) => (files[`../resources/config/${table}.json`]?.[sheet as string] ?? []) as SheetRow<Name, Sheet>[];

/** The moment that a table's date names, on this machine's wall clock, in seconds. */
const moment = (date: string) => new Date(date.replace(' ', 'T')).getTime() / 1000;

/** Finds the seasons and activities that run at a moment. */
export const runsAt = (now: number) => (row: { StartTime: string; EndTime: string }) =>
  moment(row.StartTime) <= now && now < moment(row.EndTime);
