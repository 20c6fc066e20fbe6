import { Backdrop, PlainButton } from '#kit';
import { SceneBase } from '#src/shell/scene/sceneBase.ts';
import Scene from '../resources/prefabs/common/scene.tsx';

class Plain extends SceneBase {
  protected override _bgUrl = '';
}

/** For windows to open in. It draws a little, as the renderer's own first use is not theirs. */
export const PlainScene = () => (
  <Scene>
    <Plain />
    <Backdrop picture="popup/bg/bg" />
    <PlainButton label="0" />
  </Scene>
);
