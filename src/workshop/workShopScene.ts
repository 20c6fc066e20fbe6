import { GameCore } from '#src/shell/gameCore.ts';
import { SceneBase } from '#src/shell/scene/sceneBase.ts';

/** Where players design heroes, and vote on those of others. */
export class WorkShopScene extends SceneBase {
  protected override _bgMusicName = 'fight_force';

  onBack() {
    GameCore.gotoLobby();
  }
}
