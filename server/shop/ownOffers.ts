// The shops whose goods a player gets for himself, each once: the offer of the day, and the gifts for his levels.
import { gameconf, gamedef } from '#proto';
import type { ShopItemConf } from '#src/data/config/sheets/shop.ts';
import type { Account } from '../account.ts';
import { refuse } from '../feature.ts';
import { rows } from '../tables.ts';
import type { World } from '../world.ts';

const { STDailySuperSpecialPrice: DAILY, STTriggerGift: GIFTS } = gameconf.ShopType;

const NOT_ON_SALE = 10411;
const GIFT_OVER = 10431;

/** The first gift comes with this level, the others with every fifth after it. */
const FIRST_GIFT_LEVEL = 10;
const LEVELS_TO_NEXT_GIFT = 5;
const SECONDS_OF_GIFT = 24 * 60 * 60;

const goodsOf = (type: gameconf.ShopType) => rows('shop', 'ShopItemConf').filter((row) => row.ShopType === type);
const shopOf = ({ personalShops }: Account, type: gameconf.ShopType) =>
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

/** Refuses what belongs to such a shop unless it is offered to this player now. */
export function checkOffered(account: Account, { Id, ShopType }: ShopItemConf, now: number) {
  if (ShopType !== DAILY && ShopType !== GIFTS) return;
  const item = shopOf(account, ShopType)?.shop_items[Id] ?? refuse(NOT_ON_SALE);
  if (item.end_time && item.end_time < now) refuse(GIFT_OVER);
}

/** The offer may have changed between an order and its payment. */
export function takeOffOffer(account: Account, { Id, ShopType: shop_type }: ShopItemConf) {
  const item = shopOf(account, shop_type)?.shop_items[Id];
  if (!item) return;
  item.left_count = 0;
  account.session?.send('CNotifyPersonalShopUpdateShopItemInfo', { shop_type, shop_items: { [Id]: item } });
}
