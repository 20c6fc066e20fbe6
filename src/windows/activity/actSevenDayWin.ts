import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { ViewUtil } from '#src/shell/view/viewUtil.ts';
import { words_ch } from '#src/shell/words.ts';
import { ActivityWin } from './activityWin.ts';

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
    this.updateRedPoints();
    const { NOTIFY_QUESTDATA, UPDATE_REWARDED_QUEST, UPDATE_SHOP_LIMIT_DATA } = GameCore;
    for (const news of [NOTIFY_QUESTDATA, UPDATE_REWARDED_QUEST, UPDATE_SHOP_LIMIT_DATA])
      GameCore.on(news, this.onNews, this);
    GameCore.onDataRestored(this.onNews, this);
  }

  private onNews() {
    this._selectedTabview?.updateView();
    this.updateRedPoints();
  }
  private updateRedPoints() {
    const { isSevenLoginRed, isSevenDailyDayRed } = UserDataMgr.activityData;
    this.tabGroup.setWarningActive(LOGINREWARD, ViewUtil.getWarningType(isSevenLoginRed, false));
    this.tabGroup.setWarningActive(SEVENQUEST, ViewUtil.getWarningType(isSevenDailyDayRed, false));
  }
}
