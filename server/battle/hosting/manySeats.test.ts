/*
 * Checks battles at tables of more than two, from seating and the choice of heroes to the result
 * that each side gets. Every test gets a server of its own with one signed-in person, and robots
 * take the other seats, either through a room that the test fills or through a battle started
 * directly. Time stands until a test advances the world's clock, which lets robots act and waits
 * run out.
 */
import { expect, test, vi } from 'vitest';
import { gameconf } from '#proto';
import { modeOf } from '../../gathering/admission.ts';
import { Room } from '../../gathering/room.ts';
import { newRobot } from '../../people/looks.ts';
import { serverForTest, TestPlayer } from '../../testing.ts';
import { cardOf } from '../testing.ts';
import { Battle } from './battle.ts';

const { GRTWin, GRTLose } = gameconf.GameResultType;
const [PAIRS, PAIRS_ROOM, IDENTITY, IDENTITY_ROOM, RAGE] = [7, 12, 8, 13, 100007];

async function signedIn() {
  // A soft expectation fails the test on any logged error, yet lets it run on to its other checks.
  const log = vi.fn((_: string, error: unknown) => expect.soft(error).toBeUndefined());
  const server = await serverForTest({ seed: 1, timeStands: true, log });
  const player = await TestPlayer.signIn(server, 'normal');
  return { server, player, world: server.world, account: server.world.account('normal') };
}

test("a room's gaps are closed, and nobody gets a hero that another has", async () => {
  const { world, account } = await signedIn();
  const room = new Room(world, modeOf(IDENTITY_ROOM));
  for (const seat of [8, 3, 5, 6]) room.addRobot(newRobot(world), seat);
  room.enter(account);
  const { contestants } = Battle.start(world, room);
  // The person never answers, so this has to outlast his deadline, when the server chooses for
  // him.
  world.clock.advance(90);
  const seats = contestants.map(({ seat, userId }) => `${room.player(userId)?.seat} → ${seat}`);
  expect(seats).toEqual(['1 → 1', '3 → 2', '5 → 3', '6 → 4', '8 → 5']);
  expect(new Set(contestants.map(({ choice }) => choice?.heroId)).size).toBe(5);
});

test.each([
  [false, 1],
  [true, 3],
])('with is_random_seat %s the player has %i different partners over many games', async (is_random_seat, count) => {
  const { world, account } = await signedIn();
  const room = new Room(world, modeOf(PAIRS_ROOM));
  room.enter(account);
  for (const seat of room.freeSeats) room.addRobot(newRobot(world), seat);
  room.setting.is_random_seat = is_random_seat;
  const partners = Array.from({ length: 20 }, () => {
    const { contestants } = Battle.start(world, room);
    const own = contestants.find((one) => one.account);
    room.endGame();
    return contestants.find((one) => one !== own && one.role.side === own?.role.side)?.userId;
  });
  // Fixed seats give the same partner 20 times, hence 1; shuffled ones let each of the three
  // robots be it.
  expect(new Set(partners).size).toBe(count);
});

test('the kings choose their heroes before the others are asked, who look on', async () => {
  const { server, player, world, account } = await signedIn();
  // A 0 names no hero, so seat 1 is still asked, while seat 2 has hero 2 and role 102 appears in
  // neither list below.
  const guardian = { figure: [2, 1, 3], seats: 5, heroes: [0, 2] };
  const { match } = server.startBattle('normal', IDENTITY, guardian);
  const askedIn = (heard: TestPlayer) =>
    heard.heard.flatMap(({ name, message }) =>
      name === 'CAskSelectHero' && 'role_id' in message ? message.role_id : [],
    );
  await player.catchUp();
  expect(askedIn(player)).toEqual([103]);
  const choice = { src_role_id: 101, hero_id: 5, deck_id: 1 };
  expect((await player.ask('CReqSelectHero', choice)).error_code).toBe(900000);

  world.clock.advance(8);
  player.close();
  // The server notices the closed line only later, and signing in before that would not test a
  // return.
  await expect.poll(() => account.session).toBeUndefined();
  const back = await TestPlayer.signIn(server, 'normal');
  back.send('CReqReconnect', { reconnect: true });
  await back.hear('CNotifyTableDataRecoverFinished');
  // The new client has heard only what came after its return: the open questions of the second
  // group, without 103, who is done.
  expect(askedIn(back).sort()).toEqual([101, 104, 105]);
  world.clock.advance(40);
  expect(match.waiting).toBeDefined();
});

test('partners share their result', async () => {
  const { server, player } = await signedIn();
  server.startBattle('normal', PAIRS);
  server.endBattle('normal', GRTLose);
  const { results } = await player.hear('CNotifyGameOver');
  expect(results.map(({ result }) => result)).toEqual([GRTLose, GRTLose, GRTWin, GRTWin]);
});

test('who leaves dead has not fled, and wins with his partner when that one is done', async () => {
  const { server, player, world, account } = await signedIn();
  const { match } = server.startBattle('normal', PAIRS, {
    heroes: [1, 2, 5, 7],
    hands: [[cardOf(RAGE)], [], [], []],
    hp: [1, 99, 3, 3],
    firstSeat: 1,
  });
  // The setup deals kinds of cards, but a request needs the id that the card has in this match.
  const [card_id] = match.snapshot().roles[101].hand;
  await player.ask('CReqUseCard', { src_role_id: 101, card_id, targets: [{ target_id: 103 }] });
  await player.ask('CReqTableLeave');
  // With 1 hp he is dead, but his partner's 99 keep the match undecided, so no record exists yet.
  expect([account.room, account.gameRecords, match.outcome]).toEqual([undefined, [], undefined]);
  world.clock.advance(2000);
  expect([account.gameRecords, world.rooms.size]).toMatchObject([[{ result: GRTWin, is_escape: false }], 0]);
  // Without a wait, the absence checked next could merely mean that nothing had arrived yet.
  await player.hear('CNotifyGetItems');
  expect(player.names).not.toContain('CNotifyGameOver');
});
