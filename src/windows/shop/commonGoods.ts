/*
 * Fills a grid with the goods of the open tab and keeps one of them selected, whose details and
 * buying limit stand in a panel. `open` sets the tab and fills; `fill` makes the views and selects
 * the first; a touch selects another, and the buy click orders what the panel holds. An ended sale
 * leads to the same `fill`, after a short wait.
 */
import { Component } from '#engine';
import type { ShopItem } from '#src/data/config/shopDataMgr.ts';
import { ShopDataMgr } from '#src/data/config/shopDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { ShopTagType } from '#src/shell/gameEnum.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { requestBuy } from '#src/ui/goods/shopOrder.ts';
import { Choice } from '#src/ui/lists/choice.ts';
import type { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { ShopCommonItem } from './shopCommonItem.ts';
import type { ShopContent } from './shopContent.ts';
import { goodsOn } from './shopGoods.ts';
import type { ShopItemInfoComp } from './shopItemInfoComp.ts';

/** Several sales may end in the same second: the grid is filled anew once, that much later. */
const REFILL_SECONDS = 0.1;

/** The goods of a tab in a grid, with the details of the selected one. */
export class CommonGoods extends Component implements ShopContent {
  ctrl!: ListViewCtrl;
  shopItemInfo!: ShopItemInfoComp;

  private tab = ShopTagType.diamond;
  private views: ShopCommonItem[] = [];
  private readonly choice = new Choice<ShopCommonItem>();

  override onLoad() {
    GameCore.on(GameCore.NOTIFY_DELETE_SHOP, this.onSaleEnded, this);
    GameCore.listenUserInfo(0, this.shopItemInfo.updateBuyLimit, this.shopItemInfo);
  }

  open(tab: ShopTagType) {
    // A refill still waiting would empty the new tab once more and drop the player's choice.
    this.unschedule(this.fill);
    this.tab = tab;
    this.spreadColumns();
    this.fill();
  }
  onSecond() {
    // While slices are still coming, this reaches the views made so far.
    for (const view of this.views) view.onSecond();
    this.shopItemInfo.updateCountDown();
  }
  updateLimits() {
    for (const view of this.views) view.updateBuyLimitData();
    this.shopItemInfo.updateBuyLimit();
  }
  clickCommonBuy() {
    const { offer, selectedCount } = this.shopItemInfo;
    if (offer) requestBuy(this, offer, selectedCount);
  }

  /** On phones the list is wider, but not by whole columns. */
  private spreadColumns() {
    const { ctrl } = this;
    ctrl.initViewRect();
    const { column, itemWidth, scrollView } = ctrl;
    // One gap more than columns, as both edges get one: 3 columns of 300 in a width of 1000 leave
    // 100, so each gap is 25.
    ctrl.spacingx = Math.floor((scrollView.node.width - column * itemWidth) / (column + 1));
  }
  private fill() {
    this.choice.switchTo(undefined);
    this.ctrl.removeAllItems();
    this.views = [];
    this.ctrl.fillInSlices(goodsOn(this.tab), (good) => this.addView(good));
    // Takes the first of the goods added so far; with none, the panel is emptied.
    this.select(this.views[0]);
  }
  private addView(good: ShopItem) {
    const view = ViewUtil.createPrefabNode('prefabs/win/shop/shopCommonItem')?.component(ShopCommonItem);
    if (!view) return;
    view.isSpecial = ShopDataMgr.isInSpecialDuration(good);
    view.shopItem = good;
    view.node.on('touchEnd', () => this.onTouch(view), this);
    this.ctrl.addItem(view.node);
    this.views.push(view);
  }

  private onTouch(view: ShopCommonItem) {
    AudioMgr.inst.playClick();
    this.select(view);
  }
  /** Without a view the panel is empty, and sells nothing. */
  private select(view: ShopCommonItem | undefined) {
    this.choice.switchTo(view);
    this.shopItemInfo.isSpecial = !!view?.isSpecial;
    this.shopItemInfo.shopData = view?.shopItem;
  }

  private onSaleEnded() {
    if (!this.node.activeInTree || this.tab === ShopTagType.recommend) return;
    // Each ended sale starts the wait again: two that end 0.05 seconds apart lead to one fill,
    // 0.15 seconds after the first.
    this.unschedule(this.fill);
    this.scheduleOnce(this.fill, REFILL_SECONDS);
  }
}
