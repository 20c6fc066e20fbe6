import { BattleMgr } from '#src/battle/model/battleMgr.ts';

/** What a player has of the games of a series that are over: his wins, and the heroes whom he can't use again. */
export type SeriesRecord = { winCount: number; winHeroId: number[]; lostHeroId: number[] };

export const newRecord = (): SeriesRecord => ({ winCount: 0, winHeroId: [], lostHeroId: [] });

/** The records of the two players, by user id. A drawn game counts for nobody. */
export function seriesRecords(userIds: readonly [number, number]): Map<number, SeriesRecord> {
  const records = new Map(userIds.map((userId) => [userId, newRecord()]));
  for (const { battle_data } of BattleMgr.bestOfN1v1BattleState.values()) {
    if (!battle_data?.win_user_id) continue;
    for (const { user_id, hero_id } of battle_data.user_data) {
      const record = records.get(user_id);
      if (!record) continue;
      const hasWon = user_id === battle_data.win_user_id;
      record[hasWon ? 'winHeroId' : 'lostHeroId'].push(hero_id);
      record.winCount += Number(hasWon);
    }
  }
  return records;
}
