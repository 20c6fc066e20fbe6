import { gameconf } from '#proto';
import { ShopDataMgr, type ShopItem } from '#src/data/config/shopDataMgr.ts';

/** All that the guild's shop may have in stock, in the order in which it is shown. */
export function guildGoods(): ShopItem[] {
  const ids = ShopDataMgr.getShopItemsByType(gameconf.ShopType.STZhanGong) ?? [];
  const goods = ids.flatMap((id) => ShopDataMgr.getShopDataById(id) ?? []);
  return goods.sort((a, b) => (a.SortIndex ?? 0) - (b.SortIndex ?? 0));
}
