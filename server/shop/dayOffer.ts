// The shop that has one good a day, for each player once.
import { gameconf, gamedef } from '#proto';
import type { Account } from '../account.ts';
import { refuse } from '../feature.ts';
import { rows } from '../tables.ts';
import type { World } from '../world.ts';

const SHOP = gameconf.ShopType.STDailySuperSpecialPrice;

const NOT_ON_SALE = 10411;

/** The goods take turns by the day of the week. */
export function dayOffer(world: World): gamedef.PersonalShop {
  const goods = rows('shop', 'ShopItemConf').filter((row) => row.ShopType === SHOP);
  const { Id } = goods[new Date(world.clock.now * 1000).getDay() % goods.length];
  return gamedef.PersonalShop.create({ shop_type: SHOP, shop_items: { [Id]: { left_count: 1, total_count: 1 } } });
}

const offerOf = ({ personalShops }: Account) => personalShops.find((shop) => shop.shop_type === SHOP)?.shop_items;

export function checkOffered(account: Account, goodId: number) {
  if (!offerOf(account)?.[goodId]) refuse(NOT_ON_SALE);
}

/** The offer may have changed between an order and its payment. */
export function takeOffOffer(account: Account, goodId: number) {
  const item = offerOf(account)?.[goodId];
  if (!item) return;
  item.left_count = 0;
  account.session?.send('CNotifyPersonalShopUpdateShopItemInfo', { shop_type: SHOP, shop_items: { [goodId]: item } });
}
