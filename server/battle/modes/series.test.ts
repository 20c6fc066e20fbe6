/*
 * Plays whole series through a test server rather than at a single table: one on the ladder that
 * runs to its end, and one in a room that a player leaves. Time stands still until `clock.advance`
 * moves it, so a test decides when the battles go on. The outcome is checked twice, in the notices
 * that the players hear and in the game records of their accounts.
 */
import { expect, test } from 'vitest';
import { gameconf } from '#proto';
import { Room } from '../../gathering/room.ts';
import { currentLadders } from '../../ladder.ts';
import { rows } from '../../tables.ts';
import { serverForTest, TestPlayer } from '../../testing.ts';
import { Battle } from '../hosting/battle.ts';
import type { HeroChoice } from '../match.ts';

const { GRTWin, GRTLose } = gameconf.GameResultType;
const [LADDER, SERIES] = [15, 16];

test('on the ladder each game has another hero of the ladder decks, and only the series counts', async () => {
  const server = await serverForTest({ seed: 1, timeStands: true });
  const player = await TestPlayer.signIn(server, 'normal');
  const { data, gameRecords } = server.world.account('normal');
  const decks = currentLadders(data)[0].used_decks;
  // The decks are shortened in place, and the same objects serve further down to check what was
  // played.
  for (const deck of decks) deck.cards = deck.cards.slice(0, 3);
  const battle = server.startBattle('normal', LADDER, { hp: [9, 9] });
  const choices = new Set<HeroChoice>();
  // The hook looks after every step, as a choice is there just for its own game. The set compares
  // by identity, so one seen at many steps is kept once.
  battle.afterStep = () => {
    const { choice } = battle.contestants[0];
    if (choice) choices.add(choice);
  };
  // One leap of the clock takes the series to its end without an answer from the player.
  server.world.clock.advance(9000);

  const { battle_data } = await player.hear('CNotifyBestOfN1v1BattleResult');
  const { results } = await player.hear('CNotifyGameOver');
  const winner = results.find(({ result }) => result === GRTWin)?.user_id;
  // The series is over with the second win, so its winner has exactly two records however many
  // games were played.
  expect(battle_data.filter(({ win_user_id }) => win_user_id === winner)).toHaveLength(2);
  const { GSDTDamage } = gameconf.GameStatisticsDataType;
  const { games } = battle.contestants.find(({ userId }) => userId === winner)!.role;
  // A game without damage has no entry, and counts as 0.
  const damage = games.reduce((sum, { statistics }) => sum + (statistics[GSDTDamage] ?? 0), 0);
  expect(results.find(({ user_id }) => user_id === winner)?.statistics_datas[GSDTDamage]).toBe(damage);
  const played = [...choices].map(({ heroId, deck }) => ({ hero_id: heroId, cards: deck }));
  // Hero and cards must come from the same ladder deck; its other fields don't matter.
  for (const deck of played) expect(decks).toContainEqual(expect.objectContaining(deck));
  // As many different heroes as games means that none came twice. The account has a single record
  // for all the games together.
  expect([new Set(played.map((deck) => deck.hero_id)).size, gameRecords.length]).toEqual([battle_data.length, 1]);
});

test('who flees has lost the whole series at once', async () => {
  const server = await serverForTest({ seed: 1, timeStands: true });
  const names = ['normal 1', 'normal 2'];
  const [leaver, stayer] = await Promise.all(names.map((name) => TestPlayer.signIn(server, name)));
  const accounts = names.map((name) => server.world.account(name));
  const room = new Room(server.world, rows('mode', 'ModeConf').filter((row) => row.ModeId === SERIES)[0], true);
  for (const account of accounts) room.enter(account);
  Battle.start(server.world, room);
  await leaver.ask('CReqTableLeave');
  server.world.clock.advance(1);
  await stayer.hear('CNotifyTableLeave');
  // The result of the series comes ahead of the end of the game, and each is told once. The
  // notices about single games are named `BattleState` and don't match.
  expect(stayer.names.filter((name) => /BattleResult|GameOver/.test(name))).toEqual([
    'CNotifyBestOfN1v1BattleResult',
    'CNotifyGameOver',
  ]);
  // One lost game would not decide a series that is played out, but leaving does, and each account
  // gets one record of it.
  expect(accounts.map(({ gameRecords }) => gameRecords.map(({ result }) => result))).toEqual([[GRTLose], [GRTWin]]);
  expect(server.world.rooms.size).toBe(0);
});
