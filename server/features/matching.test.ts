/*
 * Plays through the search for an opponent: queue, ready check, table and game, with the
 * penalties, dropped connections and refusals along the way. queueForTest supplies the server, its
 * signed-in players and pass, which lets a number of seconds go by, so each test decides how far a
 * search gets. The exact lists of names begin with a player's latest ask, so a request made in
 * between changes what they hold. Users and modes are told apart by the constants at the top.
 */
import { expect, test } from 'vitest';
import { cmsg, gameconf, gamedef } from '#proto';
import type { Account } from '../account.ts';
import { currentLadders, setStars } from '../ladder.ts';
import { queueForTest } from '../matching/testing.ts';
import { TestPlayer } from '../testing.ts';

const [CASUAL, LADDER, TUTORIAL] = [3, 6, 14];
const [ANN, BOB, ROBOT] = [100001, 100002, 420_000_000];
const GODS_TOKEN = { Id: 10061, Count: 1 };
const { GRTWin, GRTLose, GRTDraw } = gameconf.GameResultType;

test('a search leads through the ready check to a table that ends with its game', async () => {
  const { server, players, pass } = await queueForTest(['normal']);
  const [ann] = players;
  await ann.ask('CReqStartMatch', { mode_id: CASUAL });
  // After two seconds alone in the queue a player is given a robot, which the tests below count
  // on.
  await pass(2);
  expect(ann.names).toEqual(['CRespStartMatch', 'CNotifyStartMatch', 'CNotifyMatchSuccess']);
  expect(await ann.hear('CNotifyMatchSuccess')).toMatchObject({
    wait_time: 15,
    datas: [
      { user_id: ANN, pos: 1 },
      { user_id: ROBOT, pos: 2 },
    ],
  });
  // A cancel that has crossed the found match.
  expect((await ann.ask('CReqLeaveMatch')).error_code).toBe(30010);
  await ann.ask('CReqMatchConfirm', { is_ready: true });
  await pass(2);
  const table = await ann.hear('CNotifyTableInfo');
  expect(table).toMatchObject({
    join_type: gamedef.JoinTableType.JOIN_TABLE_TYPE_MATCH,
    mark: cmsg.CNotifyTableInfo_Mark.MATCH,
  });
  // A player cannot start a table that came from a match; it starts by itself within the next
  // three seconds.
  expect((await ann.ask('CReqTableStart')).error_code).toBe(1010);
  await pass(3);
  await ann.hear('CNotifyTableStart');
  server.endBattle('normal');
  expect(await ann.hear('CNotifyTableLeave')).toMatchObject({ table_id: table.table_id, is_match_table: true });
  // A casual game leaves the ladder alone.
  expect(ann.names).not.toContain('CNotifyUpdateLadderData');
  expect(server.world.rooms.size).toBe(0);
  // With the room gone the player is free again, and a new search is accepted.
  expect((await ann.ask('CReqStartMatch', { mode_id: CASUAL })).error_code).toBe(0);
});

// A win adds a star and a defeat takes one, so 1 becomes 2 and 24 becomes 23, but 0 stays 0. A
// draw leaves 90 as it is. The row without a result stands for leaving the table, which counts as
// a defeat: 2 becomes 1.
test.each([
  ['a win', GRTWin, 1, { star: 2, rank: 2, win_count: 1 }],
  ['a defeat', GRTLose, 24, { star: 23, rank: 9, win_count: 0 }],
  ['a defeat without stars', GRTLose, 0, { star: 0, rank: 1 }],
  ['a draw', GRTDraw, 90, { star: 90, rank: 21 }],
  ['a flight', undefined, 2, { star: 1, rank: 1 }],
])('%s on the ladder', async (_, result, stars, record) => {
  const { server, players, pass } = await queueForTest(['normal'], 'atOnce');
  const [ann] = players;
  // Of the current ladders, the second is the one that the LADDER mode plays on.
  const [, ladder] = currentLadders(server.world.account('normal').data);
  expect(ladder.star).toBe(1);
  // Sets the rank that belongs to the stars as well; the robot's rank is measured against it
  // below.
  setStars(ladder, stars);
  // Higher ranks ask for more decks.
  ladder.used_decks.push(...ladder.used_decks);
  await ann.ask('CReqStartMatch', { mode_id: LADDER, season_id: ladder.season_id });
  // Under 'atOnce' the match is there without any time passing, so the answer to the ready check
  // can follow directly.
  await ann.ask('CReqMatchConfirm', { is_ready: true });
  const robot = (await ann.hear('CNotifyTableInfo')).user_info[1].user_info;
  // If the robot or its rank is missing, -9 takes its place, which is more than 1 away from any
  // rank and fails the test.
  expect(Math.abs((robot?.rank ?? -9) - ladder.rank)).toBeLessThanOrEqual(1);
  // The && yields the defeats only when there are wins, so both numbers must be above zero.
  expect(robot?.win && robot.lose).toBeGreaterThan(0);
  await pass(3);
  if (result) server.endBattle('normal', result);
  else ann.send('CReqTableLeave');
  await ann.hear('CNotifyTableLeave');
  const order = [...(result ? ['CNotifyGameOver'] : []), 'CNotifyUpdateLadderData', 'CNotifyTableLeave'];
  // Being equal to the filtered list proves the order and also that each message came just once.
  // The ladder's update has to arrive before the player leaves the table.
  expect(ann.names.filter((name) => order.includes(name))).toEqual(order);
  expect((await ann.hear('CNotifyUpdateLadderData')).ladder_data).toMatchObject({ ...record, total_count: 1 });
});

