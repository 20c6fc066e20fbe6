/*
 * Plays the desktop chat panel inside the running game. Messages arrive through `hear`, the player
 * writes and taps, and the tests read the panel's lines, tabs and input and the requests sent. A
 * sign-in before each test sets `me` and `panel` anew. The tests on partners share one rule: words
 * written for one partner go to nobody else, whatever messages, reconnects or lost friendships
 * come in between.
 */
import { beforeEach, expect, test } from 'vitest';
import { stage } from '#engine';
import { gameconf } from '#proto';
import { drop, startBattle } from '#src/battle/testing.ts';
import { connectKeyboard, keyboard } from '#src/engine/controls/testing.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import {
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
  write,
} from '#src/testing.ts';
import { textsOf } from '#src/ui/testing.tsx';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { scriptedId } from '../../../../../server/people/people.ts';
import { DUEL, enterRoom, otherPlayer } from '../../../table/testing.ts';
import { ChatViewPC } from './chatViewPC.ts';

const {
  ChatChannelNone: ALL,
  ChatChannelWorld: WORLD,
  ChatChannelPrivate: PRIVATE,
  ChatChannelTable: ROOM,
  ChatChannelTeam: TEAM,
  ChatChannelSystem: SYSTEM,
} = gameconf.ChatChannelType;
/**
 * FRIEND is on the player's friend list and OTHER is not, which decides whether a partner is still
 * there after a reconnect.
 */
const [FRIEND, OTHER] = [scriptedId(0), scriptedId(51)];

useGame();
let panel: ChatViewPC;
let me = 0;
beforeEach(() => {
  me = signIn().data.user.user_id;
  panel = stage.world.componentBelow(ChatViewPC)!;
  pass(0.1);
});

/**
 * The name comes from the last two digits of the id, so FRIEND speaks as 名1 and OTHER as 名52.
 * Fields in `more` come last and replace the ones before them.
 */
function hear(channel: gameconf.ChatChannelType, msg: string, user_id = FRIEND, more = {}) {
  const sender = { user_id, nickname: `名${user_id % 100}` };
  receive('CNotifyChatMessage', { chat_message: { channel, msg, sender, receiver: { user_id: me }, ...more } });
}
/**
 * Drops the tags, then everything up to 您已加入, so that a greeting is reduced to the channel's name.
 * The `s` flag lets the cut run across line breaks.
 */
const plain = (text: string) => text.replace(/<.*?>/g, '').replace(/^.*您已加入/s, '');
const lines = () => panel.rows.ctrl.items.map((row) => plain(textsOf(row)[0] ?? ''));
const tabCount = () => panel.partners.ctrlChat.items.length;
const choose = (channel: gameconf.ChatChannelType) => {
  panel.channelBox.selectedValue = channel;
};
const partner = () => panel.partners.privateChatData?.userId;

test('it greets who enters a channel, and follows the talk to its hundredth line', () => {
  expect(lines()).toEqual(['综合频道']);
  for (let i = 1; i <= 101; i++) hear(WORLD, `${i}`);
  // The greeting and 101 messages make 102 lines; the panel keeps 100, so the two oldest are gone.
  expect([lines().length, lines().at(-1)]).toEqual([100, '【世界】名1：101']);
  expect(panel.rows.isAtEnd).toBe(true);
});

test('what the player has scrolled up to stays in sight, also when older lines go', () => {
  for (let i = 1; i <= 100; i++) hear(WORLD, `${i}`);
  const { ctrl } = panel.rows;
  ctrl.scrollView.scrollTo(0, 0.5);
  const read = ctrl.items.findLast((row) => row.active)!;
  const { y } = read.worldBox();
  // The list is full, so this line pushes out the oldest. It is also taller than that one, so the
  // row in sight would move if the panel did not make up for the difference.
  hear(WORLD, 'a line that is so long that it takes more than one row of this panel');
  pass(0.1);
  expect([read.worldBox().y, read.isValid, panel.rows.isAtEnd]).toEqual([y, true, false]);
});

