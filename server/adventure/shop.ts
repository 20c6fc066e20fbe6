// The shops on the maps: what they stock, and what that costs on a run.
import { gameconf, gamedef } from '#proto';
import type { ShopItemConf } from '#src/data/config/sheets/shop.ts';
import type { Account } from '../account.ts';
import { itemRow } from '../possessions.ts';
import { rows } from '../tables.ts';
import type { World } from '../world.ts';
import type { Run } from './run.ts';

const { OGExpelShopDiscountTypePCT } = gameconf.OGExpelShopDiscountType;

/** So many different goods lie in a shop, each once. */
const GOODS = 6;

/** An event opens one shop, so its id serves for both. */
export function stock(world: World, event_id: number, refresh_times = 0): gamedef.OGExpelMapShop {
  const goods = rows('shop', 'ShopItemConf').filter((row) => row.ShopType === gameconf.ShopType.STOGExpel);
  const chosen = world.shuffled(goods).slice(0, GOODS);
  const shop_items = Object.fromEntries(chosen.map(({ Id }) => [Id, { left_count: 1 }]));
  return gamedef.OGExpelMapShop.create({ event_id, shop_id: event_id, shop_items, refresh_times });
}

/** Takes goods out of a shop on a map, if it was there that they were bought. */
export function takeOffShelf({ session }: Account, run: Run, shop_id: number, goodId: number, count: number) {
  const item = run.active_info.shops.find((shop) => shop.shop_id === shop_id)?.shop_items[goodId];
  if (!item) return;
  item.left_count -= count;
  const { map_id } = run.base_data;
  session?.send('CNotifyOGExpelUpdateShopItemInfo', { map_id, shop_id, shop_items: { [goodId]: item } });
}

/** The discount that works in all shops of a run. */
export function discountOf({ active_info }: Run) {
  const inUse = active_info.items.find((item) => item.in_use);
  const { OGExpelShopDiscountParam: rule, EffectId: value = 0 } = inUse ? itemRow(inUse.id) : {};
  return rule && { ...rule, value };
}

/** The price of a good in the shops of a run. */
export function priceOn(run: Run, { Price }: ShopItemConf): number {
  const discount = discountOf(run);
  if (!discount?.value) return Price;
  return discount.DiscountType === OGExpelShopDiscountTypePCT
    ? Math.floor((Price * discount.value) / 100)
    : discount.value;
}
