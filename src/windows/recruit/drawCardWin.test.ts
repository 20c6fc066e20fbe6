/*
 * Plays whole draws through the real window: a made-up server message opens it, simulated time
 * carries the opening along, and taps turn the cards. The helpers at the top build the messages
 * and step time in halves of a second until the window reaches a wanted state. The tests cover odd
 * contents, the place of a single card, the order of turning, the mouse effect and the VIP
 * announcement that follows a draw.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { gamedef } from '#proto';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { enterLobby, finger, mouse, nodeNamed, pass, receive, tap, useGame } from '#src/testing.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';

useGame();
beforeEach(() => {
  enterLobby();
  pass(0.1);
});

const { ICR_HERO_RECRUIT, ICR_SKIN_RECRUIT, ICR_BUILD_CARD_RECRUIT } = gamedef.ItemChangeReason;
const [CARD, OTHER_CARD, PIECE, SKIN] = [200016, 200026, 4222229, 400101];
/** A hero whose record never came. */
const STRANGER = 300025;
/**
 * Stands for an item id that the tests treat as unknown.
 */
const UNKNOWN = 99_999_999;

const pack = (Id: number, Count = 1) => ({ Id, Count });
/**
 * A known card arrives as its source item together with what replaces it, here 20 pieces.
 */
const duplicate = (Id: number) => ({ source_item: pack(Id), new_items: [pack(PIECE, 20)] });
/**
 * Fresh ids go into get_items and known ones into replace_items; the window deals both.
 */
const drawn = (change_reason: gamedef.ItemChangeReason, fresh: number[], known: number[] = []) => {
  const get_items = fresh.map((id) => pack(id));
  receive('CNotifyGetItems', { change_reason, get_items, replace_items: known.map(duplicate) });
};
const win = () => WinMgr.getWin(WinMgr.GET_DRAWITEM)!;
/**
 * The back button alone isn't enough: the button that turns all must be gone too.
 */
const isOver = () => win().btnClose.node.active && !win().commonBtn.node.active;
const untilTurnable = () => {
  // Gives up after 10 steps, or 5 simulated seconds, so a window that never gets ready fails the
  // test instead of hanging it.
  for (let i = 0; i < 10 && !win().commonBtn.node.active; i++) pass(0.5);
};

/** Turns all, leaves the windows of new cards, and tells how many there were. */
function turnAll(): number {
  // A set, because the same window may still be on top at the next step and must count once.
  const windows = new Set<unknown>();
  untilTurnable();
  tap('turnAll', 0);
  // At most 60 steps, or 30 simulated seconds.
  for (let i = 0; i < 60 && !isOver(); i++) {
    if (WinMgr.isPopWin(WinMgr.NEWGET)) {
      windows.add(WinMgr.lastPopup);
      finger.tap({ x: 0, y: 0 });
    }
    pass(0.5);
  }
  return windows.size;
}

// The last column is the number of windows for new cards. Two fresh and eight known cards give 2,
// while twelve fresh ones give 10, since the window has places for no more. Unknown items, heroes
// without records and skins open none.
test.each([
  ['ten new cards', ICR_BUILD_CARD_RECRUIT, Array(10).fill(CARD), [], 10],
  ['new and known ones', ICR_BUILD_CARD_RECRUIT, [CARD, CARD], Array(8).fill(OTHER_CARD), 2],
  ['an unknown item', ICR_BUILD_CARD_RECRUIT, [UNKNOWN, CARD], [UNKNOWN], 1],
  ['heroes without records', ICR_HERO_RECRUIT, [STRANGER], [STRANGER], 0],
  ['nothing', ICR_HERO_RECRUIT, [], [], 0],
  ['more than ten', ICR_BUILD_CARD_RECRUIT, Array(12).fill(CARD), [], 10],
  ['skins', ICR_SKIN_RECRUIT, Array(10).fill(SKIN), [], 0],
])('a draw of %s can be turned to its end', (_, reason, fresh, known, windows) => {
  drawn(reason, fresh, known);
  expect(turnAll()).toBe(windows);
  // The button for another draw stays hidden because no recruit window is open behind this one.
  expect([isOver(), win().againBtn.node.active]).toEqual([true, false]);
  const again = vi.fn();
  GameCore.on(GameCore.DRAW_AGAINST, again, {});
  tap('back');
  // Exactly one report, with false: closing the window after the back button must not send a
  // second.
  expect([again.mock.calls, WinMgr.hasPopup]).toEqual([[[false]], false]);
});

