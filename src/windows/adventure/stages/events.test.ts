/*
 * Plays explore events and the map shop through the running game: a finger taps, a test server
 * answers, and the requests, texts and toasts are checked. Each test starts from a new run with
 * its map open. The shop tests go through `visit`, which opens the shop and then puts the same
 * stock into the client and into the server's data, since a purchase involves both.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { WSQZDataMgr } from '#src/data/config/wsqzDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { finger, nodeNamed, pass, receive, sent, server, tap, toasts, useGame } from '#src/testing.ts';
import { textsOf } from '#src/ui/testing.tsx';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { EventExploerItem } from './eventExploerItem.ts';
import { EventShopItem } from './eventShopItem.ts';
import { beginRun, MAP, openMap, stageIcon } from './testing.ts';

useGame();

const [TEA_STALL, CLEAR_TEA, STARS, BATTLE] = [10103, 101031, 101032, 101033];
/**
 * `SHOP` is the event as well as the id of the shop that it opens, which is why it turns up below
 * in both roles.
 */
const [PEDLAR, SHOP] = [10104, 101041];
const [SANITY, MONEY, CHEAPER, ONE_PRICE] = [6000001, 6000002, 6000100, 6000101];
/**
 * Shop ids, except `CARD_OF_WAND`: that is the item which buying `WAND` puts into the bag.
 */
const [WAND, CARD_OF_WAND, GINSENG, SOUP, SCROLL] = [302, 6011003, 305, 306, 308];

/**
 * Reaches the client only. A count is the new total, not an addition: four sanity given means four
 * left.
 */
const give = (...items: [id: number, count: number, in_use?: boolean][]) =>
  receive('CNotifyOGExpelUpdateItem', {
    map_id: MAP,
    items: items.map(([id, count, in_use = false]) => ({ id, count, in_use })),
  });

beforeEach(() => {
  beginRun();
  openMap();
  tap('skip');
});

// ---- explore events ----

const options = () =>
  nodeNamed('options')
    .componentsBelow(EventExploerItem)
    .map(({ eventId, canTouch }) => (canTouch ? eventId : -eventId));
const tale = () => textsOf(nodeNamed('tale'))[0];
const explore = () => {
  finger.tap(stageIcon(TEA_STALL));
  pass(0.5);
};

test('a place tells its tale, then offers what can be done, and tells what came of it', () => {
  explore();
  const { DialogContent: text = '' } = WSQZDataMgr.getStageData(TEA_STALL)!;
  // The tale is still being written out, so only its beginning stands there, and the options are
  // not yet built. A tap completes it.
  expect(tale()).toBe(text.slice(0, tale().length));
  expect(() => nodeNamed('options')).toThrow();
  tap('tale');
  expect([tale(), options()]).toEqual([text, [CLEAR_TEA, STARS, BATTLE]]);
  give([SANITY, 4]);
  // `options` writes an option that cannot be touched as its negative id. With four sanity left
  // only `STARS` is barred.
  expect(options()).toEqual([CLEAR_TEA, -STARS, BATTLE]);

  const [tea, stars] = nodeNamed('options').children;
  // The barred option is tapped first and must send nothing; the two taps on the other must lead
  // to one request.
  finger.tap(stars);
  for (const _ of [1, 2]) finger.tap(tea);
  pass(0.5);
  expect(sent('CReqOGExpelStartEvent')).toMatchObject([{ map_id: MAP, stage_id: TEA_STALL, event_id: CLEAR_TEA }]);
  pass(2);
  // One deed is enough there.
  expect(WSQZDataMgr.getEventData(CLEAR_TEA)?.DialogContent).toBe(tale());
  expect(options()).toEqual([-CLEAR_TEA, -STARS, -BATTLE]);
});

