/*
 * Fills one entry of the special offers with a good's name, its items, how its worth compares with
 * its price, and its buy limit. Setting `shopItem` builds the offer and draws everything, while
 * `updateBuyLimitData` redraws just the limit and the button and can be repeated as purchases are
 * counted. That method and `buyShopItem` read the stored offer, so the good has to be set first.
 */
import { Component, type Label, type Layout, type Node, type RichText } from '#engine';
import { ShopDataMgr, type ShopItem } from '#src/data/config/shopDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import type { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { type Offer, offerOf } from '#src/ui/goods/offer.ts';
import { requestBuy } from '#src/ui/goods/shopOrder.ts';
import type { ItemComp } from '#src/ui/items/itemComp.ts';
import { fillSlots } from '#src/ui/items/packItems.ts';
import { priceText } from '#src/ui/items/priceText.ts';

const LIMIT_COLOR = '#316f8f';
/** Between full slots, and how much more each empty one leaves. */
const GAP = { least: 4, more: 8 };

/** A pack for real money at a special price. */
export class ShopSpecialItem extends Component {
  itemName!: Label;
  slots: ItemComp[] = [];
  row!: Layout;
  /** How much more the pack is worth. */
  valueNode!: Node;
  valueLabel!: Label;
  buyLimitLabel!: RichText;
  buyBtn!: CommonBtn;

  private offer!: Offer;

  set shopItem(good: ShopItem) {
    this.offer = offerOf(good, good.SpecialPrice);
    const packs = ShopDataMgr.getShopItemPack(good) ?? [];
    this.itemName.text = good.Name;
    fillSlots(this.slots, packs);
    // Fewer items stand further apart: three slots with one item give 4 + 8 * 2 = 20, full slots
    // give 4.
    this.row.spacing = GAP.least + GAP.more * (this.slots.length - packs.length);

    // A full price of 30 sold for 20 is worth 1.5 times as much, shown as 150. A ratio of 1 or
    // less hides the badge.
    const worth = good.Price / this.offer.price;
    this.valueNode.active = worth > 1;
    this.valueLabel.text = worth > 1 ? StringUtils.Format(words_ch.btn_chaozhi, Math.ceil(worth * 100)) : '';
    this.updateBuyLimitData();
  }

  updateBuyLimitData() {
    const { good, price } = this.offer;
    const { Id, BuyLimitCount = 0 } = good;
    const isLimited = ShopDataMgr.isBuyLimit(good);
    // The limit has to be checked first: `BuyLimitCount` falls back to 0, and a good without a
    // limit would otherwise be sold out at 0 purchases.
    const isSoldOut = isLimited && UserDataMgr.instance.getBuyCount(Id) >= BuyLimitCount;
    this.buyLimitLabel.node.active = isLimited;
    this.buyLimitLabel.text = StringUtils.Format(words_ch.common_buyLimitLabel3, LIMIT_COLOR, BuyLimitCount);
    this.buyBtn.interactable = !isSoldOut;
    this.buyBtn.labelstring = isSoldOut ? words_ch.ShopSeckillItem : priceText(price);
  }

  buyShopItem() {
    requestBuy(this, this.offer);
  }
}
