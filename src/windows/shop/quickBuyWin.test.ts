/*
 * Tries the quick purchase from the player's side: the bounds of the count, the total, the answers
 * that close the window, and a lack of money. `open` shows the window and waits for it to settle.
 * `own` sets a balance on the server and sends it on, so that both sides know the same amount.
 */
import { expect, test } from 'vitest';
import { gameconf } from '#proto';
import { ShopDataMgr } from '#src/data/config/shopDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { words_ch } from '#src/shell/words.ts';
import { nodeNamed, pass, receive, sent, server, signIn, tap, tapTwice, toasts, useGame } from '#src/testing.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';

useGame();

const { CURTDiamond, CURTGold } = gameconf.CurrencyType;
const SPEAKER = 10011;
const SPEAKER_IN_SHOP = 11;
const SLOT_IN_SHOP = 106;

const win = () => WinMgr.getWin(WinMgr.QUICKBUY);
function open(shopId: number, count?: number) {
  WinMgr.showWin(WinMgr.QUICKBUY, WinMgr.None, shopId, SPEAKER, count);
  pass(0.5);
  return win()!;
}
function own(currency: gameconf.CurrencyType, amount: number) {
  const { user } = server.world.account('normal').data;
  user.currency[currency] = amount;
  receive('CNotifyUpdateUserBaseInfo', { user_info: user });
}

test('what is needed is the least that is sold, and a double tap buys once', () => {
  signIn();
  const { countSelector, priceView } = open(SPEAKER_IN_SHOP, 3);
  const { Price } = ShopDataMgr.getShopDataById(SPEAKER_IN_SHOP)!;
  // 3 are needed, so reducing leaves 3 and the total is three times the price; adding one makes it
  // four times.
  tap('reduce');
  expect([countSelector.num, priceView.price]).toEqual([3, 3 * Price]);
  tap('add');
  expect(priceView.price).toBe(4 * Price);

  // The first request gets an error, which leaves the window open for another attempt; the second
  // succeeds and closes it. Each double tap adds one request, hence 1 and then 2.
  server.answerNext('CReqBuyShopItem', 10402);
  for (const asked of [1, 2]) {
    const buy = nodeNamed('buy');
    tapTwice(buy, 0.1);
    expect(sent('CReqBuyShopItem')).toHaveLength(asked);
  }
  expect(sent('CReqBuyShopItem')[1]).toMatchObject({ shop_id: SPEAKER_IN_SHOP, count: 4, price: Price });
  pass(0.5);
  expect(win()).toBeUndefined();
});

test('only the answer for its own good closes it', () => {
  signIn();
  open(SPEAKER_IN_SHOP);
  // This answer has no error, so only the comparison of ids keeps the window open.
  receive('CRespBuyShopItem', { shop_id: SLOT_IN_SHOP });
  pass(0.5);
  expect(win()).toBeDefined();
});

test('without gold it says so; without diamonds it leads to more', () => {
  signIn();
  own(CURTGold, 0);
  const { confirmBtn } = open(SPEAKER_IN_SHOP);
  tap('buy');
  expect(toasts()).toContain('您的金币数量不足,无法购买');
  // A change of the count works out the total again, and too little gold then disables the button.
  tap('add');
  expect(confirmBtn.interactable).toBe(false);
  tap('cancel');
  pass(0.5);

  // For diamonds the button stays alive: it asks a question, and a yes exchanges this window for
  // the one that sells them.
  own(CURTDiamond, 0);
  open(SLOT_IN_SHOP, 2);
  tap('buy');
  pass(0.5);
  tap('confirm');
  pass(1);
  expect([win(), WinMgr.lastPopupName]).toEqual([undefined, WinMgr.RECHARGE]);
  expect(sent('CReqBuyShopItem')).toEqual([]);
});

test('an item that the shop lacks gives a word and no window', () => {
  signIn();
  WinMgr.showWin(WinMgr.QUICKBUY, WinMgr.None, 999999, SPEAKER, 1);
  expect(toasts()).toContain(words_ch.rechargeNoItem);
  // Giving up within `show` must not leave an empty popup layer behind.
  expect([win(), WinMgr.hasPopup, GameCore.popupLayer?.active]).toEqual([undefined, false, false]);
});

test('the limit of a purchase wins over what is needed', () => {
  signIn();
  const good = ShopDataMgr.shopItems.find(({ MaxBuyCount, ShopType }) => MaxBuyCount === 1 && ShopType === 1)!;
  // 3 are needed but 1 is the most for a purchase, so the count is 1.
  const { countSelector, priceView } = open(good.Id, 3);
  expect([countSelector.num, priceView.price]).toEqual([1, ShopDataMgr.getCurrentPrice(good)]);
});