test.each([
  ['card', ICR_BUILD_CARD_RECRUIT, CARD],
  ['hero', ICR_HERO_RECRUIT, STRANGER],
])('a single %s lies in the middle, above its button', (_, reason, id) => {
  drawn(reason, [id]);
  untilTurnable();
  const { x, width } = nodeNamed('card 1').worldBox();
  // World x is 0 in the middle of the screen, so the card's centre may be off by less than 10.
  expect(Math.abs(x + width / 2)).toBeLessThan(10);
  expect(nodeNamed('turnAll').toWorld({ x: 0, y: 0 }).x).toBe(0);
});

test('known cards turn at once, others wait for the window of a new one', () => {
  drawn(ICR_BUILD_CARD_RECRUIT, [CARD], [OTHER_CARD, OTHER_CARD, OTHER_CARD]);
  untilTurnable();
  const slots = [...win().cardEffNodeParent];
  // Known cards have something they became and sort to the front, which leaves the single fresh
  // one last.
  const [known, second, last, fresh] = slots.sort((a, b) => Number(!a.entry?.became) - Number(!b.entry?.became));
  const turned = () => slots.filter((slot) => slot.hasTurned).length;
  finger.tap(known.node);
  finger.tap(second.node);
  expect(turned()).toBe(2);
  finger.tap(fresh.node);
  // This card is tapped after the fresh one, so it stays face down until the window of the new
  // card is closed: 3 are turned before that, 4 after.
  finger.tap(last.node);
  pass(1);
  expect([turned(), WinMgr.isPopWin(WinMgr.NEWGET)]).toEqual([3, true]);
  finger.tap({ x: 0, y: 0 });
  pass(1.5);
  expect([turned(), isOver()]).toEqual([4, true]);
});

test('under the mouse a back rises and glows, and it settles again, also after a skip at the last moment', () => {
  // Known cards alone, so no window of a new card gets in the way of the mouse.
  drawn(ICR_BUILD_CARD_RECRUIT, [], Array(10).fill(CARD));
  pass(2.7);
  tap('skip', 0);
  untilTurnable();
  pass(1);
  const { node } = win().cardEffNodeParent[0];
  const rest = node.y;
  mouse.move(node);
  expect([node.y, node.scaleX]).toEqual([rest + 25, 1.1]);
  finger.tap(node);
  pass(1);
  // Moves the pointer off the card, which must bring back both its height and its scale.
  mouse.move({ x: 0, y: -440 });
  expect([node.y, node.scaleX]).toEqual([rest, 1]);
});

test('a rise of the VIP level is shown after the last card', () => {
  const show = vi.spyOn(WinMgr, 'showWin');
  const queue = vi.spyOn(WinMgr, 'showWinInQueue');
  drawn(ICR_BUILD_CARD_RECRUIT, [], [CARD]);
  // The rise arrives while the cards still lie face down, so it has to wait.
  receive('CNotifyUpdateVipLevelInfo', { ...UserDataMgr.vipData.vipInfo, level: 2, exp: 4000 });
  untilTurnable();
  const isShown = () => show.mock.calls.some(([path]) => path === WinMgr.vipUpgradeWin);
  finger.tap(nodeNamed('card 1'));
  expect(isShown()).toBe(false);
  pass(0.5);
  expect(show).toHaveBeenLastCalledWith(WinMgr.vipUpgradeWin, WinMgr.Hide);
  // The queue has seen the draw window alone; the announcement was opened directly and hides the
  // draw until it is closed.
  expect(queue.mock.calls.map(([path]) => path)).toEqual([WinMgr.GET_DRAWITEM]);
  const isSeen = () => WinMgr.isPopWinShow(WinMgr.GET_DRAWITEM);
  expect(isSeen()).toBe(false);
  WinMgr.getWin(WinMgr.vipUpgradeWin)!.onClose();
  pass(0.5);
  expect(isSeen()).toBe(true);
});
