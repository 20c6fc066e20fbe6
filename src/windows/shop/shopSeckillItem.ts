/*
 * Shows one good of the limited sale, with its countdown, its remaining stock and a cover once it
 * is bought or sold out. Setting `shopData` draws it with the full stock from the table;
 * `updateRemainCount` then corrects that from the server's figures. `checkIsLegalTime` has to be
 * called repeatedly to keep the countdown and the warning right, and `isUrgent` builds on the
 * warning it last set. The time decides what a press does: order, tell how long to wait, or
 * nothing.
 */
import { assets, Component, type Label, type Node, type RichText, type Sprite } from '#engine';
import type { cmsg } from '#proto';
import { ShopDataMgr, type ShopItem } from '#src/data/config/shopDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { DateUtils } from '#src/shell/dateUtils.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { ShopTagType } from '#src/shell/gameEnum.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import { type Offer, offerOf } from '#src/ui/goods/offer.ts';
import { requestBuy } from '#src/ui/goods/shopOrder.ts';
import type { PriceComp } from '#src/ui/items/priceComp.ts';
import type { PriceViewComp } from '#src/ui/items/priceViewComp.ts';
import type { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { isEndless } from './endless.ts';

/** Less than so many seconds before the sale begins or ends, players are warned. */
const SOON = 3600;

/** A good of which there are only so many for all players. */
export class ShopSeckillItem extends Component {
  shopName!: Label;
  shopIcon!: RuntimeImg;
  priceview!: PriceViewComp;
  originPrice!: PriceComp;
  countdownNode!: Node;
  countdownLabel!: Label;
  warningIcon!: Node;
  countLabel!: RichText;
  /** Over a good that can't be bought any more. */
  greyBg!: Node;
  statusIcon!: Sprite;
  statusLabel!: Label;
  buyBtn!: Node;

  remainCount = 0;

  private good!: ShopItem;
  private offer!: Offer;

  get shopData(): ShopItem {
    return this.good;
  }
  set shopData(good: ShopItem) {
    this.good = good;
    // The offer is made at the special price, while the normal one is shown beside it as the
    // original.
    this.offer = offerOf(good, good.SpecialPrice);
    const { CurrencyType = 0, Id, Price, SeckillTotalCount = 0 } = good;
    this.shopName.text = good.Name;
    if (good.ClientTags?.includes(ShopTagType.exclusiveIcon)) this.shopIcon.load(`shop/seckill/${Id}`);
    else this.shopIcon.spriteFrame = assets.get(ShopDataMgr.getShopIconRes(Id), 'picture');
    this.priceview.show(this.offer);
    Object.assign(this.originPrice, { currencyType: CurrencyType, price: Price });
    // Until the server has told how many are sold, the whole stock counts as left. It must be set
    // before `checkHasBuy`, which takes 0 for sold out.
    this.remainCount = SeckillTotalCount;
    this.countLabel.text = StringUtils.Format(words_ch.seckill_totalcount, SeckillTotalCount);
    this.checkIsLegalTime();
    this.checkHasBuy();
  }

  get warningActive(): boolean {
    return this.warningIcon.active;
  }
  get hasBuy(): boolean {
    return UserDataMgr.instance.getBuyCount(this.good.Id) > 0;
  }
  /** Whether it calls for the player: on sale and still to be had, or about to begin. */
  get isUrgent(): boolean {
    return ShopDataMgr.isInSellDuration(this.good) ? this.remainCount > 0 && !this.hasBuy : this.warningActive;
  }

  /** Whether the good is to be seen now; brings its countdown up to date. */
  checkIsLegalTime(): boolean {
    const { good } = this;
    const isShown = ShopDataMgr.canShow(good);
    const untilStart = ShopDataMgr.leftTimeOpen(good);
    // Before the start this is the time until it, and once that is 0, the time until the end. With
    // 1800 seconds to the start the warning is on and the text speaks of the start; with 7200 left
    // of a running sale it is off.
    const left = untilStart || ShopDataMgr.getSellRemainTime(good);
    // Set before the early return, so that a good no longer shown doesn't keep its warning.
    this.warningIcon.active = isShown && left < SOON;
    if (!isShown) return false;
    this.countdownNode.active = !isEndless(left);
    const text = untilStart ? words_ch.seckill_startCoutndown : words_ch.shopsell_endCountdown;
    this.countdownLabel.text = StringUtils.Format(text, DateUtils.timeRemainDesc(left));
    return true;
  }

  updateRemainCount({ sell_count, total_count }: cmsg.CRespShopItemSellCount_ShopItemSellCountData) {
    // Of 100 with 30 sold, 70 are left and the text for the remainder is used; with none sold it
    // is the text for the total. More sold than there were counts as 0 and so as sold out.
    this.remainCount = Math.max(0, total_count - sell_count);
    const text = this.remainCount === total_count ? words_ch.seckill_totalcount : words_ch.seckill_remaincount;
    this.countLabel.text = StringUtils.Format(text, this.remainCount);
    this.checkHasBuy();
  }
  checkHasBuy() {
    // The player's own purchase comes first: who has bought the good sees that, even when it is
    // sold out as well.
    if (this.hasBuy) this.end('popup/shop/bg_bought', words_ch.ShopSeckillItem);
    else if (!this.remainCount) this.end('popup/shop/bg_sold', words_ch.ShopSeckillItem1);
  }

  requestBuy() {
    const { good } = this;
    const untilStart = ShopDataMgr.leftTimeOpen(good);
    // The call is to the imported function, not to this method of the same name. After the end of
    // the sale neither branch applies and the press does nothing.
    if (ShopDataMgr.isInSellDuration(good)) requestBuy(this, this.offer);
    else if (untilStart)
      GameCore.addActionInfo(StringUtils.Format(words_ch.seckill_startCountInfo, DateUtils.timeRemainDesc(untilStart)));
  }

  private end(mark: string, word: string) {
    this.statusIcon.picture = assets.get(mark, 'picture');
    this.statusLabel.text = word;
    this.greyBg.active = true;
    this.buyBtn.active = false;
  }
}
