import { assets, log } from '#engine';
import { GameCore } from '#src/shell/gameCore.ts';
import { words_ch } from '#src/shell/words.ts';
import { UNNAMED_WINDOWS, WindowPaths } from './windowPaths.ts';

const registered = () => new Set<string>([...Object.values(WindowPaths), ...Object.values(UNNAMED_WINDOWS)]);
const lacksPrefab = (path: string) => !assets.hasFile(path, 'prefab');

/** Whether this is a window of the game that has no prefab yet. */
export const isUnbuilt = (path: string): boolean => lacksPrefab(path) && registered().has(path);

/** The paths of all such windows: the work that is left. */
export const unbuiltWindows = (): string[] => [...registered()].filter(lacksPrefab);

/** Says so, to the player and in the log, where a window should have opened. */
export function tellUnbuilt(path: string) {
  log.warn(`not built yet: the window "${path}"`);
  GameCore.addActionInfo(words_ch.window_not_built);
}
