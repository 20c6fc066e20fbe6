import { QuestDataMgr } from '#src/data/config/questDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';

/** The chests of the seven days, from the lowest score to the highest. */
export const scoreChests = (): number[] =>
  UserDataMgr.activityData.sevenDayDailyTaskQuestIds
    .filter((id) => {
      const quest = QuestDataMgr.getQuestData(id);
      return !quest?.NewbieScore && !quest?.RewardReqMinCreateRoleDay;
    })
    .sort((a, b) => scoreOf(a) - scoreOf(b));

/** What a chest asks for. */
export const scoreOf = (chest: number) => QuestDataMgr.getQuestFirstCondition(chest)?.Count ?? 0;

/** How much of the way from a lower score to a chest is done, from 0 to 1. */
export function wayTo(chest: number, from: number): number {
  const done = UserDataMgr.questData.getQuestConditonProgress(chest) - from;
  return Math.min(1, Math.max(0, done / (scoreOf(chest) - from)));
}
