import { assets, log } from '#engine';
import { ItemDataMgr } from '#src/data/config/itemDataMgr.ts';
import type { ShowItemData } from '#src/data/player/showItemData.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { notBuilt } from '#src/shell/notBuilt.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import { UNNAMED_WINDOWS, WindowPaths } from './windowPaths.ts';

/** The paths of the windows that have no prefab yet: the work that is left. */
export function unbuiltWindows(): string[] {
  const paths = new Set<string>([...Object.values(WindowPaths), ...Object.values(UNNAMED_WINDOWS)]);
  return [...paths].filter((path) => !assets.hasFile(path, 'prefab'));
}

/** Says so, to the player and in the log, where a window should have opened. */
export function tellUnbuilt(path: string) {
  log.warn(`not built yet: the window "${path}"`);
  GameCore.addActionInfo(words_ch.window_not_built);
}

/** Names what was gained in a toast, as long as there are no windows for that. */
export function tellGain({ allHero, allSkin, allBuild, get_items }: ShowItemData) {
  notBuilt('gainedItems');
  const names = [...allHero, ...allSkin, ...allBuild, ...get_items].map((pack) => ItemDataMgr.getItemReqDesc([pack]));
  if (names.length) GameCore.addActionInfo(StringUtils.Format(words_ch.gained_items, names.join('、')));
}
