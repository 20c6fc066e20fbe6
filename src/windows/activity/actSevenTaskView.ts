/*
 * Creates the chests and the day toggles once on load; choosing a day then fills the task list.
 * The toggles lead to onClickDayCB, which replaces the rows, while updateView refreshes whatever
 * rows, chests and days exist and leaves the rows in their order.
 */
import type { Label, Node } from '#engine';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import type { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { QuestRowComp } from '#src/ui/quests/questRowComp.ts';
import { type QuestRowState, questRowState } from '#src/ui/quests/questRules.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { ActivityTab } from './activityTab.ts';
import { ActSevenDayItem } from './actSevenDayItem.ts';
import { ActSevenScoreItem } from './actSevenScoreItem.ts';
import { scoreChests, scoreOf } from './scoreChain.ts';

const PREFABS = 'prefabs/win/activity';
/** From the top of the list down. */
const ORDER: QuestRowState[] = ['complete', 'incomplete', 'rewarded'];
const LAST_CHEST_SCALE = 1.2;

/** The tasks of the first seven days, and the chests that their score opens. */
export class ActSevenTaskView extends ActivityTab {
  /** Takes the days. */
  actSevenDayItem!: Node;
  /** Takes the chests. */
  actSevenNewBieItem!: Node;
  actTaskCtrl!: ListViewCtrl;
  lbScore!: Label;

  private days: ActSevenDayItem[] = [];
  private chests: ActSevenScoreItem[] = [];
  private rows: QuestRowComp[] = [];
  /**
   * No index equals -1, so the first day chosen fills the list.
   */
  private _curDay = -1;

  override onLoad() {
    this.createChests();
    this.createDays();
  }

  updateView() {
    for (const row of this.rows) {
      row.updateConditionView();
      row.updateQuestStatu();
    }
    for (const chest of this.chests) chest.updateQuestStatus();
    for (const day of this.days) day.updateView();
    this.updateProgress();
  }

  /** Lists the tasks of a day: what can be claimed first, what is taken last. */
  private onClickDayCB(index: number) {
    // Another event from the listed day's toggle keeps the present rows instead of building them
    // again.
    if (index === this._curDay) return;
    this._curDay = index;
    this.actTaskCtrl.removeAllItems();
    const ids = UserDataMgr.activityData.getSevenDailyQuestData(index).map(({ QuestId }) => QuestId);
    // One pass per state, so ids of equal state keep the order of the data. The state is sorted on
    // here alone: a task finished later moves up when its day is listed anew.
    this.rows = ORDER.flatMap((state) => ids.filter((id) => questRowState(id) === state)).flatMap((id) => {
      const row = ViewUtil.createPrefabNode(`${PREFABS}/actSevenTaskItem`)?.component(QuestRowComp);
      if (!row) return [];
      row.questId = id;
      this.actTaskCtrl.addItem(row.node);
      return row;
    });
    this.actTaskCtrl.resizeContent();
  }

  private createDays() {
    this.days = UserDataMgr.activityData.getSevenDailyDays().flatMap((_, index) => {
      const day = ViewUtil.createPrefabNode(`${PREFABS}/sevendayItem`)?.component(ActSevenDayItem);
      if (!day) return [];
      this.actSevenDayItem.addChild(day.node);
      day.init(index);
      day.toggle.node.on('toggle', () => this.onClickDayCB(index), this);
      return day;
    });
    // Comes after the listeners are attached, so that switching on the first day lists its tasks.
    if (this.days.length) this.days[0].toggle.isOn = true;
  }

  private createChests() {
    const ids = scoreChests();
    this.chests = ids.flatMap((id, i) => {
      const chest = ViewUtil.createPrefabNode(`${PREFABS}/actSevenScoreItem`)?.component(ActSevenScoreItem);
      if (!chest) return [];
      if (i === ids.length - 1) chest.node.setScale(LAST_CHEST_SCALE);
      this.actSevenNewBieItem.addChild(chest.node);
      // The bar starts at the score of the chest before, or at 0 for the first. Between chests at
      // 100 and 200, a score of 150 fills half.
      chest.init(id, i ? scoreOf(ids[i - 1]) : 0);
      return chest;
    });
  }

  private updateProgress() {
    // The chest with the highest score supplies the total, as an earlier one can stand still at
    // its own goal. Without chests the id is 0.
    const last = scoreChests().at(-1) ?? 0;
    this.lbScore.text = String(UserDataMgr.questData.getQuestConditonProgress(last));
  }
}
