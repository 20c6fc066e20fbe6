/*
 * Plays through the limited offers of the shop: the free gift, packs for money, packs at special
 * prices, the offer of the day and the flash sale. A test puts goods or offers in place, opens a
 * tab, and reads the words and the buy button of a view. `receive` plays a message of the server,
 * `pass` waits briefly and `later` skips long stretches. The views are looked up anew by small
 * functions, because they can go away between two checks.
 */
import { expect, test, vi } from 'vitest';
import { gameconf, gamedef } from '#proto';
import { ShopDataMgr } from '#src/data/config/shopDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { ShopTagType } from '#src/shell/gameEnum.ts';
import {
  finger,
  nodeNamed,
  pass,
  receive,
  sent,
  server,
  shownBelow,
  signIn,
  tap,
  toasts,
  useGame,
} from '#src/testing.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { ShopSeckillItem } from './shopSeckillItem.ts';
import { at, buttonIn, countBought, later, openShop, sell, wordsIn } from './testing.ts';

useGame();

const { STSeckill, STDailySuperSpecialPrice, STSpecialPrice } = gameconf.ShopType;
const GIFT_QUEST = 179;
const [DAILY_PACK, SPECIAL_PACK, OFFER, OTHER_OFFER] = [221, 211, 231, 234];

const shop = () => WinMgr.getWin(WinMgr.SHOP)!;
const rows = () => shop().daily.ctrlSpecialDaily.items;
/**
 * The names of the tabs whose warning mark is lit.
 */
const badges = () =>
  shop()
    .tabGroup.container.children.filter((tab) => tab.child('warning')?.active)
    .map(({ name }) => name);

test('the free gift is claimed once on a double tap, and is there again the next day', () => {
  openShop('每日特惠');
  // The last two words of the row are the button's text and the count of the day.
  const gift = () => [wordsIn(rows()[0]).slice(-2), buttonIn(rows()[0]), badges().includes('每日特惠')];
  expect(gift()).toEqual([['领取', '今日限量 0/1'], true, true]);
  const button = nodeNamed('buy', rows()[0]);
  // There is no pause between the taps, yet just one request may go out.
  for (const _ of [1, 2]) finger.tap(button);
  pass(1);
  expect(sent('CReqQuestReward')).toMatchObject([{ quest_id: GIFT_QUEST }]);
  expect(gift()).toEqual([['已购买', '今日限量 1/1'], false, false]);

  // The next day comes in two steps: the quest is taken out of the rewarded ones, then reported as
  // complete.
  receive('CNotifyRemoveQuest', { rewarded_quests: [GIFT_QUEST] });
  const offer = (status: gamedef.QuestStatus) =>
    receive('CNotifyUpdateQuestData', { quest_datas: { quest_id: GIFT_QUEST, status } });
  offer(gamedef.QuestStatus.QUEST_STATUS_COMPLETE);
  expect(gift()).toEqual([['领取', '今日限量 0/1'], true, true]);

  // A button that can be pressed answers, if only by the server's refusal.
  offer(gamedef.QuestStatus.QUEST_STATUS_INCOMPLETE);
  expect(gift()[1]).toBe(true);
  WinMgr.closeWin();
  finger.tap(button);
  expect(sent('CReqQuestReward')).toHaveLength(2);
});

test('packs for real money go to the payment, and can be had as often as their limit says', () => {
  openShop('每日特惠');
  const pack = () => [wordsIn(rows()[1]), buttonIn(rows()[1])];
  expect(pack()).toEqual([expect.arrayContaining(['一枚硬币的运气', '30%概率3倍', '￥1', '今日限量 0/1']), true]);
  // One purchase reaches the limit of 1, so the button goes.
  countBought(DAILY_PACK, 1);
  expect(pack()).toEqual([expect.arrayContaining(['已购买', '今日限量 1/1']), false]);

  // The payment is replaced, so the tap ends there and no order follows.
  const pay = vi.spyOn(GameCore, 'startRecharge').mockReturnValue();
  openShop('特惠商城');
  const special = () => shop().special.ctrlSpecial.items[0];
  expect(wordsIn(special())).toEqual(expect.arrayContaining(['神殿奠基石', '超值 1000%', '￥6', '限购1次']));
  finger.tap(nodeNamed('buy', special()));
  pass(0.5);
  // Real money doesn't go through the shop's own purchase message.
  expect(sent('CReqBuyShopItem')).toEqual([]);
  expect(pay).toHaveBeenCalledExactlyOnceWith(ShopDataMgr.getShopDataById(SPECIAL_PACK));
  countBought(SPECIAL_PACK, 1);
  expect([wordsIn(special()).includes('已购买'), buttonIn(special())]).toEqual([true, false]);
});

test('the packs at special prices leave the open shop with those prices', () => {
  signIn();
  pass(2);
  // The special price began a minute ago; `seconds` says when it ends.
  const until = (seconds: number) => ({ SpecialPriceStartTime: at(-60), SpecialPriceEndTime: at(seconds) });
  const pack = { ShopType: STSpecialPrice, SpecialPrice: 1 };
  // The third good has another tag and no special price, so it must not turn up among the packs.
  sell({ ...pack, ...until(60) }, { ...pack, ...until(600) }, { ClientTags: [ShopTagType.first] });
  openShop('特惠商城');
  const packs = () => shop().special.ctrlSpecial.items.map((item) => wordsIn(item)[0]);
  expect(packs()).toEqual(['good 1', 'good 2']);
  // 100 s are past the first end at 60 but short of the second at 600. Another 600 s pass that one
  // too, and the empty list shows its own text.
  later(100);
  expect(packs()).toEqual(['good 2']);
  later(600);
  expect([packs(), wordsIn(shop().special.node)]).toEqual([[], ['暂无物品']]);
});

