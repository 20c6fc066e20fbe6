/*
 * Plays the hero bans of a ladder battle as one signed-in player, on a server whose clock moves
 * only when a test advances it. Each test gets its battle from seated, then answers or lets time
 * pass, and compares the messages and refusals with what HeroBans should give.
 */
import { expect, test } from 'vitest';
import { currentLadders } from '../../ladder.ts';
import type { MessageName, Messages } from '../../messages.ts';
import { serverForTest, TestPlayer } from '../../testing.ts';
import type { BattleSetup } from './setup.ts';

const [LADDER, ME, FOE] = [15, 101, 102];

async function seated(setup: BattleSetup, rank = 1) {
  const server = await serverForTest({ seed: 1, timeStands: true });
  const frames = server.record();
  const told = <Name extends MessageName>(message: Name) =>
    frames.filter(({ name }) => name === message).map((frame) => frame.message as Messages[Name]);
  const player = await TestPlayer.signIn(server, 'normal');
  const account = server.world.account('normal');
  // Has to come before startBattle, since the rank is read when the bans begin.
  currentLadders(account.data)[0].rank = rank;
  const battle = server.startBattle('normal', LADDER, setup);
  await player.catchUp();
  return { server, player, told, account, battle, clock: server.world.clock };
}

// The switch goes before the rank: true brings bans even on rank 1, false none on 15. Left
// undefined, the rank decides, with 14 and 15 on either side of its bound.
test.each([
  [14, undefined, false],
  [15, undefined, true],
  [1, true, true],
  [15, false, false],
])('on rank %i, with the switch at %s, heroes are banned: %s', async (rank, bans, areBanned) => {
  const { player } = await seated({ bans }, rank);
  expect(player.names.includes('CAskBanHero')).toBe(areBanned);
  expect(player.names.includes('CAskSelectHero')).toBe(!areBanned);
});

test('each bans one hero of his foe, who then has to do without him in all games', async () => {
  const { player, told, account, clock } = await seated({ bans: true });
  const { user_id } = account.data.user;
  const { list_data } = await player.hear('CNotifyBanHeroList');
  const own = list_data.find((entry) => entry.user_id === user_id);
  const foe = list_data.find((entry) => entry.user_id !== user_id);
  if (!own || !foe) return expect.unreachable();
  const [hero_id] = foe.hero_id;
  // The given fields come last and so spoil one part of an otherwise valid answer. Refused answers
  // do not use up the ban, which is why they can all precede the valid one.
  const ban = async (fields: object) =>
    (await player.ask('CReqBanHero', { src_role_id: ME, user_id: foe.user_id, hero_id, ...fields })).error_code;
  expect(await ban({ src_role_id: FOE })).toBe(900001);
  expect(await ban({ user_id, hero_id: own.hero_id[0] })).toBe(30250);
  expect((await player.ask('CReqSelectHero', { src_role_id: ME, hero_id: own.hero_id[0] })).error_code).toBe(900000);
  expect(await ban({})).toBe(0);
  // That he has banned is tested before whether he is awaited, hence this code and not 30251.
  expect(await ban({ hero_id: foe.hero_id[1] })).toBe(30252);

  // Time for the foe's own ban, after which the choice of heroes opens.
  clock.advance(2);
  const [first, second] = told('CNotifyBanHeroResult').map(({ data }) => data);
  expect([first, second]).toMatchObject([{ user_id: foe.user_id, hero_id }, { user_id }]);
  // The foe's ban is not known beforehand, so the lost hero is read from the result. The rest keep
  // their order.
  const without = (lost: number | undefined, ids: number[]) => ids.filter((id) => id !== lost).map((id) => ({ id }));
  expect(told('CAskSelectHero')).toMatchObject([
    { role_id: ME, wait_time: 30, heroes: without(second?.hero_id, own.hero_id) },
    { role_id: FOE, heroes: without(hero_id, foe.hero_id) },
  ]);
});

test('who does nothing, and whose line drops meanwhile, still gets into the battle', async () => {
  const { server, player, account, battle, clock } = await seated({ bans: true });
  clock.advance(5);
  player.close();
  // The server learns of the closed line with a delay; signing in sooner could meet the old
  // session.
  await expect.poll(() => account.session).toBeUndefined();
  const back = await TestPlayer.signIn(server, 'normal');
  await back.ask('CReqReconnect', { reconnect: true });
  await back.hear('CNotifyTableDataRecoverFinished');
  // A resumed question tells the time that is left: 15 seconds less the 5 that have passed.
  expect(await back.hear('CAskBanHero')).toMatchObject({ role_id: ME, wait_time: { wait_time: 10 } });
  // Here user_id is the one who loses a hero, so the single entry is the foe's ban.
  expect((await back.hear('CNotifyBanHeroResultList')).list_data).toMatchObject([
    { user_id: account.data.user.user_id },
  ]);
  // This outlasts the ban, which is then made for him, but not the choice of heroes. The match
  // waits for nobody until the heroes are set and it starts, which the next 40 seconds bring
  // about.
  clock.advance(20);
  expect(battle.match.waiting).toBeUndefined();
  clock.advance(40);
  expect(battle.match.waiting).toBeDefined();
});
