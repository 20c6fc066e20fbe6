import type { Label } from '#engine';
import { QuestRowComp } from '#src/ui/quests/questRowComp.ts';
import { passExpOf } from '#src/ui/quests/questRules.ts';

/** The place of one of the guild's quests. */
export class GuildTaskItem extends QuestRowComp {
  scoreLabel!: Label;

  override updateView() {
    super.updateView();
    this.scoreLabel.text = String(passExpOf(this.questId));
  }

  /** Shows a quest, or hides without one. The rewards of the quest that it has shown before stay as they are. */
  show(questId: number | undefined) {
    this.node.active = !!questId;
    if (!questId) return;
    if (questId !== this.questId) {
      this.questId = questId;
      return;
    }
    this.updateConditionView();
    this.updateQuestStatu();
  }
}
