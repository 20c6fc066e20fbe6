/*
 * Drives the item strip by real taps on its arrows and items, then reads positions, opacity and
 * the chosen item back from the slider. The helper builds a fresh strip for each test, with the
 * second item chosen, and returns the whole id list to compare against.
 */
import { expect, test, vi } from 'vitest';
import { host } from '#engine';
import { ItemStrip } from '#kit';
import { JsonUtil } from '#src/data/config/jsonUtil.ts';
import { finger, nodeNamed, useGame } from '#src/testing.ts';
import { hear, show } from '#src/ui/testing.tsx';
import { WinMgr } from '../window/winMgr.ts';
import { ItemSlider } from './itemSlider.ts';

useGame();

function sliderOf(count: number) {
  const ids = JsonUtil.rows('item', 'ItemConf').map(({ Id }) => Id);
  const slider = show(<ItemStrip />, ItemSlider);
  const packs = ids.slice(0, count).map((Id) => ({ Id, Count: 1 }));
  slider.setItems(packs, 1);
  return { slider, ids };
}

test('the strip moves item by item exactly to its ends, where the arrow fades', () => {
  const { slider } = sliderOf(8);
  const after = (arrow: string, taps: number) => {
    for (let i = 0; i < taps; i++) finger.tap(nodeNamed(arrow));
    return [slider.itemContent.x, slider.btnPrev.opacity, slider.btnNext.opacity];
  };
  expect(after('next', 3)).toEqual([expect.closeTo(-301.2), 255, 255]);
  // The arrow fades only on a refused tap, not on arrival: three steps of 100.4 reach the end, and
  // the fourth and fifth leave the strip there.
  expect(after('next', 2)).toEqual([expect.closeTo(-301.2), 255, 0]);
  expect(after('prev', 3)).toEqual([0, 255, 255]);
  expect(after('prev', 1)).toEqual([0, 0, 255]);
});

test('a strip that shows all its items has no arrows, and announces each other item that is touched', () => {
  const { slider, ids } = sliderOf(5);
  const heard = hear(slider, ItemSlider.selectChanged);
  expect([slider.btnPrev.active, slider.btnNext.active, slider.selectedComp?.itemId]).toEqual([false, false, ids[1]]);
  // Item 1 is already chosen and the second tap on 4 changes nothing, so four taps give two
  // events.
  for (const i of [1, 4, 4, 0]) finger.tap(slider.itemContent.children[i]);
  expect([heard.flat(), slider.selectedComp?.itemId]).toEqual([[ids[4], ids[0]], ids[0]]);
});

test('on a phone a tap chooses the item, and opens no window over the strip', () => {
  host.profile = 'phone';
  const showWin = vi.spyOn(WinMgr, 'showWin');
  const { slider, ids } = sliderOf(5);
  finger.tap(slider.itemContent.children[2]);
  expect(slider.selectedComp?.itemId).toBe(ids[2]);
  expect(showWin).not.toHaveBeenCalled();
});
