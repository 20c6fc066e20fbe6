import { assets, JsonAsset } from '#engine';
import { START_TABLES } from '#src/shell/atStart.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { JsonUtil, type TableName } from './jsonUtil.ts';
import { initManagers } from './managers.ts';

/** Tables as a test writes them: only the sheets and columns that matter to it. */
export type Fixtures = { [Table in TableName]?: Record<string, unknown> };

/** No table is there, as before the start. */
export function dropTables() {
  for (const name of [...START_TABLES, 'workshop'] as const) JsonUtil.release(name);
  GameCore.globalData = undefined;
}

/** Puts these tables in place of all others and makes the managers ready. */
export async function useTables(tables: Fixtures) {
  const nameOf = (path: string) => path.replace('config/', '') as TableName;
  dropTables();
  assets.reset();
  assets.addSource({
    has: (type, path) => type === 'json' && !!tables[nameOf(path)],
    list: () => [],
    read: (_, path) => new JsonAsset(path, structuredClone(tables[nameOf(path)])),
  });
  await Promise.all(Object.keys(tables).map((name) => JsonUtil.loadAsync(name as TableName)));
  initManagers();
}
