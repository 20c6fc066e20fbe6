/*
 * Checks levels, ranks, draws, the tutorial and random names against the tables that `readTables`
 * supplies, not against rows made for the test. They are loaded once for all tests, which only
 * read them. The expected numbers come from those tables and must follow when the tables change.
 */
import { afterEach, beforeAll, expect, test } from 'vitest';
import { setDevice } from '#engine';
import { readTables } from './check/files.ts';
import { GuideConf } from './guideConf.ts';
import { GuildDataMgr } from './guildDataMgr.ts';
import { ModeDataMgr } from './modeDataMgr.ts';
import { RecruitDataMgr } from './recruitDataMgr.ts';
import { type Fixtures, useTables } from './testing.ts';
import { UserConfMgr } from './userConfMgr.ts';

beforeAll(async () => {
  const tables = Object.entries(readTables()).map(([name, text]) => [name, JSON.parse(text)]);
  await useTables(Object.fromEntries(tables) as Fixtures);
});
afterEach(() => setDevice());

test('experience makes levels, and the bar is full at the top', () => {
  const { getExpNextLevel } = UserConfMgr;
  // Bounds are probed on both sides: 99 is still level 1 and 100 is level 2. Negative experience
  // stays at level 1, and anything beyond 1810200 at level 100.
  expect([-5, 0, 99, 100, 1810199, 1810200, 9e6].map(UserConfMgr.getLevelByExp)).toEqual([1, 1, 1, 2, 99, 100, 100]);
  // The second argument is the total experience. Level 2 starts at 100, so a total of 0 would lie
  // below it and is shown as 0; 150 at level 1 is cut to the full 100.
  expect([getExpNextLevel(1, 50), getExpNextLevel(1, 150), getExpNextLevel(2, 0)]).toEqual([
    { exp: 50, expTotal: 100 },
    { exp: 100, expTotal: 100 },
    { exp: 0, expTotal: 100 },
  ]);
  const top = getExpNextLevel(100, 2_000_000);
  expect(top.exp).toBe(top.expTotal);
  // Level 100 has no next level, so its bar has the length of the step from 99 to 100.
  expect(top.exp).toBe(1810200 - UserConfMgr.getExpByLevel(99));
  expect([1, 9, 10].map(GuildDataMgr.getNextLevelExp)).toEqual([5000, 101500, 101500]);
  // A level above the highest, 12, is cut to it, whereas 0 throws.
  expect([UserConfMgr.getVipConfigData(3).Level, UserConfMgr.getVipConfigData(20).Level]).toEqual([3, 12]);
  expect(() => UserConfMgr.getVipConfigData(0)).toThrow('不正确的vip等级');
});

test('under-age players may spend by their age', () => {
  const limit = (age: number) => UserConfMgr.getAddcitonData(age)?.PayLimit;
  expect([11, 12, 15, 16, 17, 18].map(limit)).toEqual([undefined, 5000, 5000, 10000, 10000, undefined]);
});

test('stars make ranks, and ranks bring decks', () => {
  const rank = (stars: number) => ModeDataMgr.getLadderScoreByStar(stars)?.Rank;
  // Rank 20 covers 67 to 81 stars; fewer than none still gives rank 1.
  expect([-1, 0, 1, 4, 5, 66, 67, 81, 82, 500].map(rank)).toEqual([1, 1, 1, 3, 3, 19, 20, 20, 21, 21]);
  expect([ModeDataMgr.getUnlockDeckCount(2, 9), ModeDataMgr.getUnlockDeckCount(2, 99)]).toEqual([6, 0]);
  expect(ModeDataMgr.getNeedDeckCountData(1)).toEqual({
    ladderType: 1,
    maxDeckCount: 5,
    CountNeedRankMap: new Map([[5, 1]]),
  });
  expect([...(ModeDataMgr.getNeedDeckCountData(2)?.CountNeedRankMap ?? [])]).toEqual([
    [4, 1],
    [5, 4],
    [6, 7],
    [7, 10],
    [8, 15],
  ]);
  expect(ModeDataMgr.getModeIdsByGameType(1)).toEqual([15, 2, 6]);
  expect([1, 2].map((type) => ModeDataMgr.getLadderModeByType(type)?.ModeId)).toEqual([15, 6]);
});

test('a limited draw has no price', () => {
  expect([1, 2, 3, 4].map((category) => RecruitDataMgr.getRecruitParam(category, 3)?.ReqItemCount)).toEqual([
    10,
    undefined,
    10,
    10,
  ]);
  expect(RecruitDataMgr.recruitDatas.map((row) => row.Category)).toEqual([1, 2, 3]);
});

test('the tutorial leads through all its guides', () => {
  const keys = [1001];
  // Follows the guides until the next key is 0, which ends the loop; that 0 is the last of the 56
  // keys. A chain leading back into itself would never end.
  while (keys.at(-1)) keys.push(GuideConf.getNextGuideIndexedId(keys.at(-1)!));
  expect(keys).toHaveLength(56);
  expect([keys[8], keys[24], keys[54], keys[55]]).toEqual([2001, 3001, 9001, 0]);
  expect(GuideConf.getNextGuideIndexedId(0)).toBe(0);
  expect(GuideConf.getRewardByGuideId(1)).toEqual([
    { Id: 100101, Count: 100 },
    { Id: 100082, Count: 1 },
  ]);
});

test('random names take one part of each kind', () => {
  const nameFor = (chance: number) => {
    setDevice({ random: () => chance });
    return GuideConf.getRandomName();
  };
  const { randomname: [parts] = [] } = JSON.parse(readTables().guide);
  // A chance of 0 takes the first entry of the first lists, and one just below 1 the last entry of
  // the last lists, so both ends of each choice are covered.
  expect(nameFor(0)).toBe(parts.prefix1[0] + parts.mid[0] + parts.suffix1[0]);
  expect(nameFor(0.999)).toBe(parts.prefix3.at(-1) + parts.mid.at(-1) + parts.suffix2.at(-1));
});
