/*
 * Plays the life of a player-made room from outside: signed-in test players send requests, and the
 * tests compare answers, error codes and the order of notifications. newRoom signs in a host and a
 * guest and leaves the guest outside, so that a test can prepare the room before it calls join.
 * Some tests also reach into the server to end a battle, drop a connection or look at the rooms
 * that are left.
 */
import { expect, test } from 'vitest';
import { cmsg } from '#proto';
import type { Fields, Messages, RequestName } from '../messages.ts';
import { serverForTest, TestPlayer } from '../testing.ts';

const [DUEL, FORCES, PAIRS] = [10, 11, 12];
/**
 * The host signs in first and the guest second, and the expected user ids follow that order. The
 * third is the id the first robot is expected to get.
 */
const [HOST, GUEST, ROBOT] = [100001, 100002, 420_000_000];

/** A host in his room, and a guest who is still outside. */
async function newRoom(game_mode = PAIRS, table_pwd = '') {
  // The log callback asserts that no entry carries an error, so an unexpected exception in a
  // handler doesn't pass quietly.
  const server = await serverForTest({ seed: 1, log: (_, error) => expect(error).toBeUndefined() });
  const host = await TestPlayer.signIn(server, 'normal');
  const guest = await TestPlayer.signIn(server, 'normal guest');
  const { table_id } = await host.ask('CReqTableCreate', { game_mode, table_pwd });
  const info = await host.hear('CNotifyTableInfo');
  // Waits until the host has heard of the newcomer before it returns what the guest was told about
  // the room. Later expectations can then start from a settled state.
  const join = async () => {
    await guest.ask('CReqTableJoin', { table_id, table_pwd });
    await host.hear('CNotifyTableOtherJoin');
    return guest.hear('CNotifyTableInfo');
  };
  return { server, host, guest, table_id, info, join };
}

test('a room is made, arranged and filled with robots', async () => {
  const { host, guest, table_id, info, join } = await newRoom(PAIRS, '1234');
  expect(host.names).toEqual(['CRespTableCreate', 'CNotifyTableInfo']);
  expect(info).toMatchObject({ table_id, game_mode: PAIRS, host_user_id: HOST, setting: { pw: '1234' } });
  expect(info.user_info).toMatchObject([
    { seat: 1, is_ready: false, user_info: { user_id: HOST, level: 30, rank: 1 } },
  ]);

  // With seat 2 closed, the guest has to land on seat 3, which the seats 1 and 3 below confirm.
  await host.ask('CReqTableChangeSeatStatus', { seat_pos: 2, is_close: true });
  // No password was sent, so the code is 40004 for a missing one and not 40002 for a wrong one.
  expect(await guest.ask('CReqTableJoin', { table_id })).toMatchObject({
    error_code: 40004,
    is_pwd_error: true,
    table_id,
  });
  expect((await join()).user_info.map(({ seat }) => seat)).toEqual([1, 3]);
  expect(await guest.hear('CNotifyTableSeatStatus')).toMatchObject({ seat_pos: 2, is_close: true });
  expect(guest.names).toEqual(['CRespTableJoin', 'CNotifyTableInfo', 'CNotifyTableSeatStatus']);

  // The guest isn't the host, yet he may open a closed seat. Closing one is refused to him in the
  // last test.
  await guest.ask('CReqTableChangeSeatStatus', { seat_pos: 2, is_close: false });
  await guest.ask('CReqTableChangeSeat', { dest_seat: 2 });
  expect(await host.hear('CNotifyTableChangeSeat')).toMatchObject({ user_id: GUEST, to_seat: 2 });
  // The request names no password, and the handler replaces the whole setting, so the old 1234
  // gives way to an empty one.
  await host.ask('CReqTableModifySetting', { setting: { is_random_seat: true } });
  expect((await guest.hear('CNotifyTableSetting')).setting).toMatchObject({ pw: '', is_random_seat: true });

  // Two people are too few for this mode. This is checked before readiness, so the code isn't
  // 40008 although the guest isn't ready either.
  expect((await host.ask('CReqTableStart')).error_code).toBe(40009);
  await host.ask('CReqTableEnterRobot', { seat: 4 });
  const robot = { seat: 4, is_ready: true, user_info: { user_id: ROBOT, nickname: expect.stringMatching(/./) } };
  expect(await host.hear('CNotifyTableOtherJoin')).toMatchObject({ table_id, user_info: robot });
  await host.ask('CReqTableKick', { dest_user_id: ROBOT });
  expect(await host.hear('CNotifyTableLeave')).toMatchObject({ table_id, leave_user_id: ROBOT, mode_id: PAIRS });
  // The host sits on 1 and the guest on 2, and the robot on 4 was kicked. Two seats are free,
  // hence two joins before the answer.
  await host.ask('CReqTableEnterRobot', { fill_all_empty_seat: true });
  expect(host.names).toEqual(['CNotifyTableOtherJoin', 'CNotifyTableOtherJoin', 'CRespTableEnterRobot']);

  // Four players are enough now and the robots are ready from the start, so just the guest holds
  // the game up.
  expect((await host.ask('CReqTableStart')).error_code).toBe(40008);
  await guest.ask('CReqTableReady', { is_ready: true });
  expect((await host.hear('CNotifyTableReady')).info).toMatchObject([{ user_id: GUEST, is_ready: true }]);
  expect((await host.ask('CReqTableStart')).error_code).toBe(0);
});

