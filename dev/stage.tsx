import { assets, type Node, prefabOf, setLogSink, stage, Widget } from '#engine';
import { loadTables } from '#src/data/config/managers.ts';
import { startPage } from '#src/engine/browser/page.ts';
import { serveResources } from '#src/resources.ts';
import { startServices } from '#src/services.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { SceneBase } from '#src/ui/scene/sceneBase.ts';
import Scene from '../resources/prefabs/common/scene.tsx';
import { pretendHost } from './hosts/index.ts';

const pages = import.meta.glob<{ open(parent: Node): unknown }>('./pages/*.{ts,tsx}');

setLogSink((level, text, error) => {
  console[level](text, ...(error === undefined ? [] : [error]));
  if (level === 'error') document.getElementById('complaints')?.append(`${text}\n`);
});

class BareScene extends SceneBase {
  protected override _bgUrl = '';
}

/** Windows, toasts and tooltips work in it. What is shown stays in sight even if it is a full-screen window. */
const bare = prefabOf('scenes/bare', () => (
  <Scene hasGuidePrompt>
    <BareScene />
    <node name="shown" layer={GameCore.WIN_LAYER}>
      <Widget left={0} right={0} top={0} bottom={0} />
    </node>
  </Scene>
));
assets.addSource({ has: (type, path) => type === 'prefab' && path === bare.path, list: () => [], read: () => bare });

/** Shows a scene by itself, anything else alone in a bare scene. */
async function show(path: string) {
  const isScene = path.startsWith('scenes/');
  GameCore.loadScene(isScene ? path.slice('scenes/'.length) : bare.name);
  if (isScene) return;
  await new Promise((entered) => stage.once('scene', entered));
  const parent = stage.scene?.root.child('shown') as Node;
  const page = pages[`./${path}.ts`] ?? pages[`./${path}.tsx`];
  if (page) return (await page()).open(parent);
  assets.load(path, 'prefab', undefined, (_, prefab) => prefab && parent.addChild(prefab.instantiate()));
}

await pretendHost();
serveResources();
// With all folders loaded any prefab can be made, and any picture has its stand-in at once.
const loaded = new Promise((ended) => assets.loadDir('', undefined, undefined, ended));
await startPage();
startServices();
await Promise.all([loaded, loadTables()]);
await show(new URLSearchParams(location.search).get('show') ?? '');
