import type { gameconf } from '#proto';
import { QuestDataMgr } from '#src/data/config/questDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';

/** The tasks of a kind that this season and a week of it have: those to be done, then those that are taken. */
export function passTasks(kind: gameconf.QuestType, week: number): number[] {
  const { bpData, questData } = UserDataMgr;
  const isListed = (id: number) => {
    const row = QuestDataMgr.getQuestData(id);
    if (row?.QuestType !== kind) return false;
    const { BattlePassSeason, BattlePassWeek } = row;
    return (BattlePassSeason?.includes(bpData.currentSeason) ?? true) && (BattlePassWeek?.includes(week) ?? true);
  };
  const ascending = (ids: Iterable<number>) => [...ids].filter(isListed).sort((a, b) => a - b);
  const open = ascending(questData.questMap.keys());
  // One that can be done again is there as both.
  return [...open, ...ascending(questData.questRewardedMap.keys()).filter((id) => !open.includes(id))];
}
