import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { SceneBase } from '#src/shell/scene/sceneBase.ts';

/** What the scenes of all battles have in common. */
export class BattleSceneBase extends SceneBase {
  protected override _bgMusicName = 'battle';
  protected override _bgUrl = 'popup/bg_battle';

  override onLoad() {
    super.onLoad();
    GameCore.isInGame = true;
  }

  override onDestroy() {
    super.onDestroy();
    GameCore.isInGame = false;
  }

  /** The scene ends when the server tells that the player has left. */
  onLeave() {
    WebSocketMgr.instance.ReqLeaveTable();
  }
}
