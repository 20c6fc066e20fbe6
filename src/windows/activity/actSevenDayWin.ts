/*
 * Sets up two tabs, login rewards and tasks, and keeps their red points current. `start` marks
 * both tabs once and subscribes; after that, notifications refresh the selected view and the
 * marks, while a change of shop limits touches the view alone.
 */
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { words_ch } from '#src/shell/words.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { ActivityWin } from './activityWin.ts';

/**
 * Each value links a tab to its prefab and its red point, so `prefabs`, `tabs` and the
 * `setWarningActive` calls must agree on it.
 */
const LOGINREWARD = 1;
const SEVENQUEST = 2;

/** What awaits a new player in his first seven days: a reward for each day he comes, and tasks. */
export class ActSevenDayWin extends ActivityWin {
  override isBlur = true;
  override hideBanner = true;

  protected readonly prefabs = {
    [LOGINREWARD]: 'prefabs/win/activity/actSevenLoginView',
    [SEVENQUEST]: 'prefabs/win/activity/actSevenTaskView',
  };
  protected readonly tabs = [
    { label: words_ch.act_seven_tab1, value: LOGINREWARD, needWarning: true },
    { label: words_ch.act_seven_tab2, value: SEVENQUEST, needWarning: true },
  ];

  override start() {
    super.start();
    this.updateLoginRedPoint();
    this.updateRewardRedPoint();
    GameCore.on(GameCore.UPDATE_SHOP_LIMIT_DATA, this.onUpdateShopLimit, this);
    GameCore.on(GameCore.NOTIFY_QUESTDATA, this.onNotifyQuestData, this);
    GameCore.on(GameCore.UPDATE_REWARDED_QUEST, this.onNotifyQuestData, this);
    GameCore.onDataRestored(this.onNotifyQuestData, this);
  }

  private onUpdateShopLimit() {
    // There may be no selected view yet, in which case nothing is refreshed.
    this._selectedTabview?.updateView();
  }
  private onNotifyQuestData() {
    this._selectedTabview?.updateView();
    this.updateRewardRedPoint();
    // The login mark is recomputed only while its own tab is selected; on the task tab it keeps
    // its last value.
    if (this.tabGroup.selectedValue === LOGINREWARD) this.updateLoginRedPoint();
  }
  private updateLoginRedPoint() {
    const isRed = UserDataMgr.activityData.isSevenLoginRed;
    this.tabGroup.setWarningActive(LOGINREWARD, ViewUtil.getWarningType(isRed, false));
  }
  private updateRewardRedPoint() {
    const isRed = UserDataMgr.activityData.isSevenDailyDayRed;
    this.tabGroup.setWarningActive(SEVENQUEST, ViewUtil.getWarningType(isRed, false));
  }
}
