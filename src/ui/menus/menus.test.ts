/*
 * Drives the menus for seats, guild members and players as a finger or mouse would, and checks the
 * titles they offer and the requests and windows that follow. Each test starts signed in on a bare
 * scene, puts a room, team or list in place with the helpers below, opens a menu and then taps by
 * title. That state must be there before the menu opens, because the entries are picked at that
 * moment. Expected titles are compared as one string, so their order counts too.
 */
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { host, type Node } from '#engine';
import { cmsg, gameconf, gamedef } from '#proto';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { TableDataMgr } from '#src/data/tableDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { doubleTap, enter, finger, mouse, nodeNamed, pass, receive, sent, signIn } from '#src/testing.ts';
import { layer, textsOf, useBareScene } from '#src/ui/testing.tsx';
import { scriptedId } from '../../../server/people/people.ts';
import { ViewUtil } from '../view/viewUtil.ts';
import { TipsMgr } from '../window/tipsMgr.ts';
import { WinMgr } from '../window/winMgr.ts';
import { MouseItemPC } from './mouseItemPC.ts';
import { TableMenuViewMobie } from './tableMenuViewMobie.ts';

useBareScene();
beforeEach(() => {
  signIn('normal');
  enter('bare');
});

/**
 * The first is on the friend list after signing in, the second is not, and BLOCKED gets onto the
 * blacklist only in its own test. 2 ** 50 is an id that counts as a robot's, and a number still
 * holds it exactly.
 */
const [FRIEND, STRANGER, BLOCKED, ROBOT] = [scriptedId(0), scriptedId(50), scriptedId(51), 2 ** 50];
const ROOM_MODE = 10;
const myId = () => GameCore.myUserData?.userId ?? 0;
/**
 * A userid of 0 is an empty seat; isLock matters only for such a seat.
 */
const seat = (userid: number, isLock = false) => ({ userid, seat: 2, isLock });
/**
 * No window opens while this spy is in place. The array is taken before the first call and fills
 * up as calls come, so a test can read it at its end.
 */
const watchWindows = () => vi.spyOn(WinMgr, 'showWin').mockReturnValue(undefined).mock.calls;

/**
 * Seats the player and one guest. If the player is not the host, the guest is, so a room has a
 * host in either case.
 */
function sitInRoom(isHost: boolean, guest = STRANGER) {
  TableDataMgr.instance.tableInfo = cmsg.CNotifyTableInfo.create({
    table_id: 1,
    game_mode: ROOM_MODE,
    host_user_id: isHost ? myId() : guest,
    join_type: gamedef.JoinTableType.JOIN_TABLE_TYPE_MATCH,
    user_info: [myId(), guest].map((user_id) => ({ user_info: { user_id } })),
  });
}
/**
 * Without arguments the player leads a team of one, which still has room for a partner.
 */
function leadTeam(...others: number[]) {
  const user_info = [myId(), ...others].map((user_id) => ({ user: { user_id } }));
  UserDataMgr.teamData.initTeam(
    cmsg.CNotifyTeamJoin.create({ team_id: 1, mode_id: 7, leader_user_id: myId(), user_info }),
  );
}
/**
 * The flag belongs to GameCore and outlives the test, so it is put back even when an expectation
 * fails.
 */
function playBattle() {
  GameCore.isInGame = true;
  onTestFinished(() => void Object.assign(GameCore, { isInGame: false }));
}
/**
 * The x stands for the place of the seat that the menu hangs below.
 */
function slotMenu(x = 0): TableMenuViewMobie {
  const node = ViewUtil.createPrefabNode('prefabs/win/table/tableMeunViewMobie') as Node;
  node.x = x;
  layer('content').addChild(node);
  return node.component(TableMenuViewMobie) as TableMenuViewMobie;
}
/**
 * Menus name each entry's node after its title, so the title is enough to find what to tap. The
 * wait comes first, since a menu or question that has just opened is not yet meant to be tapped.
 */
function choose(title: string) {
  pass(0.6);
  finger.tap(nodeNamed(title));
}

