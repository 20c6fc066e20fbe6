import { assets, stage } from '#engine';
import { startPage } from '#src/engine/browser/page.ts';
import { noteWhenUpright } from '#src/engine/browser/upright.ts';
import { loadCodeAhead } from '#src/engine/prefab/files.ts';
import { serveResources } from '#src/resources.ts';
import { startServices } from '#src/services.ts';
import { START_SCENES } from '#src/shell/atStart.ts';
import { words_ch } from '#src/shell/words.ts';

if (import.meta.env.DEV) await (await import('../dev/hosts/index.ts')).pretendHost();
serveResources();
// What the first scenes are made of comes while the page starts.
assets.loadDir('kit');
for (const scene of START_SCENES) stage.preloadScene(scene);
const signIn = new Promise((entered) => stage.once('scene', () => stage.once('scene', entered)));
// From here on the host's profile, the storage and the secrets can be read.
await startPage(signIn);
noteWhenUpright(words_ch.turnPhone);
startServices();
stage.loadScene('main');
// Who plays must need no file any more that a newer build may take away, or a bad line may not bring.
signIn.then(() => {
  loadCodeAhead();
  assets.loadDir('config');
});
