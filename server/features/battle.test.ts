/*
 * Exercises battles as a client meets them, from the choice of a hero to the records after the
 * end. A test signs a player in on a server whose clock stands still, starts a battle through the
 * server or a table, and moves the time by hand. Messages sent to the player are recorded from
 * before his sign-in, so a test can look back at what he was told, or read the match and the
 * account directly. Since time passes only through the clock's advance, the seconds in the checks
 * are exact.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { gameconf, logicmsg } from '#proto';
import { readSetup } from '../battle/hosting/setup.ts';
import { grantWish } from '../battle/hosting/wayIn.ts';
import type { Referee } from '../battle/referee.ts';
import { Battle } from '../battle/state.ts';
import type { MessageName, Messages } from '../messages.ts';
import { inBag } from '../possessions.ts';
import { questOf } from '../quests/quests.ts';
import { serverForTest, TestPlayer } from '../testing.ts';

const { GRTWin, GRTLose } = gameconf.GameResultType;
const { GSDTDamage } = gameconf.GameStatisticsDataType;
const { PLAYER_STATE_NORMAL, PLAYER_STATE_ESCAPE, PLAYER_STATE_TRUSTEESHIP } = logicmsg.PlayerState;
const [ME, FOE] = [101, 102];
const [DUEL, PAIRS, ROOM, SWAP_ITEM, GODS_TOKEN] = [3, 7, 10, 10060, 10061];
const [THOR, WINS_WITH_THOR] = [7, 321];
/**
 * Both heroes are given and the swap is left out, so that a test begins with the play itself.
 */
const STRAIGHT_IN = { heroes: [2, 5], firstSeat: 1, noSwap: true };

async function signedIn(name = 'normal', options: Parameters<typeof serverForTest>[0] = {}) {
  // The server reports errors to the log and may carry on, so the soft check fails the test for an
  // error that would otherwise go unseen.
  const log = vi.fn((_: string, error: unknown) => expect.soft(error).toBeUndefined());
  // The options come last, so a test can replace each default, the log included.
  const server = await serverForTest({ seed: 1, timeStands: true, log, ...options });
  const frames = server.record();
  const player = await TestPlayer.signIn(server, name);
  // Filters the growing record anew with each call, so the result covers what has been sent up to
  // then. It keeps only the messages of this account, not those of other players.
  const told = <Name extends MessageName>(message: Name) =>
    frames.filter((frame) => frame.name === message && frame.account === name).map((f) => f.message as Messages[Name]);
  return { server, player, frames, told, account: server.world.account(name), clock: server.world.clock };
}

test('a hero is chosen among the offered ones, once, with the attributes of his record', async () => {
  const { server, player, told, account, clock } = await signedIn();
  // A value set on the record itself: finding it in the match at the end proves that the
  // attributes come from there.
  for (const hero of account.data.heros) hero.speed = 7;
  const { match } = server.startBattle('normal', DUEL, { noSwap: true });
  // The player is asked for himself and also sees the question to his opponent, which carries the
  // other role.
  const [{ heroes, decks, wait_time }, other] = told('CAskSelectHero');
  expect([heroes.length, decks.length, wait_time, other.role_id]).toEqual([10, 11, 30, FOE]);
  // Depends on the order of the offer: the deck for everybody first, then those of single heroes.
  // The third belongs to another hero than the second.
  const [common, own, foreign] = decks;
  const choose = async (hero_id: number, deck_id: number, src_role_id = ME) =>
    (await player.ask('CReqSelectHero', { src_role_id, hero_id, deck_id })).error_code;
  // Three refusals: a hero who isn't offered, a deck of another hero, and an answer given for the
  // opponent's seat.
  expect(await choose(10_000, common.id)).toBe(901058);
  expect(await choose(own.hero_id, foreign.id)).toBe(10150);
  expect(await choose(own.hero_id, own.id, FOE)).toBe(900001);
  // The second choice is answered without an error but changes nothing: the match below still has
  // the first hero.
  expect([await choose(own.hero_id, own.id), await choose(foreign.hero_id, foreign.id)]).toEqual([0, 0]);
  clock.advance(2);
  expect(told('CNotifySetHero').map(({ id }) => id)).toEqual([ME, FOE]);
  expect(match.snapshot().roles[ME]).toMatchObject({ heroId: own.hero_id, speed: 7 });
});