// Each row gives the long titles of the desktop tip, the short ones of the phone, and the slots
// these fill. Two entries take the slots 0 and 3, a single one takes 3, and four take them all.
test.each([
  [true, seat(STRANGER), '踢出房间 查看信息', '踢出 信息', [0, 3]],
  [true, seat(ROBOT), '踢出房间', '踢出', [3]],
  [true, seat(0), '邀请 换位 添加机器人 关闭', '邀请 换位 电脑 关闭', [0, 1, 2, 3]],
  [false, seat(STRANGER), '查看信息', '信息', [3]],
  [false, seat(0), '换位', '换位', [3]],
  [false, seat(0, true), '打开', '打开', [3]],
])('host: %s, seat %o offers %s', (isHost, value, lines, buttons, slots) => {
  sitInRoom(isHost);
  TipsMgr.showTableMenuTips(value);
  expect(textsOf(TipsMgr.currentTip).join(' ')).toBe(lines);
  const menu = slotMenu();
  menu.showTableMenuView(value);
  expect(textsOf(menu.node).join(' ')).toBe(buttons);
  // Gives the indexes of the visible slots: a hidden one adds an empty array, which flatMap drops.
  expect(menu.items.flatMap(({ node }, slot) => (node.active ? slot : []))).toEqual(slots);
});

// The seat is taken, the viewer is no host and a robot has no information to look at, so
// seatEntries returns an empty list. Both menus must then close themselves, and the tip layer must
// stop listening for touches.
test("a guest gets no menu for a robot's seat, and loses no touch to it", () => {
  host.profile = 'phone';
  sitInRoom(false);
  TipsMgr.showTableMenuTips(seat(ROBOT));
  const menu = slotMenu();
  menu.showTableMenuView(seat(ROBOT));
  pass(0.6);
  expect([TipsMgr.currentTip, menu.node.active, layer('tip').listens('touchEnd')]).toEqual([undefined, false, false]);
});

test('each entry of a seat acts and closes the menu', () => {
  sitInRoom(true);
  const windows = watchWindows();
  const choices = { 踢出房间: seat(STRANGER), 查看信息: seat(STRANGER), 打开: seat(0, true) };
  // These four belong to a free seat, which only a host sees in full. They run after the three
  // choices above, and the order of the expected requests below rests on that.
  const free = ['邀请', '换位', '添加机器人', '关闭'].map((title) => [title, seat(0)] as const);
  for (const [title, value] of [...Object.entries(choices), ...free]) {
    TipsMgr.showTableMenuTips(value);
    choose(title);
    // A line hides the tip before it acts, so nothing may be left open whatever the action does.
    expect(TipsMgr.currentTip).toBeUndefined();
  }
  expect(sent('CReqTableKick')).toMatchObject([{ dest_user_id: STRANGER }]);
  expect(sent('CReqTableChangeSeat')).toMatchObject([{ dest_seat: 2 }]);
  expect(sent('CReqTableEnterRobot')).toMatchObject([{ fill_all_empty_seat: false, seat: 2 }]);
  // The request carries the opposite of the present lock: the locked seat is opened first with
  // false, and the free one is closed later with true.
  expect(sent('CReqTableChangeSeatStatus')).toMatchObject([false, true].map((is_close) => ({ seat_pos: 2, is_close })));
  expect(windows).toEqual([
    [WinMgr.USER, WinMgr.Hide, STRANGER],
    [WinMgr.LADDERINVITEWIN, WinMgr.None, ROOM_MODE],
  ]);
});

// A seat in the middle keeps its row centred. One at -750 would push the row over the edge, so it
// is moved inwards by 251 and ends at -499; the right side mirrors this.
test.each([
  [0, 0],
  [-750, -499],
  [750, 499],
])('below a seat at %i the row of buttons has its middle at %i', (x, middle) => {
  sitInRoom(true);
  const menu = slotMenu(x);
  menu.showTableMenuView(seat(0));
  // The row's x counts from the menu, so the menu's own x is added to get its place on the layer.
  expect(x + menu.layout.node.x).toBe(middle);
  choose('换位');
  expect([sent('CReqTableChangeSeat').length, menu.node.active]).toEqual([1, false]);
});

