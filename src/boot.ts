import { assets, stage } from '#engine';
import { startPage } from '#src/engine/browser/page.ts';
import { serveResources } from '#src/resources.ts';
import { startServices } from '#src/services.ts';
import { START_SCENES } from '#src/shell/atStart.ts';

if (import.meta.env.DEV) await (await import('../dev/hosts/index.ts')).pretendHost();
serveResources();
// What the first scenes are made of comes while the page starts.
assets.loadDir('kit');
for (const scene of START_SCENES) stage.preloadScene(scene);
const signIn = new Promise((entered) => stage.once('scene', () => stage.once('scene', entered)));
// From here on the host's profile, the storage and the secrets can be read.
await startPage(signIn);
startServices();
stage.loadScene('main');
