/*
 * Lists the rewards of the advance pass, either as a plain preview or as a prompt with a gift for
 * sale. `show` picks the mode and the gift, `start` fills the list once, and `updateView` decides
 * anew what can be bought whenever purchases or items change. In the prompt the title counts down
 * each second, and at zero the gift is withdrawn. After a reconnect an order without an answer
 * closes the window.
 */
import type { Label, Node, RichText } from '#engine';
import { ShopDataMgr, type ShopItem } from '#src/data/config/shopDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { DateUtils } from '#src/shell/dateUtils.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import { type Offer, offerOf } from '#src/ui/goods/offer.ts';
import { ShopOrders } from '#src/ui/goods/shopOrder.ts';
import type { PriceComp } from '#src/ui/items/priceComp.ts';
import type { PriceViewComp } from '#src/ui/items/priceViewComp.ts';
import { advanceRewardsOf } from '#src/ui/items/rewardEntries.ts';
import { itemView } from '#src/ui/items/rewardViews.ts';
import type { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import type { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';

const ITEM_SCALE = 0.9;

/** All that the advance pass gives in a season; when that ends, also what the player will miss. */
export class BattlepassAdvanceRewardWin extends BaseWindow {
  rewardBg!: RuntimeImg;
  biggestRewardImg!: RuntimeImg;
  titleImg!: RuntimeImg;
  previewNode!: Node;
  promptNode!: Node;
  titleLabel!: RichText;
  rewordContent!: ListViewCtrl;
  buyBtn!: Node;
  giftNode!: Node;
  giftLabel!: Label;
  priceView!: PriceViewComp;
  originPrice!: PriceComp;

  override isBlur = true;
  override updateCurrency = false;

  /**
   * Stays undefined in the preview, which therefore never has an offer.
   */
  private gift: ShopItem | undefined;
  /** None once the gift can't be bought any more. */
  private offer: Offer | undefined;
  private readonly orders = new ShopOrders();

  override show(isPreview = true) {
    AudioMgr.inst.playUIOpen();
    const { bpData } = UserDataMgr;
    this.rewardBg.load('battlepass/bg_advance_reward');
    this.biggestRewardImg.load('battlepass/bigest_reward', true);
    this.previewNode.active = isPreview;
    this.promptNode.active = !isPreview;
    // Has to be set before `showTime` and `updateView`, since both can lead to the decision about
    // the offer. Without a season the lookup goes by id 0.
    this.gift = isPreview ? undefined : ShopDataMgr.getShopDataById(bpData.currentSeasonData?.GiftShopId ?? 0);
    if (isPreview) this.titleImg.load('battlepass/bg_huodong_biaoti');
    else GameCore.on(GameCore.SECOND_TICK, this.showTime, this);
    this.showTime();

    GameCore.on(GameCore.UPDATE_SHOP_LIMIT_DATA, this.updateView, this);
    GameCore.on(GameCore.UPDATE_ITEM, this.updateView, this);
    GameCore.onDataRestored(this.onDataRestored, this);
    this.updateView();
  }
  // Not in `show`: the list needs its size.
  override start() {
    const { currentSeason, maxLevel } = UserDataMgr.bpData;
    // The list is built for the season and the highest level at this moment, and later updates
    // don't touch it.
    for (const view of advanceRewardsOf(currentSeason, maxLevel).map(itemView)) {
      view.setScale(ITEM_SCALE);
      this.rewordContent.addItem(view);
    }
    this.rewordContent.resizeContent();
  }

  showBuy() {
    this.onClose();
    WinMgr.showWin(WinMgr.BPBuyAdvanceWin, WinMgr.None);
  }
  clickBuyGift() {
    // Does nothing once the offer is withdrawn, even if a click still arrives.
    if (this.offer) this.orders.order(this.offer);
  }

  private updateView() {
    const { gift } = this;
    const { currentTimeRemain, hasAdvanced } = UserDataMgr.bpData;
    this.buyBtn.active = !hasAdvanced;
    // Applies only to goods with a purchase limit, and one purchase is enough; a gift without a
    // limit stays on offer.
    const isBought = !!gift && ShopDataMgr.isBuyLimit(gift) && UserDataMgr.instance.getBuyCount(gift.Id) > 0;
    // A remaining time of 0 counts as false, so the end of the season takes the offer away as
    // well.
    this.offer = gift && currentTimeRemain && !isBought ? offerOf(gift) : undefined;
    this.giftNode.active = !!this.offer;
    // The node is hidden by now, so its texts and prices may stay as they were.
    if (!gift || !this.offer) return;
    this.giftLabel.text = gift.Name;
    this.priceView.show(this.offer);
    // The original price comes from the shop entry itself, beside the price of the offer.
    Object.assign(this.originPrice, { currencyType: gift.CurrencyType ?? 0, price: gift.Price });
  }
  /** The gift may have been bought already. */
  private onDataRestored() {
    // The answer was lost with the connection, so the order may have been carried out; closing
    // prevents a second one from here.
    if (this.orders.isLost) this.onClose();
    else this.updateView();
  }
  private showTime() {
    const { currentSeason, currentTimeRemain } = UserDataMgr.bpData;
    // While the line is restored there is no season.
    if (!currentSeason) return;
    const left = DateUtils.timeRemainDesc(currentTimeRemain);
    // Its second line is indented for a label that doesn't centre its lines.
    this.titleLabel.text = StringUtils.Format(words_ch.bp_prompt_title, left).replace(/\n +/, '\n');
    // Before the end a second changes only the title. At 0 the gift has to be judged again, as no
    // other event need come then.
    if (!currentTimeRemain) this.updateView();
  }
}
