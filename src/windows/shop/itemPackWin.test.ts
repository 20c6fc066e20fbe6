/*
 * Opens the window with three and with nine things and checks their number, the centring, the
 * texts, and that closing calls the handler once.
 */
import { expect, test, vi } from 'vitest';
import { HandlerData } from '#src/shell/handlerData.ts';
import { words_ch } from '#src/shell/words.ts';
import { pass, signIn, tap, useGame } from '#src/testing.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';

useGame();

const [GOLD, UNKNOWN] = [100099, 999999];
const packs = (...ids: number[]) => ids.map((Id) => ({ Id, Count: 2 }));

test.each([
  [3, true],
  [9, false],
])('of %i things all are shown, in the middle if they fit', (count, isCentred) => {
  signIn();
  const onClosed = vi.fn();
  // The unknown id takes a place too: a count of 3 is one unknown thing and two of gold.
  const things = packs(UNKNOWN, ...Array(count - 1).fill(GOLD));
  const win = WinMgr.showWin(WinMgr.ITEMPACK, WinMgr.None, things, '礼包', true, new HandlerData(onClosed))!;
  pass(0.5);
  const { items, scrollView } = win.ctrl;
  // Content that fits is pushed to the right of zero.
  expect([items.length, scrollView.content.x > 0]).toEqual([count, isCentred]);
  expect([win.title.text, win.desc.text]).toEqual(['礼包', words_ch.ItemPackWin]);
  tap('close');
  pass(0.5);
  expect(onClosed).toHaveBeenCalledTimes(1);
});
