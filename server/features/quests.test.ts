/*
 * Drives quests by matches, claims, payments and the clock, and reads what becomes of them. The
 * `player` helper signs a client in and returns `claim`, which goes through the real request, and
 * `state`, which looks straight into the account. Tests that name a time run on a standing clock,
 * so days and online seconds pass only when the test says so. Quest ids are those of the game's
 * tables, and several tests depend on the weekday of their date.
 */
import { expect, test } from 'vitest';
import { gameconf, gamedef } from '#proto';
import { countMatch, countQuests, setQuestProgress } from '../quests/quests.ts';
import { rows } from '../tables.ts';
import { serverForTest, TestPlayer } from '../testing.ts';

const { QUEST_STATUS_COMPLETE } = gamedef.QuestStatus;
const { CURTGold: GOLD } = gameconf.CurrencyType;

const WINS_WITH_THOR = 321;
const LEVEL_GIFT = 62;
const MATCH_WITH_EASTERN_GOD = 38;
const DAILY_GIFT = 179;
const HALF_AN_HOUR_ONLINE = 32;
const LOGGED_IN_TODAY = 31;

async function player(name = 'normal', time?: string) {
  const server = await serverForTest({ timeStands: !!time, time: time ? new Date(time) : undefined });
  const client = await TestPlayer.signIn(server, name);
  const { world } = server;
  const account = world.account(name);
  const claim = async (quest_id: number) => (await client.ask('CReqQuestReward', { quest_id })).error_code;
  /** What has become of a quest: its count, or "complete", "taken", or nothing. */
  const state = (id: number) => {
    // A quest is looked for among the current ones first, then among the rewarded. One that is in
    // neither gives undefined, which is not the same as a count of 0. Only the first progress
    // entry is read.
    const quest = account.data.quests.find(({ quest_id }) => quest_id === id);
    if (!quest) return account.data.rewarded_quests.some(({ quest_id }) => quest_id === id) ? 'taken' : undefined;
    return quest.status === QUEST_STATUS_COMPLETE ? 'complete' : (quest.progress[0]?.count ?? 0);
  };
  return { server, world, account, client, claim, state, states: (...ids: number[]) => ids.map(state) };
}

test('a quest completes at its goal and pays once', async () => {
  const { world, account, client, claim } = await player();
  // The four claims meet each outcome in turn: an unknown id, 19 wins of 20, the goal reached, and
  // a quest already moved to the rewarded list.
  expect(await claim(987_654)).toBe(10450);
  setQuestProgress(world, account, WINS_WITH_THOR, 19);
  expect(await claim(WINS_WITH_THOR)).toBe(10451);
  setQuestProgress(world, account, WINS_WITH_THOR, 20);
  expect(await claim(WINS_WITH_THOR)).toBe(0);
  // The order matters: the quest is removed and marked as taken before the items arrive, and the
  // answer comes last.
  expect(client.names.filter((name) => /RemoveQuest|Rewarded|GetItems|Resp/.test(name))).toEqual([
    'CNotifyRemoveQuest',
    'CNotifyUpdateRewardedQuestData',
    'CNotifyGetItems',
    'CRespQuestReward',
  ]);
  expect(await claim(WINS_WITH_THOR)).toBe(10452);
});

test('of several claims those that are due are paid, all in one', async () => {
  const { account, client } = await player();
  const goldBefore = account.data.user.currency[GOLD];
  // Sent without waiting for an answer, because this request has none; `catchUp` waits instead.
  // The repeated id must pay once, and one that can't be claimed drops out without spoiling the
  // others.
  client.send('CReqMultiQuestReward', { quest_ids: [WINS_WITH_THOR, LEVEL_GIFT, LEVEL_GIFT, MATCH_WITH_EASTERN_GOD] });
  await client.catchUp();
  expect(client.names.filter((name) => name === 'CNotifyGetItems')).toHaveLength(1);
  expect(account.data.user.currency[GOLD] - goldBefore).toBe(2000 + 120);
});

