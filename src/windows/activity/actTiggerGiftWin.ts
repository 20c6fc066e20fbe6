import type { Label, Node } from '#engine';
import { type cmsg, gameconf, ProtoBufId } from '#proto';
import { ShopDataMgr } from '#src/data/config/shopDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { DateUtils } from '#src/shell/dateUtils.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import type { HandlerData } from '#src/shell/handlerData.ts';
import { LocalDataMgr } from '#src/shell/localDataMgr.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import type { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import type { NumLabel } from '#src/ui/display/numLabel.ts';
import { type Offer, offerOf } from '#src/ui/goods/offer.ts';
import { ShopOrders } from '#src/ui/goods/shopOrder.ts';
import { createPackItems } from '#src/ui/items/packItems.ts';
import { priceText } from '#src/ui/items/priceText.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';

const { STTriggerGift } = gameconf.ShopType;

const DIGIT = { width: 60, spacing: -24 };
/** The room that the worth takes, by its digits. */
const WORTH_WIDTH: { readonly [digits: number]: number | undefined } = { 4: 120, 5: 150 };
const LEAST_WORTH_WIDTH = 100;

/** Sells the pack that an event of the game has brought, for a limited time. */
export class ActTiggerGiftWin extends BaseWindow {
  itemLayout!: Node;
  /** What the pack is worth, in percent of its price. */
  numLabel!: NumLabel;
  limitTime!: Label;
  btnBuy!: CommonBtn;

  override isBlur = true;
  override hideBanner = true;

  private offer: Offer | undefined;
  /** In the server's seconds; 0 for an offer without an end. */
  private endTime = 0;
  private readonly orders = new ShopOrders();

  override show(onClosed?: HandlerData) {
    this._cb = onClosed;
    GameCore.on(GameCore.NOTIFY_UPDATE_PERSON_SHOP, this.updateBuyResult, this);
    WebSocketMgr.instance.on(ProtoBufId.CMSG_CNOTIFYPERSONALSHOPUPDATE, this.onShop, this);
    const { hasTiggerGift: id, tiggerGiftShop } = UserDataMgr.activityData;
    const good = ShopDataMgr.getShopDataById(id);
    this.limitTime.text = '';
    if (!good) return;
    this.offer = offerOf(good, good.SpecialPrice);

    const packs = ShopDataMgr.getShopItemPack(good) ?? [];
    for (const { node } of createPackItems(packs)) this.itemLayout.addChild(node);
    this.numLabel.setOriginData('popup/activity/tiggerGift/{1}', DIGIT.width);
    this.numLabel.init(DIGIT.width, DIGIT.spacing);
    this.updatePriceView(this.offer);
    this.endTime = tiggerGiftShop?.shop_items[id]?.end_time ?? 0;
    if (this.endTime <= GameCore.serverTimeStamp) return;
    GameCore.on(GameCore.SECOND_TICK, this.onTick, this);
    this.onTick();
  }

  onClickBuy() {
    if (this.offer) this.orders.order(this.offer);
  }

  /** Each way of closing counts as seen: the lobby shows an offer by itself only once. */
  override handleClose() {
    if (this.offer) LocalDataMgr.setStrogeValueByKey(LocalDataMgr.Tigger_Gift, this.offer.good.Id);
    super.handleClose();
  }

  private updatePriceView({ good, price }: Offer) {
    const worth = Math.ceil((good.Price * 100) / price);
    this.numLabel.num = worth;
    this.numLabel.node.setSize(WORTH_WIDTH[String(worth).length] ?? LEAST_WORTH_WIDTH, 100);
    this.btnBuy.labelstring = priceText(price);
  }

  private onTick() {
    const left = this.endTime - GameCore.serverTimeStamp;
    if (left >= 0) {
      this.limitTime.text = StringUtils.Format(words_ch.limit_time_end, DateUtils.countdownFormatToDate(left));
      return;
    }
    GameCore.off(GameCore.SECOND_TICK, this.onTick, this);
    this.limitTime.text = words_ch.btn_expire;
    this.btnBuy.interactable = false;
    GameCore.emit(GameCore.NOTIFY_UPDATE_ACT_BTN);
  }

  /** The server tells of this shop when an offer is sold. */
  private updateBuyResult(shopType?: gameconf.ShopType) {
    if (shopType !== STTriggerGift) return;
    GameCore.off(GameCore.SECOND_TICK, this.onTick, this);
    this.btnBuy.interactable = false;
    this.btnBuy.labelstring = words_ch.ShopSeckillItem;
    this.onClose();
  }

  /** After a reconnect the whole shop comes anew; the payment may have arrived meanwhile. */
  private onShop({ shop }: cmsg.CNotifyPersonalShopUpdate) {
    if (shop?.shop_type !== STTriggerGift || !this.offer) return;
    if (!shop.shop_items[this.offer.good.Id]?.left_count) this.updateBuyResult(STTriggerGift);
  }
}
