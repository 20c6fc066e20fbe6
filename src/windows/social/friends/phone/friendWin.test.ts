/*
 * Plays through the phone's friend windows against a test server: tabs, search, requests, removal
 * and reconnects. Most tests begin with open(), which enters the lobby and opens the window, and
 * go on by tapping nodes by name or label. Results are read from rows, toasts, sent messages and
 * the server's own accounts. Time moves only as the tests let it pass, which matters wherever a
 * request has to wait.
 */
import { beforeEach, expect, test } from 'vitest';
import { host, type Node } from '#engine';
import { drop } from '#src/battle/testing.ts';
import { SocialDataMgr } from '#src/data/social/socialDataMgr.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import {
  doubleTap,
  enterLobby,
  finger,
  nodeNamed,
  pass,
  receive,
  sent,
  server,
  signIn,
  tap,
  tapTwice,
  toasts,
  useGame,
  windows,
} from '#src/testing.ts';
import { textsOf } from '#src/ui/testing.tsx';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { DUEL, enterRoom, otherPlayer } from '../../../table/testing.ts';

useGame();
beforeEach(() => {
  // The tests expect the phone's window, so the profile is set before any of them opens it.
  host.profile = 'phone';
});

const [FRIENDS, RECENT, FIND, NEARBY] = ['好友', '最近游戏', '找朋友', '附近的人'];
const win = () => WinMgr.getWin(WinMgr.SOCIAL)!;
const rows = (): readonly Node[] => win().ctrl.items;
/**
 * Counts rows by a button label that each has once: '拒绝' among the requests, '移出' on the
 * blacklist.
 */
const popRows = () => textsOf(WinMgr.lastPopup).filter((text) => text === '拒绝' || text === '移出').length;

/**
 * Returns the server's account, whose lists change as requests are handled. The first rows come
 * 0.1 seconds after the opening, so one second is enough for them.
 */
function open(account = 'normal') {
  const player = enterLobby(account);
  WinMgr.showWin(WinMgr.SOCIAL, WinMgr.None);
  pass(1);
  return player;
}
function search(text: string) {
  win().editNameOrId.text = text;
  tap('search');
}

test('each tab has its list and its controls', () => {
  open();
  const shown = (tab: string) => {
    tap(tab, 1);
    const texts = textsOf(WinMgr.lastPopup);
    return [
      rows().length,
      texts.includes('换一批'),
      win().searchBar.active,
      texts.find((text) => text?.startsWith('暂无')),
    ];
  };
  // Each line holds the number of rows, whether a next batch is offered, whether the search bar is
  // shown, and the text for an empty list.
  expect([FRIENDS, RECENT, FIND, NEARBY].map(shown)).toEqual([
    [5, false, true, undefined],
    [0, false, false, '暂无推荐'],
    [50, true, true, undefined],
    [0, false, true, '暂无推荐'],
  ]);
  tap(FIND, 1);
  // The opening has already sent a request, so both taps come too early: two toasts, and the count
  // stays at 1.
  tapTwice('nextBatch');
  expect(toasts()).toEqual([expect.stringMatching(/^操作太频繁请等待！\d+s$/), expect.anything()]);
  expect(sent('CReqFriendRecommendList')).toHaveLength(1);
  pass(60);
  // The minute is over, so one of the two taps is sent and the other isn't, which makes 2 and not
  // 3.
  tapTwice('nextBatch');
  expect(sent('CReqFriendRecommendList')).toHaveLength(2);
});

test('who was met in a room is among the recent players, and can be asked to be a friend', () => {
  signIn();
  const other = otherPlayer();
  enterRoom(other.create(DUEL));
  WebSocketMgr.instance.ReqLeaveTable();
  pass(1);
  WinMgr.clear();
  // The window updates the recent players when it starts, so the meeting must come before it
  // opens.
  WinMgr.showWin(WinMgr.SOCIAL, WinMgr.None);
  pass(1);
  tap(RECENT, 1);
  expect(rows().map(textsOf)).toEqual([expect.arrayContaining([other.account.data.user.nickname, '离线'])]);
  tap('addFriend');
  expect(other.account.friendRequests).toContain(GameCore.myUserData?.userId);
});