test("a book's reward is for those who own enough of it", async () => {
  const { account, claim } = await player();
  const { HeroIds = [], QuestIds: [questId] = [] } = rows('heroes', 'HeroCollectionConf')[0];
  const { Count } = rows('quest', 'QuestConditionConf').find((row) => row.QuestId === questId)!;
  const { data } = account;
  // The book's own heroes are taken out first, so that exactly the wanted number can be put back.
  const others = data.heros.filter(({ hero_id }) => !HeroIds.includes(hero_id));
  // Copies of one hero under other ids will do, as ownership is judged by `hero_id` alone.
  const owned = (count: number) => HeroIds.slice(0, count).map((hero_id) => ({ ...data.heros[0], hero_id }));
  data.heros = [...others, ...owned(Count - 1)];
  // The count is taken from the owned heroes at the moment of the claim, so changing `data.heros`
  // is enough and no quest progress has to be set.
  expect(await claim(questId)).toBe(10451);
  data.heros = [...others, ...owned(Count)];
  expect(await claim(questId)).toBe(0);
});

test('a match moves the quests that mean its mode, hero and end, and those of this week only', async () => {
  // The second week of the battle pass.
  const { world, account, states } = await player('guide:9', '2026-06-23 12:00');
  const greek = { mode: 15, hero: 1 };
  // Even a lost match completes the quests that merely ask for playing, such as 37 and 39, while
  // the win in 36 stays at 0.
  countMatch(world, account, { ...greek, isWon: false });
  // Any match, any win, one with a Greek or Norse god, with one of the others, on the ladder, for two.
  expect(states(34, 36, 37, 38, 39, 40)).toEqual([1, 0, 'complete', 0, 'complete', 0]);
  // Quest 113 stands at 2 because the lost match counted for it too; 110 and 116 belong to other
  // weeks and don't move.
  countMatch(world, account, { ...greek, isWon: true });
  // Of the season; then tasks of the first week, the second with this god and another, the third.
  expect(states(36, 130, 110, 113, 114, 116)).toEqual([1, 1, 0, 2, 0, 0]);
});

test('a real match counts when it ends, in a room too', async () => {
  const { server, states } = await player('guide:9', '2026-06-23 12:00');
  // Mode 10 comes first and moves only quest 131, giving 1 and 0. Mode 3 then moves both, giving 2
  // and 1.
  for (const [i, mode] of [10, 3].entries()) {
    server.startBattle('guide:9', mode, { heroes: [2, 5], firstSeat: 1, noSwap: true });
    server.endBattle('guide:9');
    // Of the season; then one that asks for matches found in mode 3.
    expect(states(131, 235)).toEqual([i + 1, i]);
  }
});

test('claimed scores open the chests', async () => {
  const { claim, states } = await player('guide:9', '2026-06-23 12:00');
  expect(states(10, 16, 190, 257)).toEqual([0, 0, 0, 0]);
  // The claim itself feeds the scores: its 10 points complete chest 10 and show as 10 in 16 and
  // 190. Score 257 is moved by quest 187 instead.
  expect(await claim(LOGGED_IN_TODAY)).toBe(0);
  expect(states(10, 16, 190, 257)).toEqual(['complete', 10, 10, 0]);
  expect(await claim(187)).toBe(0);
  expect(states(257)).toEqual([10]);
});

test('midnight brings the day anew, and Monday the week', async () => {
  // A Saturday, so the first midnight leads to Sunday and the second to Monday.
  const { world, account, client, claim, states } = await player('guide:9', '2026-06-27 23:00');
  expect([await claim(DAILY_GIFT), await claim(LOGGED_IN_TODAY), await claim(10)]).toEqual([0, 0, 0]);
  // Together with the 10 points of the claimed login quest this makes 100.
  countQuests(world, account, gameconf.QuestConditionType.QCTGetQuestScore, 90);
  expect(states(DAILY_GIFT, LOGGED_IN_TODAY, 10, 16, 240)).toEqual(['taken', 'taken', 'taken', 'complete', 'complete']);
  // The elements are evaluated from left to right, so the states are read after the chest has been
  // claimed.
  expect([await claim(16), ...states(17, 250, 184)]).toEqual([0, 100, 100, 1]);
  world.clock.turnDay();
  await client.catchUp();
  expect(client.names).toEqual(expect.arrayContaining(['CNotifyRemoveQuest', 'CNotifyUpdateQuestData']));
  // The daily quests are back, and the login one is complete at once for a player who is still
  // signed in. The daily score starts from 0, but the weekly chest stays taken.
  expect(states(DAILY_GIFT, LOGGED_IN_TODAY, 10, 16)).toEqual(['complete', 'complete', 0, 'taken']);
  // The score of a single day is gone, the days with a login add up.
  expect(states(17, 240, 250, 184)).toEqual([100, 'complete', 0, 2]);
  // Now it is Monday: the weekly chests are empty again, while the days with a login go on to 3.
  world.clock.turnDay();
  expect(states(16, 17, 184)).toEqual([0, 0, 3]);
});