test('a text goes out once, to the channel that is shown, and stays while it may not', () => {
  write('input', ' 好 ');
  const send = nodeNamed('send');
  tapTwice(send);
  write('input', '再来');
  tap('send');
  // The second text, sent right after the first, is held back: it stays in the input, one toast
  // appears and no further request leaves. The first went out once, without its spaces, despite
  // the double tap.
  expect([panel.chatInput.text, toasts().length]).toEqual(['再来', 1]);
  expect(sent('CReqSendChatMessage')).toMatchObject([{ channel: WORLD, msg: '好' }]);
  expect(lines().at(-1)).toMatch(/【世界】.+：好$/);
  write('input', '长'.repeat(40));
  expect(panel.chatInput.text).toHaveLength(30);

  choose(SYSTEM);
  expect([panel.sendBtn.interactable, textsOf(nodeNamed('input'))]).toEqual([false, ['系统频道不支持发言']]);
});

test.each<[string, () => unknown]>([
  ['the server refuses', () => server.answerNext('CReqSendChatMessage', 11060)],
  ['loses its answer with the connection', () => server.answerNext('CReqSendChatMessage', (_, line) => line.drop())],
])('a line that %s comes back', (_, spoil) => {
  write('input', '有人吗');
  // Prepared before the tap, because it applies to the next request. The seven seconds leave room
  // for a reconnect, which `isLogin` confirms.
  spoil();
  tap('send', 7);
  expect([panel.chatInput.text, GameCore.isLogin]).toEqual(['有人吗', true]);
});

test('whoever writes gets a tab, but never the words that are meant for another', () => {
  ViewUtil.showPrivateChatWin(FRIEND);
  expect([panel.channelBox.selectedValue, partner()]).toEqual([PRIVATE, FRIEND]);
  write('input', '给你的');
  // The input holds words for FRIEND, so OTHER gets a tab without becoming the partner.
  hear(PRIVATE, '在吗', OTHER);
  expect([partner(), panel.chatInput.text, tabCount()]).toEqual([FRIEND, '给你的', 2]);
  tap('send');
  expect(sent('CReqSendChatMessage')).toMatchObject([{ channel: PRIVATE, dest_user_id: FRIEND }]);
  // Sending has emptied the input, so the same message now does switch to its writer, with both of
  // his lines.
  hear(PRIVATE, '在吗', OTHER);
  expect([partner(), lines()]).toEqual([OTHER, ['【私聊】名52：在吗', '【私聊】名52：在吗']]);
  finger.tap(nodeNamed('close', panel.partners.ctrlChat.items[0]));
  expect([partner(), tabCount()]).toEqual([FRIEND, 1]);

  // Ten more partners beside FRIEND would make 11 tabs, but there are 10 at most, and the latest
  // is chosen.
  for (let i = 60; i < 70; i++) ViewUtil.showPrivateChatWin(scriptedId(i));
  expect([partner(), tabCount()]).toEqual([scriptedId(69), 10]);
});

test('a word that is still being composed is meant for the partner too', () => {
  ViewUtil.showPrivateChatWin(FRIEND);
  connectKeyboard();
  finger.tap(nodeNamed('input'));
  // The second argument marks the text as still being composed. It has to hold the partner like
  // finished words, or OTHER's message would take over the line.
  keyboard.type("gei'ni", true);
  hear(PRIVATE, '在吗', OTHER);
  keyboard.type('给你');
  keyboard.events.onEnter();
  expect(sent('CReqSendChatMessage')).toMatchObject([{ dest_user_id: FRIEND, msg: '给你' }]);
});

test('a chat that is asked for while the panel is hidden opens as soon as it shows', () => {
  const scene = GameCore.currentScene!;
  scene.chatVisible = false;
  hear(WORLD, '没看见');
  // The wish is kept while the panel is hidden and carried out once it shows. The world message of
  // that time is not lost either.
  ViewUtil.showPrivateChatWin(FRIEND);
  expect(partner()).toBeUndefined();
  scene.chatVisible = true;
  expect(partner()).toBe(FRIEND);
  choose(ALL);
  expect(lines()).toContain('【世界】名1：没看见');
});

test('an invitation into a locked room asks for its password', () => {
  const id = otherPlayer().create(DUEL, '1234');
  enterRoom(id);
  // Entering without a password leads to the search window, with the room's number already filled
  // in.
  expect([WinMgr.lastPopupName, textsOf(nodeNamed('tableId'))]).toEqual([WinMgr.TALBESEARCH, [`${id}`]]);
});