test("the gods' token lends all heroes that a player lacks, who move no tasks of theirs", async () => {
  const { server, player, told, account, clock } = await signedIn();
  server.give('normal', [{ Id: GODS_TOKEN, Count: 1 }]);
  for (const mode of [DUEL, PAIRS]) {
    server.startBattle('normal', mode, { noSwap: true });
    // The record still holds the questions of the first round, so the latest one for this role is
    // taken.
    const { heroes, decks } = told('CAskSelectHero').findLast(({ role_id }) => role_id === ME)!;
    expect(heroes.map(({ id }) => id)).toEqual(expect.arrayContaining([THOR, 12, 18, 25, 26]));
    const answer = { src_role_id: ME, hero_id: THOR, deck_id: decks.find((deck) => deck.is_common)?.id };
    expect((await player.ask('CReqSelectHero', answer)).error_code).toBe(0);
    clock.advance(60);
    server.endBattle('normal', GRTWin);
    // Frees the player from the table, so that the second round can seat him again.
    await player.ask('CReqTableLeave');
  }
  // Two battles were won with the hero, but as he was only lent, the task that counts such wins
  // hasn't moved.
  expect(questOf(account.data, WINS_WITH_THOR)).toMatchObject({ progress: [] });
});

test('the match begins ten seconds after the countdown, also with nothing to offer', async () => {
  const { server, told, account, clock } = await signedIn();
  // Empties the account's own array in place, so that there is no hero to offer.
  account.data.heros.length = 0;
  const { match } = server.startBattle('normal', DUEL);
  // The choice lasts 30 seconds and the start follows 10 later. At 39 the match waits for nobody
  // yet, at 40 it does.
  clock.advance(39);
  expect([told('CAskSelectHero')[0].heroes, match.waiting]).toEqual([[], undefined]);
  clock.advance(1);
  expect(match.waiting).toBeDefined();
});

test.each([
  ['normal', 9],
  ['rich', 10],
])('the swap of the first hand leaves %s %i of its items', async (name, left) => {
  const { server, player, account } = await signedIn(name);
  const { match } = server.startBattle(name, DUEL, { heroes: [2, 5] });
  const before = match.snapshot().roles[ME].hand;
  expect((await player.ask('CReqOperate', { role_id: ME, datas: [SWAP_ITEM] })).error_code).toBe(0);
  // The answer to this second swap isn't checked. What matters is the hand and the number of items
  // after both requests.
  await player.ask('CReqOperate', { role_id: ME, datas: [SWAP_ITEM] });
  expect(match.snapshot().roles[ME].hand).not.toEqual(before);
  expect(inBag(account.data, SWAP_ITEM)?.count).toBe(left);
});

test('after two missed waits a robot plays on, until the player takes control back', async () => {
  const { server, player, told, clock } = await signedIn();
  // High health keeps both heroes alive until the player has missed his waits.
  const { contestants } = server.startBattle('normal', DUEL, { ...STRAIGHT_IN, hp: [99, 99] });
  clock.advance(37);
  expect(contestants[0].missedWaits).toBe(0);
  // Goes second by second, to stop as soon as the state changes. The limit of 200 turns a change
  // that never comes into a failed check instead of an endless loop.
  for (let second = 0; second < 200 && !told('CNotifyPlayerState').length; second++) clock.advance(1);
  expect(told('CNotifyPlayerState')).toMatchObject([{ role_id: ME, state: PLAYER_STATE_TRUSTEESHIP }]);
  clock.advance(40);
  // While the robot plays, no more waits are counted as missed: the number stays at the two that
  // brought it in.
  expect(contestants[0].missedWaits).toBe(2);
  await player.ask('CReqChangePlayerState', { state: PLAYER_STATE_NORMAL });
  expect([told('CNotifyPlayerState')[1].state, contestants[0].isPlayedByRobot]).toEqual([PLAYER_STATE_NORMAL, false]);
});

