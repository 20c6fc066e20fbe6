/*
 * Hosts two tabs for one ladder, the daily tasks and the rank rewards. `show` only keeps the
 * ladder and the season; `start` sets up the tabs and their red dots. A tab's view is built on its
 * first visit and afterwards merely switched on and off. `markTabs` works out both dots at the
 * start, and again when one of their warnings or restored data is announced.
 */
import type { Node } from '#engine';
import type { gameconf } from '#proto';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { UserDataWarningType, WarningIconType } from '#src/shell/gameEnum.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { words_ch } from '#src/shell/words.ts';
import type { TabGroup } from '#src/ui/controls/tabGroup.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';
import { LadderRankRewardView } from './ladderRankRewardView.ts';
import { LadderTaskView, refreshPrice } from './ladderTaskView.ts';

const [TASKS, RANKS] = [1, 2];
const DOTS = [
  [TASKS, UserDataWarningType.ladderTask],
  [RANKS, UserDataWarningType.ladderReward],
] as const;

/** What one ladder gives: for a day's wins with named heroes, and for each rank. */
export class LadderTaskWin extends BaseWindow {
  tabGroup!: TabGroup;
  /** Holds the views of the tabs. */
  content!: Node;

  override isFullScreen = true;
  override black = 'popup/bg/bg/spriteFrame';

  private ladderType: gameconf.LadderType = 1;
  private seasonId = 0;
  private tasks: LadderTaskView | undefined;
  private ranks: LadderRankRewardView | undefined;

  override show(ladderType: gameconf.LadderType = 1, seasonId = 0) {
    this.ladderType = ladderType;
    this.seasonId = seasonId;
    AudioMgr.inst.playUIOpen();
  }

  // Not in `show`: the lists need the window's size.
  override start() {
    // Subscribed before `init`, so that a tab change announced during `init` is heard as well.
    this.tabGroup.node.on('onTabChanged', this.onTabChanged, this);
    this.tabGroup.init([
      { label: words_ch.hero_task_tab_1, value: TASKS, needWarning: true },
      { label: words_ch.hero_task_tab_2, value: RANKS, needWarning: true },
    ]);
    for (const [, category] of DOTS) GameCore.onWarning(category, this.markTabs, this);
    GameCore.onDataRestored(this.markTabs, this);
    this.markTabs();
  }

  override onClose(withSound?: unknown) {
    // Claims made in this window may have changed the ladder's total dot, so its listeners are
    // told to look again.
    GameCore.emitWarning(UserDataWarningType.ladderTotal, this.ladderType);
    super.onClose(withSound);
  }

  private onTabChanged(tab: number) {
    const isTasks = tab === TASKS;
    // `??=` keeps a view that has been built. If `addView` gave none, the next visit to the tab
    // tries again.
    if (isTasks) this.tasks ??= this.createTasks();
    else this.ranks ??= this.createRanks();
    if (this.tasks) this.tasks.node.active = isTasks;
    if (this.ranks) this.ranks.node.active = !isTasks;
    const price = refreshPrice();
    // Only the tasks tab names the refresh item for the banner; without a price neither tab does.
    this.banner_itemIds = isTasks && price ? [price.Id] : undefined;
    this.updateBannerVisible();
  }

  private createTasks() {
    const view = ViewUtil.addView(this.content, 'prefabs/win/ladder/ladderTaskRewardView', LadderTaskView);
    view?.init(this.ladderType);
    return view;
  }
  private createRanks() {
    const view = ViewUtil.addView(this.content, 'prefabs/win/ladder/ladderRankRewardView', LadderRankRewardView);
    view?.init(this.ladderType, this.seasonId);
    return view;
  }

  private markTabs() {
    for (const [tab, category] of DOTS) {
      // Each run sets both dots, also back to `None`, so a claimed reward loses its dot.
      const isDue = UserDataMgr.instance.userDataNeedwarning(category, this.ladderType);
      this.tabGroup.setWarningActive(tab, isDue ? WarningIconType.Warning : WarningIconType.None);
    }
  }
}
