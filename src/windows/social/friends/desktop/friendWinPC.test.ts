/*
 * Plays through the desktop's friend window: its groups, the talk beside them, friend requests,
 * the search and dragging. Every test begins signed in with the window open, the friends' group
 * unfolded and its first player chosen. Notifications pushed with receive change what the client
 * knows but not the server's own account, which matters after a reconnect.
 */
import { beforeEach, expect, test } from 'vitest';
import { EditBox } from '#engine';
import { gameconf } from '#proto';
import { drop } from '#src/battle/testing.ts';
import { SocialDataMgr } from '#src/data/social/socialDataMgr.ts';
import { enterText } from '#src/engine/controls/testing.ts';
import {
  doubleTap,
  finger,
  mouse,
  nodeNamed,
  pass,
  receive,
  sent,
  server,
  signIn,
  tap,
  toasts,
  useGame,
} from '#src/testing.ts';
import { textsOf } from '#src/ui/testing.tsx';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { SocialTitleItemPC } from './socialTitleItemPC.ts';
import { SocialUserItemPC } from './socialUserItemPC.ts';

useGame();
beforeEach(() => {
  signIn();
  pass(1);
  WinMgr.showFriendWinPC();
  pass(0.5);
});

const root = () => WinMgr.getWin(WinMgr.FRIEND_WIN_PC)!.node;
const titles = () => root().componentsBelow(SocialTitleItemPC);
const users = () => root().componentsBelow(SocialUserItemPC);
const chosen = () => users().flatMap((row) => (row.selectNode.active ? row.mId : []));
const fold = (group: number) => {
  finger.tap(titles()[group].node);
  pass(0.2);
};
const me = () => server.world.account('normal');

test('friends stand first, who is there above who is away, and a touch turns the talk to another', () => {
  // Three of the five friends are online and free.
  expect(textsOf(titles()[0].node)).toEqual(['我的好友', '3 / 5']);
  const [first, second] = users().map((row) => row.mId);
  expect(chosen()).toEqual([first]);
  const box = nodeNamed('message').component(EditBox)!;
  enterText(box, '在吗');
  tap('sendPrivate');
  enterText(box, '快来');
  tap('sendPrivate');
  // Too soon after the first.
  expect([box.text, sent('CReqSendChatMessage')]).toEqual(['快来', [expect.objectContaining({ dest_user_id: first })]]);
  mouse.tap(users()[1].node);
  pass(0.1);
  expect([chosen(), box.text]).toEqual([[second], '']);
});

test('groups fold, and follow whoever comes and goes; a reconnect doubles nobody', () => {
  fold(0);
  expect([titles().length, users().length]).toEqual([4, 0]);
  // Group 3 is the blacklist, last of the four. With the friends folded, its players are the only
  // rows left.
  fold(3);
  expect(users().map((row) => row.mId)).toEqual(me().blacklist);
  fold(0);
  const [friend] = me().friends;
  receive('CNotifyFriendRemove', { user_id: [friend] });
  pass(0.2);
  expect([users().length, textsOf(titles()[0].node)[1]]).toEqual([5, expect.stringMatching(/ 4$/)]);
  drop();
  pass(7);
  // Before the reconnect there were 5 rows: 4 friends and 1 blacklisted player. The server's
  // account still has the removed friend, so reading it again brings him back and makes 6.
  expect([titles().length, users().length]).toEqual([4, 6]);
});

test('what somebody has written stays unread until his talk is open, and the talk ends when he is removed', () => {
  const write = (user_id: number) => {
    const chat_message = { channel: gameconf.ChatChannelType.ChatChannelPrivate, sender: { user_id }, msg: '在吗' };
    receive('CNotifyChatMessage', { chat_message });
  };
  const [first, second] = users().map((row) => row.mId);
  const unread = () => [first, second].map((id) => SocialDataMgr.instance.getUnReadPrivateNum(id, true));
  write(first);
  // The first line was read at once, as his talk was open. The request list now hides the talk, so
  // the next line of each stays unread and both counts are 1, not 2 for the first.
  tap('requestList');
  for (const id of [first, second]) write(id);
  expect(unread()).toEqual([1, 1]);
  mouse.tap(users()[1].node);
  expect(unread()).toEqual([1, 0]);
  receive('CNotifyFriendRemove', { user_id: [second] });
  // Nobody else is chosen in place of the removed friend, and the talk's panel closes.
  expect([WinMgr.getWin(WinMgr.FRIEND_WIN_PC)?.mainNode.active, chosen()]).toEqual([false, []]);
});

test.each<[string, () => unknown]>([
  ['the server refuses', () => server.answerNext('CReqSendChatMessage', 1001)],
  ['loses its answer with the connection', () => server.answerNext('CReqSendChatMessage', (_, line) => line.drop())],
])('a line that %s comes back', (_, spoil) => {
  const box = nodeNamed('message').component(EditBox)!;
  spoil();
  enterText(box, ' 在吗 ');
  tap('sendPrivate', 7);
  // The server got the trimmed text, but the box gets back exactly what was written, spaces
  // included.
  expect([sent('CReqSendChatMessage')[0].msg, box.text]).toEqual(['在吗', ' 在吗 ']);
});

test('a request is answered once, and the new friend joins his group', () => {
  tap('requestList');
  // The next one's row moves up.
  doubleTap(nodeNamed('agree', WinMgr.getWin(WinMgr.FRIEND_WIN_PC)!.accpet.ctrl.items[0]));
  expect(sent('CReqFriendRequestReply')).toMatchObject([{ agree: true }]);
  // The five friends and the new one make 6.
  expect([toasts().at(-1), users().length]).toEqual(['好友添加成功', 6]);
});

test('a search without a result says so, and the next one finds', () => {
  tap('addFriend');
  const box = nodeNamed('nameOrId').component(EditBox)!;
  const search = (text: string) => {
    enterText(box, text);
    tap('searchPlayer');
    pass(6);
  };
  search('  ');
  search('没有这个人');
  expect(textsOf(nodeNamed('search'))).toContain('未搜索到该玩家');
  search('200050');
  expect([box.text, textsOf(nodeNamed('search')).includes('未搜索到该玩家')]).toEqual(['', false]);
  // The blank search sends nothing. A name goes out with user_id 0, while digits are sent as an
  // id.
  expect(sent('CReqFriendSearch').map(({ user_id }) => user_id)).toEqual([0, 200050]);
});

test('the window is dragged by its head, and not off the screen', () => {
  const panel = nodeNamed('panel', root());
  const before = panel.x;
  const dragTo = (x: number, y: number) => mouse.drag(nodeNamed('windowHandle'), { x, y }, 20);
  dragTo(0, 300);
  expect(panel.x).toBeLessThan(before);
  // Asks for more than the window may move, and its head has to stop within the screen.
  dragTo(0, 500);
  expect(nodeNamed('windowHandle').worldBox().y).toBeLessThan(410);
});
