/*
 * Sells levels of the pass in a number the player picks. `show` turns the shop id into an offer,
 * the selector's count is priced in units of experience, and `clickBuy` either sends the purchase
 * or tells of the shortage, depending on what `priceView` holds. So the price has to be drawn
 * again when the count, the level or the experience changes. The window closes on the matching
 * answer, or after a restored connection if its request was lost.
 */
import { type cmsg, ProtoBufId } from '#proto';
import { ShopDataMgr } from '#src/data/config/shopDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { OneRequest } from '#src/net/oneRequest.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import type { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import type { CountSelect } from '#src/ui/controls/countSelect.ts';
import { buy, type Offer, offerOf } from '#src/ui/goods/offer.ts';
import { tellShortage } from '#src/ui/goods/shortage.ts';
import type { PriceViewComp } from '#src/ui/items/priceViewComp.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';

/** What one piece of the good brings. */
const EXP_PER_UNIT = 1000;

/** Sells levels of the pass. */
export class BattlepassBuyLevelWin extends BaseWindow {
  countSelector!: CountSelect;
  priceView!: PriceViewComp;
  buyBtn!: CommonBtn;

  override isBlur = true;
  override updateCurrency = false;

  /** Nothing is asked before the purchase: the price stays until the server refuses it. */
  private offer: Offer | undefined;
  private readonly request = new OneRequest(ProtoBufId.CMSG_CRESPBUYSHOPITEM);

  override show(shopId?: number) {
    AudioMgr.inst.playUIOpen();
    const good = ShopDataMgr.getShopDataById(shopId ?? 0);
    // An id without a good leaves no offer; `clickBuy` and `showPrice` then return at once.
    this.offer = good && offerOf(good);
    WebSocketMgr.instance.on(ProtoBufId.CMSG_CRESPBUYSHOPITEM, this.onBought, this);
    GameCore.on(GameCore.NOTIFY_UPDATEBATTLEPASS, this.updateView, this);
    GameCore.on(GameCore.SECOND_TICK, this.updateButton, this);
    GameCore.onDataRestored(this.onDataRestored, this);
    this.countSelector.node.on('valueChanged', this.showPrice, this);
    this.countSelector.num = 1;
    this.updateView();
  }

  clickBuy() {
    const { countSelector, offer, priceView } = this;
    // While a purchase waits for its answer a further press does nothing, so one choice is not
    // bought twice.
    if (!offer || !countSelector.num || this.request.isUnderWay) return;
    if (priceView.isEnough) this.request.send(() => buy(offer, countSelector.num));
    else tellShortage(offer);
  }

  /** The level may rise while the player chooses. */
  private updateView() {
    const { currentLevel, maxLevel } = UserDataMgr.bpData;
    this.countSelector.max = Math.max(0, maxLevel - currentLevel);
    this.showPrice();
    this.updateButton();
  }
  private updateButton() {
    this.buyBtn.interactable = UserDataMgr.bpData.currentTimeRemain > 0;
  }
  /** Half a level costs as much as a whole one. */
  private showPrice() {
    if (!this.offer) return;
    const { bpData } = UserDataMgr;
    // Experience already gained counts towards the target. If the chosen level needs 12000 and the
    // player has 9400, 2600 are missing, which makes 3 units.
    const missing = bpData.getExpByLevel(bpData.currentLevel + this.countSelector.num) - (bpData.data?.exp ?? 0);
    const units = Math.max(1, Math.ceil(missing / EXP_PER_UNIT));
    this.priceView.show(this.offer, units);
  }
  private onBought({ error_code, shop_id }: cmsg.CRespBuyShopItem) {
    if (!this.offer) return;
    // A refusal keeps the window open. The offer is made anew from the same good, and its price is
    // drawn below.
    if (error_code) this.offer = offerOf(this.offer.good);
    else if (shop_id === this.offer.good.Id) return this.onClose();
    this.showPrice();
  }
  /** The levels may have been bought already. */
  private onDataRestored() {
    if (this.request.isLost) this.onClose();
    else this.updateView();
  }
}
