/*
 * Shows a good with its picture, marks, purchase limit, price and countdown. Setting `shopItem`
 * draws it all through `updateView`; afterwards `onSecond` moves the countdown on, and draws
 * everything again when the special period begins or ends. `isSpecial` governs both the price and
 * the end that is counted down to, so it has to be right before anything is drawn. When the time
 * has run out, the node is sent along with `NOTIFY_DELETE_SHOP`.
 */
import { assets, Component, type Label, type Node, type RichText, type Sprite } from '#engine';
import { gameconf } from '#proto';
import { ShopDataMgr, type ShopItem } from '#src/data/config/shopDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { DateUtils } from '#src/shell/dateUtils.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { ShopTagType } from '#src/shell/gameEnum.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import { showGoodPicture } from '#src/ui/goods/goodPicture.ts';
import { offerOf } from '#src/ui/goods/offer.ts';
import type { PriceComp } from '#src/ui/items/priceComp.ts';
import type { PriceViewComp } from '#src/ui/items/priceViewComp.ts';
import type { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { isEndless } from './endless.ts';

/** One good of the shop's grid. `isSpecial` is set before `shopItem`. */
export class ShopCommonItem extends Component {
  /** What all lies on; it lights up with the frame. */
  ground!: Sprite;
  originPrice!: PriceComp;
  shopIcon!: RuntimeImg;
  shopName!: Label;
  disableIcon!: Sprite;
  selectedIcon!: Sprite;
  buyLimitLabel!: RichText;
  priceview!: PriceViewComp;
  countdownNode!: Node;
  sellcountdownLabel!: Label;
  newIcon!: Node;
  hotIcon!: Node;
  buySold!: Node;
  buyLimitNode!: Node;

  /** Whether the special price holds. */
  isSpecial = false;

  private good!: ShopItem;
  /**
   * These two begin as the plain look, since the setters do nothing unless the value changes.
   */
  private isSelected = false;
  private isActivated = true;

  get shopItem(): ShopItem {
    return this.good;
  }
  set shopItem(good: ShopItem) {
    this.good = good;
    this.updateView();
  }
  get price(): number {
    // Only an absent special price falls back to the full one; a special price of 0 would count.
    return (this.isSpecial ? this.good.SpecialPrice : undefined) ?? this.good.Price;
  }
  set selected(isSelected: boolean) {
    if (isSelected === this.isSelected) return;
    this.isSelected = isSelected;
    this.selectedIcon.picture = isSelected ? assets.get('base/item/selected', 'picture') : undefined;
    this.ground.picture = assets.get(isSelected ? 'kit/shop/wareOn' : 'kit/shop/ware', 'picture');
  }
  /** A good that can't be bought any more is darkened. */
  set activate(isActivated: boolean) {
    if (isActivated === this.isActivated) return;
    this.isActivated = isActivated;
    this.disableIcon.picture = isActivated ? undefined : assets.get('popup/shop/bg_zz_db', 'picture');
    this.buySold.active = !isActivated;
  }

  updateView() {
    const { good } = this;
    // A good without `ClientTags` has none of the marks.
    const hasTag = (tag: ShopTagType) => !!good.ClientTags?.includes(tag);
    this.shopName.text = good.Name;
    showGoodPicture(this.shopIcon, good);
    this.newIcon.active = hasTag(ShopTagType.new);
    this.hotIcon.active = hasTag(ShopTagType.hot);
    this.updateBuyLimitData();
    this.updatePrices();

    // A good that is sold for ever, and is open already, has a countdown only during its special
    // price; one that has yet to open or has an end gets it in any case.
    const isForever = ShopDataMgr.isSellForever(good) && !ShopDataMgr.leftTimeOpen(good);
    this.countdownNode.active = !isForever || ShopDataMgr.isInSpecialDuration(good);
    this.updateSellCountDown();
  }

  updateBuyLimitData() {
    const { Id, BuyLimitCount = 0 } = this.good;
    const isLimited = ShopDataMgr.isBuyLimit(this.good);
    const bought = UserDataMgr.instance.getBuyCount(Id);
    if (isLimited) {
      // With a limit of 3, a good bought twice stays active and shows the limit; the third
      // purchase darkens it and hides the limit. Without a limit `activate` is left as it was.
      this.activate = bought < BuyLimitCount;
      this.buyLimitLabel.text = StringUtils.Format(words_ch.common_buyLimitLabel, bought, BuyLimitCount);
    }
    this.buyLimitNode.active = isLimited && bought < BuyLimitCount;
  }

  /** The price changes with its period; the grid hears when there is nothing more to count down. */
  onSecond() {
    const isSpecial = ShopDataMgr.isInSpecialDuration(this.good);
    // As long as the period is the same, only the countdown moves; the rest is drawn again just at
    // the change.
    if (isSpecial === this.isSpecial) return this.updateSellCountDown();
    this.isSpecial = isSpecial;
    this.updateView();
    // A good with an end of sale isn't done yet: its countdown goes on towards that end.
    if (!isSpecial && ShopDataMgr.isSellForever(this.good)) this.tellEnd();
  }

  private updatePrices() {
    const { CurrencyType = 0, Price, ShopBuyPriceType } = this.good;
    this.originPrice.node.active = this.isSpecial;
    if (this.isSpecial) Object.assign(this.originPrice, { currencyType: CurrencyType, price: Price });
    // A good that isn't paid for in a currency shows no price here.
    const hasCurrency = ShopBuyPriceType === gameconf.ShopBuyPriceType.SBPTCurrency;
    this.priceview.node.active = hasCurrency;
    // The offer is made with `price`, so what is shown follows `isSpecial`.
    if (hasCurrency) this.priceview.show(offerOf(this.good, this.price));
  }

  private updateSellCountDown() {
    if (!this.countdownNode.active) return;
    const { good, isSpecial } = this;
    // The start goes first: until a good opens, the time to its end is of no interest.
    const untilStart = ShopDataMgr.leftTimeOpen(good);
    if (untilStart) return this.tell(words_ch.shopsell_startCountdown, untilStart);
    const left = isSpecial ? ShopDataMgr.getSpecialTimeRemain(good) : ShopDataMgr.getSellRemainTime(good);
    // The label keeps its last text, as there is no time left to write.
    if (left <= 0) return this.tellEnd();
    // An end more than 315,360,000 s away counts as none. The node is hidden, and the check at the
    // top then skips the countdown until `updateView` decides again.
    this.countdownNode.active = !isEndless(left);
    this.tell(isSpecial ? words_ch.shopsell_specialendCountdown : words_ch.shopsell_endCountdown, left);
  }
  private tell(text: string, seconds: number) {
    this.sellcountdownLabel.text = StringUtils.Format(text, DateUtils.timeRemainDesc(seconds));
  }
  private tellEnd() {
    GameCore.emit(GameCore.NOTIFY_DELETE_SHOP, this.node);
  }
}
