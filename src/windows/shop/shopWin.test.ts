/*
 * Plays through the shop window as a player would and checks its tabs, grid, panel and the orders
 * it sends. Most tests first replace the goods with `sell`, then open the shop and compare the
 * words that can be read in it. Changes from the server are imitated with `own` and `countBought`,
 * and the passing of time with `later`. Prices are 3 diamonds unless a test sets its own.
 */
import { expect, test, vi } from 'vitest';
import { gameconf } from '#proto';
import type { ShopItem } from '#src/data/config/shopDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { ShopTagType } from '#src/shell/gameEnum.ts';
import { finger, nodeNamed, pass, sent, server, signIn, tap, useGame } from '#src/testing.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { ShopCommonItem } from './shopCommonItem.ts';
import { at, buttonIn, choose, countBought, later, openShop, own, sell, wordsIn } from './testing.ts';

useGame();

const { first, diamond, gold, recommend, hidden } = ShopTagType;
const { STSpecialPrice, STSpecialPriceGift, STSeckill } = gameconf.ShopType;

/**
 * The game's clock has to stand between the first two of these; the grid test even reads
 * `TOMORROW` as eleven hours away.
 */
const [YESTERDAY, TOMORROW, LATER] = ['2026-06-09', '2026-06-11', '2026-06-12'];
/**
 * Where it comes first in `sell`, the good under test gets the name "good 2" and the Id 9002.
 */
const PACK = { ClientTags: [first] };

/**
 * Looked up on each call, since every test opens a window of its own.
 */
const shop = () => WinMgr.getWin(WinMgr.SHOP)!;
const panel = () => shop().common.shopItemInfo;
const grid = () => shop().common.ctrl.items;
const names = () => grid().map((node) => wordsIn(node)[0]);

/**
 * One good for each kind of offer, in the order of the tabs expected below. The last cannot be
 * bought before tomorrow but is shown since yesterday, which is enough for its tab.
 */
const offers: Partial<ShopItem>[] = [
  { ShopType: STSpecialPrice, SpecialPrice: 2, SpecialPriceStartTime: YESTERDAY, SpecialPriceEndTime: TOMORROW },
  { ShopType: STSpecialPriceGift },
  { ShopType: STSeckill, ShowStartTime: YESTERDAY, SellStartTime: TOMORROW, SellEndTime: LATER },
];

// Each row gives a name, whether functions are unlocked, the goods besides the pack, and the tabs
// these add. The two tabs that the filter below drops are not compared.
test.each<[string, boolean, Partial<ShopItem>[], string[]]>([
  ['nothing but a pack', true, [], []],
  ['gold goods of yesterday', true, [{ ClientTags: [gold], SellEndTime: YESTERDAY }], ['金币道具']],
  ['a recommended good', true, [{ ClientTags: [recommend] }], ['道具推荐']],
  ['one of tomorrow', true, [{ ClientTags: [recommend], SellStartTime: TOMORROW, SellEndTime: LATER }], []],
  ['offers of all kinds', true, offers, ['特惠商城', '每日特惠', '限时秒杀']],
  ['the same before they unlock', false, offers, ['限时秒杀']],
])('with %s the shop has its tabs', (_, isOpen, goods, more) => {
  signIn();
  pass(2);
  // Has to be in place before the shop opens, because the tabs are built once, shortly after the
  // opening.
  vi.spyOn(UserDataMgr.instance, 'checkIsFunctionOpen').mockReturnValue(isOpen);
  sell(PACK, ...goods);
  openShop();
  const tabs = wordsIn(shop().tabGroup.container);
  expect(tabs.filter((tab) => tab !== '首选推荐' && tab !== '钻石道具')).toEqual(more);
});

test('the grid of a currency announces what is to come, and leaves out what is over, hidden or on the first page', () => {
  sell(
    { ClientTags: [first, diamond] },
    { ClientTags: [diamond] },
    { ClientTags: [diamond, hidden] },
    { ClientTags: [diamond], SellStartTime: TOMORROW, SellEndTime: LATER },
    { ClientTags: [diamond], SellStartTime: YESTERDAY, SellEndTime: '2026-06-10' },
    { ClientTags: [gold] },
  );
  openShop('钻石道具');
  // Good 1 is on the first page, 3 is hidden, 5 is over and 6 costs gold, which leaves 2 and 4.
  // The second text of an entry tells its state.
  expect([names(), wordsIn(grid()[1])[1]]).toEqual([['good 2', 'good 4'], '11小时后上架']);
  choose('金币道具');
  expect([names(), panel().shopData?.Name]).toEqual([['good 6'], 'good 6']);
});

test('a discount without an end counts no days', () => {
  // An end as far off as 2099 is treated as none, so the entry must not count the days until then.
  const [SpecialPriceStartTime, SpecialPriceEndTime] = [YESTERDAY, '2099-01-01'];
  sell(PACK, { ClientTags: [diamond], SpecialPrice: 2, SpecialPriceStartTime, SpecialPriceEndTime });
  openShop('钻石道具');
  later(1);
  expect(wordsIn(grid()[0]).join()).not.toContain('天后');
});

