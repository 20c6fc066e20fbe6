/*
 * Drives the one shared table through a local server and through messages fed in by hand, and
 * compares its state with the scenes, windows and events that follow. Requests go through `ask`,
 * which also lets time pass for the answer. `sitDown` and `receive` hand over a message directly,
 * so a test has to let time pass itself before it looks at a scene.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { stage } from '#engine';
import { cmsg, type Fields, gamedef } from '#proto';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { hearEvents, pass, receive, server, signIn, useGame } from '#src/testing.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { UserDataMgr } from './player/userDataMgr.ts';
import { TableDataMgr } from './tableDataMgr.ts';

useGame();

const [ADVENTURE, DUEL, PAIRS, LADDER] = [9, 10, 12, 15];
/**
 * The last test relies on `UserDataMgr.isRobot` holding for this id and for the one after it.
 */
const [ME, ROBOT] = [100001, 420_000_000];
const MATCHED = gamedef.JoinTableType.JOIN_TABLE_TYPE_MATCH;

let table: TableDataMgr;
beforeEach(() => {
  signIn();
  table = TableDataMgr.instance;
});

/**
 * Seats count from 1 in the order of the ids: `seated(5, 6)` puts 5 on seat 1 and 6 on seat 2.
 */
const seated = (...ids: number[]) => ids.map((user_id, i) => ({ user_info: { user_id }, seat: i + 1 }));
/**
 * The given fields come last, so each replaces its default whole, the list of players too.
 */
const sitDown = (fields: Fields<cmsg.CNotifyTableInfo>) =>
  receive('CNotifyTableInfo', { table_id: 7, game_mode: DUEL, host_user_id: ME, user_info: seated(ME), ...fields });

function ask(request: (net: typeof WebSocketMgr.instance) => void) {
  request(WebSocketMgr.instance);
  pass(0.5);
}

test.each([
  [DUEL, 2, 'battlescene1v1'],
  [PAIRS, 4, 'battlescenemultiplayer'],
])('a room of mode %i is made, joined by robots, started and left', (mode, seats, scene) => {
  const shown = vi.spyOn(WinMgr, 'showWin');
  ask((net) => net.ReqCreateTable(mode, 0, '', '1234'));
  // The new table comes outside a battle and isn't a matched one, so the setter of `tableInfo`
  // opens the window.
  expect(shown.mock.calls).toEqual([[WinMgr.TABLE, WinMgr.Hide]]);
  expect(table).toMatchObject({ isInTable: true, selfIsHost: true, roomPassword: '1234', isFull: false });
  // The host counts as ready without a mark, so it is the number of players that falls short here.
  expect(table.getIsAllReady()).toBe(false);

  ask((net) => net.ReqTableEnterRobot(true));
  expect([table.tableInfo?.user_info.length, table.isFull, table.getIsAllReady()]).toEqual([seats, true, true]);
  // The local server can't play every rule.
  receive('CNotifyTableStart');
  pass(0.5);
  expect([stage.scene?.name, GameCore.isInGame]).toEqual([scene, true]);

  ask((net) => net.ReqLeaveTable());
  expect(stage.scene?.name).toBe('lobbyscene');
  // `remember` skips robots and the player himself, so a game against robots leaves nobody to
  // recall.
  expect(table).toMatchObject({ isInTable: false, tableInfo: undefined, myUserInfo: undefined, recentlyUserInfo: [] });
  expect(server.world.rooms.size).toBe(0);
});

test('a room outlives its game; a refused new room changes nothing; a kick closes its window', () => {
  ask((net) => net.ReqCreateTable(DUEL, 0));
  ask((net) => net.ReqTableEnterRobot(true));
  ask((net) => net.StartGame());
  const { room } = server.world.account('normal');
  room?.endGame();
  pass(0.5);
  // The setter of `tableInfo` raises this flag when information arrives during a battle, and then
  // goes to the lobby.
  expect([stage.scene?.name, table.isFromGameExit]).toEqual(['lobbyscene', true]);

  ask((net) => net.ReqCreateTable(PAIRS, 0));
  // A refusal carries an error code, at which `onRespCreateTable` returns before it touches the id
  // or the mode.
  expect([table.tableId, table.gameMode]).toEqual([room?.id, DUEL]);

  const closed = vi.spyOn(WinMgr, 'closeAllToTarget');
  const events = hearEvents();
  room?.leave(ME);
  pass(0.5);
  // The player's own leaving doesn't pass through `leave`, so no seat event is heard, just the one
  // for the chat.
  expect([closed.mock.calls, events.names, table.isInTable]).toEqual([[[WinMgr.TABLE]], ['UPDATE_CHATPC'], false]);

  ask((net) => net.ReqCreateTable(PAIRS, 0));
  // Any new table information lowers the flag first; outside a battle it stays down.
  expect(table.isFromGameExit).toBe(false);
});

