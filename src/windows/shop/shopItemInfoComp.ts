/*
 * Draws the panel for one selected good and keeps the count that can be chosen within what the
 * player may and can buy. Setting `shopData` schedules `updateView`, which makes the offer, fills
 * the labels and the list, and then sets the limits and the countdown. A change of the count
 * redraws only the total. `updateCountDown` is meant to be called as time passes: it redraws the
 * whole panel when the special price begins or ends, else just the remaining time.
 */
import { Component, type Label } from '#engine';
import { gameconf } from '#proto';
import { ShopDataMgr, type ShopItem } from '#src/data/config/shopDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { DateUtils } from '#src/shell/dateUtils.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import type { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import type { CountSelect } from '#src/ui/controls/countSelect.ts';
import { type Offer, offerOf } from '#src/ui/goods/offer.ts';
import { createPackItems } from '#src/ui/items/packItems.ts';
import type { PriceViewComp } from '#src/ui/items/priceViewComp.ts';
import type { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { isEndless } from './endless.ts';

const STEP = 10;
/** Up to so many a player counts singly. */
const FEW = 4;

/** The good that is selected in the grid: what it holds, how many, and for how much. */
export class ShopItemInfoComp extends Component {
  shopItemName!: Label;
  desc!: Label;
  countdownLabel!: Label;
  priceview!: PriceViewComp;
  countSelect!: CountSelect;
  buyBtn!: CommonBtn;
  ctrl!: ListViewCtrl;

  /** Whether the special price holds; set before `shopData`. */
  isSpecial = false;

  /** As it was last drawn. */
  offer: Offer | undefined;

  private good: ShopItem | undefined;

  get shopData(): ShopItem | undefined {
    return this.good;
  }
  /** Is drawn in the next frame; none leaves an empty panel. */
  set shopData(good: ShopItem | undefined) {
    this.good = good;
    // Several changes within one frame are drawn once, with the last good. Until then `offer`
    // still belongs to the good drawn before.
    this.unschedule(this.updateView);
    this.scheduleOnce(this.updateView, 0);
  }
  /** Of one. */
  get price(): number {
    // A good without a special price keeps its normal one even in the special period; with no good
    // the price is 0.
    return (this.isSpecial ? this.good?.SpecialPrice : undefined) ?? this.good?.Price ?? 0;
  }
  get selectedCount(): number {
    return this.countSelect.num;
  }

  override onLoad() {
    this.countSelect.numStep = STEP;
    this.countSelect.node.on('valueChanged', this.showTotal, this);
  }

  updateView() {
    const { good } = this;
    // Made before the count is touched below, because `showTotal` needs it and also runs when the
    // count changes.
    this.offer = good && offerOf(good, this.price);
    for (const child of this.node.children) child.active = !!good;
    this.ctrl.removeAllItems();
    if (!good) return;
    this.shopItemName.text = good.Name;
    this.desc.text = good.Desc;
    this.countdownLabel.node.active = !ShopDataMgr.isSellForever(good);
    this.priceview.node.active = good.ShopBuyPriceType === gameconf.ShopBuyPriceType.SBPTCurrency;
    for (const { node } of createPackItems(ShopDataMgr.getShopItemPack(good) ?? [])) this.ctrl.addItem(node);
    this.ctrl.resizeContent();

    this.countSelect.stepBtnActive = mostAtOnce(good) > FEW;
    this.countSelect.num = 1;
    this.updateBuyLimit();
    this.tellTime(good);
  }

  /** How many can be bought now, by the player's means and by what is left to him of the good. */
  updateBuyLimit() {
    const { good, price } = this;
    if (!good) return;
    const { BuyLimitCount, CurrencyType = 0, Id } = good;
    // A limit of 0 or none means that the good is unlimited.
    const left = BuyLimitCount ? BuyLimitCount - UserDataMgr.instance.getBuyCount(Id) : Number.POSITIVE_INFINITY;
    const owned = GameCore.myUserData?.getCurrencyByType(CurrencyType) ?? 0;
    const affordable = price ? Math.floor(owned / price) : 0;
    this.buyBtn.interactable = left > 0;
    // The smallest bound wins: with 1000 owned at a price of 300, 10 at once and 2 left, it is
    // min(3, 10, 2) = 2. It never falls below 1, so a player who can afford none still sees the
    // price of one. Only a used-up limit disables the button.
    this.countSelect.max = Math.max(1, Math.min(affordable, mostAtOnce(good), left));
    this.showTotal();
  }

  /** The price changes with its period. */
  updateCountDown() {
    const { good } = this;
    if (!good) return;
    const isSpecial = ShopDataMgr.isInSpecialDuration(good);
    if (isSpecial === this.isSpecial) return this.tellTime(good);
    // Must be set before the redraw, since `price` and the countdown's wording depend on it.
    this.isSpecial = isSpecial;
    this.updateView();
  }

  private showTotal() {
    if (this.offer) this.priceview.show(this.offer, this.countSelect.num);
  }
  private tellTime(good: ShopItem) {
    const left = this.isSpecial ? ShopDataMgr.getSpecialTimeRemain(good) : ShopDataMgr.getSellRemainTime(good);
    const text = this.isSpecial ? words_ch.shopsell_specialendCountdown : words_ch.shopsell_endCountdown;
    // A time that is over or counts as endless leaves the text empty; exactly 0 is still shown.
    this.countdownLabel.text =
      left >= 0 && !isEndless(left) ? StringUtils.Format(text, DateUtils.timeRemainDesc(left)) : '';
  }
}

/**
 * A good without its own maximum, or with 0, falls back to the general one.
 */
const mostAtOnce = ({ MaxBuyCount }: ShopItem) => MaxBuyCount || GameCore.MAX_COUNT_BUY;