test('an event that was opened before is gone on with; a refusal leaves all as it is', () => {
  explore();
  tap('tale');
  // The next request of this kind is refused, after which the options must still be open to a tap.
  server.answerNext('CReqOGExpelStartEvent', 1010);
  finger.tap(nodeNamed('options').children[0]);
  pass(0.5);
  expect(options()).toEqual([CLEAR_TEA, STARS, BATTLE]);
  // Now the battle event has a record, so a tap on its option asks for the battle itself instead
  // of opening the event.
  receive('CNotifyOGExpelUpdateEvent', {
    map_id: MAP,
    stage_id: TEA_STALL,
    info: { cur_event_id: BATTLE, root_event_id: BATTLE, status: 1 },
  });
  tap('tale');
  expect(textsOf(nodeNamed('options'))).toContain('事件进行中');
  const before = sent('CReqOGExpelStartBattle').length;
  finger.tap(nodeNamed('options').children[2]);
  pass(0.1);
  expect(sent('CReqOGExpelStartBattle')).toHaveLength(before + 1);
});

// ---- the shop ----

const goods = () => nodeNamed('eventShopWin').componentsBelow(EventShopItem);
/**
 * The ids become keys of a record, so goods are laid out by ascending id whatever order is passed.
 * `refresh_times` is left out and counts as 0.
 */
const stock = (ids: number[], left_count = 1) =>
  receive('CNotifyOGExpelUpdateShop', {
    map_id: MAP,
    shop: { event_id: SHOP, shop_id: SHOP, shop_items: Object.fromEntries(ids.map((id) => [id, { left_count }])) },
  });
/** Opens the shop, and then changes what it holds. */
const visit = (...ids: number[]) => {
  WebSocketMgr.instance.ReqOGExpelStartEvent(MAP, PEDLAR, SHOP, SHOP);
  pass(0.2);
  // The record exists only after the server's answer, hence the pause before it is fetched.
  UserDataMgr.wsqzData.handleEvent(UserDataMgr.wsqzData.getStageEvent(SHOP, PEDLAR, MAP)!, MAP);
  pass(0.5);
  stock(ids);
  // The server's own stock has to match the notice, so that the goods shown can also be bought
  // there.
  const shop = server.world.account('normal').data.og_expel_map_infos[0].active_info!.shops[0];
  Object.assign(shop, { shop_items: Object.fromEntries(ids.map((id) => [id, { left_count: 1 }])) });
  pass(0.1);
};
const buy = (id: number) => {
  finger.tap(goods().find(({ shopId }) => shopId === id)!.node);
  // The first tap disables the button, so the second must not buy again. Tests that compare the
  // list of requests rely on this.
  for (const _ of [1, 2]) tap('buy', 0);
  pass(0.5);
};
const canBuy = () => WinMgr.getWin(WinMgr.wsqzShopWin)!.buyBtn.interactable;
const giveMoney = () => {
  // Money is raised on both sides, as the server's account and the client's bag are separate here.
  const { items } = server.world.account('normal').data.og_expel_map_infos[0].active_info!;
  items.find(({ id }) => id === MONEY)!.count = 500;
  give([MONEY, 500]);
};

// At 80 percent, 45 becomes 36 and 20 becomes 16. The fixed price puts both at 15, and an item
// that is not in use changes nothing.
test.each([
  ['none in use', [CHEAPER, 1, false], [45, 20]],
  ['a percentage', [CHEAPER, 1, true], [36, 16]],
  ['one price for all', [ONE_PRICE, 1, true], [15, 15]],
] as const)('prices with a discount: %s', (_, [id, count, inUse], prices) => {
  give([id, count, inUse]);
  visit(GINSENG, WAND);
  expect(goods().map(({ shopId, offer }) => [shopId, offer?.price])).toEqual([
    [WAND, prices[0]],
    [GINSENG, prices[1]],
  ]);
  tap('refresh');
  // The one-price item also forbids refreshing: a toast names it and the shop stays the top
  // window. In the other cases a question opens above the shop.
  const isBarred = id === ONE_PRICE;
  expect([toasts().join().includes('一口价木牌'), WinMgr.isPopWin(WinMgr.wsqzShopWin)]).toEqual([isBarred, isBarred]);
});