// Two goods at 3 each cost 6: 5 diamonds lead to the question about recharging, 6 are just enough
// to buy.
test.each([
  [5, '您的钻石不足，是否前往充值界面？', '前往充值', 0],
  [6, '确定消耗6钻石购买good 2* 2吗？', '确定', 1],
])('with %i diamonds, two goods for 3 each lead to: %s', (diamonds, question, answer, orders) => {
  const [, good] = sell(PACK, { ClientTags: [diamond] });
  openShop();
  own(diamonds);
  // Sent straight from the content's node, so that price and count do not depend on what the panel
  // has selected.
  shop().common.node.emit('requestBuy', good, 3, 2);
  pass(0.5);
  expect(wordsIn(WinMgr.lastPopup!)).toEqual(expect.arrayContaining([question, answer, '取消']));
  const confirm = nodeNamed('confirm');
  // The second tap must not send a second order. With too few diamonds the expected list is empty,
  // as confirming then orders nothing.
  for (const _ of [1, 2]) finger.tap(confirm);
  pass(0.5);
  const order = { shop_id: good.Id, count: 2, price: 3, price_type: 1, currency_type: 1, buy_param: 0 };
  expect(sent('CReqBuyShopItem')).toMatchObject(Array(orders).fill(order));
});

test('a refused purchase changes nothing, and can be tried again', () => {
  openShop('钻石道具');
  server.answerNext('CReqBuyShopItem', 10417);
  // Each round has to add one request, so the first refusal must not leave the purchase blocked.
  for (const bought of [1, 2]) {
    tap('buy');
    tap('confirm');
    expect(sent('CReqBuyShopItem')).toHaveLength(bought);
  }
});

test('what is bought up is darkened and not sold until its period ends', () => {
  const [, { Id }] = sell(PACK, { ClientTags: [diamond], BuyLimitType: 1, BuyLimitCount: 3 });
  openShop('钻石道具');
  const state = () => [
    wordsIn(grid()[0])[1],
    grid()[0].component(ShopCommonItem)?.buySold.active,
    buttonIn(panel().node),
  ];
  expect(state()).toEqual(['限购(0/3)', false, true]);
  // The period ends 100 seconds from now, so the jump of 101 seconds below passes it and the count
  // starts again at 0.
  countBought(Id, 3, GameCore.serverTimeStamp + 100);
  expect(state()).toEqual(['3', true, false]);
  later(101);
  expect(state()).toEqual(['限购(0/3)', false, true]);
});

// The smallest bound wins: 120 diamonds at 50 each allow 2, a limit of 53 with 50 bought allows 3,
// and without other bounds 99 is the most. The number never falls below 1, neither with 30
// diamonds for a price of 50 nor when the limit is used up.
test.each<[number, Partial<ShopItem>, number, number]>([
  [120, { Price: 50, MaxBuyCount: 99 }, 0, 2],
  [30, { Price: 50 }, 0, 1],
  [9999, {}, 0, 99],
  [9999, { MaxBuyCount: 3 }, 0, 3],
  [9999, { BuyLimitCount: 53 }, 50, 3],
  [9999, { BuyLimitCount: 3, BuyLimitType: 1 }, 3, 1],
])('with %i diamonds, of %o with %i bought, %i can be chosen', (diamonds, good, bought, most) => {
  const [{ Id, Price }] = sell({ ClientTags: [diamond], ...good }, PACK);
  openShop('钻石道具');
  // Raises the chosen number before the diamonds and the limit change, so that it may have to come
  // down again.
  for (const _ of Array(4)) tap('add', 0);
  own(diamonds);
  countBought(Id, bought);
  expect(panel().countSelect.max).toBe(most);
  // Also when the limit has lowered the number.
  expect(panel().priceview.price).toBe(Price * panel().selectedCount);
});

test('prices follow their periods; what is over leaves the grid, and with the last good the panel is empty', () => {
  signIn();
  pass(2);
  // Three stretches of time: full price up to 100 seconds, special price up to 200, full price
  // again until the sale ends at 300.
  const period = { SpecialPrice: 2, SpecialPriceStartTime: at(100), SpecialPriceEndTime: at(200) };
  const sale = { ClientTags: [diamond], SellStartTime: YESTERDAY, SellEndTime: at(300) };
  sell(PACK, { ...sale, ...period }, sale);
  openShop('钻石道具');
  // Spied on after the opening, so the one call expected at the end covers all the periods: a
  // changed price alone must not rebuild the grid.
  const fill = vi.spyOn(shop().common.ctrl, 'fillInSlices');
  // Digits are removed because the seconds left vary with the run; the words alone tell which
  // period is counted down.
  const seen = () => [panel().price, wordsIn(grid()[0])[1].replace(/\d/g, '')];
  expect(seen()).toEqual([3, '分秒后下架']);
  later(100);
  expect(seen()).toEqual([2, '分秒后折扣结束']);
  later(100);
  expect(seen()).toEqual([3, '分秒后下架']);
  // Stops just short of the end and lets the last seconds tick by, so the goods vanish under a
  // running window and not in a jump.
  later(96);
  pass(4);
  expect([names(), fill.mock.calls.length, panel().shopData, wordsIn(panel().node)]).toEqual([[], 1, undefined, []]);
});
