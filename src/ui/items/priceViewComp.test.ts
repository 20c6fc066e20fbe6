/*
 * Checks that a price view takes its colour and text from what the signed-in player owns. The
 * table sets the fields of a fresh view and reads what the `price` setter has drawn at once. The
 * second test leaves the price alone and lets server messages change the player's stock, so that
 * the redraw comes from the listeners of `onLoad`.
 */
import { expect, test } from 'vitest';
import { stage } from '#engine';
import { gameconf } from '#proto';
import { GameCore } from '#src/shell/gameCore.ts';
import { receive, signIn, useGame } from '#src/testing.ts';
import { ViewUtil } from '../view/viewUtil.ts';
import { PriceViewComp } from './priceViewComp.ts';

useGame();

const currencyType = gameconf.CurrencyType.CURTDiamond;
const itemId = 10017;

// The player has 100000 diamonds and 10 of the item.
test.each<[Partial<PriceViewComp>, boolean, string]>([
  [{ currencyType, price: 100000 }, true, '<color=#ffffff>100000</color>'],
  [{ currencyType, price: 100001 }, false, '<color=#FF6B6B>100001</color>'],
  [{ showOwnCount: true, itemId, price: 10 }, true, '<color=#47ff7f>10</color>/10'],
  [{ showOwnCount: true, currencyType, itemId, price: 11 }, false, '<color=#FF6B6B>10</color>/11'],
])('%o can be paid: %s', (fields, isEnough, text) => {
  signIn();
  // `Object.assign` runs the setters in the order of the keys, so `price` stands last in each row.
  const view = Object.assign(ViewUtil.createPrefabNode('prefabs/common/priceview')!.component(PriceViewComp)!, fields);
  expect([view.isEnough, view.priceLabel.text]).toEqual([isEnough, text]);
});

test('a price turns red as soon as the player has spent too much', () => {
  signIn();
  const view = ViewUtil.createPrefabNode('prefabs/common/priceview')!.component(PriceViewComp)!;
  stage.world.addChild(view.node);
  Object.assign(view, { currencyType, price: 100 });
  receive('CNotifyUpdateUserBaseInfo', {
    user_info: { ...GameCore.myUserData!.baseInfo, currency: { [currencyType]: 99 } },
  });
  expect(view.priceLabel.text).toBe('<color=#FF6B6B>100</color>');
  Object.assign(view, { itemId, price: 10 });
  // The player had 10 and the price is 10, so one piece less is enough to turn it red.
  receive('CNotifyUpdateItem', { items: [{ item_id: itemId, count: 9 }] });
  expect(view.priceLabel.text).toBe('<color=#FF6B6B>10</color>');
});
