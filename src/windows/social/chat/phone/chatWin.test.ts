/*
 * Drives the phone's chat window as a player would, and compares what it shows with what the
 * server was sent. Each test starts signed in with the phone profile. Lines from others come in
 * through hear as server notifications; the player's own go out through writing and taps. The
 * readers such as rows, peers and selected look into the window afresh at each call, so they hold
 * after a pane turns or the connection drops. server.answerNext settles the reply in advance, so
 * it comes before the send.
 */
import { beforeEach, expect, test } from 'vitest';
import { host, stage } from '#engine';
import { gameconf, gamedef } from '#proto';
import { drop } from '#src/battle/testing.ts';
import { SocialViewType } from '#src/data/social/friendData.ts';
import { SocialDataMgr } from '#src/data/social/socialDataMgr.ts';
import { connectKeyboard, keyboard } from '#src/engine/controls/testing.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { finger, nodeNamed, pass, receive, sent, server, signIn, tap, tapTwice, useGame, write } from '#src/testing.ts';
import { textsOf } from '#src/ui/testing.tsx';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { scriptedId } from '../../../../../server/people/people.ts';
import { DUEL, otherPlayer } from '../../../table/testing.ts';
import { ChatPrivateItem } from '../chatPrivateItem.ts';
import { MessageRows } from '../messageRows.ts';
import { ChatTrumpetView } from './chatTrumpetView.ts';
import { FriendChatItem } from './friendChatItem.ts';

const {
  ChatChannelWorld: WORLD,
  ChatChannelPrivate: PRIVATE,
  ChatChannelTable: ROOM,
  ChatChannelTeam: TEAM,
} = gameconf.ChatChannelType;
const { ChatMsgSpeaker, ChatMsgLittleSpeaker } = gameconf.ChatMsgType;
/**
 * The tests count on the first two ids being in the player's friend list and on the third not
 * being there; STRANGER + 1 serves as a second stranger.
 */
const [FRIEND, OTHER_FRIEND, STRANGER] = [scriptedId(0), scriptedId(1), scriptedId(51)];

useGame();
beforeEach(() => {
  host.profile = 'phone';
  signIn();
});

function open() {
  WinMgr.showChatWin();
  pass(1);
}
const win = () => WinMgr.getWin(WinMgr.CHAT)!;
function hear(channel: gameconf.ChatChannelType, msg: string, user_id = FRIEND, msg_type = 0, param?: object) {
  const sender = { user_id, nickname: '阿青' };
  receive('CNotifyChatMessage', { chat_message: { channel, msg, msg_type, sender, param } });
}
/** The shown list of messages. */
const rows = () =>
  win()
    .node.componentsBelow(MessageRows)
    .find(({ node }) => node.activeInTree)!;
const lines = () => rows().ctrl.items.flatMap((row) => (row.component(ChatPrivateItem) ? textsOf(row).at(-1) : '-'));
const peers = () => win().node.componentsBelow(FriendChatItem);
/**
 * A list and not a single id, so that a comparison also fails when nobody is marked, or more than
 * one.
 */
const selected = () => peers().flatMap((peer) => (peer.selectNode.active ? peer.data?.userId : []));

test.each([
  { place: 'neither', tabs: ['综合', '世界', '系统'], chosen: 0 },
  { place: 'a room', tabs: ['综合', '世界', '房间', '系统'], chosen: ROOM },
  { place: 'a team', tabs: ['综合', '世界', '队伍', '系统'], chosen: TEAM },
])('with $place it opens on the nearest channel', ({ place, tabs, chosen }) => {
  if (place === 'a room') WebSocketMgr.instance.ReqCreateTable(10, 0, '', '');
  if (place === 'a team') WebSocketMgr.instance.ReqCreateTeam(7);
  // The window builds its tabs once, in start, so the room or the team has to be there before it
  // opens. Without this wait the tabs could come out as for neither.
  pass(1);
  open();
  expect([textsOf(nodeNamed('sideTabs')), win().tabChannelGroup.selectedValue]).toEqual([tabs, chosen]);
});

test('it counts what others say while the player reads older messages', () => {
  open();
  for (let i = 1; i <= 105; i++) hear(WORLD, `${i}`);
  expect([lines().length, lines().at(-1)]).toEqual([100, '105']);
  // Of the 105 lines the list has kept the newest 100. Away from its end, further lines are
  // counted instead of followed: a, b and c make 3.
  rows().ctrl.scrollToTop();
  for (const text of ['a', 'b', 'c']) hear(WORLD, text);
  expect(textsOf(nodeNamed('unread'))).toEqual(['3条未读消息']);
  tap('toUnread');
  expect([rows().isAtEnd, win().chatPubilc.noTipsMessage.active]).toEqual([true, false]);
});