test('the menu of a member follows friendship and rights', () => {
  const { GuildRoleLeader, GuildRoleMember } = gameconf.GuildRoleType;
  const menu = slotMenu();
  // Gives the player a role in the guild, opens the menu for a member and returns the titles that
  // can be pressed. Greyed entries stay visible in this menu, so visibility alone would tell
  // nothing.
  const usable = (role_type: gameconf.GuildRoleType, userId: number) => {
    UserDataMgr.guildData.updateMember([gamedef.GuildMemberInfo.create({ user_id: myId(), role_type })]);
    menu.showGuildMenuView(userId);
    return menu.items.flatMap(({ button, lbTitle }) => (button.interactable ? lbTitle.text : [])).join(' ');
  };
  expect(usable(GuildRoleLeader, myId())).toBe('查看信息');
  expect(usable(GuildRoleMember, STRANGER)).toBe('查看信息 添加好友 私聊');
  // A plain member has no right to remove anyone, so this entry is grey and the tap sends nothing.
  // The single request expected at the end proves it.
  choose('踢出成员');
  expect(usable(GuildRoleLeader, FRIEND)).toBe('查看信息 删除好友 私聊 职位任命 踢出成员');
  choose('踢出成员');
  expect([sent('CReqGuildRemoveMember'), menu.node.active]).toMatchObject([[{ user_id: FRIEND }], false]);
});

// The second row offers both invitations. In the third, the team is full with one other member and
// the friend already sits in the room; in the fourth, only the running battle takes them away.
test.each<[number, string, () => unknown]>([
  [STRANGER, '添加好友 查看资料 私聊信息 移入黑名单', () => sitInRoom(false, FRIEND)],
  [FRIEND, '查看资料 私聊信息 移入黑名单 队伍邀请 房间邀请 删除好友', () => [leadTeam(), sitInRoom(true)]],
  [FRIEND, '查看资料 私聊信息 移入黑名单 删除好友', () => [leadTeam(STRANGER), sitInRoom(true, FRIEND)]],
  [FRIEND, '查看资料 私聊信息 移入黑名单 删除好友', () => [leadTeam(), sitInRoom(true), playBattle()]],
])('the menu of player %i offers %s', (userId, lines, prepare) => {
  prepare();
  TipsMgr.showMousePCTips(userId);
  expect(textsOf(TipsMgr.currentTip).join(' ')).toBe(lines);
});

test('no friend is lost by a double tap, though the question comes with its button under the finger', () => {
  TipsMgr.showMousePCTips(FRIEND);
  pass(0.6);
  // The first tap closes the menu and opens the question, and the second lands on the question at
  // once. It must not count as a yes.
  doubleTap('删除好友');
  expect(sent('CReqFriendRemove')).toEqual([]);
  choose('confirm');
  pass(0.5);
  expect(sent('CReqFriendRemove')).toMatchObject([{ user_id: FRIEND }]);
});

test('one on the blacklist is taken off it after a question', () => {
  const blocked = { user_id: BLOCKED, group_type: gamedef.FriendGroupType.FRIEND_GROUP_TYPE_BLACKLIST };
  receive('CNotifyFriendData', { datas: [{ ...blocked, user_base_info: { nickname: '某人' } }] });
  TipsMgr.showMousePCTips(BLOCKED);
  choose('移出黑名单');
  choose('confirm');
  pass(0.5);
  // Leaving the blacklist uses the same request as ending a friendship; the group type tells them
  // apart.
  expect(sent('CReqFriendRemove')).toMatchObject([blocked]);
});

test('invitations name the mode; that to a room is dropped once the player has left it', () => {
  leadTeam();
  sitInRoom(true);
  for (const title of ['队伍邀请', '房间邀请']) {
    TipsMgr.showMousePCTips(FRIEND);
    choose(title);
  }
  TipsMgr.showMousePCTips(FRIEND);
  // The menu was opened while the player was in the room and still shows the entry. The action
  // looks at the room again, so only the invitation from the loop is sent.
  TableDataMgr.instance.clear();
  choose('房间邀请');
  expect(sent('CReqTeamSendInvite')).toMatchObject([{ dest_user_id: FRIEND, mode_id: 7 }]);
  expect(sent('CReqTableSendInvite')).toMatchObject([{ dest_user_id: FRIEND, mode_id: ROOM_MODE }]);
});

test('one mark follows the mouse', () => {
  TipsMgr.showMousePCTips(STRANGER);
  const lines = TipsMgr.currentTip?.componentsBelow(MouseItemPC) ?? [];
  // The mark has to leave the first line when the mouse enters the third; a stranger's menu has
  // four lines.
  for (const line of [lines[0], lines[2]]) mouse.move(line.node);
  expect(lines.map(({ checkmark }) => checkmark.active)).toEqual([false, false, true, false]);
});
