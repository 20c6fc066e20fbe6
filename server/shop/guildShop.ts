// The shop of the guilds: each member has a stock of his own, for the merit that he has earned.
import { gameconf, gamedef } from '#proto';
import type { ShopItemConf } from '#src/data/config/sheets/shop.ts';
import type { Account } from '../account.ts';
import { pay } from '../gains.ts';
import { requireGuild } from '../guild/guilds.ts';
import { rows } from '../tables.ts';
import type { World } from '../world.ts';
import { timesBought } from './limits.ts';
import { goodsOf, openShop, shopOf } from './ownOffers.ts';

const { STZhanGong } = gameconf.ShopType;

/** So many different goods are in stock. */
const GOODS = 8;
/** Of each there is as much as this merit buys. */
const WORTH = 500;

/** A member's stock, drawn when he first asks for it. */
export function guildStock(world: World, account: Account): gamedef.PersonalShop {
  requireGuild(account);
  const held = shopOf(account, STZhanGong);
  if (held) return held;
  const first = drawStock(world, account);
  account.personalShops.push(first);
  return first;
}

/** Draws the stock anew for a ticket. */
export function buyNewStock(world: World, account: Account) {
  requireGuild(account);
  const conf = rows('shop', 'PersonalShopConf').find((row) => row.ShopType === STZhanGong);
  pay(account, conf?.RefreshItemReq ?? []);
  openShop(account, drawStock(world, account));
}

/** A new day brings a new stock to whoever has had one. */
export function renewStock(world: World, account: Account) {
  if (shopOf(account, STZhanGong)) openShop(account, drawStock(world, account));
}

function drawStock(world: World, { data }: Account): gamedef.PersonalShop {
  const isOpen = (good: ShopItemConf) =>
    !good.BuyLimitCount || timesBought(data, good, world.clock.now) < good.BuyLimitCount;
  const goods = world.shuffled(goodsOf(STZhanGong).filter(isOpen)).slice(0, GOODS);
  const shop_items = goods.map(({ Id, Price, BuyLimitCount }) => {
    const count = BuyLimitCount ?? Math.floor(WORTH / Price);
    return [Id, { left_count: count, total_count: count }];
  });
  return gamedef.PersonalShop.create({ shop_type: STZhanGong, shop_items: Object.fromEntries(shop_items) });
}
