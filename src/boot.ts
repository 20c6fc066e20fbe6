import { assets, stage } from '#engine';
import { startPage } from '#src/engine/browser/page.ts';
import { serveResources } from '#src/resources.ts';
import { startServices } from '#src/services.ts';

if (import.meta.env.DEV) await (await import('../dev/hosts/index.ts')).pretendHost();
serveResources();
// What the launch scene is made of comes while the page starts.
assets.loadDir('kit');
stage.preloadScene('main');
// From here on the host's profile, the storage and the secrets can be read.
await startPage();
startServices();
stage.loadScene('main');
