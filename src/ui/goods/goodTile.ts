import { Component, type Label, type Node } from '#engine';
import { ShopDataMgr, type ShopItem } from '#src/data/config/shopDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import type { PriceViewComp } from '../items/priceViewComp.ts';
import type { RuntimeImg } from '../runtime/runtimeImg.ts';
import { showGoodPicture } from './goodPicture.ts';
import { type Offer, offerOf } from './offer.ts';

/** A good among the tiles of a `GoodShopView`. Who may have it, each shop says in its own class. */
export class GoodTile extends Component {
  /** Round the selected tile. */
  border!: Node;
  shopImg!: RuntimeImg;
  shopItemName!: Label;
  shopItemCountLabel!: Label;
  priceview!: PriceViewComp;
  buyLimitNode!: Node;
  buyLimitLabel!: Label;
  maskNode!: Node;
  soldOutNode!: Node;

  private id = 0;

  get shopId(): number {
    return this.id;
  }
  /** A tile out of view is drawn when it is first seen. */
  set shopId(id: number) {
    this.id = id;
    if (this.life.loaded) this.updateView();
  }
  get good(): ShopItem | undefined {
    return ShopDataMgr.getShopDataById(this.id);
  }
  /** What it costs now. */
  get offer(): Offer | undefined {
    return this.good && offerOf(this.good);
  }
  /** Whether the player may have it at all. */
  get isUnlocked(): boolean {
    return true;
  }
  /** How many he can still buy; nothing without a limit. */
  get left(): number | undefined {
    const { good } = this;
    if (!good || !ShopDataMgr.isBuyLimit(good)) return undefined;
    return Math.max(0, (good.BuyLimitCount ?? 0) - UserDataMgr.instance.getBuyCount(good.Id));
  }
  get isSoldOut(): boolean {
    return this.left === 0;
  }
  set selected(isSelected: boolean) {
    this.border.active = isSelected;
  }

  override onLoad() {
    this.updateView();
  }

  updateView() {
    const { isSoldOut, left, offer } = this;
    if (!offer) return;
    const { good } = offer;
    showGoodPicture(this.shopImg, good);
    this.shopItemName.text = good.Name;
    this.shopItemCountLabel.text = String(good.ItemPack?.[0]?.Count ?? '');
    this.priceview.show(offer);
    this.buyLimitNode.active = left !== undefined;
    const limit = good.BuyLimitCount ?? 0;
    this.buyLimitLabel.text = StringUtils.Format(words_ch.common_buyLimitLabel2, limit - (left ?? 0), limit);
    this.maskNode.active = this.soldOutNode.active = isSoldOut;
  }
}
