/*
 * Plays purchases through the interface, from a tap on a pack to the order that the test server
 * receives. It covers single orders despite repeated taps, the present of the first purchase, a
 * lost connection, a refused order and the spending limits of minors. The helpers open the window
 * and find a pack by its shop id; `pass` lets the game's time go on, so that windows can open and
 * answers arrive.
 */
import { describe, expect, test } from 'vitest';
import { ShopDataMgr } from '#src/data/config/shopDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { words_ch } from '#src/shell/words.ts';
import { doubleTap, finger, nodeNamed, pass, sent, server, signIn, tap, useGame } from '#src/testing.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { refusalForMinor } from './minors.ts';
import { RechargeItemComp } from './rechargeItemComp.ts';

useGame();

const [ALIPAY, WECHAT] = [1, 2];
const [SIX_YUAN, SPECIAL_PACK] = [202, 211];

/**
 * The half second lets the window open before its rows are read.
 */
function openPacks() {
  const win = WinMgr.showWin(WinMgr.RECHARGE, WinMgr.Hide)!;
  pass(0.5);
  return win.recharge.ctrl.items.map((node) => node.component(RechargeItemComp)!);
}
/**
 * Opens the window unless the rows are handed in, so a second call would open it again; the tests
 * therefore keep the view they got.
 */
const packOf = (id: number, packs = openPacks()) => packs.find(({ data }) => data?.Id === id)!;

function pay(channel: 'alipay' | 'wechatPay') {
  tap(channel);
  tap(words_ch.btn_confirmPay);
}

test('a pack is ordered once, and its present comes only with the first payment', () => {
  signIn();
  const pack = packOf(SIX_YUAN);
  const diamonds = () => GameCore.myUserData?.getCurrencyByType(1) ?? 0;
  const before = diamonds();
  expect([pack.priceLabel.text, pack.firstBadge.active, pack.present.active]).toEqual(['￥6', true, true]);

  // The gains are counted from the start, not from the payment before: the first brings 120, the
  // second only 60 more, because the present is gone.
  for (const [channel, gained] of [
    ['wechatPay', 120],
    ['alipay', 180],
  ] as const) {
    finger.tap(pack.node);
    pass(0.5);
    pay(channel);
    pass(2);
    // Clears away what the payment has opened above the recharge window, so that the pack can be
    // tapped again.
    WinMgr.closeAllToTarget(WinMgr.RECHARGE, false);
    pass(0.5);
    expect(diamonds()).toBe(before + gained);
    expect([pack.firstBadge.active, pack.present.active]).toEqual([false, false]);
  }
  const order = { shop_item_id: SIX_YUAN, count: 1, price: 600, total_price: 600 };
  expect(sent('CReqPayCreateOrder')).toMatchObject([
    { ...order, pay_channel: WECHAT },
    { ...order, pay_channel: ALIPAY },
  ]);
});

// Two taps and a direct call come without any time between them, so the window is still leaving
// when the second arrives. The pack also shows a full price that differs from the amount to pay.
test('the confirm button orders once even while its window leaves', () => {
  signIn();
  GameCore.startRecharge(ShopDataMgr.getShopDataById(SPECIAL_PACK));
  pass(0.5);
  const win = WinMgr.getWin(WinMgr.rechargeChannelWin)!;
  expect([win.fullPrice.text, win.amount.text]).toEqual(['（商品总价）￥60', '￥6']);
  const confirm = nodeNamed(words_ch.btn_confirmPay);
  finger.tap(confirm);
  finger.tap(confirm);
  win.clickPay();
  expect(sent('CReqPayCreateOrder')).toHaveLength(1);
});

// The second tap of the pair must neither choose a channel nor confirm in the window that the
// first one opened.
test('a double tap on a pack only asks how to pay', () => {
  signIn();
  for (const { node } of openPacks()) {
    doubleTap(node);
    expect(WinMgr.lastPopupName).toBe(WinMgr.rechargeChannelWin);
    tap('close');
  }
  expect(sent('CReqPayCreateOrder')).toEqual([]);
});

// The finger starts in the middle of a pack and moves 60 units, which has to count as scrolling
// and not as a tap.
test('a drag of the packs opens nothing', () => {
  signIn();
  const { x, y, width, height } = packOf(SIX_YUAN).node.worldBox();
  const from = { x: x + width / 2, y: y + height / 2 };
  finger.drag(from, { x: from.x, y: from.y + 60 });
  pass(0.5);
  expect(WinMgr.lastPopupName).toBe(WinMgr.RECHARGE);
});

test('what was paid while the line was down is there after the reconnect', () => {
  const account = signIn();
  const pack = packOf(SIX_YUAN);
  finger.tap(pack.node);
  pass(0.5);
  pay('alipay');
  // Makes sure that the payment hasn't been booked before the line drops; otherwise the test would
  // prove nothing about the reconnect.
  expect(account.data.user.pay_record?.monthly_consumption).toBeFalsy();
  account.session?.drop();
  pass(7);
  expect(GameCore.myUserData?.baseInfo?.pay_record?.monthly_consumption).toBe(600);
  // This is the view from before the drop, so it must have been refreshed in place.
  expect(pack.firstBadge.active).toBe(false);
});

test('a refused order leaves no loading view, and the pack can be tried again', () => {
  signIn();
  const pack = packOf(SIX_YUAN);
  // Only the next order is refused. The second round could not reach the pack if a loading view
  // still covered it.
  server.answerNext('CReqPayCreateOrder', 10403);
  for (const asked of [1, 2]) {
    finger.tap(pack.node);
    pass(0.5);
    pay('alipay');
    pass(0.5);
    expect(sent('CReqPayCreateOrder')).toHaveLength(asked);
  }
});

// The limits themselves still allow payment: at 16, 34000 + 6000 = 40000 fen passes and one fen
// more is refused. At 14, a price of 600 fails only through the month's total, since 3000 passes
// with less spent before. At 11 and at 0 there is no limit to stay under, and even 1 fen is
// refused.
describe('minors may pay so much', () => {
  const { recharge_unAdult, UserConfMgr, UserConfMgr1 } = words_ch;
  test.each([
    [18, 0, 64800, undefined],
    [14, 15000, 6000, UserConfMgr],
    [14, 15000, 3000, undefined],
    [14, 19500, 600, UserConfMgr],
    [16, 34000, 6000, undefined],
    [16, 34001, 6000, UserConfMgr1],
    [11, 0, 1, recharge_unAdult],
    [0, 0, 1, recharge_unAdult],
  ])('at %i, with %i fen spent this month: %i', (age, monthly_consumption, price, refusal) => {
    signIn();
    Object.assign(GameCore.myUserData!.baseInfo!, { age, pay_record: { monthly_consumption } });
    expect(refusalForMinor(price)).toBe(refusal);
  });
});
