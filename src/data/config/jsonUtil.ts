import { assets } from '#engine';
import type { Row } from './sheets/sheet.ts';

type Tables = typeof import('./sheets/tables.ts');
export type TableName = keyof Tables;
export type SheetName<Name extends TableName> = keyof Tables[Name];

/** The target filters are found by the id of their spell, all other rows stand in lists. */
type Rows<Name, Sheet> = Name extends 'spell_filter' ? { [spellId: string]: Row<Sheet> | undefined } : Row<Sheet>[];
/** A loaded table. A sheet without rows may be missing. */
export type Table<Name extends TableName> = { [Sheet in SheetName<Name>]?: Rows<Name, Tables[Name][Sheet]> };
export type SheetRow<Name extends TableName, Sheet extends SheetName<Name>> = Row<Tables[Name][Sheet]>;

/** The configuration tables. All readers share one object a table, and see what others sort or add there. */
export class JsonUtil {
  private static readonly tables = new Map<TableName, unknown>();

  static get<Name extends TableName>(name: Name): Table<Name> | undefined {
    return JsonUtil.tables.get(name) as Table<Name> | undefined;
  }

  /** The rows of a sheet in their order; none before the table is there. */
  static rows<Name extends Exclude<TableName, 'spell_filter'>, Sheet extends SheetName<Name>>(
    name: Name,
    sheet: Sheet,
  ) {
    return (JsonUtil.get(name)?.[sheet] ?? []) as SheetRow<Name, Sheet>[];
  }

  /** Hands over a table, at once if it is there. One that can't be loaded gives nothing, and the next call tries again. */
  static load<Name extends TableName>(name: Name, done: (table: Table<Name> | undefined) => void) {
    const there = JsonUtil.get(name);
    if (there) return done(there);
    assets.load(`config/${name}`, 'json', undefined, (_, asset) => {
      if (asset) JsonUtil.tables.set(name, asset.json);
      done(JsonUtil.get(name));
    });
  }

  static loadAsync<Name extends TableName>(name: Name): Promise<Table<Name> | undefined> {
    return new Promise((resolve) => JsonUtil.load(name, resolve));
  }

  static release(name: TableName) {
    JsonUtil.tables.delete(name);
    assets.release(`config/${name}`, 'json');
  }
}
