import { GameCore } from '#src/shell/gameCore.ts';
import { SceneBase } from '#src/shell/scene/sceneBase.ts';

/** The campaign, with the spirits of heroes. */
export class AdventureScene extends SceneBase {
  protected override _bgMusicName = 'fight_force';

  onBack() {
    GameCore.gotoLobby();
  }
}
