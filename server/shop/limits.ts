// How often a player may buy a good, and how much of a sale's stock is gone.
import { gameconf, gamedef } from '#proto';
import type { ShopItemConf } from '#src/data/config/sheets/shop.ts';
import type { Account, UserData } from '../account.ts';
import { refuse } from '../feature.ts';
import type { World } from '../world.ts';

const { BuyLimitType } = gameconf;

const LIMIT_REACHED = 10412;
const SOLD_OUT = 10413;

/** Refuses a purchase that goes beyond the player's limit or what is left of the stock. */
export function checkLimits(world: World, { data }: Account, good: ShopItemConf, count: number) {
  const bought = timesBought(data, good, world.clock.now);
  if (good.BuyLimitCount && bought + count > good.BuyLimitCount) refuse(LIMIT_REACHED);
  if (good.SeckillTotalCount && (world.soldStock.get(good.Id) ?? 0) + count > good.SeckillTotalCount) refuse(SOLD_OUT);
}

/** Counts a purchase, and tells the player if it has a limit. */
export function countPurchase(world: World, { data, session }: Account, good: ShopItemConf, count: number) {
  if (good.SeckillTotalCount) world.soldStock.set(good.Id, (world.soldStock.get(good.Id) ?? 0) + count);
  if (!good.BuyLimitCount) return;
  const { now } = world.clock;
  const held = limitOf(data, good);
  const limit = gamedef.UserShopItemLimitData.create({
    data: { shop_item_id: good.Id, buy_count: timesBought(data, good, now) + count },
    end_time: endOfPeriod(good, now),
  });
  data.shop_item_limits = [...data.shop_item_limits.filter((other) => other !== held), limit];
  session?.send('CNotifyShopItemBuyLimit', { limit_datas: [limit] });
}

const limitOf = (data: UserData, good: ShopItemConf) =>
  data.shop_item_limits.find((limit) => limit.data?.shop_item_id === good.Id);

/** In the period that runs. */
export function timesBought(data: UserData, good: ShopItemConf, now: number): number {
  const limit = limitOf(data, good);
  return limit?.data && (!limit.end_time || now < limit.end_time) ? limit.data.buy_count : 0;
}

/** The midnight at which a limit begins anew, 0 for never. Weeks begin on Monday. */
function endOfPeriod({ BuyLimitType: type }: ShopItemConf, now: number): number {
  const today = new Date(now * 1000);
  const midnight = (month: number, day: number) => new Date(today.getFullYear(), month, day).getTime() / 1000;
  if (type === BuyLimitType.BLTDay) return midnight(today.getMonth(), today.getDate() + 1);
  if (type === BuyLimitType.BLTWeek) return midnight(today.getMonth(), today.getDate() + 8 - (today.getDay() || 7));
  return type === BuyLimitType.BLTMonth ? midnight(today.getMonth() + 1, 1) : 0;
}
