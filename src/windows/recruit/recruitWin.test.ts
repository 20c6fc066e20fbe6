/*
 * Plays the recruit window against a test server, from the tap in the lobby to the result window
 * and back. The tests watch three things: which requests were sent, whether the controls or their
 * replacement are active, and what the offer shows as price, mark and countdown. Several cut the
 * connection, either by dropping the session as an answer or by closing the socket, to see that
 * the window recovers from the restored data.
 */
import { expect, test, vi } from 'vitest';
import { gameconf } from '#proto';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import {
  doubleTap,
  enterLobby,
  finger,
  nodeNamed,
  pass,
  sent,
  server,
  signIn,
  tap,
  tapTwice,
  useGame,
} from '#src/testing.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { RecruitTabComp } from './recruitTabComp.ts';

useGame();

const { RCTHero, RCTBuildCard } = gameconf.RecruitCategoryType;
const { RTFree, RTOne, RTTen } = gameconf.RecruitType;
const HERO_TICKET = 4777779;
const CARD_TICKET = 4666669;

const recruitWin = () => WinMgr.getWin(WinMgr.RECRUIT)!;
const open = (category = RCTHero) => {
  const account = enterLobby();
  WinMgr.showWin(WinMgr.RECRUIT, WinMgr.Hide, category);
  pass(0.5);
  return account;
};

// The second tap falls on the window that the first one has opened, so it must not reach the draw
// button there.
test('who taps twice in the lobby has drawn nothing yet', () => {
  enterLobby();
  const { x, y, width, height } = nodeNamed('招募').worldBox();
  // There the window has its first button.
  doubleTap({ x: x + 0.9 * width, y: y + 0.9 * height });
  expect([WinMgr.lastPopupName, sent('CReqRecruit')]).toEqual([WinMgr.RECRUIT, []]);
});

test('a double tap on a free draw draws once, and the next one has to be waited for', () => {
  open();
  const { singleItemCount, free_warning, freeNode, freeCountdownLabel } = recruitWin().offer;
  expect([singleItemCount.text, free_warning.active, freeNode.active]).toEqual(['免费', true, false]);
  tapTwice('single', 1);
  // A free draw names no item, and the ten tickets checked next are all still there.
  expect(sent('CReqRecruit')).toMatchObject([{ id: 1, category: RCTHero, recruit_type: RTFree, req_item: undefined }]);
  expect(UserDataMgr.getItemCount(HERO_TICKET)).toBe(10);
  expect([singleItemCount.text, free_warning.active, freeNode.active]).toEqual(['x1', false, true]);
  // The wait is twelve hours, less the few seconds that have passed since the draw.
  expect(freeCountdownLabel.text).toMatch(/^11:59:\d\d$/);

  // Signs in anew, to see that the wait comes from the data of the server and not from what the
  // window remembered.
  WebSocketMgr.instance.Close();
  pass(1);
  signIn();
  WinMgr.showWin(WinMgr.RECRUIT, WinMgr.Hide, RCTHero);
  pass(1);
  expect(recruitWin().offer.freeNode.active).toBe(true);
});

test('the controls go while ten cards are drawn, and come back after a refusal and a lost line', () => {
  open();
  tap('铸造构筑卡');
  const { content, disable, title } = recruitWin();
  expect(title.text).toBe('铸造构筑卡');
  // The refusal comes with the answer, so the controls are first seen hidden right after the tap
  // and then back half a second later.
  server.answerNext('CReqRecruit', 10659);
  finger.tap(nodeNamed('multi'));
  expect([content.active, disable.active]).toEqual([false, true]);
  pass(0.5);
  expect([content.active, disable.active]).toEqual([true, false]);

  // Here no answer arrives at all; the controls return only once the line is up and the data is
  // restored.
  server.answerNext('CReqRecruit', (_, session) => session.drop());
  finger.tap(nodeNamed('multi'));
  pass(0.1);
  expect(content.active).toBe(false);
  pass(10);
  expect([WebSocketMgr.instance.IsConnected, content.active]).toEqual([true, true]);
  tap('multi');
  // The third request of this test, after the refused and the lost one; it shows that neither of
  // them blocks the next draw.
  const draw = { id: 3, category: RCTBuildCard, recruit_type: RTTen, guide_step: 0 };
  expect(sent('CReqRecruit').at(-1)).toMatchObject({ ...draw, req_item: { Id: CARD_TICKET, Count: 10 } });
  expect(WinMgr.isPopWin(WinMgr.GET_DRAWITEM)).toBe(true);
});

test('after a lost line the tab of another free draw is marked again', () => {
  open();
  // Looks the tab up on every call, so that the value is read afresh after the reconnection.
  const isMarked = () => nodeNamed('铸造构筑卡').component(RecruitTabComp)?.warningNode.active;
  server.answerNext('CReqRecruit', (_, session) => session.drop());
  expect(isMarked()).toBe(true);
  // Draws on the hero tab while the build card tab is the one watched; the ten seconds leave time
  // to reconnect.
  tap('single', 10);
  expect([WebSocketMgr.instance.IsConnected, isMarked()]).toEqual([true, true]);
});

test('a draw that is closed in the middle of its cards gives the controls back', () => {
  open(RCTBuildCard);
  tap('multi', 4);
  tap('turnAll', 0.4);
  expect(recruitWin().content.active).toBe(false);
  // Closes the result window while cards are still being turned, so their pending steps must not
  // keep the controls away.
  WinMgr.getWin(WinMgr.GET_DRAWITEM)!.onClose();
  pass(3);
  expect([WinMgr.hasDrawWin(), recruitWin().content.active]).toEqual([false, true]);
});

test('missing tickets are offered for sale, also when the player wants ten more', () => {
  const { data } = open(RCTBuildCard);
  const show = vi.spyOn(WinMgr, 'showWin');
  tap('multi');
  // The first ten draws use up the tickets, so the account holds no entry for them and the next
  // ten can't be paid.
  expect(data.items.some((item) => item.item_id === CARD_TICKET)).toBe(false);
  tap('skip', 4);
  tap('turnAll', 0);
  // Waits up to 40 times half a second, 20 seconds in all, for the button to draw again, and taps
  // away the windows for new things that come up meanwhile.
  for (let i = 0; i < 40 && !WinMgr.getWin(WinMgr.GET_DRAWITEM)?.againBtn.node.active; i++) {
    if (WinMgr.isPopWin(WinMgr.NEWGET)) finger.tap({ x: 0, y: 0 });
    pass(0.5);
  }
  tap('again', 1);
  expect(show).toHaveBeenLastCalledWith(WinMgr.QUICKBUY, WinMgr.None, 23, CARD_TICKET, 10);
  // Still one request: the second draw ended in the shop before anything was sent, so the controls
  // stay.
  expect([sent('CReqRecruit').length, recruitWin().content.active]).toEqual([1, true]);
  expect(WinMgr.getWin(WinMgr.GET_DRAWITEM)).toBeUndefined();
});

test('below its level nothing is free, and a draw takes a ticket', () => {
  const account = open();
  // Changes the account on the server's side; the client learns of it by signing in again.
  account.data.user.level = 7;
  WebSocketMgr.instance.Close();
  pass(1);
  signIn();
  WinMgr.showWin(WinMgr.RECRUIT, WinMgr.Hide, RCTHero);
  pass(1);
  const { offer } = recruitWin();
  expect([offer.singleItemCount.text, offer.free_warning.active]).toEqual(['x1', false]);
  tap('single');
  expect(sent('CReqRecruit')).toMatchObject([{ recruit_type: RTOne, req_item: { Id: HERO_TICKET, Count: 1 } }]);
});
