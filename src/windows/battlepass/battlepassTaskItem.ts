import { ScoredQuestRow } from '#src/ui/quests/scoredQuestRow.ts';

/** A task of the pass. */
export class BattlepassTaskItem extends ScoredQuestRow {}