test('two who wait meet; the one who rejects is punished, and the other searches on', async () => {
  const { server, players, pass } = await queueForTest(['normal', 'normal bob']);
  const [ann, bob] = players;
  await ann.ask('CReqStartMatch', { mode_id: CASUAL });
  // One second is less than the two after which a robot steps in, so Ann is still waiting when Bob
  // arrives.
  await pass(1);
  await bob.ask('CReqStartMatch', { mode_id: CASUAL });
  await pass(1);
  expect((await bob.hear('CNotifyMatchSuccess')).datas.map(({ user_id }) => user_id)).toEqual([ANN, BOB]);
  await bob.ask('CReqMatchConfirm', { is_ready: true });
  await ann.ask('CReqMatchConfirm', { is_ready: false });
  await pass(0);
  // The answer to the request comes last, after the messages that the rejection sets off.
  expect(ann.names).toEqual([
    'CNotifyMatchConfirm',
    'CNotifyLeaveMatch',
    'CNotifyMatchCancelPunishInfo',
    'CRespMatchConfirm',
  ]);
  // Bob is back in the queue without having asked again.
  expect(bob.names.slice(-2)).toEqual(['CNotifyMatchConfirm', 'CNotifyStartMatch']);
  expect((await ann.ask('CReqStartMatch', { mode_id: CASUAL })).error_code).toBe(30009);

  // Signing in anew does not wipe out the penalty: the new connection is told of it, with the same
  // end.
  const back = await TestPlayer.signIn(server, 'normal');
  const penalty = { total_cancel_count: 1, punish_end_time: server.world.clock.now + 10 };
  expect(await back.hear('CNotifyMatchCancelPunishInfo')).toMatchObject(penalty);
  await pass(10);
  expect((await back.ask('CReqStartMatch', { mode_id: CASUAL })).error_code).toBe(0);
});

test('who lets the ring run out hears only of himself, and waits longer each time', async () => {
  const { server, players, pass } = await queueForTest(['normal', 'normal bob']);
  const bob = players[1];
  // The penalty grows up to 600 seconds and then stays there. Each round waits it out, or the next
  // search would be refused.
  for (const seconds of [10, 60, 300, 600, 600]) {
    for (const player of players) await player.ask('CReqStartMatch', { mode_id: CASUAL });
    // Enough for the match to be found and for the 15 seconds of the ready check to run out.
    await pass(18);
    // Ann has let the time run out too, but what Bob hears names him.
    expect(await bob.hear('CNotifyMatchConfirm')).toMatchObject({ user_id: BOB, pos: 2, is_ready: false });
    expect((await bob.hear('CNotifyMatchCancelPunishInfo')).punish_end_time).toBe(server.world.clock.now + seconds);
    await pass(seconds);
  }
});

test("the tutorial's mode takes players without a deck, gives each a robot, and punishes nobody", async () => {
  const { players, pass } = await queueForTest(['guide:3', 'guide:3 bob']);
  for (const player of players) await player.ask('CReqStartMatch', { mode_id: TUTORIAL });
  await pass(18);
  // Two players search at the same time, and still the first gets a robot instead of the other.
  expect((await players[0].hear('CNotifyMatchSuccess')).datas[1].user_id).toBe(ROBOT);
  // Nothing follows the end of the match, so no penalty has been announced.
  expect(players[0].names.at(-1)).toBe('CNotifyLeaveMatch');
});

