import type { Label } from '#engine';
import { QuestRowComp } from './questRowComp.ts';
import { passExpOf } from './questRules.ts';

/** A quest with the experience that it brings for the season's pass. */
export class ScoredQuestRow extends QuestRowComp {
  scoreLabel!: Label;

  override updateView() {
    super.updateView();
    this.scoreLabel.text = String(passExpOf(this.questId));
  }
}