test('a text goes out once, and stays until the server has taken it', () => {
  open();
  // A code other than 0 is a refusal: the box then keeps its text, spaces included, and 0 empties
  // it. Two double taps make two requests and not four, each with the trimmed text.
  const answers = [11_054, 0];
  for (const code of answers) {
    server.answerNext('CReqSendChatMessage', code);
    write('input', ' 好 ');
    const send = nodeNamed('send');
    tapTwice(send);
    expect(win().editMessage.text).toBe(code ? ' 好 ' : '');
  }
  expect(sent('CReqSendChatMessage')).toMatchObject(answers.map(() => ({ channel: WORLD, msg: '好' })));
  tap('系统');
  expect([win().btnSend.interactable, textsOf(nodeNamed('input'))]).toEqual([false, ['系统频道不支持发言']]);
});

test('the keyboard sends too', () => {
  open();
  connectKeyboard();
  finger.tap(nodeNamed('input'));
  keyboard.type('好');
  keyboard.events.onEnter();
  expect(sent('CReqSendChatMessage')).toMatchObject([{ channel: WORLD, msg: '好' }]);
});

test('private talk opens with whom the player asks for, and counts what the others write', () => {
  ViewUtil.showPrivateChatWin(FRIEND);
  pass(1);
  expect(selected()).toEqual([FRIEND]);
  hear(PRIVATE, '在吗');
  hear(PRIVATE, '我是新来的', OTHER_FRIEND);
  hear(PRIVATE, '你好', OTHER_FRIEND);
  // At a count of 0 the badge's node is inactive, and its texts come out as an empty list instead
  // of a '0'.
  const badge = (id: number) => textsOf(peers().find(({ data }) => data?.userId === id)?.unRead);
  expect([lines(), badge(FRIEND), badge(OTHER_FRIEND)]).toEqual([['在吗'], [], ['2']]);
  write('input', '在');
  tap('send');
  expect(sent('CReqSendChatMessage')).toMatchObject([{ channel: PRIVATE, dest_user_id: FRIEND, msg: '在' }]);
  finger.tap(peers().find(({ data }) => data?.userId === OTHER_FRIEND)!.node);
  expect([lines(), badge(OTHER_FRIEND), selected()]).toEqual([['我是新来的', '你好'], [], [OTHER_FRIEND]]);

  tap('SelectContrlItem2');
  expect([peers().length, win().editMessage.enabled]).toEqual([0, false]);
  hear(PRIVATE, '认识一下', STRANGER);
  pass(0.5);
  expect([selected(), lines(), win().editMessage.enabled]).toEqual([[STRANGER], ['认识一下'], true]);
});

test('who comes or goes in the list takes no words that are meant for another', () => {
  const { Stranger } = SocialViewType;
  const { USER_GAME_STATUS_FREE: FREE, USER_GAME_STATUS_OFFLINE: OFFLINE } = gamedef.UserGameStatus;
  hear(PRIVATE, '认识一下', STRANGER);
  open();
  tap('SelectContrlItem2');
  SocialDataMgr.instance.updateSocialDataByID(STRANGER, undefined, OFFLINE, Stranger);
  SocialDataMgr.instance.updateSocialDataByID(STRANGER + 1, { nickname: '阿紫' }, FREE, Stranger);
  hear(PRIVATE, '还有我', STRANGER + 1);
  pass(0.5);
  expect([peers()[0].data?.userId, selected()]).toEqual([STRANGER + 1, [STRANGER]]);
  write('input', '给你的');
  const group_type = gamedef.FriendGroupType.FRIEND_GROUP_TYPE_BLACKLIST;
  // The blacklist takes the selected stranger out of the list. The selection passes to the one who
  // remains, and the words written for the first must not pass with it.
  receive('CNotifyAddFriendData', { datas: [{ user_id: STRANGER, group_type }] });
  pass(0.5);
  expect([selected(), win().editMessage.text]).toEqual([[STRANGER + 1], '']);

  tap('SelectContrlItem1');
  pass(0.5);
  const friends = peers().length;
  write('input', '给你的');
  receive('CNotifyFriendRemove', { user_id: selected() as number[] });
  pass(0.5);
  expect([peers().length, selected().length, win().editMessage.text]).toEqual([friends - 1, 1, '']);
});

