import type { Label, Node, RichText } from '#engine';
import { QuestDataMgr } from '#src/data/config/questDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { words_ch } from '#src/shell/words.ts';
import { BaseComponent } from '../baseComponent.ts';
import type { CommonBtn } from '../controls/commonBtn.ts';
import type { ItemComp } from '../items/itemComp.ts';
import { createPackItems } from '../items/packItems.ts';
import { ViewUtil } from '../view/viewUtil.ts';
import { QuestClaim } from './questClaim.ts';
import { conditionText, countText, goalText, limitText, type QuestRowState, questRowState } from './questRules.ts';

const REWARD_SCALE = 0.8;

/**
 * The row of a quest: what to do, how far it is, what it brings, and the way to its reward. Its list redraws it by
 * `updateConditionView` and `updateQuestStatu` when the quest changes.
 */
export class QuestRowComp extends BaseComponent {
  conditionDesc!: RichText;
  progressCountLabel!: Label;
  progressTotalLabel!: Label;
  rewardLayout!: Node;
  getBtn!: CommonBtn;
  statuLabel!: Label;
  iconComplete!: Node;
  /** Shines behind the row while its reward waits. */
  glow: Node | undefined;

  /** Says how often a quest can be done that can be done again. */
  protected showsLimit = true;
  /** Closes every window before it leads to where the quest is done. */
  protected closesWindows = true;

  private id = 0;
  private ticks = false;
  private rewards: ItemComp[] = [];
  private readonly request = new QuestClaim();

  get questId(): number {
    return this.id;
  }
  set questId(id: number) {
    this.id = id;
    this.updateView();
  }

  /** What the row shows its quest as. */
  get state(): QuestRowState {
    return questRowState(this.id);
  }
  get isComplete(): boolean {
    return this.state === 'complete';
  }

  /** While it is on, the row redraws its count each second. */
  get isTickCondition(): boolean {
    return this.ticks;
  }
  set isTickCondition(ticks: boolean) {
    if (ticks === this.ticks) return;
    this.ticks = ticks;
    if (ticks) GameCore.on(GameCore.SECOND_TICK, this.onTick, this);
    else GameCore.off(GameCore.SECOND_TICK, this.onTick, this);
  }

  /** Draws everything, with the rewards. */
  updateView() {
    this.showRewards();
    this.updateConditionView();
    this.updateQuestStatu();
  }

  updateConditionView() {
    const { id } = this;
    this.conditionDesc.text = conditionText(id) + (this.showsLimit ? limitText(id) : '');
    this.progressCountLabel.text = countText(id, this.state === 'rewarded');
    this.progressTotalLabel.text = goalText(id);
    const condition = QuestDataMgr.getQuestFirstCondition(id);
    this.isTickCondition = this.state === 'incomplete' && !!condition && QuestDataMgr.conditonIsTick(condition);
  }

  updateQuestStatu() {
    const { state } = this;
    // Its reward has gone out, whether or not the answer comes.
    if (state !== 'complete') this.request.free();
    this.getBtn.node.active = state === 'complete';
    if (this.glow) this.glow.active = state === 'complete';
    this.statuLabel.node.active = state === 'incomplete';
    this.iconComplete.active = state === 'rewarded';
    const hasLink = !!QuestDataMgr.getQuestData(this.id)?.LinkTo;
    this.statuLabel.text = hasLink ? words_ch.goto : words_ch.incomplete;
    this.statuLabel.underline = hasLink;
    for (const reward of this.rewards) reward.isRewarded = state === 'rewarded';
  }

  linkTo() {
    const link = QuestDataMgr.getQuestData(this.id)?.LinkTo;
    if (!link) return;
    if (this.closesWindows) ViewUtil.makeWay();
    ViewUtil.questLinkto(link);
  }

  getRewawrd() {
    if (this.isComplete) this.request.take(this.id);
  }

  protected onTick() {
    // While the line is being restored there is no record, and the count waits.
    if (UserDataMgr.questData.getQuestById(this.id)) this.progressCountLabel.text = countText(this.id);
  }

  private showRewards() {
    this.rewardLayout.destroyChildren();
    this.rewards = createPackItems(QuestDataMgr.getQuestData(this.id)?.Reward ?? [], REWARD_SCALE);
    for (const { node } of this.rewards) this.rewardLayout.addChild(node);
  }
}
