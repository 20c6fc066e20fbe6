import { device } from '#engine';
import { type cmsg, ProtoBufId } from '#proto';
import { GuideConf } from '#src/data/config/guideConf.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { notBuilt } from '#src/shell/notBuilt.ts';
import { SceneBase } from '#src/shell/scene/sceneBase.ts';

/** Where a new player creates a role and fights the first two battles. Until they are built, he can only skip them. */
export class GuideScene extends SceneBase {
  protected override _bgMusicName = 'battle';

  override start() {
    super.start();
    notBuilt('guideBattles');
    WebSocketMgr.instance.on(ProtoBufId.CMSG_CRESPCOMPLETEUSERINFO, this.onUserInfoComplete, this);
  }

  /** Without a role the next sign-in would lead here again: chance chooses a name and a head. */
  onSkip() {
    if (GameCore.myUserData?.baseInfo?.complete_info_time) return UserDataMgr.instance.guideData.skipGuide();
    const { DefaultAvatarHeadItem: heads = [], DefaultAvatarBorderItem: borders = [] } = GameCore.globalData ?? {};
    const { Gender, ItemId } = heads[Math.floor(device.random() * heads.length)];
    WebSocketMgr.instance.ReqCompleteUserInfo(GuideConf.getRandomName(), Gender, ItemId, borders[0]);
  }

  onLogout() {
    GameCore.leaveAccount();
  }

  /** A refusal has been told in a toast; the next try has another name. */
  private onUserInfoComplete({ error_code }: cmsg.CRespCompleteUserInfo) {
    if (!error_code) UserDataMgr.instance.guideData.skipGuide();
  }
}
