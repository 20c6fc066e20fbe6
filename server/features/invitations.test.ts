/*
 * Tests how scripted friends answer invitations to rooms and teams, how they invite a real player
 * themselves, and what others see of a player's whereabouts. Most tests get their players from
 * queueForTest and move time on by its pass function, so delays are checked without waiting.
 * Refusals are compared by error code, and arrivals by the seats of the room or the messages
 * heard.
 */
import { expect, test } from 'vitest';
import { gamedef } from '#proto';
import { queueForTest } from '../matching/testing.ts';
import { scriptedId } from '../people/people.ts';
import { serverForTest, TestPlayer } from '../testing.ts';

const [LADDER_PAIRS, DUEL, PAIRS, FIGURES] = [6, 10, 12, 13];
/**
 * scriptedId turns positions into user ids. The tests rely on the state, rank or level that the
 * scripted player at each position has.
 */
const [FREE, OFFLINE, PLAYING, OF_HIGH_RANK, OF_LEVEL_17] = [0, 1, 2, 10, 90].map(scriptedId);

test('a scripted friend takes one seat after two seconds, if there still is one', async () => {
  const { server, players, pass } = await queueForTest(['normal']);
  const [host] = players;
  const invite = async (dest_user_id: number) => (await host.ask('CReqTableSendInvite', { dest_user_id })).error_code;
  // Leaves out the first seat, which is the host's, and gives undefined when he is in no room.
  const seated = () =>
    server.world
      .account('normal')
      .room?.players.map(({ userId }) => userId)
      .slice(1);
  await host.ask('CReqTableCreate', { game_mode: PAIRS });
  // The calls run one after another. The free friend accepts twice before he arrives, yet further
  // down he takes only one seat.
  expect([await invite(OFFLINE), await invite(PLAYING), await invite(FREE), await invite(FREE)]).toEqual([
    30512, 30511, 0, 0,
  ]);
  // Stops just short of the two seconds, to show that the friend doesn't come early; the next 0.1
  // completes them.
  await pass(1.9);
  expect(seated()).toEqual([]);
  await pass(0.1);
  // Once he sits there, inviting him again is refused.
  expect([seated(), await invite(FREE)]).toEqual([[FREE], 40100]);

  await invite(OF_HIGH_RANK);
  // Fills the remaining seats while the invitation is still under way, so the friend finds none
  // when his two seconds are over. The count stays at three beside the host, and a new invitation
  // is refused because the room is full.
  await host.ask('CReqTableEnterRobot', { fill_all_empty_seat: true });
  await pass(2);
  expect([seated()?.length, await invite(OF_HIGH_RANK)]).toEqual([3, 40001]);
});

test("a scripted friend below the mode's level can't be invited", async () => {
  const [host] = (await queueForTest(['normal'])).players;
  const invite = async (dest_user_id: number) => (await host.ask('CReqTableSendInvite', { dest_user_id })).error_code;
  await host.ask('CReqTableCreate', { game_mode: FIGURES });
  // The second friend gets into the same room, so the refusal of the first is due to him and not
  // to the mode.
  expect([await invite(OF_LEVEL_17), await invite(FREE)]).toEqual([30513, 0]);
});

test('a scripted friend comes only to a team that fits his rank and still exists', async () => {
  const { players, pass } = await queueForTest(['normal']);
  const [leader] = players;
  await leader.ask('CReqCreateTeam', { mode_id: LADDER_PAIRS });
  expect((await leader.ask('CReqTeamSendInvite', { dest_user_id: OF_HIGH_RANK })).error_code).toBe(30514);
  expect((await leader.ask('CReqTeamSendInvite', { dest_user_id: FREE })).error_code).toBe(0);
  // The leader goes before the two seconds are over, so the invitation outlives its team. His own
  // leaving must be the last that he hears of it.
  await leader.ask('CReqTeamLeave');
  await pass(2);
  expect(leader.names).toEqual(['CNotifyTeamLeave', 'CRespTeamLeave']);
});

test.each(['room', 'team'] as const)(
  'by the switch a friend invites to a %s again and again, and gives up',
  async (invite) => {
    // Time stands still here and moves only by advance.
    const server = await serverForTest({ timeStands: true, invite });
    const player = await TestPlayer.signIn(server, 'normal');
    const { clock, rooms, teams } = server.world;
    clock.advance(20);
    await player.ask('CReqStartMatch', { mode_id: 3 });
    server.setMatching('never');
    clock.advance(60);
    await player.catchUp();
    expect(player.heard.filter(({ name }) => name.endsWith('Invite'))).toHaveLength(2);
    // Nobody accepted the invitations, so whatever was opened for them must be gone again.
    expect(rooms.size + teams.size).toBe(0);
  },
);

test('others learn where a real player is', async () => {
  const { players } = await queueForTest(['normal', 'normal onlooker'], 'never');
  const [player, onlooker] = players;
  const seen: string[] = [];
  async function look() {
    // A status missing from the answer is read as 0. The enum's reverse lookup then turns the
    // number into its name, so the list at the end can be read as words.
    const { user_status = 0 } = await onlooker.ask('CReqUserSimpleInfo', { user_id: 100001 });
    seen.push(gamedef.UserGameStatus[user_status].replace('USER_GAME_STATUS_', ''));
  }
  await player.ask('CReqTableCreate', { game_mode: DUEL });
  await look();
  await player.ask('CReqTableEnterRobot', { seat: 2 });
  await player.ask('CReqTableStart');
  await look();
  await player.ask('CReqTableLeave');
  await look();
  // Matching was set to never at the start, which keeps the player in the queue long enough to be
  // seen there.
  await player.ask('CReqStartMatch', { mode_id: 3 });
  await look();
  expect(seen).toEqual(['IN_TABLE', 'IN_GAME', 'FREE', 'MATCH']);
});
