import type { Component, Node } from '#engine';
import { gameconf, ProtoBufId } from '#proto';
import type { ShopItem } from '#src/data/config/shopDataMgr.ts';
import { OneRequest } from '#src/net/oneRequest.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import { askFirst } from '../window/askFirst.ts';
import { buy, nameOfMoney, type Offer, offerOf } from './offer.ts';
import { canOrder } from './shortage.ts';

const { SBTLegalTender } = gameconf.ShopBuyPriceType;

/** What each view of the shop tells of its buy button, by the node event "requestBuy". */
type Order = [good: ShopItem, unitPrice: number, count: number];

export function requestBuy(view: Component, { good, price }: Offer, count = 1) {
  const order: Order = [good, price, count];
  view.node.emit('requestBuy', ...order);
}

/** Lets a node tell the orders of one below it as its own. */
export const passOrders = (from: Node, to: Node) =>
  from.on('requestBuy', (...order: Order) => to.emit('requestBuy', ...order), to);

/** Names what so many pieces cost, and buys them if the player agrees. */
export function askToBuy(offer: Offer, count: number, purchase: () => void) {
  const { good, price } = offer;
  const question = StringUtils.Format(words_ch.buy_confirm, price * count, nameOfMoney(offer), good.Name, count);
  askFirst(question, purchase, false, false);
}

/** Turns an offer into a payment, or into a purchase that the player has confirmed. */
export class ShopOrders {
  private readonly request = new OneRequest(ProtoBufId.CMSG_CRESPBUYSHOPITEM);

  /** Whether nobody knows what became of the last purchase. */
  get isLost(): boolean {
    return this.request.isLost;
  }

  /** Hears "requestBuy". */
  startBuy(...[good, unitPrice, count]: Order) {
    this.order(offerOf(good, unitPrice), count);
  }

  order(offer: Offer, count = 1) {
    if (offer.good.ShopBuyPriceType === SBTLegalTender) return buy(offer);
    if (this.request.isUnderWay || !canOrder(offer, count)) return;
    askToBuy(offer, count, () => this.request.send(() => buy(offer, count)));
  }
}
