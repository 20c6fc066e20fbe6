/*
 * Shows one good at its special price with a countdown, its discount, how much of it has been
 * bought and a buy button. Setting `shopItem` wraps the good in an offer, restarts the countdown
 * and redraws; the event connected in `onLoad` redraws from the same stored offer. Without an
 * offer the body is hidden, and ticks and purchases do nothing. The purchase itself is left to
 * `requestBuy`.
 */
import { Component, type Label, type Node } from '#engine';
import { ShopDataMgr, type ShopItem } from '#src/data/config/shopDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { DateUtils } from '#src/shell/dateUtils.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import type { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { type Offer, offerOf } from '#src/ui/goods/offer.ts';
import { requestBuy } from '#src/ui/goods/shopOrder.ts';
import type { ItemComp } from '#src/ui/items/itemComp.ts';
import { fillSlots } from '#src/ui/items/packItems.ts';
import { priceText } from '#src/ui/items/priceText.ts';
import { strike } from '#src/ui/items/strike.ts';

/** A tenth of the price is the unit of Chinese discounts. */
const FULL_PRICE = 10;

/** The one offer that the server has chosen for the player today. */
export class ShopSpecialGiftItem extends Component {
  /** All of it: hidden while there is no offer. */
  body!: Node;
  itemName!: Label;
  slot!: ItemComp;
  timeLabel!: Label;
  discountNode!: Node;
  discountLabel!: Label;
  originPrice!: Label;
  /** Over the full price. */
  line!: Node;
  buyLimitLabel!: Label;
  buyBtn!: CommonBtn;

  private offer: Offer | undefined;
  private secondsLeft = 0;

  set shopItem(good: ShopItem | undefined) {
    this.offer = good && offerOf(good, good.SpecialPrice);
    this.secondsLeft = secondsOfToday();
    this.updateView();
  }

  override onLoad() {
    // The event can come before a good is set; `updateView` then finds no offer and just hides the
    // body.
    GameCore.on(GameCore.NOTIFY_UPDATE_PERSON_SHOP, this.updateView, this);
  }

  updateView() {
    const { offer } = this;
    this.body.active = !!offer;
    if (!offer) return;
    const { good, price } = offer;
    this.itemName.text = good.Name;
    fillSlots([this.slot], ShopDataMgr.getShopItemPack(good) ?? []);
    this.showTime();

    // A price of 25 against a full 30 gives 8.33 and so 8. At 49 of 50 the 9.8 rounds up to 10,
    // which counts as no discount and hides the badge.
    const discount = Math.round((price / good.Price) * FULL_PRICE);
    this.discountNode.active = discount < FULL_PRICE;
    this.discountLabel.text = discount + words_ch.disCount;
    this.originPrice.text = priceText(good.Price);
    strike(this.line, this.originPrice);
    this.updateLimit(offer);
  }

  onTick() {
    if (!this.offer) return;
    // The step from 1 gives 0, which `||` takes as missing, so the count starts over with what the
    // server's clock leaves of the day.
    this.secondsLeft = Math.max(0, this.secondsLeft - 1) || secondsOfToday();
    this.showTime();
  }

  buyShopItem() {
    if (this.offer) requestBuy(this, this.offer);
  }

  private updateLimit({ good, price }: Offer) {
    const stock = UserDataMgr.activityData.specialSuperDailyShop?.shop_items[good.Id];
    const total = stock?.total_count || 1;
    const left = stock?.left_count ?? 0;
    // Without a stock entry the offer counts as not bought, whatever `total` and `left` have
    // fallen back to.
    const isBought = !!stock && left < total;
    // The first number is what is used up: with 1 left of 1 it is 0, with none left it is 1.
    if (stock) this.buyLimitLabel.text = StringUtils.Format(words_ch.free_gift, total - left, total);
    this.buyBtn.interactable = !isBought;
    this.buyBtn.labelstring = isBought ? words_ch.ShopSeckillItem : priceText(price);
  }
  private showTime() {
    this.timeLabel.text = StringUtils.Format(words_ch.limit_time, DateUtils.countdownFormatToDate(this.secondsLeft));
  }
}

const secondsOfToday = () => DateUtils.getDateZeroLeft(GameCore.serverTimeStamp);
