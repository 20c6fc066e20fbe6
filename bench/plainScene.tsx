import { assets, prefabOf, stage } from '#engine';
import { Backdrop, PlainButton } from '#kit';
import { loadTables } from '#src/data/config/managers.ts';
import { loadGameFont } from '#src/engine/browser/font.ts';
import { serveResources } from '#src/resources.ts';
import { startServices } from '#src/services.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { SceneBase } from '#src/ui/scene/sceneBase.ts';
import Scene from '../resources/prefabs/common/scene.tsx';
import { openScreen, timesOfFrames } from './screen.ts';

class Plain extends SceneBase {
  protected override _bgUrl = '';
}

/** For windows to open in. It draws a little, as the renderer's own first use is not theirs. */
const PlainScene = () => (
  <Scene>
    <Plain />
    <Backdrop picture="popup/bg/bg" />
    <PlainButton label="0" />
  </Scene>
);

/** Loads the game, and returns when that scene stands. */
export async function openPlainScene() {
  serveResources();
  startServices();
  const loaded = new Promise((done) => assets.loadDir('', undefined, undefined, done));
  await Promise.all([loaded, loadTables(), loadGameFont(), openScreen()]);
  const scene = prefabOf('scenes/plain', PlainScene);
  assets.addSource({ has: (_, path) => path === scene.path, list: () => [], read: () => scene });
  GameCore.loadScene('plain');
  while (stage.scene?.name !== 'plain') await timesOfFrames(1, () => {});
  await timesOfFrames(10, () => {});
}
