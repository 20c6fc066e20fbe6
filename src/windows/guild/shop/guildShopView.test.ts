/*
 * Plays through the guild's shop against the test server: buying, refreshing by ticket and by
 * midnight, the preview, and a refused first request. The tests read the server's account next to
 * the tiles on screen, so they check that the two agree after each step. They share one helper,
 * which opens the shop with a given amount of merit and returns ways to look at the stock and to
 * order.
 */
import { expect, test } from 'vitest';
import { gameconf } from '#proto';
import { finger, nodeNamed, pass, sent, server, tap, toasts, useGame } from '#src/testing.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { inBag } from '../../../../server/possessions.ts';
import { openOwnGuild } from '../testing.ts';
import { GuildShopItemComp } from './guildShopItemComp.ts';
import { GuildShopItemPreview } from './guildShopItemPreview.ts';
import { GuildShopView } from './guildShopView.ts';

useGame();

const MERIT = 10031;
const TICKET = 10035;
const LIMITED = 8200011;

function openShop(merit: number) {
  const { account, world } = openOwnGuild('商店');
  // Looked up at each call, because a refresh puts a new stock object in the place of the old one.
  const stock = () =>
    account.personalShops.find(({ shop_type }) => shop_type === gameconf.ShopType.STZhanGong)!.shop_items;
  const view = nodeNamed('guildShopView').component(GuildShopView)!;
  const tiles = () => view.node.componentsBelow(GuildShopItemComp);
  inBag(account.data, MERIT)!.count = merit;
  return {
    account,
    world,
    view,
    tiles,
    stock,
    /** Orders so many of a good. */
    order(id: number, count: number) {
      const tile = tiles().find(({ shopId }) => shopId === id)!;
      view.ctrl.scrollToItem(tile.node);
      finger.tap(tile.node);
      view.countSelect.num = count;
      tap('buy');
      const confirm = nodeNamed('confirm');
      // The node is fetched once and pressed twice, to show that a double press orders once: three
      // orders below make three requests.
      for (const _ of [1, 2]) finger.tap(confirm);
      pass(1);
    },
  };
}

test('merit buys what is in stock, and no more', () => {
  const { account, view, tiles, stock, order } = openShop(200);
  const goods = tiles().map(({ shopId }) => shopId);
  // Object.keys gives number-like keys in ascending order, so the tiles' ids are sorted before the
  // two are compared.
  expect(goods.toSorted()).toEqual(Object.keys(stock()).map(Number));
  const cheap = tiles().find(({ good }) => good?.Price === 10)!;
  const { shopId } = cheap;
  expect(cheap.lbInventorycount.text).toBe('库存50');
  // The good costs 10 and 50 are in stock. An order of 60 fails for want of goods, and 30 would
  // cost 300 of the 200 merit. The 20 ordered next cost exactly 200, which leaves 30 in stock and
  // no merit entry in the bag.
  order(shopId, 60);
  order(shopId, 30);
  expect(toasts().slice(-2)).toEqual(['商品数量不足', '战功不足']);
  order(shopId, 20);
  expect([stock()[shopId].left_count, inBag(account.data, MERIT)?.count]).toEqual([30, undefined]);
  expect([view.countSelect.num, tiles()[0].border.active]).toEqual([1, true]);
  expect(sent('CReqBuyShopItem')).toHaveLength(3);
  const inventory = () => tiles().find((tile) => tile.shopId === shopId)?.lbInventorycount.text;
  expect(inventory()).toBe('库存30');
  // The server's stock is changed without telling the client, so the tile can only show 7 if the
  // stock is fetched again after the connection drops.
  stock()[shopId].left_count = 7;
  account.session?.drop();
  pass(8);
  expect(inventory()).toBe('库存7');
});

test('a ticket or midnight fills the shelves anew, but not with what can be bought no more', () => {
  const { account, tiles, world, stock, order } = openShop(100);
  const first = stock();
  for (const _ of [1, 2]) finger.tap(nodeNamed('refresh'));
  pass(2);
  // The stock is compared by identity: a refresh has to replace the object, not just alter it.
  expect([stock() === first, inBag(account.data, TICKET)?.count]).toEqual([false, 9]);
  expect(sent('CReqPersonalShopRefresh')).toHaveLength(1);

  const isOffered = () => LIMITED in stock();
  // The draw decides when the limited good turns up, so days pass until it does.
  while (!isOffered()) world.clock.turnDay();
  pass(1);
  order(LIMITED, 1);
  const [tile] = tiles();
  expect([tile.buyLimitLabel.text, tile.soldOutNode.active]).toEqual(['限购1/1次', true]);
  // Once its limit is used up, the good must stay out of the draw on each of the next ten days.
  const days = Array.from({ length: 10 }, () => {
    world.clock.turnDay();
    return isOffered();
  });
  expect(days).not.toContain(true);
});

test('the preview shows all that there may be', () => {
  openShop(0);
  tap('preview', 1);
  const items = WinMgr.lastPopup!.componentsBelow(GuildShopItemPreview);
  expect([items.length, items[0].itemName.text]).toEqual([12, '动态黄金苹果']);
});

test('a stock that was refused when the window opened is asked for again with the tab', () => {
  // The first request is refused, so the tiles can only come from a second one, and two are
  // counted.
  server.answerNext('CReqPersonalShop', 1000);
  const { tiles } = openShop(0);
  pass(0.5);
  expect([sent('CReqPersonalShop').length, tiles().length > 0]).toEqual([2, true]);
});