test.each([
  ['a ladder match', LADDER, 0, 'battlescene1v1', 'gotoLobby', LADDER],
  ['an adventure battle', ADVENTURE, 0, 'battlescenemultiplayer', 'gotoAdventure', 0],
  ['the trial of a design', DUEL, 5, 'battlescene1v1', 'gotoWorkShop', 0],
] as const)('%s opens no room, and leads back to where it began', (_, game_mode, designId, scene, way, nextMatch) => {
  const shown = vi.spyOn(WinMgr, 'showWin');
  // A `designId` other than 0 decides the way back before the mode is looked at; with 0 the mode
  // chooses between adventure and lobby.
  table.lastGameData = { modeId: game_mode, designId, heroId: 1 };
  sitDown({ game_mode, join_type: MATCHED });
  receive('CNotifyTableStart');
  pass(0.5);
  expect([stage.scene?.name, shown.mock.calls]).toEqual([scene, []]);

  // The way back is counted but not taken, as the mock does nothing.
  const went = vi.spyOn(GameCore, way).mockReturnValue();
  // Table 8 isn't the one sat at, so the message is ignored although it names the player.
  receive('CNotifyTableLeave', { table_id: 8, leave_user_id: ME });
  expect([went.mock.calls.length, table.isInTable]).toEqual([0, true]);
  receive('CNotifyTableLeave', { table_id: 7, leave_user_id: ME, is_match_table: !!nextMatch, mode_id: game_mode });
  expect([went.mock.calls.length, table.isInTable, GameCore.lastMatchModeId]).toEqual([1, false, nextMatch]);
});

test('a resumed table loads its battle with the messages held', () => {
  // This kind of information enters the battle at once, without waiting for a start message.
  sitDown({ notify_type: cmsg.CNotifyTableInfo_NotifyType.NOTIFY_TYPE_RECONNECT });
  receive('CNotifyTableDataRecoverFinished');
  // The end of the recovery is held back with the other messages, so the flag stays up until the
  // scene has started.
  expect(TableDataMgr.gameIsReconnect).toBe(true);
  pass(0.5);
  expect([stage.scene?.name, TableDataMgr.gameIsReconnect]).toEqual(['battlescene1v1', false]);
});

test('players come, get ready, change seats, take over and go', () => {
  const seats = () => table.tableInfo?.user_info.map((player) => [player.user_info?.user_id, player.seat]);
  sitDown({});
  // The same player joins twice. The second message replaces his entry by id, so he ends on seat 2
  // and isn't listed double.
  for (const seat of [3, 2]) {
    const user_info = { user_id: 5, nickname: '阿离', game_border_item_id: 800001 };
    receive('CNotifyTableOtherJoin', { table_id: 7, user_info: { user_info, seat } });
  }
  expect(seats()).toEqual([
    [ME, 1],
    [5, 2],
  ]);
  expect([table.getIsAllReady(), table.getTableUserBorderId(5)]).toEqual([false, 800001]);
  // Player 6 has no seat, so his mark is dropped. The host has none either, yet all count as
  // ready.
  table.onNotifyTableReady(
    cmsg.CNotifyTableReady.create({ info: [5, 6].map((user_id) => ({ user_id, is_ready: true })) }),
  );
  expect([table.getIsAllReady(), table.isReady(5), table.isReady(6), table.selfIsRead]).toEqual([
    true,
    true,
    false,
    false,
  ]);

  // 5 becomes host, while 6 is refused for want of a seat. The first player has now lost the
  // host's exemption and isn't ready.
  for (const host_user_id of [5, 6]) table.onNotifyTableHost(cmsg.CNotifyTableHost.create({ host_user_id }));
  expect([table.hostUserId, table.getIsAllReady()]).toEqual([5, false]);
  receive('CNotifyTableUserBaseInfo', { info: { user_id: 5, level: 9 } });
  // The news brings a level and no nickname, and the known nickname stays.
  expect(table.tableInfo?.user_info[1].user_info).toMatchObject({ nickname: '阿离', level: 9 });

  const events = hearEvents();
  for (const leave_user_id of [5, 6]) receive('CNotifyTableLeave', { table_id: 7, leave_user_id });
  // The event carries the freed seat, 2, and not the id. The leaving of 6, who never sat here,
  // raises none.
  expect([seats(), table.isInTableRoom(5), events.calls]).toEqual([[[ME, 1]], false, [['UPDATE_TABLE_LEAVE', 2]]]);
});

test('the last ten people met are remembered, until the account changes', () => {
  const recent = () => table.recentlyUserInfo.map((player) => player.user_info?.user_id);
  sitDown({ user_info: seated(1, 2, 3, 4, 5, 6, 7, 8) });
  table.clear();
  sitDown({ user_info: seated(ROBOT, ROBOT + 1, ME, 8, 9, 10, 11) });
  // The first table leaves 1 to 8, and `clear` keeps them. At the second, the robots, the player
  // and the known 8 are skipped; 9 and 10 make ten, and 11 pushes out 1.
  expect(recent()).toEqual([2, 3, 4, 5, 6, 7, 8, 9, 10, 11]);
  UserDataMgr.instance.forgetAccount();
  expect(recent()).toEqual([]);
});
