import type { SheetName, SheetRow, Table, TableName } from '#src/data/config/jsonUtil.ts';

const files = import.meta.glob<Record<string, unknown>>('../resources/config/*.json', {
  eager: true,
  import: 'default',
});

/** The rows of a configuration sheet. */
export const rows = <Name extends Exclude<TableName, 'spell_filter'>, Sheet extends SheetName<Name>>(
  table: Name,
  sheet: Sheet,
) => (files[`../resources/config/${table}.json`]?.[sheet as string] ?? []) as SheetRow<Name, Sheet>[];

/** Which cards and roles a spell may choose, by its id. */
export const spellFilters = files['../resources/config/spell_filter.json'] as Table<'spell_filter'>;

/** The moment that a table's date names, on this machine's wall clock, in seconds. */
export const moment = (date: string) => new Date(date.replace(' ', 'T')).getTime() / 1000;

/** Finds the seasons and activities that run at a moment. */
export const runsAt = (now: number) => (row: { StartTime: string; EndTime: string }) =>
  moment(row.StartTime) <= now && now < moment(row.EndTime);
