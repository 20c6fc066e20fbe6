/*
 * Sets up the tabbed window with one tab for the weekly and monthly cards and keeps that tab's
 * warning current. The base class makes and shows the view; the code here supplies its tables, the
 * background and the listeners for both cards.
 */
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { UserDataWarningType } from '#src/shell/gameEnum.ts';
import { words_ch } from '#src/shell/words.ts';
import type { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { ActivityWin } from './activityWin.ts';

/**
 * Serves as tab value, prefab key and starting tab. The base subtracts 1 to get the index, so 1
 * opens the first tab.
 */
const PASSCARD = 1;
const { actWeekCard, actMonthCard } = UserDataWarningType;

/** Holds the activities that run all the time. */
export class ActivityCenterWin extends ActivityWin {
  bg!: RuntimeImg;

  override isFullScreen = true;
  override black = 'popup/bg/bg/spriteFrame';

  protected readonly prefabs = { [PASSCARD]: 'prefabs/win/activity/actPasscardView' };
  protected readonly tabs = [{ label: words_ch.activity_tab_1, value: PASSCARD, needWarning: true }];

  override show(select = PASSCARD) {
    super.show(select);
    this.bg.load('popup/activity/passcard');
    for (const category of [actWeekCard, actMonthCard]) GameCore.onWarning(category, this.updateWaring, this);
  }

  /** Silent, unlike other full windows. */
  override onClose() {
    super.onClose();
  }

  private updateWaring() {
    // Asks for both cards whichever one changed, so that settling one does not put out the other's
    // warning.
    const needsAttention = [actWeekCard, actMonthCard].some((card) => UserDataMgr.instance.userDataNeedwarning(card));
    this.tabGroup.setWarningActive(PASSCARD, ViewUtil.getWarningType(needsAttention, false));
  }
}
