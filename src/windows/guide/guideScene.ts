import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { SceneBase } from '#src/shell/scene/sceneBase.ts';

/** Where a new player creates a role and fights the first two battles. */
export class GuideScene extends SceneBase {
  protected override _bgMusicName = 'battle';

  /** Who is still in the tutorial has no lobby: the way back logs out. */
  onBack() {
    WebSocketMgr.instance.Close();
  }
}