test('a room goes on after its game', async () => {
  const { server, host, guest, join } = await newRoom(DUEL);
  await join();
  await guest.ask('CReqTableReady', { is_ready: true });
  await host.ask('CReqTableStart');
  await guest.hear('CNotifyTableStart');
  // Seat 1 is the host's, but the running game is checked first and gives 1010 instead of 40050.
  expect((await guest.ask('CReqTableChangeSeat', { dest_seat: 1 })).error_code).toBe(1010);

  server.endBattle('normal');
  const { user_info } = await guest.hear('CNotifyTableInfo');
  // The end of a game clears readiness, so the guest has to get ready again for the next one.
  expect(user_info.map(({ is_ready }) => is_ready)).toEqual([false, false]);
});

test('the host is waited for just while everybody is ready, also right after a game against robots', async () => {
  const { server, host, guest, join } = await newRoom(DUEL);
  await join();
  // The second true changes nothing and must not be announced again.
  for (const is_ready of [true, true, false, true]) await guest.ask('CReqTableReady', { is_ready });
  await guest.ask('CReqTableLeave');
  await host.ask('CReqTableEnterRobot', { seat: 2 });
  await host.ask('CReqTableStart');
  server.endBattle('normal');
  await host.catchUp();
  const waits = host.heard.filter(({ name }) => name === 'CNotifyWaitHostStartGame').map(({ message }) => message);
  // Type 0 comes when everybody is ready and 1 when that ends. The guest gets ready (0), takes it
  // back (1), gets ready again (0) and leaves (1). The robot arrives ready (0), and after the
  // battle the room is ready at once (0).
  expect(waits).toMatchObject([0, 1, 0, 1, 0, 0].map((wait_type) => ({ wait_type })));
  const order = host.names.filter((name) => /TableInfo|WaitHost/.test(name));
  // The room's new state has to come before the notice that the host is waited for.
  expect(order.slice(-2)).toEqual(['CNotifyTableInfo', 'CNotifyWaitHostStartGame']);
});

test('when the host goes the next person inherits, and the room ends with its last person', async () => {
  const { server, host, guest, table_id, info, join } = await newRoom(FORCES);
  expect(info.boss_list).toEqual([10000, 10001, 10002]);
  // The robot enters before the guest, so it would be next in line if robots could inherit the
  // room.
  await host.ask('CReqTableEnterRobot', { seat: 2 });
  await join();
  await host.ask('CReqTableLeave');
  expect(host.names.slice(-2)).toEqual(['CNotifyTableLeave', 'CRespTableLeave']);
  expect((await guest.hear('CNotifyTableHost')).host_user_id).toBe(GUEST);
  await guest.ask('CReqTableLeave');
  // The robot is still in the room, but without a person the room is gone.
  expect(server.world.rooms.size).toBe(0);
  // Leaving without a room is no error, whereas joining the ended room by its id is.
  expect((await guest.ask('CReqTableLeave')).error_code).toBe(0);
  expect((await guest.ask('CReqTableJoin', { table_id })).error_code).toBe(40000);
});

