/*
 * Tests the message strip of a phone's lobby together with the speaker line above it. Messages are
 * fed in as server notifications, and the rows or the visible line are read back from the nodes.
 * The cases cover the limit of a hundred lines, a reconnect, a time in hiding, the timing of
 * queued broadcasts and the way into a locked room.
 */
import { expect, test } from 'vitest';
import { host, stage } from '#engine';
import { gameconf } from '#proto';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { nodeNamed, pass, receive, server, signIn, useGame } from '#src/testing.ts';
import { textsOf as shownTexts } from '#src/ui/testing.tsx';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { DUEL, enterRoom, otherPlayer } from '../../table/testing.ts';
import { ChatTrumpetLobbyView } from '../speaker/chatTrumpetLobbyView.ts';
import { ChatLobbytem } from './chatLobbytem.ts';
import { ChatLobbyView } from './chatLobbyView.ts';

useGame();

const { ChatChannelWorld } = gameconf.ChatChannelType;
const { ChatMsgChat, ChatMsgSpeaker } = gameconf.ChatMsgType;

/**
 * The profile is set before signing in, as the strip belongs to the phone's lobby.
 */
function enterLobby() {
  host.profile = 'phone';
  signIn('normal');
  pass(1);
  return stage.world.componentBelow(ChatLobbyView) as ChatLobbyView;
}
const say = (msg: string, msg_type = ChatMsgChat) =>
  receive('CNotifyChatMessage', {
    chat_message: { channel: ChatChannelWorld, msg, msg_type, sender: { user_id: 7, nickname: '<u>阿青' } },
  });
const linesOf = ({ rows }: ChatLobbyView) => rows.ctrl.items.map((node) => node.component(ChatLobbytem));
const textsOf = (strip: ChatLobbyView) => linesOf(strip).map((line) => line?.data?.msg);

test('the strip keeps the last hundred lines as they are, the newest in view, and survives a reconnect', () => {
  const strip = enterLobby();
  // Nothing has been said yet, so the only row is the greeting.
  expect(strip.rows.ctrl.items.map((node) => node.component(ChatLobbytem)?.content.text)).toEqual([
    expect.stringContaining('您已加入综合频道'),
  ]);
  for (let i = 1; i <= 120; i++) say(`${i}`);
  const [, second] = linesOf(strip);
  // Of 120 messages the first 20 are dropped, which leaves "21" to "120".
  expect([textsOf(strip).length, textsOf(strip)[0], textsOf(strip).at(-1)]).toEqual([100, '21', '120']);
  const { scrollView } = strip.rows.ctrl;
  expect(scrollView.getScrollOffset()).toEqual(scrollView.getMaxScrollOffset());
  say('121');
  // The second row held "22". It must be the very same component after "121" has pushed out "21":
  // rows are kept, not made anew.
  expect([linesOf(strip).includes(second), textsOf(strip).at(-1), strip.rows.ctrl.items.length]).toEqual([
    true,
    '121',
    100,
  ]);

  server.world.account('normal').session?.drop();
  pass(10);
  expect(WebSocketMgr.instance.IsConnected).toBe(true);
  // The messages are gone after the reconnect, and the one row left is the greeting, whose message
  // text is empty.
  expect(textsOf(strip)).toEqual(['']);
});

test('what came while a window hid the strip is there after it', () => {
  const strip = enterLobby();
  const open = WinMgr.showWin(WinMgr.SETTING, WinMgr.Hide);
  expect([open, strip.node.activeInTree]).toEqual([expect.anything(), false]);
  say('later');
  // The hidden strip has stopped listening, so it still shows the greeting; the message is read
  // when the strip is enabled again.
  expect(textsOf(strip)).toEqual(['']);
  WinMgr.lastPopup && WinMgr.closeWin(WinMgr.lastPopup);
  GameCore.currentScene?.backScene();
  pass(1);
  expect(textsOf(strip)).toEqual(['later']);
});

test('speakers are heard one at a time, shorter while others wait, and none after a hidden time', () => {
  const strip = enterLobby();
  const line = strip.node.componentBelow(ChatTrumpetLobbyView) as ChatTrumpetLobbyView;
  // Takes the markup out of the line. Tags that a player typed are escaped, so they survive this.
  const heard = () => (line.node.active ? line.lbText.text.replace(/<.*?>/g, '') : '');
  for (const text of ['<b>一', '二', '三']) say(text, ChatMsgSpeaker);
  expect(heard()).toContain('&lt;b&gt;一');
  const after = (seconds: number) => {
    pass(seconds);
    return heard();
  };
  // The first broadcast starts while none waits and lasts 0.2 + 3 + 0.1 = 3.3 seconds. The second
  // has one behind it and lasts 0.2 + 1.5 + 0.1 = 1.8, until 5.1. The third has the full time
  // again, until 8.4. The line is read at 3.2, 3.4, 4.9, 5.1 and 8.0 seconds, and by its last
  // character.
  expect([3.2, 0.2, 1.5, 0.2, 2.9].map((seconds) => after(seconds).at(-1))).toEqual([...'一二二三三']);
  expect(after(0.4)).toBe('');

  say('四', ChatMsgSpeaker);
  say('五', ChatMsgSpeaker);
  // Hiding drops both the broadcast on show and the one that waits. The next one must then appear
  // at once, which shows that the queue isn't stuck on the dropped one.
  strip.node.active = false;
  strip.node.active = true;
  expect(after(0.1)).toBe('');
  say('六', ChatMsgSpeaker);
  expect(heard()).toContain('六');
});

test('its invitation into a locked room asks for the password', () => {
  enterLobby();
  // The room belongs to another player and has a password, so entering it leads to the search
  // window, with the room's number already filled in.
  const table_id = otherPlayer().create(DUEL, '1234');
  enterRoom(table_id);
  expect([WinMgr.lastPopupName, shownTexts(nodeNamed('tableId'))]).toEqual([WinMgr.TALBESEARCH, [`${table_id}`]]);
});