test('the channels follow team and room, but not while the player is writing', () => {
  const shown = () => panel.channelBox.selectedValue;
  WebSocketMgr.instance.ReqCreateTeam(7);
  pass(0.5);
  expect(shown()).toBe(TEAM);
  choose(WORLD);
  write('input', '大家好');
  // The team still exists, so this event would lead back to its channel if the input were empty.
  GameCore.emit(GameCore.UPDATE_TEAM_DATA);
  expect([shown(), panel.chatInput.text]).toEqual([WORLD, '大家好']);
  // With the input empty the panel follows again, so leaving the team brings it to the channel for
  // all.
  write('input', '');
  WebSocketMgr.instance.ReqTeamLeave();
  pass(0.5);
  expect(shown()).toBe(ALL);
});

test('after a reconnect old lines and partners are gone, and the talk goes on', () => {
  hear(WORLD, '以前');
  hear(PRIVATE, '在吗', OTHER);
  ViewUtil.showPrivateChatWin(OTHER);
  drop();
  pass(6);
  // OTHER is no friend and does not return as a partner, and without a partner there is nobody to
  // send to.
  expect([partner(), panel.sendBtn.interactable]).toEqual([undefined, false]);
  choose(ALL);
  expect(lines()).toEqual(['综合频道']);
  hear(WORLD, '现在');
  expect(lines()).toEqual(['综合频道', '【世界】名1：现在']);
});

test('a friend is still the partner after a reconnect', () => {
  ViewUtil.showPrivateChatWin(FRIEND);
  write('input', '给你的');
  drop();
  pass(6);
  tap('send');
  expect([partner(), sent('CReqSendChatMessage')]).toMatchObject([FRIEND, [{ dest_user_id: FRIEND, msg: '给你的' }]]);
});

test('words for somebody who went with the connection go to nobody else', () => {
  ViewUtil.showPrivateChatWin(OTHER);
  write('input', '只给你的');
  drop();
  pass(6);
  // FRIEND gets a tab, but is not chosen while the input holds words for OTHER.
  hear(PRIVATE, '在吗');
  // The player enters a room or a team.
  GameCore.emit(GameCore.UPDATE_CHATPC);
  tap('send');
  expect([partner(), panel.chatInput.text, sent('CReqSendChatMessage')]).toEqual([undefined, '只给你的', []]);
  // Choosing a tab by hand is what clears the words left without a receiver, so they do not reach
  // FRIEND.
  finger.tap(panel.partners.ctrlChat.items[0]);
  expect([partner(), panel.chatInput.text]).toEqual([FRIEND, '']);
});

test('nothing is sent to nobody once the partner is a friend no longer', () => {
  // Leaves a second tab open, to show that the text does not pass to OTHER when FRIEND is removed.
  ViewUtil.showPrivateChatWin(OTHER);
  ViewUtil.showPrivateChatWin(FRIEND);
  write('input', '给你的');
  receive('CNotifyFriendRemove', { user_id: [FRIEND] });
  tap('send');
  expect([partner(), sent('CReqSendChatMessage')]).toEqual([undefined, []]);
});

test("the speaker's window opens once, though the friend list has come over it", () => {
  for (const button of ['speaker', 'friends', 'speaker']) tap(button, 0.5);
  WinMgr.closeWin();
  expect(WinMgr.hasPopup).toBe(false);
});

test("a battle's button shows and hides a lower panel above the player's cards", () => {
  startBattle();
  // More than one panel can exist, so the one in use is found by being active in the tree.
  const chat = () => stage.world.componentsBelow(ChatViewPC).find(({ node }) => node.activeInTree);
  expect(chat()).toBeUndefined();
  tap('chatBtn');
  // Three taps give 380, 160 and 380 again: the button switches between two heights and does not
  // go on growing the panel.
  const heights = [1, 2, 3].map(() => {
    tap('height');
    return chat()?.contentBg.height;
  });
  expect([heights, chat()?.channelBox.selectedValue]).toEqual([[380, 160, 380], ROOM]);
  tap('chatBtn');
  expect(chat()).toBeUndefined();
});