test.each([false, true])('a player whose line drops keeps his seat only during a game (%s)', async (isPlaying) => {
  const { server, host, guest, join } = await newRoom(DUEL);
  await join();
  await guest.ask('CReqTableReady', { is_ready: true });
  if (isPlaying) await host.ask('CReqTableStart');
  const account = server.world.account('normal guest');
  // The room is kept in a variable because the account may have lost it by the time it is checked.
  const { room } = account;
  account.session?.drop();
  // The session ends some time after the drop, so the test polls for it.
  await expect.poll(() => account.session).toBeUndefined();
  expect([!!account.room, !!room?.player(GUEST)]).toEqual([isPlaying, isPlaying]);
  // During a game the seat is given up at its end, and otherwise at the drop. The host hears of
  // the leaving in both cases.
  if (isPlaying) room?.endGame();
  expect((await host.hear('CNotifyTableLeave')).leave_user_id).toBe(GUEST);
});

test('an invitation goes to one player, or for a speaker to all', async () => {
  const { host, guest, table_id } = await newRoom();
  const { USER_ID, ALL_USER } = cmsg.CReqTableSendInvite_InviteType;
  const answer = await host.ask('CReqTableSendInvite', { invite_type: USER_ID, dest_user_id: GUEST });
  expect(answer).toMatchObject({ error_code: 0, dest_user_id: GUEST });
  expect(await guest.hear('CNotifyTableInvite')).toMatchObject({
    table_id,
    mode_id: PAIRS,
    inviter_info: { user_id: HOST },
  });

  await host.ask('CReqTableSendInvite', { invite_type: ALL_USER });
  // The sender gets his changed item count and his own chat message before the answer. One item
  // 10011 is spent, which leaves nine.
  expect(host.names).toEqual(['CNotifyUpdateItem', 'CNotifyChatMessage', 'CRespTableSendInvite']);
  expect((await host.hear('CNotifyUpdateItem')).items).toMatchObject([{ item_id: 10011, count: 9 }]);
  const { chat_message } = await guest.hear('CNotifyChatMessage');
  expect(chat_message).toMatchObject({ msg_type: 5, sender: { user_id: HOST }, param: { table_id, mode_id: PAIRS } });
});

test('what is wrong is refused, and nobody hears of it', async () => {
  const { server, host, guest, table_id, join } = await newRoom();
  const novice = await TestPlayer.signIn(server, 'guide:2');
  await join();
  await host.ask('CReqTableChangeSeatStatus', { seat_pos: 4, is_close: true });
  // The guest takes in this notification first, so that it can't turn up among the messages
  // counted below.
  await guest.hear('CNotifyTableSeatStatus');
  // The codes rest on the seats as they are now: the host on 1, the guest on 2, 3 free and 4
  // closed. So for the guest seat 1 is taken and 4 is closed, while 5 doesn't exist. The cases run
  // in order on the same room, and a request that went through would change the ground for those
  // after it.
  const cases: [TestPlayer, RequestName, Fields<Messages[RequestName]>, number][] = [
    [novice, 'CReqTableCreate', { game_mode: 99 }, 30000],
    [novice, 'CReqTableCreate', { game_mode: 15 }, 40014],
    [novice, 'CReqTableCreate', { game_mode: DUEL, table_pwd: '123456789' }, 40012],
    [novice, 'CReqTableJoin', { table_id }, 30002],
    [novice, 'CReqTableReady', {}, 40005],
    [guest, 'CReqTableCreate', { game_mode: DUEL }, 40003],
    [guest, 'CReqTableStart', {}, 40006],
    [guest, 'CReqTableKick', { dest_user_id: HOST }, 40006],
    [guest, 'CReqTableChangeSeatStatus', { seat_pos: 3, is_close: true }, 40006],
    [guest, 'CReqTableChangeSeat', { dest_seat: 1 }, 40050],
    [guest, 'CReqTableChangeSeat', { dest_seat: 4 }, 40057],
    [host, 'CReqTableEnterRobot', { seat: 5 }, 40051],
    [host, 'CReqTableChangeSeatStatus', { seat_pos: 2, is_close: true }, 40058],
    [host, 'CReqTableKick', { dest_user_id: HOST }, 30518],
    [host, 'CReqTableSendInvite', { dest_user_id: GUEST }, 40100],
    [host, 'CReqTableSendInvite', { dest_user_id: 7 }, 1014],
  ];
  for (const [player, request, fields, error_code] of cases) {
    expect(await player.ask(request, fields), request).toMatchObject({ error_code });
    // The answer is the one message the asker gets; a refused request must not set off a
    // notification as well.
    expect(player.names).toHaveLength(1);
  }
});
