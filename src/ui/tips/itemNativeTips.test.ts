/*
 * Checks the item tooltip as TipsMgr shows it to a signed-in player. The first test compares the
 * owned count for items, gold and kinds that have none; the second follows a countdown and then
 * shows the same item without an expiry.
 */
import { beforeEach, expect, test } from 'vitest';
import { GameCore } from '#src/shell/gameCore.ts';
import { pass, signIn, useGame } from '#src/testing.ts';
import { TipsMgr } from '../window/tipsMgr.ts';
import { ItemNativeTips } from './itemNativeTips.ts';

useGame();
beforeEach(() => void signIn());

const show = (item_id: number, expire_time = 0) =>
  TipsMgr.showTip(ItemNativeTips, 'ItemNativeTips', { item_id, count: 3, expire_time })!.component(ItemNativeTips)!;

test.each([
  ['an owned item', 10017, '已拥有:10'],
  ['one that is not', 10061, '已拥有:0'],
  ['gold', 100099, '已拥有:100000'],
  ['a hero', 310001, ''],
  ['experience', 10001, ''],
  ['an item without a row', 999999, ''],
])('for %s the tooltip tells how many the player has', (_, id, text) => {
  expect(show(id).itemCount.text).toBe(text);
});

test('the time left runs down, and leaves no trace in the next tooltip', () => {
  const tips = show(6000110, GameCore.serverTimeStamp + 65);
  const { height } = tips.node;
  expect([tips.typeLabel.text, tips.countdownLabel.text]).toEqual(['冒险道具', '剩余有效时间：1分5秒']);
  pass(2);
  expect(tips.countdownLabel.text).toBe('剩余有效时间：1分3秒');
  // With an expire_time of 0 the countdown's text is empty, so writeLine switches its node off and
  // the panel must shrink.
  show(6000110);
  expect(tips.countdownLabel.text).toBe('');
  expect(tips.node.height).toBeLessThan(height);
});
