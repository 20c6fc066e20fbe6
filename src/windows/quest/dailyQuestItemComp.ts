import type { Label } from '#engine';
import { QuestDataMgr } from '#src/data/config/questDataMgr.ts';
import { QuestRowComp } from '#src/ui/quests/questRowComp.ts';
import type { QuestRowState } from '#src/ui/quests/questRules.ts';

/** A quest of the day, with the activity that it brings. */
export class DailyQuestItemComp extends QuestRowComp {
  scoreLabel!: Label;

  protected override showsLimit = false;
  protected override closesWindows = false;

  private isTaken = false;

  /** Whether the row stands for a reward that was taken, whatever the quest is now. Set before `questId`. */
  get isFinished(): boolean {
    return this.isTaken;
  }
  set isFinished(isTaken: boolean) {
    if (isTaken === this.isTaken) return;
    this.isTaken = isTaken;
    if (this.questId) this.updateQuestStatu();
  }
  override get state(): QuestRowState {
    return this.isTaken ? 'rewarded' : super.state;
  }

  override updateView() {
    super.updateView();
    this.scoreLabel.text = String(QuestDataMgr.getQuestData(this.questId)?.Score ?? '');
  }
}
