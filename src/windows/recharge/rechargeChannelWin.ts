/*
 * Shows what a good costs and lets the player pick one of two payment channels before it is
 * ordered. `show` turns the good into an offer and preselects Alipay, the channel buttons change
 * only the choice, and `clickPay` uses up the offer, closes the window and sends the order.
 */
import { assets, type Label, type Node } from '#engine';
import type { ShopItem } from '#src/data/config/shopDataMgr.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { PayChannelType } from '#src/shell/gameEnum.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import type { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { type Offer, offerOf } from '#src/ui/goods/offer.ts';
import { priceText } from '#src/ui/items/priceText.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';

/** Lets the player choose how to pay, and orders the good. */
export class RechargeChannelWin extends BaseWindow {
  itemName!: Label;
  uidLabel!: Label;
  fullPrice!: Label;
  amount!: Label;
  alipay!: CommonBtn;
  alipayMark!: Node;
  wechatPay!: CommonBtn;
  wechatPayMark!: Node;

  override isBlur = true;

  /**
   * Present only between `show` and the first `clickPay`; its absence is what stops a second
   * order.
   */
  private offer: Offer | undefined;
  private channel = PayChannelType.Alipay;

  /**
   * The full price comes from the good, the amount to pay from its offer. They can differ: a good
   * of ￥60 may be offered for ￥6.
   */
  override show(good: ShopItem) {
    const offer = offerOf(good);
    this.offer = offer;
    this.itemName.text = good.Name;
    this.uidLabel.text = StringUtils.Format(words_ch.uidLabel, GameCore.myUserData?.userId ?? 0);
    this.fullPrice.text = words_ch.rechargePriceDesc + priceText(good.Price);
    this.amount.text = priceText(offer.price);
    this.choose(PayChannelType.Alipay);
  }

  clickAlipay() {
    this.choose(PayChannelType.Alipay);
  }
  clickWechatPay() {
    this.choose(PayChannelType.Wechatpay);
  }

  /** Orders once, however often it is called. */
  clickPay() {
    if (!this.offer) return;
    const { good, price } = this.offer;
    // Cleared before the window closes, since the button can still be tapped while the window
    // leaves. The price is sent twice, for one piece and for the total, which are equal as the
    // count is 1.
    this.offer = undefined;
    this.onClose();
    WebSocketMgr.instance.ReqPayCreateOrder(good.Id, 1, price, price, this.channel);
    GameCore.showLoading(false, false, words_ch.orderCreating);
  }

  private choose(channel: PayChannelType) {
    this.channel = channel;
    const options = [
      { button: this.alipay, mark: this.alipayMark, isChosen: channel === PayChannelType.Alipay },
      { button: this.wechatPay, mark: this.wechatPayMark, isChosen: channel === PayChannelType.Wechatpay },
    ];
    for (const { button, mark, isChosen } of options) {
      button.normalSpriteFrame = assets.get(isChosen ? 'kit/rowOn' : 'kit/row', 'picture');
      mark.active = isChosen;
    }
  }
}
