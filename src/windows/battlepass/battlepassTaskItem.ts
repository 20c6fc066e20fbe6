import type { Label } from '#engine';
import { QuestRowComp } from '#src/ui/quests/questRowComp.ts';
import { passExpOf } from '#src/ui/quests/questRules.ts';

/** A task of the pass, with the experience that it brings. */
export class BattlepassTaskItem extends QuestRowComp {
  scoreLabel!: Label;

  override updateView() {
    super.updateView();
    this.scoreLabel.text = String(passExpOf(this.questId));
  }
}
