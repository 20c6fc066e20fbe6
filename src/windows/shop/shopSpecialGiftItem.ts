import { Component, type Label, type Node } from '#engine';
import { ShopDataMgr, type ShopItem } from '#src/data/config/shopDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { DateUtils } from '#src/shell/dateUtils.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import type { CommonBtn } from '#src/ui/controls/commonBtn.ts';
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

  private good: ShopItem | undefined;
  private secondsLeft = 0;

  set shopItem(good: ShopItem | undefined) {
    this.good = good;
    this.secondsLeft = secondsOfToday();
    this.updateView();
  }

  override onLoad() {
    GameCore.on(GameCore.NOTIFY_UPDATE_PERSON_SHOP, this.updateView, this);
  }

  updateView() {
    const { good } = this;
    this.body.active = !!good;
    if (!good) return;
    this.itemName.text = good.Name;
    fillSlots([this.slot], ShopDataMgr.getShopItemPack(good) ?? []);
    this.showTime();

    const discount = Math.round((this.price / good.Price) * FULL_PRICE);
    this.discountNode.active = discount < FULL_PRICE;
    this.discountLabel.text = discount + words_ch.disCount;
    this.originPrice.text = priceText(good.Price);
    strike(this.line, this.originPrice);
    this.updateLimit(good);
  }

  onTick() {
    if (!this.good) return;
    this.secondsLeft = Math.max(0, this.secondsLeft - 1) || secondsOfToday();
    this.showTime();
  }

  buyShopItem() {
    if (this.good) this.node.emit('requestBuy', this.good, this.price, 1);
  }

  private updateLimit({ Id }: ShopItem) {
    const offer = UserDataMgr.activityData.specialSuperDailyShop?.shop_items[Id];
    const total = offer?.total_count || 1;
    const left = offer?.left_count ?? 0;
    const isBought = !!offer && left < total;
    if (offer) this.buyLimitLabel.text = StringUtils.Format(words_ch.free_gift, total - left, total);
    this.buyBtn.interactable = !isBought;
    this.buyBtn.labelstring = isBought ? words_ch.ShopSeckillItem : priceText(this.price);
  }
  private showTime() {
    this.timeLabel.text = StringUtils.Format(words_ch.limit_time, DateUtils.countdownFormatToDate(this.secondsLeft));
  }
  private get price(): number {
    return this.good?.SpecialPrice ?? this.good?.Price ?? 0;
  }
}

const secondsOfToday = () => DateUtils.getDateZeroLeft(GameCore.serverTimeStamp);