test('a card is bought once, and what heals all is used at once', () => {
  visit(WAND, SOUP, SCROLL);
  giveMoney();
  expect(canBuy()).toBe(false);
  buy(WAND);
  expect(sent('CReqBuyShopItem')).toMatchObject([
    { shop_id: WAND, count: 1, price: 45, require_item_id: MONEY, map_id: MAP, shop_instance_id: SHOP, buy_param: 0 },
  ]);
  // The purchase may have opened windows above the shop; they are closed until it is on top again.
  while (!WinMgr.isPopWin(WinMgr.wsqzShopWin)) WinMgr.closeWin();
  expect(goods()[0]).toMatchObject({ isOwned: true, isSoldOut: true });
  finger.tap(goods()[0].node);
  expect(canBuy()).toBe(false);

  buy(SOUP);
  // The item used has an id of its own, unlike the shop id 306 under which it was bought.
  expect(sent('CReqUseItem')).toMatchObject([{ item_id: 6000111, count: 1, expel_map_id: MAP }]);
  // The single soup is gone, so this attempt ends in a toast. That is why only three purchases are
  // listed below.
  buy(SOUP);
  expect(toasts()).toContain('百草汤已售罄');
  buy(SCROLL);
  expect(sent('CReqBuyShopItem').map(({ buy_param }) => buy_param)).toEqual([0, 4, 0]);
  expect(UserDataMgr.getItemCount(CARD_OF_WAND)).toBe(1);
});

test('what heals one hero asks for whom, and the shop goes on selling', () => {
  const { heroes } = server.world.account('normal').data.og_expel_map_infos[0].active_info!;
  const hero = heroes[0].base_data!;
  // From 4 the ginseng brings the hero to 8, and the soup then to 10.
  hero.hp = 4;
  visit(GINSENG, SOUP);
  giveMoney();
  buy(GINSENG);
  expect(WinMgr.isPopWin(WinMgr.USEITEMFORHEROWIN)).toBe(true);
  finger.tap(nodeNamed('heroes', nodeNamed('useItemForHeroWin')).children[0]);
  tap('use');
  expect([hero.hp, WinMgr.lastPopup?.name]).toEqual([8, 'eventShopWin']);
  buy(SOUP);
  expect(hero.hp).toBe(10);
});

test('the stock is renewed for sanity, as often as the shop allows', () => {
  visit(SOUP);
  tap('refresh');
  expect(textsOf(WinMgr.lastPopup).join()).toContain('刷新商店需要消耗SAN值*3');
  tap('confirm');
  expect([sent('CReqOGExpelRefreshShop').length, goods().length]).toEqual([1, 6]);

  const event = WSQZDataMgr.getEventData(SHOP)!;
  // The changed row is returned for any event id until the mock is restored.
  const limited = vi.spyOn(WSQZDataMgr, 'getEventData').mockReturnValue({ ...event, ShopMaxRefreshTimes: 1 });
  // A new stock makes the window count again: 1 allowed minus 0 done leaves 1. The notice after it
  // reports 4 done, which shows as 0.
  stock([SOUP]);
  expect(textsOf(WinMgr.lastPopup)).toContain('剩余刷新次数：1');
  receive('CNotifyOGExpelUpdateShop', { map_id: MAP, shop: { event_id: SHOP, shop_id: SHOP, refresh_times: 4 } });
  expect(textsOf(WinMgr.lastPopup)).toContain('剩余刷新次数：0');
  tap('refresh');
  expect(toasts()).toContain('剩余刷新次数不足');
  // With the limit still in force, the next tap would stop there and not reach the check of the
  // cost.
  limited.mockRestore();

  // Two sanity against a cost of three leads to the quick purchase.
  give([SANITY, 2]);
  tap('refresh');
  expect(WinMgr.isPopWin(WinMgr.QUICKBUY)).toBe(true);
});
