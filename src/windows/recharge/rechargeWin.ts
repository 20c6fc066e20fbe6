/*
 * Holds the diamond packs and the VIP page as two tabs of one window. `show` connects the
 * listeners and then fills the tab group, whose change event brings the chosen tab to life through
 * `init`. At most one tab is current, and the one before is hidden first.
 */
import { ANY_VIP_LEVEL } from '#src/data/player/warnings.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { UserDataWarningType } from '#src/shell/gameEnum.ts';
import { words_ch } from '#src/shell/words.ts';
import type { TabGroup } from '#src/ui/controls/tabGroup.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';
import type { RechargeCtrl } from './rechargeCtrl.ts';
import type { RechargeTab } from './rechargeTab.ts';
import type { VipCtrl } from './vipCtrl.ts';

const [RECHARGE, VIP] = [1, 2];

/** Sells diamonds for real money, and shows what the VIP levels bring. */
export class RechargeWin extends BaseWindow {
  tabGroup!: TabGroup;
  recharge!: RechargeCtrl;
  vip!: VipCtrl;

  override isFullScreen = true;
  override black = 'popup/bg/bg/spriteFrame';

  private current: RechargeTab | undefined;

  override show(tab = RECHARGE) {
    GameCore.on(GameCore.UPDATE_SHOP_RECORD_DATA, this.recharge.updateItems, this.recharge);
    this.tabGroup.node.on('onTabChanged', this.onTabChanged, this);
    this.choose(tab);
  }

  /**
   * Tabs are numbered from 1 but the group counts from 0: `show(2)` selects index 1, the VIP page.
   */
  choose(tab: number) {
    const tabs = [
      { label: words_ch.recharge_tab_1, value: RECHARGE },
      { label: words_ch.recharge_tab_2, value: VIP },
    ];
    this.tabGroup.init(tabs, tab - 1, false);
  }

  override onClose(withSound?: unknown) {
    GameCore.emitWarning(UserDataWarningType.vipReward, ANY_VIP_LEVEL);
    super.onClose(withSound);
  }

  private onTabChanged(value: number) {
    const chosen: RechargeTab = value === VIP ? this.vip : this.recharge;
    // Choosing the current tab again leaves it alone, so its rows aren't built anew.
    if (chosen === this.current) return;
    this.current?.hide();
    this.current = chosen;
    chosen.init(this.node);
  }
}
