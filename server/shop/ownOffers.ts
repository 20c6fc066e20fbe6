// The shops whose goods a player has for himself: the offer of the day, the gifts for his levels, the stock of his guild.
import { gameconf, gamedef } from '#proto';
import type { ShopItemConf } from '#src/data/config/sheets/shop.ts';
import type { Account } from '../account.ts';
import { refuse } from '../feature.ts';
import { rows } from '../tables.ts';
import type { World } from '../world.ts';

const { STDailySuperSpecialPrice: DAILY, STTriggerGift: GIFTS, STZhanGong: GUILD } = gameconf.ShopType;

const NOT_ON_SALE = 10411;
const SOLD_OUT = 10413;
const GIFT_OVER = 10431;

/** The first gift comes with this level, the others with every fifth after it. */
const FIRST_GIFT_LEVEL = 10;
const LEVELS_TO_NEXT_GIFT = 5;
const SECONDS_OF_GIFT = 24 * 60 * 60;

export const goodsOf = (type: gameconf.ShopType) => rows('shop', 'ShopItemConf').filter((row) => row.ShopType === type);
export const shopOf = ({ personalShops }: Account, type: gameconf.ShopType) =>
  personalShops.find((shop) => shop.shop_type === type);

/** The goods take turns by the day of the week. */
export function dayOffer(world: World): gamedef.PersonalShop {
  const goods = goodsOf(DAILY);
  const { Id } = goods[new Date(world.clock.now * 1000).getDay() % goods.length];
  return gamedef.PersonalShop.create({ shop_type: DAILY, shop_items: { [Id]: { left_count: 1, total_count: 1 } } });
}

/** Offers the gifts of all levels above `before`, up to `level`. */
export function offerLevelGifts(world: World, account: Account, before: number, level: number) {
  const levelOf = (place: number) => FIRST_GIFT_LEVEL + place * LEVELS_TO_NEXT_GIFT;
  const gifts = goodsOf(GIFTS).filter((_, i) => before < levelOf(i) && levelOf(i) <= level);
  const shop = shopOf(account, GIFTS);
  if (!gifts.length || !shop) return;
  const item = { left_count: 1, total_count: 1, end_time: world.clock.now + SECONDS_OF_GIFT };
  for (const { Id } of gifts) shop.shop_items[Id] = gamedef.PersonalShop_PersonalShopItem.create(item);
  account.session?.send('CNotifyPersonalShopUpdate', { shop });
}

/** Puts a shop in the place of the player's last one of its type, and tells him. */
export function openShop({ personalShops, session }: Account, shop: gamedef.PersonalShop) {
  const place = personalShops.findIndex(({ shop_type }) => shop_type === shop.shop_type);
  personalShops.splice(place < 0 ? personalShops.length : place, 1, shop);
  session?.send('CNotifyPersonalShopUpdate', { shop });
}

/** Refuses what belongs to such a shop unless it offers this player so many now. */
export function checkOffered(account: Account, { Id, ShopType }: ShopItemConf, count: number, now: number) {
  if (![DAILY, GIFTS, GUILD].includes(ShopType)) return;
  const item = shopOf(account, ShopType)?.shop_items[Id] ?? refuse(NOT_ON_SALE);
  if (item.end_time && item.end_time < now) refuse(GIFT_OVER);
  if (item.left_count < count) refuse(SOLD_OUT);
}

/** The offer may have changed between an order and its payment. */
export function takeOffOffer(account: Account, { Id, ShopType: shop_type }: ShopItemConf, count: number) {
  const item = shopOf(account, shop_type)?.shop_items[Id];
  if (!item) return;
  item.left_count = Math.max(0, item.left_count - count);
  account.session?.send('CNotifyPersonalShopUpdateShopItemInfo', { shop_type, shop_items: { [Id]: item } });
}
