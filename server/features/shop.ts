/*
 * Answers a player's shop requests and puts out new goods at midnight. A purchase goes through
 * fixed stages: the order is checked, the payment taken, the sale counted, the good taken off the
 * offers and shelves, and its contents handed over. A refusal ends the request at once, so a
 * payment that fails leaves nothing counted or delivered.
 */
import { gameconf, gamedef } from '#proto';
import type { ShopItemConf } from '#src/data/config/sheets/shop.ts';
import type { Account } from '../account.ts';
import { runOf } from '../adventure/run.ts';
import { takeOffShelf } from '../adventure/shop.ts';
import { type Feature, refuse } from '../feature.ts';
import { gain, pay } from '../gains.ts';
import { TOO_LITTLE_MERIT } from '../guild/refusals.ts';
import { passSeason } from '../possessions.ts';
import { checkPurchase, contentsOf } from '../shop/goods.ts';
import { buyNewStock, guildStock, renewStock } from '../shop/guildShop.ts';
import { countPurchase } from '../shop/limits.ts';
import { dayOffer, openShop, shopOf, takeOffOffer } from '../shop/ownOffers.ts';
import { rows } from '../tables.ts';

const { ItemType, ShopBuyPriceType } = gameconf;
const { STZhanGong } = gameconf.ShopType;

const NOT_OPEN_YET = 1003;
const WRONG_CURRENCY = 10409;
const NOT_SOLD_FOR_THAT = 10420;
const TOO_FEW_COINS = 10421;
const NO_SEASON = 10422;

/** Up to this value a `buy_param` names the feature that buys, which shows the gain by itself. */
const LAST_BUY_PARAM = 5;

/** Sells what costs gold, diamonds or coins of the pass, and offers the player's own goods. */
export const shop: Feature = {
  startAccount(account, _, world) {
    account.personalShops.push(dayOffer(world));
  },

  afterSignIn(session) {
    for (const shop of session.account.personalShops) session.send('CNotifyPersonalShopUpdate', { shop });
  },

  atMidnight(account, world) {
    openShop(account, dayOffer(world));
    renewStock(world, account);
  },

  CReqPersonalShop({ shop_type }, session) {
    const { account, world } = session;
    const shop = shop_type === STZhanGong ? guildStock(world, account) : shopOf(account, shop_type);
    // A shop the account does not have is refused while the message is still being built, so no
    // reply with an empty shop goes out.
    session.send('CRespPersonalShop', { shop_type, shop: shop ?? refuse(NOT_OPEN_YET) });
  },

  CReqPersonalShopRefresh({ shop_type }, { account, world }) {
    if (shop_type !== STZhanGong) refuse(NOT_OPEN_YET);
    buyNewStock(world, account);
  },

  CReqBuyShopItem(order, { account, world }) {
    const { shop_id: goodId, count, price, price_type: priceType, shop_instance_id: mapShopId } = order;
    const run = order.map_id ? runOf(account.data, order.map_id) : undefined;
    const good = checkPurchase(world, account, { goodId, count, price, priceType, run, mapShopId });
    // A good without a currency counts as 0 here, and the order has to say 0 as well.
    if (order.currency_type !== (good.CurrencyType ?? 0)) refuse(WRONG_CURRENCY);

    const isPassCoin = priceType === ShopBuyPriceType.SBPTBattlePassCoin;
    const isForMerit = good.ShopType === STZhanGong;
    // The price is for one piece: 3 pieces at 20 cost 60.
    const cost = { Id: itemThatPays(account, good), Count: price * count };
    // Has to stay ahead of the bookkeeping below, which takes for granted that the good is paid
    // for.
    pay(account, [cost], isPassCoin ? TOO_FEW_COINS : isForMerit ? TOO_LITTLE_MERIT : undefined, run);
    countPurchase(world, account, good, count);
    takeOffOffer(account, good, count);
    if (run) takeOffShelf(account, run, mapShopId, goodId, count);
    const { packs, buy_bonus_multi } = contentsOf(world, good, count);
    // A value of 5 is passed on as it is, while 6 becomes 0.
    const buy_param = order.buy_param <= LAST_BUY_PARAM ? order.buy_param : 0;
    gain(world, account, packs, gamedef.ItemChangeReason.ICR_BUY, { run, buy_param, buy_bonus_multi });
  },

  CReqShopItemSellCount({ shop_item_ids }, session) {
    // Goes through the table and not through the request, so unknown ids drop out and an id asked
    // for twice is answered once.
    const goods = rows('shop', 'ShopItemConf').filter((row) => shop_item_ids.includes(row.Id));
    const datas = goods.map(({ Id, SeckillTotalCount: total_count }) => ({
      shop_item_id: Id,
      total_count,
      sell_count: session.world.soldStock.get(Id),
    }));
    session.send('CRespShopItemSellCount', { datas });
  },
};

/** Real money goes another way. */
function itemThatPays(
  { data }: Account,
  { Id, CurrencyType, RequireItemId, ShopBuyPriceType: type }: ShopItemConf,
): number {
  // Which coin pays depends on the season of the player's pass, not on the good.
  if (type === ShopBuyPriceType.SBPTBattlePassCoin)
    return passSeason(data.battle_pass.season_id)?.CurrencyItem ?? refuse(NO_SEASON);
  // A good of this type that names no item falls through to the next line and is refused there.
  if (type === ShopBuyPriceType.SBPTItem && RequireItemId) return RequireItemId;
  if (type !== ShopBuyPriceType.SBPTCurrency) refuse(NOT_SOLD_FOR_THAT);
  const item = rows('item', 'ItemConf').find(
    (row) => row.ItemType === ItemType.ITCurrency && row.EffectId === CurrencyType,
  );
  // A gap in the tables and no mistake of the player, hence an error instead of a refusal.
  if (!item) throw new Error(`no item is the currency of the good ${Id}`);
  return item.Id;
}
