import type { Label, ProgressBar } from '#engine';
import { ClaimableReward } from './claimableReward.ts';
import { scoreOf, wayTo } from './scoreChain.ts';

const OPEN_COLOR = 0xffffff;
const TAKEN_COLOR = 0x9f9fa0;

/** What a score of the seven days brings, behind the bar that leads to it. */
export class ActSevenScoreItem extends ClaimableReward {
  lbScore!: Label;
  progress!: ProgressBar;

  private from = 0;

  /** `from` is the score of the chest before it. */
  init(questId: number, from: number) {
    this._questId = questId;
    this.from = from;
    this.lbScore.text = String(scoreOf(questId));
    this.updateQuestStatus();
  }

  override updateQuestStatus() {
    super.updateQuestStatus();
    this.progress.progress = wayTo(this._questId, this.from);
    this.lbScore.color = this.state === 'rewarded' ? TAKEN_COLOR : OPEN_COLOR;
  }
}
