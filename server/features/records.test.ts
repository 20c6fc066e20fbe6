/*
 * Plays battles on a test server by advancing its clock, then checks what remains of them: the
 * short record on the account, the counts by rule and by season, and the detail that a client can
 * ask for. signedIn prepares server and player for each test, and its detailOf turns the place of
 * a record in the account into a request with the id and times of that record.
 */
import { expect, test } from 'vitest';
import { type cmsg, gameconf } from '#proto';
import { TUTORIAL_MODE } from '../gathering/admission.ts';
import { serverForTest, TestPlayer } from '../testing.ts';

const { GRTWin, GRTLose } = gameconf.GameResultType;
const [DUEL, SERIES, PAIRS, FORCES, IDENTITIES] = [3, 15, 6, 5, 8];

type Player = cmsg.CRespGameRecordDetailInfo_GameRecordPlayer;

async function signedIn(options = {}) {
  const server = await serverForTest({ seed: 1, timeStands: true, ...options });
  const player = await TestPlayer.signIn(server, 'normal');
  const account = server.world.account('normal');
  const detailOf = async (index: number) => {
    const { game_id, game_start_time: start_time, game_end_time: end_time } = account.gameRecords[index];
    return (await player.ask('CReqGameRecordDetailInfo', { game_id, start_time, end_time })).record;
  };
  return { server, player, account, detailOf, own: account.data.user.user_id };
}

test.each([
  ['a duel', DUEL, [100, 100]],
  ['a match of pairs', PAIRS, [1, 1, 2, 2]],
])('%s can be looked up by its record, with everybody and his side', async (_, mode, figures) => {
  const { server, player, detailOf, own, account } = await signedIn();
  server.startBattle('normal', mode);
  // These are seconds, enough for the battle to be over, so the record exists when the lines below
  // read it.
  server.world.clock.advance(9000);
  await player.hear('CNotifyUpdateGameRecord');
  const detail = await detailOf(0);
  // The order counts too: in a match of pairs the first two players listed share figure 1, the
  // other two figure 2.
  expect(detail?.user_detail.map(({ figure }) => figure)).toEqual(figures);
  const { nickname, hero_id, build_cards, result } = detail!.user_detail.find(({ user_id }) => user_id === own)!;
  expect(account.gameRecords[0]).toMatchObject({ hero_id, build_cards, result });
  expect([nickname, build_cards.length]).toEqual([account.data.user.nickname, 8]);
  expect((await player.ask('CReqGameRecordDetailInfo', { game_id: '7' })).error_code).toBe(1001);
});

test.each([
  ['forces', FORCES, ({ is_boss, hero_force }: Player) => is_boss || hero_force > 0],
  ['identities', IDENTITIES, ({ ori_figure }: Player) => ori_figure > 0],
])('the detail of a battle of %s tells what its window sorts the players by', async (_, mode, isSorted) => {
  const { server, detailOf } = await signedIn();
  server.startBattle('normal', mode);
  server.world.clock.advance(20_000);
  const players = (await detailOf(0))?.user_detail ?? [];
  expect(players.filter(({ is_boss }) => is_boss)).toHaveLength(Number(mode === FORCES));
  // For an empty list every is true, so without the check of the length a missing detail would
  // pass.
  expect([players.length > 4, players.every(isSorted)]).toEqual([true, true]);
});

test('the record of a series holds its games, and the season counts the heroes of each', async () => {
  const { server, detailOf, own, account } = await signedIn();
  server.startBattle('normal', SERIES, { hp: [9, 9] });
  server.world.clock.advance(9000);
  const [record] = account.gameRecords;
  const games = (await detailOf(0))?.bon1v1_record.map(({ user_data }) => user_data.find((one) => one.user_id === own));
  // A series can be played with several heroes, so the record itself has hero 0 and each of its
  // games names its own.
  expect([record.hero_id, record.b1v1_record]).toEqual([0, games]);
  const ladder = account.data.ladder_datas.findLast(({ ladder_type }) => ladder_type === 1)!;
  // However many games it took, the series counts as one match: total_count is 1, and win_count is
  // 1 or 0.
  expect(ladder).toMatchObject({ total_count: 1, win_count: Number(record.result === GRTWin) });
  expect(new Set(ladder.often_used_heros.map((hero) => hero.hero_id))).toEqual(
    new Set(record.b1v1_record.map((game) => game.hero_id)),
  );
});

test.each([
  ['a duel', DUEL, [1]],
  ['a match of the tutorial', TUTORIAL_MODE, []],
])('the results of a player count %s: %j', async (_, mode, counts) => {
  const { server, account } = await signedIn();
  server.startBattle('normal', mode);
  server.world.clock.advance(9000);
  const results = Object.values(account.data.game_result_data.rule_record);
  // The match of the tutorial is kept as a record but adds nothing to the counts: one record, no
  // rule.
  expect([account.gameRecords.length, results.map(({ total_count }) => total_count)]).toEqual([1, counts]);
});

test('who flees from a series can look up the game that he broke off', async () => {
  const { server, player, detailOf, account } = await signedIn();
  server.startBattle('normal', SERIES, { heroes: [1, 2] });
  // He leaves during the first game, so the series holds just that one, played with the first hero
  // of the list.
  await player.ask('CReqTableLeave');
  const broken = [{ hero_id: 1, is_escaped: true, result: GRTLose }];
  expect(account.gameRecords).toMatchObject([{ is_escape: true, result: GRTLose, b1v1_record: broken }]);
  expect((await detailOf(0))?.bon1v1_record).toHaveLength(1);
});

test('an ordinary player has games of every rule behind him, with a draw and a flight, and all can be looked up', async () => {
  // With pastGames undefined, startAccount falls back on its own number, 18 for the normal
  // profile. In the other tests the account starts without records, so index 0 is the battle just
  // played.
  const { account, detailOf } = await signedIn({ pastGames: undefined });
  const { gameRecords, data } = account;
  const rules = Object.entries(data.game_result_data.rule_record);
  // Object.entries lists integer keys in ascending order, so the rules come out sorted whichever
  // was played first.
  expect(rules.map(([rule]) => Number(rule))).toEqual([2, 3, 4, 5, 7]);
  expect(rules.reduce((sum, [, { total_count }]) => sum + total_count, 0)).toBe(gameRecords.length);
  expect(new Set(gameRecords.map(({ result }) => result))).toEqual(new Set([1, 2, 3]));
  expect(gameRecords.some(({ is_escape }) => is_escape)).toBe(true);
  // The answer repeats the end time of the request, so it is mode_id that ties it to the game
  // looked up.
  for (const [i, { game_end_time, mode_id }] of gameRecords.entries())
    expect(await detailOf(i)).toMatchObject({ game_end_time, mode_id });
  expect(gameRecords).toEqual(gameRecords.toSorted((a, b) => a.game_end_time - b.game_end_time));
});
