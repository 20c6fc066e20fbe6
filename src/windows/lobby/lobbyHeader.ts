/*
 * Keeps the player's details on screen in step with the user data. A change of the user info or a
 * reconnect redraws everything, while experience and VIP messages redraw just their own part. The
 * celebration of a VIP level is a chain: a scheduled check, a window, a light that flies to the
 * badge, and the burst that gives the badge its colour back.
 */
import { Component, type Label, type Node, type RichText } from '#engine';
import { gameconf } from '#proto';
import { UserConfMgr } from '#src/data/config/userConfMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { HandlerData } from '#src/shell/handlerData.ts';
import type { UserHeadComp } from '#src/ui/player/userHeadComp.ts';
import type { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import type { RuntimeNode } from '#src/ui/runtime/runtimeNode.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { playUnlockBurst } from './unlockBurst.ts';

/** Of the full bar. */
export const EXP_WIDTH = 190;

/** Who the player is: head, name, level, title and VIP badge. */
export class LobbyHeader extends Component {
  nicknameLabel!: Label;
  /** The fill of the bar. */
  expBarUitrans!: Node;
  userHead!: UserHeadComp;
  expText!: RichText;
  levelLabel!: Label;
  titleIcon!: RuntimeNode;
  vipLv!: RuntimeImg;

  override start() {
    GameCore.on(GameCore.NOTIFY_UPDATEVIPEXP, this.updateVipExp, this);
    GameCore.on(GameCore.NOTIFY_UPDATE_EXP, this.updateExp, this);
    GameCore.listenUserInfo(0, this.updateView, this);
    GameCore.onDataRestored(this.updateView, this);
    this.updateView();
  }

  /** Celebrates VIP privileges that have just become active. Not at once: whoever closes all windows would close it. */
  updateVipActive() {
    this.scheduleOnce(this.celebrateVip);
  }
  private celebrateVip() {
    // Looked up when the scheduled call runs, not when it was asked for, so nothing opens if no
    // activation is waiting by then.
    if (!UserDataMgr.vipData.vipActiveInfo) return;
    // Grey until the light arrives, so that the flight has something to unlock.
    this.vipLv.gray = true;
    WinMgr.showWin(WinMgr.levelUpgradeWin, WinMgr.Hide, new HandlerData(this.lightVipBadge, this), true);
  }

  private lightVipBadge() {
    // A scene that ends closes its windows too.
    const scene = GameCore.currentScene;
    if (!scene) return;
    const arrived = () => {
      playUnlockBurst(this.vipLv.node, 'animation2');
      this.vipLv.gray = false;
    };
    ViewUtil.flyFunction(scene.node, this.vipLv.node, arrived, true);
  }

  private updateView() {
    this.updateExp();
    this.updateVipExp();
    // Without a player the name becomes empty and the ids undefined, so old details do not stay on
    // screen.
    const { nickname = '', avatar_data, title_id } = GameCore.myUserData?.baseInfo ?? {};
    this.nicknameLabel.text = nickname;
    this.userHead.borderId = avatar_data?.head_border_item_id;
    this.userHead.headId = avatar_data?.head_item_id;
    this.titleIcon.node.active = !!title_id;
    if (title_id) this.titleIcon.showVipEff(title_id, gameconf.ItemType.ITTitle);
  }

  private updateExp() {
    const player = GameCore.myUserData?.baseInfo;
    if (!player) return;
    const { exp, expTotal } = UserConfMgr.getExpNextLevel(player.level, player.exp);
    this.levelLabel.text = String(player.level);
    // Cut to whole units: 45 of 100 gives 85.5, so 85. A total of 0 gives an empty bar instead of
    // a division by zero.
    this.expBarUitrans.width = expTotal ? Math.trunc((EXP_WIDTH * exp) / expTotal) : 0;
    this.expText.text = `<color=#ffce57>${exp}</color>/${expTotal}`;
  }

  private updateVipExp() {
    const { vipInfo, isActiveVip, vipActiveInfo } = UserDataMgr.vipData;
    this.vipLv.load(`vip/viplv/V${vipInfo?.level ?? 0}`);
    // A pending activation keeps the badge grey even for an active VIP, so a redraw before the
    // celebration does not give it away.
    this.vipLv.gray = !isActiveVip || !!vipActiveInfo;
  }
}