test.each([
  ['choosing', {}, 'CAskSelectHero'],
  ['playing', STRAIGHT_IN, 'CNotifyPhaseWait'],
] as const)('who comes back while %s finds his question with the time left', async (_, setup, question) => {
  const { server, player, account, clock } = await signedIn();
  // Hands over a copy, so that nothing done to the setup can reach the constant that other tests
  // share.
  server.startBattle('normal', DUEL, structuredClone(setup) as object);
  player.close();
  // The server notices the closed connection a little later. Signing in before that would meet the
  // old session.
  await expect.poll(() => account.session).toBeUndefined();
  const back = await TestPlayer.signIn(server, 'normal');
  clock.advance(12);
  // The answer to this request comes after whatever was sent before it, so the list below is
  // complete. It shows that a client hears nothing of the battle until he asks to reconnect.
  await back.ask('CReqHeartBeat');
  expect(back.heard.map(({ name }) => name)).not.toContain('CNotifySetHero');
  back.send('CReqReconnect', { reconnect: true });
  await back.hear('CNotifyTableDataRecoverFinished');
  expect(back.names.slice(0, 3)).toEqual(['CRespReconnect', 'CNotifyTableInfo', 'CNotifyGameData']);
  // The question lasts 30 seconds in both cases, and 12 have gone by: 18 are left. Without the
  // time spent away it would say 30 again.
  expect(await back.hear(question)).toMatchObject({ role_id: ME, wait_time: 18 });
});

test('a match whose player stays away is played to its end, and counts', async () => {
  const { server, player, account, clock } = await signedIn();
  server.startBattle('normal', DUEL);
  player.close();
  await expect.poll(() => account.session).toBeUndefined();
  clock.advance(1500);
  // Nobody was connected, yet the match has ended, left one record and cleared its room.
  expect([account.room, account.gameRecords.length, server.world.rooms.size]).toEqual([undefined, 1, 0]);
});

test("the tutorial's robot loses nearly always, and every title is won from it", async () => {
  const { server, account, clock } = await signedIn('guide:6');
  for (let game = 0; game < 20; game++) {
    server.startBattle('guide:6', 14);
    // Long enough for a whole match, so that the next one finds the player free.
    clock.advance(3000);
  }
  expect(account.gameRecords.filter(({ result }) => result === GRTWin).length).toBeGreaterThan(15);
  // A set made from a string holds its characters, so this compares with the five titles '1' to
  // '5', in whatever order they were won.
  expect(new Set(account.gameRecords.flatMap(({ game_title }) => game_title))).toEqual(new Set('12345'));
});

test('a match whose rules have broken down ends in a draw', async () => {
  // A log of its own, since the default one would fail the test for the very error that is
  // provoked here.
  const log = vi.fn();
  const { server, account, clock } = await signedIn('normal', { log });
  server.startBattle('normal', DUEL, STRAIGHT_IN);
  // The method is replaced on the prototype and so for every battle in this process. It has to be
  // restored even when a check fails, or the tests after this one would break too.
  const broken = vi.spyOn(Battle.prototype, 'livingFrom').mockImplementation(() => expect.unreachable());
  onTestFinished(() => broken.mockRestore());
  clock.advance(300);
  // The error is logged once and not again with each tick of the clock.
  expect([log.mock.calls.length, account.gameRecords[0].result]).toEqual([1, gameconf.GameResultType.GRTDraw]);
});

test('game over: experience and the promise first, then the result, the gains, the records, the leave', async () => {
  const { server, frames, told, account } = await signedIn('rich');
  server.startBattle('rich', DUEL, STRAIGHT_IN);
  const gold = () => account.data.user.currency[gameconf.CurrencyType.CURTGold];
  const [before, seen] = [gold(), frames.length];
  server.endBattle('rich', GRTWin);
  const names = frames.slice(seen + 1).map(({ name }) => name.replace('CNotify', ''));
  // Quest messages are left out, as they depend on the tasks that the account has open. The order
  // of the others is what is checked.
  expect(names.filter((name) => !name.includes('Quest'))).toEqual([
    ...['UpdateExp', 'UpdateUserBaseInfo', 'UserPersonalGameReward', 'GameOver', 'UpdateUserBaseInfo', 'GetItems'],
    ...['UpdateGameRecord', 'UpdateUserGameResultData', 'TableLeave'],
  ]);
  const [{ game_id, gold_detail }] = told('CNotifyUserPersonalGameReward');
  // The gold gained agrees with the detail below: 200 and 100 make 300.
  expect([game_id, gold() - before]).toEqual([told('CNotifyGameData')[0].game_id, 300]);
  expect(gold_detail).toMatchObject({ 0: { gold: 200 }, 1: { gold: 100 } });
  expect(told('CNotifyGameOver')[0].results.map(({ result }) => result)).toEqual([GRTWin, GRTLose]);
});

