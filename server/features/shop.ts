import { gameconf, gamedef } from '#proto';
import type { ShopItemConf } from '#src/data/config/sheets/shop.ts';
import type { UserData } from '../account.ts';
import { type Feature, refuse } from '../feature.ts';
import { gain, pay, times } from '../gains.ts';
import type { Messages } from '../messages.ts';
import { moment, rows } from '../tables.ts';

const { BuyLimitType, ItemType, ShopBuyPriceType, ShopType } = gameconf;

const NOT_OPEN_YET = 1003;
const LEVEL_TOO_LOW = 1015;
const NO_SUCH_GOOD = 10404;
const WRONG_COUNT = 10405;
const TOO_MANY_AT_ONCE = 10406;
const WRONG_PRICE_TYPE = 10407;
const WRONG_PRICE = 10408;
const WRONG_CURRENCY = 10409;
const NOT_ON_SALE = 10411;
const LIMIT_REACHED = 10412;

/** Up to this value a `buy_param` names the feature that buys, which shows the gain by itself. */
const LAST_BUY_PARAM = 5;

/** Sells the goods of the normal shop that cost gold or diamonds. There are no personal offers yet. */
export const shop: Feature = {
  afterSignIn(session) {
    session.send('CNotifyShopItemBuyRecordUpdate');
    for (const shop_type of [ShopType.STDailySuperSpecialPrice, ShopType.STTriggerGift])
      session.send('CNotifyPersonalShopUpdate', { shop: { shop_type } });
  },

  CReqBuyShopItem(order, session) {
    const { account, world } = session;
    const { data } = account;
    const { now } = world.clock;
    const good = rows('shop', 'ShopItemConf').find((row) => row.Id === order.shop_id) ?? refuse(NO_SUCH_GOOD);
    const bought = timesBought(data, good, now) + order.count;
    checkOrder(order, good, now);
    if (good.BuyLimitCount && bought > good.BuyLimitCount) refuse(LIMIT_REACHED);
    if (data.user.level < (good.MinLevelReq ?? 0)) refuse(LEVEL_TOO_LOW);

    pay(account, [{ Id: itemThatPays(good), Count: order.price * order.count }]);
    if (good.BuyLimitCount)
      session.send('CNotifyShopItemBuyLimit', { limit_datas: [keepCount(data, good, bought, now)] });
    const buyParam = order.buy_param <= LAST_BUY_PARAM ? order.buy_param : 0;
    gain(world, account, times(good.ItemPack ?? [], order.count), gamedef.ItemChangeReason.ICR_BUY, buyParam);
  },
};

/** Whether the good is on sale as the client has shown it. */
function checkOrder(order: Messages['CReqBuyShopItem'], good: ShopItemConf, now: number) {
  if (good.ShopType !== ShopType.STNormal || good.ShopBuyPriceType !== ShopBuyPriceType.SBPTCurrency || order.map_id)
    refuse(NOT_OPEN_YET);
  if (!isWithin(now, good.SellStartTime, good.SellEndTime)) refuse(NOT_ON_SALE);
  if (!order.count) refuse(WRONG_COUNT);
  if (good.MaxBuyCount && order.count > good.MaxBuyCount) refuse(TOO_MANY_AT_ONCE);
  if (order.price_type !== good.ShopBuyPriceType) refuse(WRONG_PRICE_TYPE);
  if (order.currency_type !== good.CurrencyType) refuse(WRONG_CURRENCY);
  const isSpecial = good.SpecialPrice && isWithin(now, good.SpecialPriceStartTime, good.SpecialPriceEndTime);
  if (order.price !== (isSpecial ? good.SpecialPrice : good.Price)) refuse(WRONG_PRICE);
}

/** A period without a start or an end is open on that side. */
const isWithin = (now: number, start?: string, end?: string) =>
  (!start || moment(start) <= now) && (!end || now < moment(end));

function itemThatPays({ Id, CurrencyType }: ShopItemConf): number {
  const item = rows('item', 'ItemConf').find(
    (row) => row.ItemType === ItemType.ITCurrency && row.EffectId === CurrencyType,
  );
  if (!item) throw new Error(`no item is the currency of the good ${Id}`);
  return item.Id;
}

// ---- limits ----

const limitOf = (data: UserData, good: ShopItemConf) =>
  data.shop_item_limits.find((limit) => limit.data?.shop_item_id === good.Id);

/** In the period that runs. */
function timesBought(data: UserData, good: ShopItemConf, now: number): number {
  const limit = limitOf(data, good);
  return limit?.data && (!limit.end_time || now < limit.end_time) ? limit.data.buy_count : 0;
}

function keepCount(data: UserData, good: ShopItemConf, buy_count: number, now: number) {
  const held = limitOf(data, good);
  const limit = gamedef.UserShopItemLimitData.create({
    data: { shop_item_id: good.Id, buy_count },
    end_time: endOfPeriod(good, now),
  });
  data.shop_item_limits = [...data.shop_item_limits.filter((other) => other !== held), limit];
  return limit;
}

/** The midnight at which a limit begins anew, 0 for never. Weeks begin on Monday. */
function endOfPeriod({ BuyLimitType: type }: ShopItemConf, now: number): number {
  const today = new Date(now * 1000);
  const midnight = (month: number, day: number) => new Date(today.getFullYear(), month, day).getTime() / 1000;
  if (type === BuyLimitType.BLTDay) return midnight(today.getMonth(), today.getDate() + 1);
  if (type === BuyLimitType.BLTWeek) return midnight(today.getMonth(), today.getDate() + 8 - (today.getDay() || 7));
  return type === BuyLimitType.BLTMonth ? midnight(today.getMonth() + 1, 1) : 0;
}
