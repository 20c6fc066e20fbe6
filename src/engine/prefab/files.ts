import { folders } from 'virtual:prefabs';
import { isBelow } from '../assets/paths.ts';
import type { AssetSource } from '../assets/store.ts';
import { device } from '../core/device.ts';
import { prefabOf } from './instantiate.ts';

/** Milliseconds before each further try: a web server that fails for some seconds mustn't cost a match. */
const PAUSES = [2000, 4000];

const folderOf = new Map(folders.flatMap((folder) => folder.paths.map((path) => [path, folder])));

async function codeOf({ load }: (typeof folders)[number]) {
  for (const pause of PAUSES) {
    try {
      return await load();
    } catch {
      await new Promise<void>((over) => device.setTimer(over, pause));
    }
  }
  return load();
}

/** Fetches the code that has not been needed yet. What doesn't come is asked for again when it is needed. */
export function loadCodeAhead() {
  for (const folder of folders) codeOf(folder).catch(() => {});
}

/** The prefabs and scenes of the resource folder: "prefabs/win/confirmWin" is described by the file of that path. */
export const prefabFiles: AssetSource = {
  has: (type, path) => type === 'prefab' && folderOf.has(path),
  list: (folder) =>
    [...folderOf.keys()].filter((path) => isBelow(folder, path)).map((path) => ({ type: 'prefab', path })),
  async read(_, path) {
    const folder = folderOf.get(path);
    if (!folder) throw new Error('there is no such prefab');
    return prefabOf(path, (await codeOf(folder)).default[path]);
  },
};
