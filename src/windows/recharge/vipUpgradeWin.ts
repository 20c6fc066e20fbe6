import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { VipRewardType } from '#src/shell/gameEnum.ts';
import type { RuntimeSpine } from '#src/ui/runtime/runtimeSpine.ts';
import { playLoop, playToEnd } from '#src/ui/runtime/spines.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';
import type { VipPrivilegesComp } from './vipPrivilegesComp.ts';
import type { VipRewardComp } from './vipRewardComp.ts';

const PAUSE = 0.6;

/** Announces a rise of the VIP level: the old badge gives way to the new one, and what it brings is listed. */
export class VipUpgradeWin extends BaseWindow {
  comp!: VipPrivilegesComp;
  compReward!: VipRewardComp;
  /** The badges of the old and of the new level. */
  vipIcon!: RuntimeSpine;
  vipIcon1!: RuntimeSpine;

  override isBlur = true;

  override show() {
    const rise = UserDataMgr.vipData.vipUpgradeInfo;
    if (!rise) return;
    GameCore.on(GameCore.NOTIFY_UPDATEVIPEXP, this.updateActive, this);
    this.playBadges(rise.oldLevel || 1, rise.newLevel);
    this.comp.announce(rise.oldLevel, rise.newLevel);
    this.compReward.init(VipRewardType.Exclusive, rise.newLevel);
    this.updateActive();
  }

  /** Two may be asked for one rise: the second has nothing to say, and lets the windows behind it come. */
  override start() {
    if (!UserDataMgr.vipData.vipUpgradeInfo) this.handleClose();
  }

  override handleClose() {
    UserDataMgr.vipData.vipUpgradeInfo = undefined;
    super.handleClose();
  }

  private updateActive() {
    const { isActiveVip } = UserDataMgr.vipData;
    this.compReward.setBtnPostion(isActiveVip ? VipRewardType.goto : VipRewardType.active);
  }

  private playBadges(oldLevel: number, newLevel: number) {
    const [from, to] = [`UI/vip/vip${oldLevel}`, `UI/vip/vip${newLevel}`];
    const rest = () => playLoop(this.vipIcon1, to, 'loop');
    const arrive = () => playToEnd(this.vipIcon1, to, oldLevel === 1 ? 'loop' : 'enter', rest);
    const leave = () => {
      for (const { node } of [this.comp, this.compReward]) ViewUtil.fadeIn(node);
      playToEnd(this.vipIcon, from, 'exit', arrive);
    };
    const wait = () => this.scheduleOnce(leave, PAUSE);
    playToEnd(this.vipIcon, from, 'loop', wait);
  }
}
