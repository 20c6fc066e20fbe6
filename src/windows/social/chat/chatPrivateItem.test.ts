/*
 * Builds single chat rows on a bare scene and checks their side, size, text and what a tap on them
 * does. `show` sets the width before the message, because the width decides where a text wraps.
 * `reachOf` then measures how far the content stands from both edges of its row. The last two
 * tests tap cards and heads and look at the requests sent or the tip opened.
 */
import { beforeEach, expect, test } from 'vitest';
import { host } from '#engine';
import { gameconf, gamedef } from '#proto';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { enter, finger, nodeNamed, pass, sent, signIn, toasts } from '#src/testing.ts';
import { artOf, layer, textsOf, useBareScene } from '#src/ui/testing.tsx';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { TipsMgr } from '#src/ui/window/tipsMgr.ts';
import { DUEL } from '../../table/testing.ts';
import { ChatPrivateItem } from './chatPrivateItem.ts';

const { ChatChannelWorld: WORLD, ChatChannelSystem: SYSTEM } = gameconf.ChatChannelType;
const [LADDER, CASUAL] = [6, 7];
const OTHER = { user_id: 200_001, nickname: '阿青', level: 9 };
/**
 * Twenty signs of 26 each, so 520 on one line: within the limit of a wide row and beyond that of a
 * narrow one.
 */
const LONG = '一二三四五六七八九十一二三四五六七八九十';

useBareScene();
let me = { user_id: 0 };
beforeEach(() => {
  me = { user_id: signIn().data.user.user_id };
  enter('bare');
});

type Message = Parameters<typeof gamedef.ChatMessage.create>[0];
function show(message: Message, width = 780) {
  const row = ViewUtil.addView(layer('content'), 'prefabs/win/social/mobie/chatPrivateItem', ChatPrivateItem);
  if (!row) throw new Error('no row');
  row.setItemWidth(width);
  // The world channel is a default that `message` can replace, as the notice below does.
  row.setData(gamedef.ChatMessage.create({ channel: WORLD, ...message }));
  pass(0.1);
  return row;
}
/** Where the content begins and ends in its row. */
function reachOf(row: ChatPrivateItem) {
  const [around, box] = [row.node.worldBox(), row.chatContent!.node.worldBox()];
  // Free room on the left and on the right. One sign in another's bubble is 26 + 90 = 116 wide, so
  // in a row of 780 it gives 142 and 780 - 142 - 116 = 522.
  return [box.x - around.x, around.x + around.width - box.x - box.width];
}

test("the player's messages stand on the right, all others on the left, each in the bubble of its author", () => {
  const shown = (message: Message) => {
    const row = show(message);
    const bubble = artOf(row.node).find((path) => path.includes('chatbubble'));
    // The content keeps 142 from its author's side, so the pair of flags tells the side, and the
    // digits in the picture's path tell the bubble.
    return [...reachOf(row).map((room) => Math.round(room) === 142), bubble?.match(/\d+/)?.[0]];
  };
  expect(shown({ sender: OTHER, msg: '好' })).toEqual([true, false, '1']);
  expect(shown({ sender: me, msg: '好' })).toEqual([false, true, '0']);
  expect(shown({ sender: me, msg: '好', chat_bubble_item_id: 800012 })).toEqual([false, true, '800012']);
});

test('a bubble fits its text, which wraps earlier in a narrow row', () => {
  const sizeOf = (msg: string, width: number) => {
    const { node, chatContent } = show({ sender: OTHER, msg }, width);
    expect(node.height).toBe(chatContent!.node.height + 67);
    return chatContent!.node.width;
  };
  const [short, long, wrapped] = [sizeOf('好好', 650), sizeOf(LONG, 780), sizeOf(LONG, 650)];
  expect([short, long]).toEqual([52 + 90, 520 + 90]);
  // A limit, not an exact width, because `fitToText` narrows the view to the widest line after
  // wrapping.
  expect(wrapped).toBeLessThanOrEqual(300 + 90);
});

test('markup counts in notices alone, and nothing that lacks or is unknown stops a row', () => {
  // The same tag is used twice: typed by a player it must appear as text, in a notice it must work
  // as markup.
  const [forged, escaped] = ['<u click="gotoDrawCard">1</u>', '&lt;u click'];
  expect(textsOf(show({ sender: OTHER, msg: forged }).node).at(-1)).toContain(escaped);
  const notice = show({ channel: SYSTEM, sender: OTHER, msg: forged });
  // A notice has no author, so its text is the row's only one and the 67 for the author is not
  // added.
  expect([textsOf(notice.node), notice.node.height]).toEqual([[forged], notice.chatContent?.node.height]);
  expect(textsOf(show({ msg: '好' }).node)).toEqual(['好']);
  // An unknown mode leaves the title without a name, but the card and its prompt must still
  // appear.
  expect(textsOf(show({ param: { mode_id: 999, table_id: 5 } }).node)).toContain('牌局即将开始，快上车吧！');
  const guild = { id: 3, name: forged, level: 5 };
  const invite = { msg_type: gameconf.ChatMsgType.ChatMsgGuildInvite, param: { guild } };
  expect(textsOf(show({ sender: OTHER, ...invite }).node)).toContain('5');
  expect(textsOf(show({ sender: OTHER, msg: '来', param: { guild } }).node).at(-1)).toBe('来');
});

test('a card joins once, wherever it is tapped, unless the player has joined already', () => {
  const cardOf = (param: Partial<gamedef.ChatMessage_Param>) =>
    show({ sender: OTHER, param: gamedef.ChatMessage_Param.create(param) }).chatContent!.node;
  const room = cardOf({ mode_id: DUEL, table_id: 5 });
  finger.tap(nodeNamed('点击前往', room));
  // This tap falls into the join that the button has just begun, so the list below holds one
  // request.
  finger.tap(room);
  pass(0.5);
  expect(sent('CReqTableJoin')).toMatchObject([{ table_id: 5, table_pwd: '' }]);

  // The player is now in a team of mode 7. The card for team 12 of that mode ends in a toast,
  // while team 13 of mode 6 is still asked for.
  WebSocketMgr.instance.ReqCreateTeam(CASUAL);
  pass(0.5);
  finger.tap(cardOf({ mode_id: CASUAL, team_id: 12 }));
  finger.tap(cardOf({ mode_id: LADDER, team_id: 13 }));
  expect(sent('CReqTeamJoin')).toMatchObject([{ team_id: 13 }]);
  expect(toasts()).toContain('已在队伍中, 无法加入队伍');

  const guild = gamedef.GuildSummaryInfo.create({ id: 3 });
  const recruiting = { msg_type: gameconf.ChatMsgType.ChatMsgGuildInvite, param: { guild } };
  finger.tap(nodeNamed('点击前往', show({ sender: OTHER, ...recruiting }).node));
  expect(sent('CReqGuildJoinApply')).toMatchObject([{ guild_id: 3 }]);
});

test("a tap on another player's head offers what can be done with him", () => {
  const tapHead = (sender: { user_id: number }) => {
    finger.tap(nodeNamed('head', show({ sender, msg: '好' }).node));
    return TipsMgr.currentTip?.name;
  };
  // The own head comes first, while no tip is open yet, so `undefined` shows that this tap opened
  // nothing.
  expect([tapHead(me), tapHead(OTHER)]).toEqual([undefined, 'mouseView']);
  TipsMgr.hideTip();
  pass(1);
  host.profile = 'phone';
  expect(tapHead(OTHER)).toBe('userSimpleInfoView');
});
