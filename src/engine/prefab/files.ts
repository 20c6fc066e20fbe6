import { folders } from 'virtual:prefabs';
import { isBelow } from '../assets/paths.ts';
import type { AssetSource } from '../assets/store.ts';
import { prefabOf } from './instantiate.ts';

const folderOf = new Map(folders.flatMap((folder) => folder.paths.map((path) => [path, folder])));

/** The prefabs and scenes of the resource folder: "prefabs/win/confirmWin" is described by the file of that path. */
export const prefabFiles: AssetSource = {
  has: (type, path) => type === 'prefab' && folderOf.has(path),
  list: (folder) =>
    [...folderOf.keys()].filter((path) => isBelow(folder, path)).map((path) => ({ type: 'prefab', path })),
  async read(_, path) {
    const folder = folderOf.get(path);
    if (!folder) throw new Error('there is no such prefab');
    return prefabOf(path, (await folder.load()).default[path]);
  },
};
