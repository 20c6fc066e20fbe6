import type { Label } from '#engine';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { SceneBase } from '#src/shell/scene/sceneBase.ts';
import type { UserHeadComp } from '#src/ui/player/userHeadComp.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';

/** Where a player stands between games: who they are, and the ways to all the rest. */
export class LobbyScene extends SceneBase {
  nickname!: Label;
  level!: Label;
  head!: UserHeadComp;

  protected override _bgMusicName = 'lobby';

  override onLoad() {
    super.onLoad();
    GameCore.listenUserInfo(0, this.showPlayer, this);
    this.showPlayer();
    this.updateBannerView();
  }

  /** For buttons, with the path of their window. */
  onOpen(_event: unknown, path: string) {
    WinMgr.showWin(path, WinMgr.None);
  }
  onAdventure() {
    GameCore.gotoAdventure();
  }
  onWorkShop() {
    GameCore.gotoWorkShop();
  }
  onLogout() {
    WebSocketMgr.instance.Close();
  }

  private showPlayer() {
    const player = GameCore.myUserData;
    this.nickname.text = player?.baseInfo?.nickname ?? '';
    this.level.text = String(player?.level ?? '');
    this.head.headId = player?.baseInfo?.avatar_data?.head_item_id;
    this.head.borderId = player?.baseInfo?.avatar_data?.head_border_item_id;
  }
}
