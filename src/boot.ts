import { assets, stage } from '#engine';
import { loadTables } from '#src/data/config/managers.ts';
import { startPage } from '#src/engine/browser/page.ts';
import { serveResources } from '#src/resources.ts';

/** What every screen is made of. */
const FOLDERS = ['base', 'kit', 'lobby', 'popup'];

const load = (folder: string) =>
  new Promise<void>((loaded) => assets.loadDir(folder, 'picture', undefined, () => loaded()));

serveResources();
await Promise.all([startPage(), loadTables(), ...FOLDERS.map(load)]);
stage.loadScene('welcome');
