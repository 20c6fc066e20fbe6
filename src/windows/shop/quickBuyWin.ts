/*
 * Sells one good in a number that the player chooses. `show` finds the good, fixes its price in
 * `offer` and subscribes; from then on a new count, new user data or a restored connection leads
 * to `showTotal`, which sets the total and the button. `buyClick` sends the purchase or tells what
 * is short. The answer reaches `onBought`, which closes the window or takes up a new offer.
 */
import { assets, type Label } from '#engine';
import { type cmsg, gameconf, ProtoBufId } from '#proto';
import { ItemDataMgr } from '#src/data/config/itemDataMgr.ts';
import { ShopDataMgr } from '#src/data/config/shopDataMgr.ts';
import { OneRequest } from '#src/net/oneRequest.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { words_ch } from '#src/shell/words.ts';
import type { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import type { CountSelect } from '#src/ui/controls/countSelect.ts';
import { buy, type Offer, offerOf } from '#src/ui/goods/offer.ts';
import { tellShortage } from '#src/ui/goods/shortage.ts';
import type { PriceViewComp } from '#src/ui/items/priceViewComp.ts';
import type { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';

const { CURTDiamond } = gameconf.CurrencyType;

/** Sells more of an item where the player lacks it. */
export class QuickBuyWin extends BaseWindow {
  icon!: RuntimeImg;
  itemName!: Label;
  promptLabel!: Label;
  countSelector!: CountSelect;
  priceView!: PriceViewComp;
  confirmBtn!: CommonBtn;

  override isBlur = true;
  override updateCurrency = false;

  /** The adventure's map for which it is bought. */
  mapId = 0;

  /** Nothing is asked before the purchase: the price stays until the server refuses it. */
  private offer: Offer | undefined;
  private buyTag = 0;
  /**
   * Tells whether a purchase is still waiting for its answer, and whether the line was lost
   * meanwhile.
   */
  private readonly request = new OneRequest(ProtoBufId.CMSG_CRESPBUYSHOPITEM);

  /** `count` is what the opener needs, so the least that is sold here. */
  override show(shopId: number | undefined, itemId = 0, count = 1, prompt = '', [buyTag = 0]: [buyTag?: number] = []) {
    const good = ShopDataMgr.getShopDataById(shopId ?? 0);
    if (!good) {
      GameCore.addActionInfo(words_ch.rechargeNoItem);
      // The way out comes before anything is subscribed or `offer` is set.
      return this.destoryNode();
    }
    AudioMgr.inst.playUIOpen();
    this.buyTag = buyTag;
    this.promptLabel.text = prompt;
    this.itemName.text = good.Name;
    if (itemId && good.IsItemIcon) this.icon.load(ItemDataMgr.getItemIconRes(itemId));
    else this.icon.spriteFrame = assets.get(ShopDataMgr.getShopIconRes(good.Id), 'picture');
    this.offer = offerOf(good);
    this.priceView.show(this.offer);

    WebSocketMgr.instance.on(ProtoBufId.CMSG_CRESPBUYSHOPITEM, this.onBought, this);
    GameCore.listenUserInfo(0, this.showTotal, this);
    GameCore.onDataRestored(this.onDataRestored, this);
    this.countSelector.node.on('valueChanged', this.showTotal, this);
    // The bounds come before the number, which is held to them: with 3 needed and a limit of 1,
    // the minimum is 1 and so is the count. Without a limit the minimum is `count` itself.
    this.countSelector.min = Math.min(count, good.MaxBuyCount ?? count);
    this.countSelector.max = good.MaxBuyCount;
    this.countSelector.num = count;
  }

  buyClick() {
    const { buyTag: tag, countSelector, mapId, offer, priceView } = this;
    // A second tap ends here while the first is waiting for its answer.
    if (!offer || this.request.isUnderWay) return;
    // `isEnough` speaks of the total last shown, so `showTotal` has to run after each change of
    // the count.
    if (priceView.isEnough) this.request.send(() => buy(offer, countSelector.num, { tag, mapId }));
    else tellShortage(offer, () => this.onClose());
  }

  private showTotal() {
    if (!this.offer) return;
    this.priceView.show(this.offer, this.countSelector.num);
    // With too few diamonds the button still works, because `buyClick` then goes on to
    // `tellShortage`; in other currencies a total that is too high disables it.
    this.confirmBtn.interactable = this.priceView.currencyType === CURTDiamond || this.priceView.isEnough;
  }

  private onBought({ error_code, shop_id }: cmsg.CRespBuyShopItem) {
    if (!this.offer) return;
    // After an error the offer is made anew from the same good, so the next attempt goes out at
    // the price that holds now.
    if (error_code) this.offer = offerOf(this.offer.good);
    else if (shop_id === this.offer.good.Id) return this.onClose();
    this.showTotal();
  }
  /** What was lacking may have been bought already. */
  private onDataRestored() {
    if (this.request.isLost) this.onClose();
    else this.showTotal();
  }
}