// The numbers are the seconds before the drop and whether both have accepted by then.
test.each([
  ['in the queue', 0, 0],
  ['in the ready check', 2, 0],
  ['on the versus screen', 2, 1],
])('a drop %s frees the player and leaves the other his game', async (_, seconds, accepts) => {
  const { server, players, pass } = await queueForTest(['normal', 'normal bob']);
  const [ann, bob] = players;
  for (const player of players) await player.ask('CReqStartMatch', { mode_id: CASUAL });
  await pass(seconds);
  if (accepts) for (const player of players) await player.ask('CReqMatchConfirm', { is_ready: true });
  ann.close();
  const back = await TestPlayer.signIn(server, 'normal');
  // A table_id of 0 means that there is no game to return to, and the next line shows that he may
  // open a table of his own.
  expect((await back.hear('CNotifyReconnectInfo')).table_id).toBe(0);
  expect((await back.ask('CReqTableCreate', { game_mode: 10 })).error_code).toBe(0);
  // If the drop came before both had accepted, Bob needs a new match and has to accept that one.
  // On the versus screen he has already done so.
  if (!accepts) {
    await pass(2);
    await bob.ask('CReqMatchConfirm', { is_ready: true });
  }
  await pass(5);
  expect(server.world.account('normal bob').room?.battle?.contestants).toHaveLength(2);
});

test('switches: nobody is found, then a robot refuses once', async () => {
  const { server, players, pass } = await queueForTest(['normal'], 'never');
  const [ann] = players;
  await ann.ask('CReqStartMatch', { mode_id: CASUAL });
  await pass(100);
  // Leaving is still possible after 100 seconds, which shows that nobody was found: with a match
  // on the screen it would be refused with 30010.
  await ann.ask('CReqLeaveMatch');
  await pass(0);
  expect(ann.names).toEqual(['CRespLeaveMatch', 'CNotifyLeaveMatch']);
  await ann.ask('CReqStartMatch', { mode_id: CASUAL });
  // The switch is turned during the search and applies to it at once.
  server.setMatching('robotRefuses');
  await pass(7);
  const decisions = ann.heard.filter(({ name }) => name === 'CNotifyMatchConfirm');
  // Ann confirms nothing herself, so both decisions are made by robots. The search goes on by
  // itself after the refusal, and the second robot accepts.
  expect(decisions).toMatchObject([{ message: { is_ready: false } }, { message: { is_ready: true } }]);
});

const nothing = () => {};
// Each row names a mode, a way to spoil a good account and the code that must follow. The rows
// that use nothing fail because of the mode itself.
test.each<[string, number, (account: Account) => unknown, number]>([
  ['an unknown mode', 99, nothing, 30000],
  ['a hidden mode', 2, nothing, 30001],
  ['the arena without a run', 4, nothing, 10903],
  ['the adventure', 9, nothing, 30001],
  ['too low a level', LADDER, ({ data }) => Object.assign(data.user, { level: 9 }), 30002],
  ['too few heroes', CASUAL, ({ data }) => data.heros.splice(0), 30003],
  ['an unfinished common deck', CASUAL, ({ data }) => data.deck_data.decks[0].cards.pop(), 30005],
  ['too few ladder decks', LADDER, ({ data }) => currentLadders(data)[1].used_decks.splice(3), 30005],
])('%s is refused', async (_, mode_id, spoil, code) => {
  const { server, players, pass } = await queueForTest(['normal']);
  spoil(server.world.account('normal'));
  expect((await players[0].ask('CReqStartMatch', { mode_id })).error_code).toBe(code);
  await pass(5);
  // Five seconds later there is still only the answer, so a refused player has not been put in the
  // queue.
  expect(players[0].names).toEqual(['CRespStartMatch']);
});

test("the gods' token counts as heroes while it runs", async () => {
  const { server, players, pass } = await queueForTest(['normal'], 'never');
  const [ann] = players;
  // Without heroes this search would end in 30003, as in the table above; the token alone lets it
  // pass.
  server.world.account('normal').data.heros.length = 0;
  server.give('normal', [GODS_TOKEN]);
  expect((await ann.ask('CReqStartMatch', { mode_id: CASUAL })).error_code).toBe(0);
  await ann.ask('CReqLeaveMatch');
  // After 31 days the token has run out, and the lack of heroes counts again.
  await pass(31 * 24 * 3600);
  expect((await ann.ask('CReqStartMatch', { mode_id: CASUAL })).error_code).toBe(30003);
});

test.each([
  ['CReqStartMatch', 30006],
  ['CReqCreateTeam', 30502],
  ['CReqTableCreate', 40003],
] as const)('after %s a player gets nowhere else', async (first, code) => {
  const [ann] = (await queueForTest(['normal'])).players;
  const ways = {
    CReqStartMatch: { mode_id: CASUAL },
    CReqCreateTeam: { mode_id: 7 },
    CReqTableCreate: { game_mode: 10 },
  };
  await ann.ask(first, ways[first]);
  // Tries the first way again as well: the code depends on where the player is, not on where he
  // wants to go.
  for (const way of Object.keys(ways) as (keyof typeof ways)[])
    expect((await ann.ask(way, ways[way])).error_code).toBe(code);
});