test.each([
  ['每日特惠', () => rows()[1]],
  ['每日特惠', () => shop().daily.shopDailySuperInfo.node],
  ['特惠商城', () => shop().special.ctrlSpecial.items[0]],
])('under %s, what is paid for is bought up, also after a reconnect', (tab, view) => {
  openShop(tab);
  const words = () => [wordsIn(view()).includes('已购买'), buttonIn(view())];
  expect(words()).toEqual([false, true]);
  // Only the beginning of the name is matched, so that one test serves different views.
  finger.tap(shownBelow(view()).find(({ name }) => name.startsWith('buy'))!);
  pass(0.5);
  tap('确认支付', 0.3);
  // The line is lost right after the payment, so the purchase must still show once the player is
  // back.
  server.world.account('normal').session?.drop();
  pass(6);
  expect(words()).toEqual([true, false]);
});

// The count shown is what has been bought, the total less what is left: 3 - 2 gives 1/3. A total
// of 0 is shown as a limit of 1, so 1 left gives 0/1 and 0 left gives 1/1. In the last case the
// button is gone even at 1/3.
test.each([
  [1, 0, '0/1', true],
  [0, 0, '1/1', false],
  [2, 3, '1/3', false],
])('of the offer of the day %i are left of %i', (left_count, total_count, count, canBuy) => {
  signIn();
  pass(2);
  const offer = (id: number) =>
    receive('CNotifyPersonalShopUpdate', {
      shop: { shop_type: STDailySuperSpecialPrice, shop_items: { [id]: { left_count, total_count } } },
    });
  offer(OFFER);
  openShop('每日特惠');
  const panel = shop().daily.shopDailySuperInfo.node;
  expect(wordsIn(panel)).toEqual(expect.arrayContaining(['月神的见面礼', '5折', '￥12', `今日限量 ${count}`]));
  expect(buttonIn(panel)).toBe(canBuy);
  const time = () => wordsIn(panel).find((word) => word.startsWith('限时'));
  const before = time();
  pass(1);
  // The countdown runs on while the panel is open.
  expect(time()).not.toBe(before);
  // Another id exchanges the good in the open shop.
  offer(OTHER_OFFER);
  expect(wordsIn(panel)).toContain('托尔的备用铁锤');
});

test('without an offer of the day its panel is empty', () => {
  signIn();
  pass(2);
  // Without `shop_items` there is no id to choose, and so no good to show.
  receive('CNotifyPersonalShopUpdate', { shop: { shop_type: STDailySuperSpecialPrice } });
  openShop('每日特惠');
  expect(wordsIn(shop().daily.shopDailySuperInfo.node)).toEqual([]);
});

test('a flash sale warns, begins, runs out and ends', () => {
  signIn();
  pass(2);
  // The stock is told by hand further down, so the server keeps silent about it.
  server.silent.add('CRespShopItemSellCount');
  const sale = { ShopType: STSeckill, SpecialPrice: 2, SeckillTotalCount: 50, ShowStartTime: at(-9) };
  const [{ Id }] = sell(
    { ...sale, SellStartTime: at(3650), SellEndTime: at(9999) },
    { ClientTags: [ShopTagType.first] },
  );
  openShop('限时秒杀');
  const view = () => shop().seckill.ctrl.items[0]?.component(ShopSeckillItem);
  // This hides the imported `tap`, and looks for the button only within the view of the sale.
  const tap = () => {
    finger.tap(nodeNamed('buy', view()?.node));
    pass(0.5);
  };
  expect([view()?.warningActive, badges()]).toEqual([false, []]);
  // At first the start is 3650 s away and nothing is marked. After 60 s it is 3590 s, less than an
  // hour, and both the view and its tab are marked.
  later(60);
  expect([view()?.warningActive, badges()]).toEqual([true, ['限时秒杀']]);
  tap();
  expect(toasts().at(-1)).toMatch(/^距离秒杀开始还有59分\d+秒，敬请期待$/);
  expect(sent('CReqShopItemSellCount')).toEqual([]);

  // Another 3600 s go past the start, and only now is the stock asked for.
  later(3600);
  expect(sent('CReqShopItemSellCount')).toMatchObject([{ shop_item_ids: [Id] }]);
  tap();
  expect(wordsIn(WinMgr.lastPopup!)[0]).toBe('确定消耗2钻石购买good 1* 1吗？');
  WinMgr.closeWin();
  // The second entry belongs to no view here and must be passed over.
  const stock = (sell_count: number) =>
    receive('CRespShopItemSellCount', {
      datas: [{ shop_item_id: Id, total_count: 50, sell_count }, { shop_item_id: 1 }],
    });
  // 50 in all less 20 sold leaves 30.
  stock(20);
  expect(wordsIn(view()!.node)).toContain('剩余数量：30');
  // 60 sold of 50 would leave -10; the view stops at 0.
  stock(60);
  expect([view()?.remainCount, wordsIn(view()!.node).at(-1), view()?.buyBtn.active]).toEqual([0, '已售罄', false]);
  // The player's own purchase outweighs the sold-out stock in what the button says.
  countBought(Id, 1, GameCore.serverTimeStamp + 9999);
  expect(wordsIn(view()!.node).at(-1)).toBe('已购买');
  // By now 60 + 3600 + 6500 = 10160 s have gone by, more than the 9999 at which the sale ends.
  later(6500);
  expect([view(), badges()]).toEqual([undefined, []]);
});