test('a player is found by id or name, and asked once', () => {
  open();
  const { nickname, user_id } = server.world.account('rich').data.user;
  const asked = () => sent('CReqFriendSearch').map(({ user_id, type }) => [user_id, type]);
  search(' ');
  search('1e5');
  // The blank text isn't sent. '1e5' goes out as a name, with type 1 and user_id 0, and not as the
  // id 100000. Nobody is found, so no search window opens.
  expect([asked(), toasts(), windows()]).toEqual([[[0, 1]], ['请输入正确的关键字', expect.anything()], ['friendWin']]);
  pass(5);
  search(`${user_id}`);
  // Plain digits go out as an id, with type 2, and the box is emptied once the player is found.
  expect([asked()[1], textsOf(WinMgr.lastPopup).includes(nickname), win().editNameOrId.text]).toEqual([
    [user_id, 2],
    true,
    '',
  ]);
  tapTwice('addFriend');
  expect(server.world.account('rich').friendRequests.at(-1)).toBe(server.world.account('normal').data.user.user_id);
  expect([sent('CReqFriendRequest').length, toasts().at(-1)]).toEqual([1, '已发送申请信息, 请等待对方同意']);
});

test('news of who asks to be a friend are shown, and cost the player no tap', () => {
  const [asker] = open().friendRequests;
  tap('requests', 1);
  // The news arrives between press and release. If it replaced the pressed button, the tap would
  // be lost and no reply sent.
  finger.press(nodeNamed('agree'));
  receive('CNotifyUpdateFriendUserInfo', { datas: [{ user_id: asker, user_base_info: { nickname: '新名字' } }] });
  finger.release();
  expect(textsOf(WinMgr.lastPopup)).toContain('新名字');
  expect(sent('CReqFriendRequestReply')).toHaveLength(1);
});

test('requests are answered once, and whoever is accepted is among the friends', () => {
  const { friends, friendRequests, data } = open();
  const [first, second] = friendRequests;
  tap('requests', 1);
  expect([popRows(), SocialDataMgr.instance.isAcceptFriend]).toEqual([2, false]);
  // The next one's row moves up.
  doubleTap(nodeNamed('agree', WinMgr.getWin(WinMgr.ACCEPTFRIEND)!.ctrl.items[0]));
  tapTwice('remove');
  // Four taps give two replies: the first asker is accepted, and the second refused.
  expect(sent('CReqFriendRequestReply')).toMatchObject([
    { user_id: first, agree: true },
    { user_id: second, agree: false },
  ]);
  expect([friends.includes(first), friendRequests, toasts()]).toEqual([true, [], ['好友添加成功']]);
  expect(textsOf(WinMgr.lastPopup)).toContain('暂无申请');
  tap('back', 1);
  // Five friends from the opening, and the one just accepted.
  expect(rows()).toHaveLength(6);

  const other = otherPlayer('guide:9 ben');
  other.ask('CReqFriendRequest', { user_id: data.user.user_id });
  // Opening the requests had cleared the flag, and a new request sets it again.
  expect(SocialDataMgr.instance.isAcceptFriend).toBe(true);
});

test('a friend can be removed after a question, and a blocked player is let go at once', () => {
  const { friends, blacklist } = open();
  tap('unfriend');
  // The tap has only opened the question, so nobody is gone yet.
  expect([friends.length, rows().length]).toEqual([5, 5]);
  tap('confirm', 1);
  expect([friends.length, rows().length]).toEqual([4, 4]);
  tap('blacklist', 1);
  tapTwice('remove');
  // Two taps bring one toast, and no question comes before it.
  expect([blacklist, toasts(), popRows()]).toEqual([[], ['黑名单移除成功'], 0]);
  tap('close', 1);
  expect(windows()).toEqual(['friendWin']);
});

test('after a lost line the lists are filled again, without doubled rows', () => {
  const { friends } = open();
  tap('requests', 1);
  // Changes the account on the server alone, so the client can learn of it only from the lists
  // that come after the reconnect.
  friends.pop();
  drop();
  pass(7);
  // Two requests as before; rows added to the old ones would make four.
  expect([GameCore.isLogin, popRows()]).toEqual([true, 2]);
  tap('back', 1);
  expect(rows()).toHaveLength(4);
  tap(FIND, 1);
  // Others can only be asked for in a minute.
  expect(rows()).toHaveLength(50);
});

test('opening asks for no recommendations while they must wait', () => {
  open();
  tap('back', 1);
  WinMgr.showWin(WinMgr.SOCIAL, WinMgr.None);
  pass(1);
  // The one request belongs to the first opening. The second opening neither sends another nor
  // complains about the wait.
  expect([sent('CReqFriendRecommendList').length, toasts()]).toEqual([1, []]);
});

test('after a reconnect the guilds of those who ask are shown again', () => {
  open();
  tap('requests', 3);
  const before = textsOf(WinMgr.lastPopup);
  drop();
  pass(10);
  // All texts of the popup are compared, so a guild that failed to return would show as a
  // difference.
  expect(textsOf(WinMgr.lastPopup)).toEqual(before);
});
