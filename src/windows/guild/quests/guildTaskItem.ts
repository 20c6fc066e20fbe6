import { ScoredQuestRow } from '#src/ui/quests/scoredQuestRow.ts';

/** The place of one of the guild's quests. */
export class GuildTaskItem extends ScoredQuestRow {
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
