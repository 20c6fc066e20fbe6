import { type Feature, Refusal } from '../feature.ts';
import { claimQuest } from '../quests.ts';

/** The rewards of quests, of whatever kind. */
export const quests: Feature = {
  CReqQuestReward({ quest_id }, { world, account }) {
    claimQuest(world, account, quest_id);
  },

  // It has no answer, so nobody would hear of a refusal: what can't be claimed is left out.
  CReqMultiQuestReward({ quest_ids }, { world, account }) {
    for (const id of new Set(quest_ids))
      try {
        claimQuest(world, account, id);
      } catch (error) {
        if (!(error instanceof Refusal)) throw error;
      }
  },
};
