/*
 * Lists the diamond packs on sale and starts the payment for the one that is tapped. Each `init`
 * builds the rows anew, while `updateItems` only refreshes those that stand, after a purchase or a
 * change of the user's data. A tap passes the check for minors before the recharge begins.
 */
import { Component } from '#engine';
import { ShopDataMgr, type ShopItem } from '#src/data/config/shopDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { ShopTagType } from '#src/shell/gameEnum.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import type { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { refusalForMinor } from './minors.ts';
import { RechargeItemComp } from './rechargeItemComp.ts';
import type { RechargeTab } from './rechargeTab.ts';

/** The tab of the recharge window with the packs of diamonds. */
export class RechargeCtrl extends Component implements RechargeTab {
  ctrl!: ListViewCtrl;

  private views: RechargeItemComp[] = [];
  /**
   * Keeps the sound and the listener to the first `init`; without it each return to the tab would
   * add another listener.
   */
  private isSetUp = false;

  init() {
    this.node.active = true;
    if (!this.isSetUp) this.setUp();
    this.ctrl.removeAllItems();
    this.views = ShopDataMgr.getShopItemsByTag(ShopTagType.recharge).flatMap((pack) => this.addPack(pack) ?? []);
    this.ctrl.resizeContent();
  }
  hide() {
    this.node.active = false;
  }
  /**
   * Does nothing before the first `init`, as there are no rows yet, so the window may connect it
   * early.
   */
  updateItems() {
    for (const view of this.views) view.updateView();
  }

  private setUp() {
    this.isSetUp = true;
    AudioMgr.inst.playUIEffect('ui_shop');
    GameCore.listenUserInfo(0, this.updateItems, this);
  }

  private addPack(pack: ShopItem): RechargeItemComp | undefined {
    const view = ViewUtil.createPrefabNode('prefabs/win/recharge/rechargeItem')?.component(RechargeItemComp);
    if (!view) return undefined;
    view.data = pack;
    view.button.node.on('click', () => this.startPaying(pack), this);
    this.ctrl.addItem(view.node);
    return view;
  }

  private startPaying(pack: ShopItem) {
    // A refusal is shown in place of the payment, with its reason as the text.
    const refusal = refusalForMinor(pack.Price);
    if (refusal) return void WinMgr.showConfirm(refusal);
    AudioMgr.inst.playClick();
    GameCore.startRecharge(pack);
  }
}
