/*
 * Draws one advance pass with its picture, price and contents as soon as `rechargeData` is set,
 * and starts the payment when it is pressed. Whoever holds the tile calls `updateView` when the
 * pass or the season changes, as it subscribes to nothing itself.
 */
import { Component, type Node } from '#engine';
import type { ShopItem } from '#src/data/config/shopDataMgr.ts';
import { ShopDataMgr } from '#src/data/config/shopDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import type { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { createPackItems } from '#src/ui/items/packItems.ts';
import { priceText } from '#src/ui/items/priceText.ts';
import type { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';

const ITEM_SCALE = 0.7;

/** One of the advance passes, for real money. */
export class BuyAdvanceItem extends Component {
  bg!: RuntimeImg;
  rewardContent!: Node;
  buyBtn!: CommonBtn;

  private good: ShopItem | undefined;

  get rechargeData(): ShopItem | undefined {
    return this.good;
  }
  set rechargeData(good: ShopItem | undefined) {
    this.good = good;
    // Without a good the earlier drawing stays, but `clickBuy` does nothing.
    if (!good) return;
    this.bg.load(`battlepass/bg_advance_${good.Id}`);
    this.buyBtn.labelstring = priceText(good.Price);
    // The good can be set more than once; the old contents would otherwise stand beside the new.
    this.rewardContent.destroyChildren();
    const packs = ShopDataMgr.getShopItemPack(good) ?? [];
    for (const { node } of createPackItems(packs, ITEM_SCALE)) this.rewardContent.addChild(node);
    this.updateView();
  }

  /** Nobody pays for the pass twice, nor for that of a season which is over. */
  updateView() {
    const { currentTimeRemain, hasAdvanced } = UserDataMgr.bpData;
    this.buyBtn.interactable = !hasAdvanced && currentTimeRemain > 0;
  }

  clickBuy() {
    if (this.good) GameCore.startRecharge(this.good);
  }
}
