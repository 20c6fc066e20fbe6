import { gameconf } from '#proto';
import { ItemDataMgr } from '#src/data/config/itemDataMgr.ts';
import { ShopDataMgr, type ShopItem } from '#src/data/config/shopDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';

const { SBPTBattlePassCoin, SBTLegalTender } = gameconf.ShopBuyPriceType;

/** A good at the price that a view shows: made when the price is drawn, and bought as it is. */
export type Offer = {
  readonly good: ShopItem;
  /** Of one piece. */
  readonly price: number;
  /** The item that pays; 0 where a currency or real money does. */
  readonly payItem: number;
};

/** Offers a good for what it costs now, or for a price of the view's own. A special price of 0 is none. */
export function offerOf(good: ShopItem, price = ShopDataMgr.getCurrentPrice(good) || good.Price): Offer {
  const isForCoins = good.ShopBuyPriceType === SBPTBattlePassCoin;
  const payItem = isForCoins ? UserDataMgr.bpData.currentSeasonData?.CurrencyItem : good.RequireItemId;
  return { good, price, payItem: payItem ?? 0 };
}

/** How much the player has of an item or, without one, of a currency. */
export const amountOwned = (itemId: number, currency: gameconf.CurrencyType = 0): number =>
  itemId ? UserDataMgr.getItemCount(itemId) : (GameCore.myUserData?.getCurrencyByType(currency) ?? 0);

export const canPay = ({ good, price, payItem }: Offer, count = 1): boolean =>
  amountOwned(payItem, good.CurrencyType) >= price * count;

/** What the price is counted in. */
export const nameOfMoney = ({ good, payItem }: Offer): string =>
  (payItem ? ItemDataMgr.getItemDataById(payItem)?.Name : ViewUtil.getCurrencyName(good.CurrencyType ?? 0)) ?? '';

type Purpose = {
  /** A `ShopBuyTag`: the feature that buys, and shows by itself what it gets. */
  tag?: number;
  /** The adventure for which it is bought, and the shop there. */
  mapId?: number;
  mapShopId?: number;
};

/** Buys some pieces at the price of their offer; for real money the player first chooses how to pay. */
export function buy({ good, price, payItem }: Offer, count = 1, { tag = 0, mapId, mapShopId }: Purpose = {}) {
  const { CurrencyType = 0, Id, ShopBuyPriceType: type } = good;
  if (type === SBTLegalTender) return GameCore.startRecharge(good);
  // A coin of the pass is named in the place of the purpose.
  const [purpose, item] = type === SBPTBattlePassCoin ? [payItem, 0] : [tag, payItem];
  WebSocketMgr.instance.ReqBuy(Id, count, price, type, CurrencyType, purpose, item, mapId, mapShopId);
}
