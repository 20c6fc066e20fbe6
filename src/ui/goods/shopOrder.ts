import type { Node } from '#engine';
import { gameconf, ProtoBufId } from '#proto';
import { ItemDataMgr } from '#src/data/config/itemDataMgr.ts';
import type { ShopItem } from '#src/data/config/shopDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { OneRequest } from '#src/net/oneRequest.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { askFirst } from '../window/askFirst.ts';
import { offerRecharge } from './offerRecharge.ts';

/** What each view of the shop tells of its buy button, by the node event "requestBuy". `coin` is an item that pays. */
export type Order = [good: ShopItem, unitPrice: number, count: number, coin?: number];

/** Lets a node tell the orders of one below it as its own. */
export const passOrders = (from: Node, to: Node) =>
  from.on('requestBuy', (...order: Order) => to.emit('requestBuy', ...order), to);

/** Names what so many of a good cost, and buys them if the player agrees. */
export function askToBuy(good: ShopItem, total: number, currency: string, count: number, buy: () => void) {
  askFirst(StringUtils.Format(words_ch.buy_confirm, total, currency, good.Name, count), buy, false, false);
}

/** Turns an order into a payment, or into a purchase that the player has confirmed. */
export class ShopOrders {
  private readonly request = new OneRequest(ProtoBufId.CMSG_CRESPBUYSHOPITEM);

  startBuy(...[good, unitPrice, count, coin = 0]: Order) {
    if (good.ShopBuyPriceType === gameconf.ShopBuyPriceType.SBTLegalTender) return GameCore.startRecharge(good);
    if (this.request.isUnderWay) return;

    const { CurrencyType = 0 } = good;
    const total = unitPrice * count;
    const owned = GameCore.myUserData?.getCurrencyByType(CurrencyType) ?? 0;
    if (CurrencyType === gameconf.CurrencyType.CURTDiamond && owned < total) return offerRecharge();
    const currency = (coin ? ItemDataMgr.getItemDataById(coin)?.Name : ViewUtil.getCurrencyName(CurrencyType)) ?? '';
    if (coin && UserDataMgr.getItemCount(coin) < total)
      return GameCore.addActionInfo(StringUtils.Format(words_ch.buyFail2, currency));
    askToBuy(good, total, currency, count, () => this.buy(good, unitPrice, count, coin));
  }

  private buy(...[{ Id, ShopBuyPriceType, CurrencyType = 0 }, unitPrice, count, coin]: Order) {
    this.request.send(() => WebSocketMgr.instance.ReqBuy(Id, count, unitPrice, ShopBuyPriceType, CurrencyType, coin));
  }
}
