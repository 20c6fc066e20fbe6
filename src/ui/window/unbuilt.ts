import { assets, log } from '#engine';
import { GameCore } from '#src/shell/gameCore.ts';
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
