import { Component, type Label, type Node } from '#engine';
import { QuestDataMgr } from '#src/data/config/questDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { REST_WITHOUT_ANSWER } from '#src/net/oneRequest.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import type { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { RewardItemComp } from '#src/ui/items/rewardItemComp.ts';
import type { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { DailyQuestItemComp } from './dailyQuestItemComp.ts';

const { DAILY_SCORE_QUESTIds, WEEKLY_SCORE_QUESTIds } = QuestDataMgr;
/** The chests that ask for the most show the scores. */
const [LAST_DAILY, LAST_WEEKLY] = [DAILY_SCORE_QUESTIds, WEEKLY_SCORE_QUESTIds].map((ids) => ids.at(-1) as number);

const isCommonDaily = (id: number) => {
  const quest = QuestDataMgr.getQuestData(id);
  return !!quest && QuestDataMgr.isCommonDailyQuest(quest);
};
const scoreOf = (chestId: number) => QuestDataMgr.getQuestFirstCondition(chestId)?.Count ?? 1;
/** How far along the bar of the day a chest stands. */
const shareOf = (chestId: number) => scoreOf(chestId) / scoreOf(LAST_DAILY);
const rowOf = (node: Node) => node.component(DailyQuestItemComp);

/** The quests of the day, and the chests for the activity that they bring. */
export class DailyContent extends Component {
  dailyCtrl!: ListViewCtrl;
  /** The bar of the day's activity and its fill. */
  progressBg!: Node;
  progressTransform!: Node;
  dailyScoreLabel!: Label;
  weeklyScoreLabel!: Label;
  /** With the chests "dailyScore1" to 6 and "weeklyScore1" to 6. */
  dailyContainer!: Node;
  weeklyContainer!: Node;
  getAllBtn!: CommonBtn;

  private readonly chests = new Map<number, RewardItemComp>();
  /** What has stood in the list since it was built. */
  private readonly listed = new Set<number>();
  private isOutdated = false;
  /** What the button has asked for last, until all is drawn anew: that may be after a lost line. */
  private claimed: readonly number[] = [];

  override onLoad() {
    this.bindChests(this.dailyContainer, 'dailyScore', DAILY_SCORE_QUESTIds);
    this.bindChests(this.weeklyContainer, 'weeklyScore', WEEKLY_SCORE_QUESTIds);
  }
  override update() {
    if (this.isOutdated) this.redraw();
  }

  /** Draws everything anew. */
  redraw() {
    this.claimed = [];
    for (const chest of this.chests.values()) chest.udpateView();
    for (const id of DAILY_SCORE_QUESTIds)
      this.chests.get(id)?.node.setPosition(this.progressBg.width * shareOf(id), 0);
    this.updateScoreView();
    this.updateCompleteDataView();
    this.updateView();
  }

  updateView() {
    this.isOutdated = false;
    this.listed.clear();
    this.dailyCtrl.removeAllItems();
    const { quests, questRewarded } = UserDataMgr.questData;
    for (const { quest_id } of quests) this.addRow(quest_id);
    for (const { quest_id } of questRewarded) this.addRow(quest_id, true);
    this.layOut();
  }

  updateScoreView() {
    const { questData } = UserDataMgr;
    const score = questData.getQuestConditonProgress(LAST_DAILY);
    this.dailyScoreLabel.text = String(score);
    this.progressTransform.width = this.progressBg.width * Math.min(1, score / scoreOf(LAST_DAILY));
    this.weeklyScoreLabel.text = String(questData.getQuestConditonProgress(LAST_WEEKLY));
  }

  updateCompleteDataView() {
    this.getAllBtn.interactable = UserDataMgr.questData.dailyCompleteIds.length > 0;
  }

  /** If nothing can be had, nobody says so: the button rests until a reward comes, or for a while. */
  getAllRewards() {
    const ids = UserDataMgr.questData.dailyCompleteIds;
    this.claimed = ids;
    if (!ids.length) return;
    WebSocketMgr.instance.ReqQuestsReward(ids);
    this.getAllBtn.interactable = false;
    this.scheduleOnce(this.updateCompleteDataView, REST_WITHOUT_ANSWER);
  }
  /** The chests that the claimed scores have filled belong to the same tap, once all that it asked for has come. */
  onGain() {
    const { dailyCompleteIds } = UserDataMgr.questData;
    if (this.claimed.length && !this.claimed.some((id) => dailyCompleteIds.includes(id))) this.getAllRewards();
  }

  onNotifyQuestData(questId: number) {
    if (this.updateChest(questId)) return;
    const node = this.findRow(questId);
    const row = node && rowOf(node);
    if (!row) return;
    row.updateConditionView();
    row.updateQuestStatu();
    if (row.isComplete) this.dailyCtrl.switchNodeTo(node, 0);
  }

  onUpdateRewarded(questId: number) {
    if (!this.updateChest(questId) && this.addRow(questId, true)) this.layOut();
  }

  onNotifyQuest(questIds: readonly number[]) {
    const gone = questIds.flatMap((id) => this.findRow(id) ?? []);
    for (const node of gone) this.dailyCtrl.removeItem(node);
  }

  /** New quests wait until the list is built anew; when a new day brings those back that stood in it, that is now. */
  onOfferedAgain(questId: number) {
    if (!this.updateChest(questId) && this.listed.has(questId)) this.isOutdated = true;
  }

  private bindChests(container: Node, name: string, questIds: readonly number[]) {
    for (const [i, id] of questIds.entries()) {
      const chest = container.child(`${name}${i + 1}`)?.component(RewardItemComp);
      if (!chest) continue;
      chest.questId = id;
      this.chests.set(id, chest);
    }
  }
  private updateChest(questId: number): boolean {
    const chest = this.chests.get(questId);
    chest?.udpateView();
    if (questId === LAST_DAILY || questId === LAST_WEEKLY) this.updateScoreView();
    return !!chest;
  }

  /** Where the rows will also stand once one has moved or gone. */
  private layOut() {
    this.dailyCtrl.relayoutItems();
    this.dailyCtrl.resizeContent();
  }
  private findRow(questId: number): Node | undefined {
    return this.dailyCtrl.items.find((node) => rowOf(node)?.questId === questId);
  }
  private addRow(questId: number, isTaken = false): boolean {
    const row = isCommonDaily(questId) && ViewUtil.createPrefabNode('prefabs/win/quest/dailyQuestItem');
    const item = row && rowOf(row);
    if (!item) return false;
    item.isFinished = isTaken;
    item.questId = questId;
    this.listed.add(questId);
    this.dailyCtrl.addItem(row);
    return true;
  }
}
