import { assets, JsonAsset } from '#engine';
import { JsonUtil, type TableName } from './jsonUtil.ts';
import { initManagers } from './managers.ts';

/** Tables as a test writes them: only the sheets and columns that matter to it. */
export type Fixtures = { [Table in TableName]?: Record<string, unknown> };

let fixtures: Fixtures = {};
const nameOf = (path: string) => path.replace('config/', '') as TableName;
assets.addSource({
  has: (type, path) => type === 'json' && !!fixtures[nameOf(path)],
  list: () => [],
  read: (_, path) => new JsonAsset(path, structuredClone(fixtures[nameOf(path)])),
});

/** Puts these tables in place of all others and makes the managers ready. */
export async function useTables(tables: Fixtures) {
  for (const name of Object.keys(fixtures)) JsonUtil.release(name as TableName);
  fixtures = tables;
  await Promise.all(Object.keys(tables).map((name) => JsonUtil.loadAsync(name as TableName)));
  initManagers();
}
