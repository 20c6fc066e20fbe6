/*
 * Lists the tasks of the pass, either those of one week or those of the season. `type` and `week`
 * hold the choice: a tab or a week button changes them and has the whole list filled again, while
 * news of a quest touches just its own row. `open` numbers the week buttons first, since the marks
 * and the selection compare with `button.week`. After a restored connection the marks and the list
 * are made again.
 */
import { Component, type Label, type Node, Widget } from '#engine';
import { gameconf } from '#proto';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { UserDataWarningType } from '#src/shell/gameEnum.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import type { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { BattlepassTaskItem } from './battlepassTaskItem.ts';
import type { BattlepassWeekBtn } from './battlepassWeekBtn.ts';
import { passTasks } from './passTasks.ts';

const { QTBattlePass, QTBattlePassWeek } = gameconf.QuestType;

/** How far the list is below the upper edge: the weeks stand above it. */
const TOP = { week: 94, season: 16 };

/** What brings experience for the pass: the tasks of each week, and those of the whole season. */
export class BattlepassTaskView extends Component {
  dailyCtrl!: ListViewCtrl;
  /** Fills up to the week that runs; its parent is the whole bar. */
  progressBar!: Node;
  weeklylb!: Label;
  weeklyScoreLabel!: Label;
  weekNode!: Node;
  weekChildren: BattlepassWeekBtn[] = [];

  type: gameconf.QuestType = QTBattlePassWeek;
  week = 1;

  open() {
    GameCore.on(GameCore.NOTIFY_QUESTDATA, this.onQuest, this);
    GameCore.on(GameCore.UPDATE_REWARDED_QUEST, this.onQuest, this);
    GameCore.on(GameCore.UER_COUTER, this.showScore, this);
    GameCore.onWarning(UserDataWarningType.pbPassWeek, this.markDueWeeks, this);
    GameCore.onDataRestored(this.onDataRestored, this);
    for (const [i, button] of this.weekChildren.entries()) button.setData(i + 1);
    this.markCurrentWeek();
    this.markDueWeeks();
    this.onSelectNode(undefined, UserDataMgr.bpData.currentWeek);
  }

  onTabChanged(_: unknown, tab: 'week' | 'season') {
    const isWeek = tab === 'week';
    this.type = isWeek ? QTBattlePassWeek : QTBattlePass;
    this.weekNode.active = isWeek;
    const widget = this.dailyCtrl.node.component(Widget);
    if (widget) widget.top = isWeek ? TOP.week : TOP.season;
    // The list has just got another upper edge, so its view is measured again before the rows are
    // filled in.
    this.dailyCtrl.initViewRect();
    this.updateView();
  }
  onSelectNode(_: unknown, week: number | string) {
    // The week may come as text, and text would never strictly equal the number in `button.week`:
    // no button would be selected.
    this.week = Number(week);
    for (const button of this.weekChildren) button.selected = button.week === this.week;
    this.weeklylb.text = StringUtils.Format(words_ch.bp_curweek, this.week);
    this.updateView();
  }

  updateView() {
    this.dailyCtrl.removeAllItems();
    this.dailyCtrl.fillInSlices(passTasks(this.type, this.week), (id) => this.addTask(id));
    this.showScore();
  }
  /** Another week or season may have begun meanwhile. */
  private onDataRestored() {
    this.markCurrentWeek();
    this.markDueWeeks();
    this.updateView();
  }
  private markDueWeeks() {
    const isDue = (id: number) => UserDataMgr.questData.questIsComplete(id);
    // Each week is looked at, not only the one shown: a single complete task among those it lists
    // is enough for the mark.
    for (const { week, dueSp } of this.weekChildren) dueSp.active = passTasks(QTBattlePassWeek, week).some(isDue);
  }
  private markCurrentWeek() {
    const { currentWeek, maxTotalWeek } = UserDataMgr.bpData;
    // The bar begins empty in week 1 and is full in the last one: of 11 weeks, the sixth gives 5 /
    // 10, half the bar. The bounds keep a week outside the season from drawing beyond the bar.
    const share = Math.max(0, Math.min(1, (currentWeek - 1) / (maxTotalWeek - 1)));
    this.progressBar.width = (this.progressBar.parent?.width ?? 0) * share;
    for (const button of this.weekChildren) button.isActive = button.week === currentWeek;
  }
  private addTask(id: number) {
    const node = ViewUtil.createPrefabNode('prefabs/win/battlepass/bpPassTaskItem');
    const item = node?.component(BattlepassTaskItem);
    if (!item) return;
    item.questId = id;
    this.dailyCtrl.addItem(item.node, undefined, false, true);
  }

  private showScore() {
    const { currentSeasonData, currentWeekExp } = UserDataMgr.bpData;
    const text = StringUtils.Format(words_ch.bg_week_getexp_prompt, currentWeekExp, currentSeasonData?.WeekMaxExp ?? 0);
    // The weekly limit says nothing about the tasks of the season, so their tab leaves the line
    // blank.
    this.weeklyScoreLabel.text = this.type === QTBattlePassWeek ? text : '';
  }
  private onQuest(questId: number) {
    const item = this.dailyCtrl.items
      .map((node) => node.component(BattlepassTaskItem))
      .find((item) => item?.questId === questId);
    // The quest may belong to another week or tab, or its row may not have been added yet.
    if (!item) return;
    item.updateConditionView();
    item.updateQuestStatu();
    // A task that is complete moves to the front, where its reward is seen first.
    if (item.isComplete) this.dailyCtrl.switchNodeTo(item.node, 0);
  }
}
