/*
 * Fills a page for one VIP level: badge, name, privileges, both rewards and the progress bar.
 * Calling init again for the same level refreshes the contents but doesn't restart the badge
 * animation. The player's own badge and the activity text come from his VIP data, while the bar
 * measures him against the level shown.
 */
import { Component, type Label, type ProgressBar } from '#engine';
import { UserConfMgr } from '#src/data/config/userConfMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { DateUtils } from '#src/shell/dateUtils.ts';
import { VipRewardType } from '#src/shell/gameEnum.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import type { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import type { RuntimeSpine } from '#src/ui/runtime/runtimeSpine.ts';
import { playLoop } from '#src/ui/runtime/spines.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import type { VipPrivilegesComp } from './vipPrivilegesComp.ts';
import type { VipRewardComp } from './vipRewardComp.ts';

/** So much wider is the list on the widest screens; the page follows. */
const EXTRA_WIDTH = 100;

const totalExpOf = (level: number) => UserConfMgr.getVipConfigData(level).TotalExp;

/** How far the player has come with a level: his experience in it and its length. */
export function vipProgressOf(level: number): [reached: number, length: number] {
  const { vipData } = UserDataMgr;
  // Live figures exist for the player's own level alone. For a player at level 3, level 2 counts
  // as full, its total given twice, and level 4 as empty, with 0 of its total.
  if (level === vipData.level) return [vipData.getCurExp(), vipData.getTotalExp()];
  return level < vipData.level ? [totalExpOf(level), totalExpOf(level)] : [0, totalExpOf(level)];
}

/** All about one VIP level. */
export class VipPageNodeComp extends Component {
  badge!: RuntimeSpine;
  levelName!: RuntimeImg;
  privileges!: VipPrivilegesComp;
  exclusive!: VipRewardComp;
  weekly!: VipRewardComp;
  ownBadge!: RuntimeImg;
  activeText!: Label;
  expText!: Label;
  expBar!: ProgressBar;

  private shown = 0;

  setSize() {
    // This adds to the present width instead of setting it, so it belongs in a set-up that runs
    // once.
    this.privileges.node.width += ViewUtil.convertionNotchScreen(EXTRA_WIDTH, 0);
  }

  init(level: number) {
    if (level !== this.shown) playLoop(this.badge, `UI/vip/vip${level}`, 'loop');
    this.shown = level;
    this.levelName.load(`vip/viplv2/V${level}`);
    this.privileges.init(level);
    this.exclusive.init(VipRewardType.Exclusive, level);
    this.weekly.init(VipRewardType.Week, level);
    this.updateVipInfo(level);
  }

  onClickOpenView() {
    WinMgr.showWin(WinMgr.vipGuildView, WinMgr.None);
  }

  private updateVipInfo(level: number) {
    const { vipData } = UserDataMgr;
    // Without VIP info the own badge, the texts and the bar keep what they had.
    if (!vipData.vipInfo) return;
    this.ownBadge.load(`vip/viplv/V${vipData.level}`);
    this.ownBadge.gray = !vipData.isActiveVip;
    this.activeText.text = vipData.isActiveVip ? this.expiry(vipData.vipInfo.expire_time) : words_ch.vip_noActive;
    const [reached, length] = vipProgressOf(level);
    // A level of length 0 gets a full bar and no figures, which avoids dividing by zero; 50 of 200
    // gives 0.25.
    this.expBar.progress = length ? reached / length : 1;
    this.expText.text = length ? `${reached}/${length}` : '';
  }
  private expiry(milliseconds: number): string {
    // An expiry of 0 gives an empty text instead of a date.
    return milliseconds ? StringUtils.Format(words_ch.vip_expiretime_prompt, DateUtils.secondFormat(milliseconds)) : '';
  }
}
