/*
 * Draws a quest's first reward and plays an effect around it while it can be claimed. The state is
 * read from the quest data at each use; what was last drawn is remembered, so repeated updates
 * cost little.
 */
import { Component, type Node } from '#engine';
import { QuestDataMgr } from '#src/data/config/questDataMgr.ts';
import { QuestClaim } from '#src/ui/quests/questClaim.ts';
import { createReward } from '#src/ui/quests/questReward.ts';
import { type QuestRowState, questRowState } from '#src/ui/quests/questRules.ts';
import type { RuntimeSpine } from '#src/ui/runtime/runtimeSpine.ts';
import { playLoop } from '#src/ui/runtime/spines.ts';

/** The thing that a quest brings, which shines while it can be claimed. */
export abstract class ClaimableReward extends Component {
  /** Takes the thing. */
  itemIcon!: Node;
  canGetBgEff!: RuntimeSpine;

  protected _questId = 0;
  /**
   * Read when the state turns complete, so a subclass sets its own before the first update.
   */
  protected effect = 'UI/daily_reward/daily_reward';
  /**
   * Differs from any quest state, so the first update always draws.
   */
  private shown: QuestRowState | 'nothing' = 'nothing';
  private readonly request = new QuestClaim();

  get state(): QuestRowState {
    return questRowState(this._questId);
  }

  clickGetReward() {
    if (this.state === 'complete') this.request.take(this._questId);
  }

  updateQuestStatus() {
    const { state } = this;
    // Without this, each refresh would rebuild the icon and restart the effect.
    if (state === this.shown) return;
    this.shown = state;
    this.itemIcon.destroyChildren();
    const [pack] = QuestDataMgr.getQuestData(this._questId)?.Reward ?? [];
    const reward = pack && createReward(pack, state);
    if (reward) this.itemIcon.addChild(reward.node);
    if (state === 'complete') playLoop(this.canGetBgEff, this.effect);
    else this.canGetBgEff.stop();
  }
}