test('whose only opponent flees has won, with all that he has done, and has the room to himself afterwards', async () => {
  const { server, player, account, clock } = await signedIn();
  const guest = await TestPlayer.signIn(server, 'normal guest');
  const { table_id } = await player.ask('CReqTableCreate', { game_mode: ROOM });
  await guest.ask('CReqTableJoin', { table_id });
  await guest.ask('CReqTableReady', { is_ready: true });
  await player.ask('CReqTableStart');
  const { roles } = account.room!.battle!.match as Referee;
  // Written straight into the guest's role, to be recognised in the result: what he did must
  // survive a match that ends by flight.
  roles[1].statistics[GSDTDamage] = 7;
  await player.ask('CReqTableLeave');
  expect(await player.hear('CNotifyTableLeave')).toMatchObject({ table_id });
  // He who flees gets his record at once, before the match has ended for the guest.
  expect([account.room, account.gameRecords]).toMatchObject([undefined, [{ is_escape: true, result: GRTLose }]]);
  expect(await guest.hear('CNotifyPlayerState')).toMatchObject({ role_id: ME, state: PLAYER_STATE_ESCAPE });
  expect(guest.names).not.toContain('CNotifyTableLeave');
  clock.advance(1);
  const { results } = await guest.hear('CNotifyGameOver');
  expect(results.map(({ result, statistics_datas }) => [result, statistics_datas[GSDTDamage]])).toEqual([
    [GRTLose, 0],
    [GRTWin, 7],
  ]);
  expect((await guest.hear('CNotifyTableInfo')).user_info).toHaveLength(1);
  const { gameRecords } = server.world.account('normal guest');
  // Still one record for him who fled: the end of the match adds none to it.
  expect([account.gameRecords.length, gameRecords]).toMatchObject([1, [{ is_escape: false, result: GRTWin }]]);
});

test.each([
  ['have fled', 0, [[], [GRTWin]]],
  ['have fallen or fled', 1, [[GRTWin]]],
])('a pair has won when both its foes %s, and not before', async (_, fallen, records) => {
  const { server, account, clock } = await signedIn();
  const battle = server.startBattle('normal', PAIRS, { noSwap: true });
  const [own, ...others] = (battle.match as Referee).roles;
  const foes = others.filter(({ side }) => side !== own.side);
  // splice takes the fallen out of the list while marking them dead, so only the others flee
  // below. With one fallen a single flight is left, and it decides the match.
  for (const foe of foes.splice(0, fallen)) foe.isDead = true;
  // Keeps the account's results after each flight. With nobody fallen, the first flight gives an
  // empty list and the second one the win.
  const after = foes.map(({ userId }) => {
    battle.onFlight(userId);
    clock.advance(0.5);
    return account.gameRecords.map(({ result }) => result);
  });
  expect(after).toEqual(records);
});

test.each([
  [false, 900000],
  [true, 0],
])('debug commands are obeyed only with their option (%s)', async (debugCommands, code) => {
  const { server, player } = await signedIn('normal', { debugCommands });
  server.startBattle('normal', DUEL, STRAIGHT_IN);
  const id = logicmsg.CReqDebugCommand_CMDType.GET_CARD;
  expect((await player.ask('CReqDebugCommand', { dest_id: ME, id, params: [1025] })).error_code).toBe(code);
});

test("a page's wish seats the player once each time that it is opened, and not while he sits", async () => {
  const { server, account, clock } = await signedIn();
  const signInWith = (battleWish: string) => {
    // Puts the wish on the present session and grants it as a sign-in would, without a new
    // connection.
    if (account.session) grantWish(Object.assign(account.session, { battleWish }));
    clock.advance(2);
    return account.room?.battle;
  };
  expect(signInWith('battle=3&heroes=1,8&hp=5,3&opened=1')?.match.snapshot().roles[FOE]).toMatchObject({
    heroId: 8,
    hp: 3,
  });
  // Comes while he still sits in the first battle. The same wish is used up afterwards, and only
  // another number for opened seats him again.
  signInWith('battle=3&opened=2');
  server.endBattle('normal');
  expect(signInWith('battle=3&opened=2')).toBeUndefined();
  expect(signInWith('battle=14&opened=3')).toBeDefined();
});

test.each([
  'battle=7&seats=3',
  'battle=x',
  'battle=3&heroes=999',
  'battle=3&hand=/99999',
  'battle=3&hp=-1',
  'battle=3&first=3',
])('the wish %s leaves no table behind', async (query) => {
  const { server } = await signedIn();
  // Stands outside the check: reading these wishes must succeed, and the error must come from the
  // start of the battle.
  const { modeId, setup } = readSetup(query);
  expect(() => server.startBattle('normal', modeId, setup)).toThrow();
  expect(server.world.rooms.size).toBe(0);
});
