import { assets, stage } from '#engine';
import { loadTables } from '#src/data/config/managers.ts';

/** What every screen is made of. */
const FOLDERS = ['base', 'kit', 'lobby', 'popup'];

const load = (folder: string) =>
  new Promise<void>((loaded) => assets.loadDir(folder, 'picture', undefined, () => loaded()));

/** Loads tables and pictures and enters the first scene, or one that offers to try again. */
export async function startGame() {
  // `?debug=1` shows developers what players don't see; the product doesn't know it.
  const isDebug = import.meta.env.DEV && new URLSearchParams(location.search).get('debug') === '1';
  const [isComplete] = await Promise.all([loadTables({ isDebug }), ...FOLDERS.map(load)]);
  stage.loadScene(isComplete ? 'welcome' : 'retry');
}