test('the seconds online go on after a reconnect, and a client that is a little ahead may claim', async () => {
  const { server, world, client, states } = await player('guide:9', '2026-06-23 12:00');
  world.clock.advance(1000);
  client.close();
  // The server notices the closed line a little later than the client, and only its sign-out adds
  // the seconds to the quest.
  await expect.poll(() => world.account('guide:9').session).toBeUndefined();
  expect(states(HALF_AN_HOUR_ONLINE)).toEqual([1000]);
  // Time spent away must not count.
  world.clock.advance(5000);
  const back = await TestPlayer.signIn(server, 'guide:9');
  // 1000 + 794 = 1794 seconds online is still refused. One more second makes 1795, five short of
  // the half hour, and that is accepted.
  world.clock.advance(794);
  const again = async () => (await back.ask('CReqQuestReward', { quest_id: HALF_AN_HOUR_ONLINE })).error_code;
  expect(await again()).toBe(10451);
  world.clock.advance(1);
  expect(await again()).toBe(0);
});

test('some rewards wait for their day', async () => {
  const { world, account, claim } = await player('guide:9', '2026-06-23 23:00');
  // Opens a row of rewards, one for each day: 176 can be had at once, 177 after the next midnight
  // and 178 later still. Quest 199 is complete as well, but also has to wait for the new day.
  countQuests(world, account, gameconf.QuestConditionType.QCTRechargeTotal);
  setQuestProgress(world, account, 199, 3);
  expect([await claim(176), await claim(177), await claim(199)]).toEqual([0, 10461, 10461]);
  world.clock.turnDay();
  expect([await claim(177), await claim(178), await claim(199)]).toEqual([0, 10461, 0]);
});

test('tasks of the week bring experience up to its limit, and the next week begins anew', async () => {
  const { world, account, claim } = await player('guide:9', '2026-06-27 12:00');
  const { battle_pass: pass } = account.data;
  // Leaves room for 10 up to the limit of 1600, so the task's reward is cut to that, in the week's
  // total and in the pass alike.
  pass.week_exp = gamedef.BattlePass_WeekExp.create({ total_exp: 1590 });
  setQuestProgress(world, account, 113, 4);
  expect(await claim(113)).toBe(0);
  expect([pass.exp, pass.week_exp?.total_exp]).toEqual([10, 1600]);
  // From Saturday to Sunday: the week of the pass turns here, a day before that of the weekly
  // chests.
  world.clock.turnDay();
  expect(pass.week_exp?.total_exp).toBe(0);
});

test('an ordinary player has open, complete and taken quests in each list', async () => {
  const { account } = await player('normal', '2026-06-30 23:30');
  const { quests, rewarded_quests } = account.data;
  const { QTDaily, QTBattlePassWeek, QTNewbie, QTNewbieSignIn } = gameconf.QuestType;
  for (const type of [QTDaily, QTBattlePassWeek, QTNewbie, QTNewbieSignIn]) {
    // A quest in the account carries only its id, so the type is looked up in the table.
    const isOfType = ({ quest_id }: { quest_id: number }) =>
      rows('quest', 'QuestConf').find(({ QuestId }) => QuestId === quest_id)?.QuestType === type;
    // Two different statuses mean that open and complete quests are both there; the taken ones are
    // in the other list.
    expect(new Set(quests.filter(isOfType).map(({ status }) => status)).size).toBe(2);
    expect(rewarded_quests.some(isOfType)).toBe(true);
  }
});

// A Saturday and the Sunday after it, on either side of the turn of the pass's week.
test.each([
  ['2026-07-04 12:00', 500],
  ['2026-07-05 12:00', 0],
])('the week of an ordinary player who begins at %s has brought %i experience', async (time, exp) => {
  const { account } = await player('normal', time);
  expect(account.data.battle_pass.week_exp?.total_exp).toBe(exp);
});