// The targets are functions because the table is built before any test runs, when the window and
// its nodes do not exist yet.
test.each([
  ['another friend', () => peers().find(({ data }) => data?.userId === OTHER_FRIEND)!.node],
  ['the channels', () => nodeNamed('SelectContrlItem0')],
])('a refused line for a friend does not go to %s when the player has turned there', (_, target) => {
  ViewUtil.showPrivateChatWin(FRIEND);
  pass(1);
  write('input', '只给你的');
  server.answerNext('CReqSendChatMessage', 11060);
  finger.tap(nodeNamed('send'));
  finger.tap(target());
  pass(0.5);
  // Turning away has emptied the box, and the refusal must not fill it again. This tap then finds
  // nothing to send, and the one request to FRIEND stays alone.
  tap('send');
  expect(sent('CReqSendChatMessage')).toMatchObject([{ dest_user_id: FRIEND }]);
});

test('the same words can be written to another friend before the first has them', () => {
  ViewUtil.showPrivateChatWin(FRIEND);
  pass(1);
  // The answer is held back until the same words stand in the box for somebody else. By then
  // updateInput has cleared sentText; otherwise onSent would find equal words and empty the box.
  server.delay = 1000;
  write('input', '你好');
  tap('send');
  finger.tap(peers().find(({ data }) => data?.userId === OTHER_FRIEND)!.node);
  write('input', '你好');
  pass(2);
  expect([sent('CReqSendChatMessage').length, win().editMessage.text]).toEqual([1, '你好']);
});

test.each<[string, () => void, number]>([
  ['written before', drop, 0],
  ['sent just before', () => sendIntoTheVoid(), 1],
])('words that were %s the line was lost go to nobody else', (_, breakTheLine, before) => {
  ViewUtil.showPrivateChatWin(STRANGER);
  pass(1);
  write('input', '只给你的');
  // The requests made up to here are 0 if the connection drops with the words still in the box,
  // and 1 if they had gone out. The last tap must add none.
  breakTheLine();
  pass(6);
  // The stranger has gone with the connection, and the window turns to whoever writes next.
  hear(PRIVATE, '在吗', STRANGER + 1);
  pass(0.5);
  tap('send');
  expect([selected(), sent('CReqSendChatMessage').length]).toEqual([[STRANGER + 1], before]);
});
function sendIntoTheVoid() {
  // The request arrives and is counted by sent, but the connection drops in place of an answer.
  server.answerNext('CReqSendChatMessage', (_, line) => line.drop());
  tap('send', 1);
}

test('a card leads into a locked room by its password', () => {
  // Within this test, host is the other player and hides the engine's host.
  const host = otherPlayer();
  const table_id = host.create(DUEL, '1234');
  open();
  hear(WORLD, '', host.user_id, 0, { mode_id: DUEL, table_id });
  tap('点击前往', 0.5);
  expect([WinMgr.lastPopupName, textsOf(nodeNamed('tableId'))]).toEqual([WinMgr.TALBESEARCH, [`${table_id}`]]);
  for (const [text, next] of [
    ['99', WinMgr.TALBESEARCH],
    ['1234', WinMgr.TABLE],
  ]) {
    write('password', text);
    tap('join', 1);
    expect(WinMgr.lastPopupName).toBe(next);
  }
});

test('speakers are shown over the channels alone, the large ones above', () => {
  open();
  const banner = stage.world.componentBelow(ChatTrumpetView)!;
  hear(WORLD, '<b>大', FRIEND, ChatMsgSpeaker);
  hear(WORLD, '小', FRIEND, ChatMsgLittleSpeaker);
  expect([banner.lbText.text, banner.node.y]).toEqual(['<b>大', 410]);
  pass(3.5);
  // The small one has waited for the large one to finish, and stands lower: at -150 instead of
  // 410.
  expect([banner.lbText.text, banner.node.y]).toEqual(['小', -150]);
  tap('SelectContrlItem1');
  tap('SelectContrlItem0');
  expect(banner.node.active).toBe(false);
});

test('after a reconnect the old talk is gone, and the friends are back', () => {
  open();
  hear(WORLD, '以前');
  drop();
  pass(6);
  expect(lines()).toEqual(['-']);
  hear(WORLD, '现在');
  expect(lines()).toEqual(['-', '现在']);
  finger.tap(nodeNamed('SelectContrlItem1'));
  pass(0.5);
  // The second friend is taken, so that falling back to the first after the reconnect would be
  // noticed.
  finger.tap(peers()[1].node);
  const [id] = selected();
  drop();
  pass(6);
  expect(selected()).toEqual([id]);
});
