import { assets, type Node, prefabOf, setLogSink, stage } from '#engine';
import { loadTables } from '#src/data/config/managers.ts';
import { startPage } from '#src/engine/browser/page.ts';
import { serveResources } from '#src/resources.ts';

const pages = import.meta.glob<{ open(parent: Node): unknown }>('./pages/*.{ts,tsx}');

setLogSink((level, text, error) => {
  console[level](text, ...(error === undefined ? [] : [error]));
  if (level === 'error') document.getElementById('complaints')?.append(`${text}\n`);
});

const BARE = 'bare';
assets.addSource({
  has: (type, path) => type === 'prefab' && path === `scenes/${BARE}`,
  list: () => [],
  read: (_, path) => prefabOf(path, () => <node />),
});

/** Shows a scene by itself, anything else alone in a bare scene. */
async function show(path: string) {
  const isScene = path.startsWith('scenes/');
  stage.loadScene(isScene ? path.slice('scenes/'.length) : BARE);
  if (isScene) return;
  await new Promise((entered) => stage.once('scene', entered));
  const root = stage.scene?.root as Node;
  const page = pages[`./${path}.ts`] ?? pages[`./${path}.tsx`];
  if (page) return (await page()).open(root);
  assets.load(path, 'prefab', undefined, (_, prefab) => prefab && root.addChild(prefab.instantiate()));
}

serveResources();
await Promise.all([startPage(), loadTables()]);
// Pictures have their stand-ins only below a folder that is loaded.
await new Promise((loaded) => assets.loadDir('', 'picture', undefined, loaded));
await show(new URLSearchParams(location.search).get('show') ?? '');
