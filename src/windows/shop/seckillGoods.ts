/*
 * Makes a view for each good of the flash sale and keeps the list true to the time. `build` fills
 * both the list and `views`; `updateTimes` takes what is over out of both, then asks for the stock
 * of the rest that is on sale. The answer comes in through `onStock`, which finds each view by the
 * id of its good.
 */
import { Component } from '#engine';
import type { cmsg } from '#proto';
import { ShopDataMgr } from '#src/data/config/shopDataMgr.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { ShopTagType } from '#src/shell/gameEnum.ts';
import { passOrders } from '#src/ui/goods/shopOrder.ts';
import type { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import type { ShopContent } from './shopContent.ts';
import { goodsOn } from './shopGoods.ts';
import { ShopSeckillItem } from './shopSeckillItem.ts';

/** The flash sale. It is built with the window, whose tab it marks, and goes on while another tab is shown. */
export class SeckillGoods extends Component implements ShopContent {
  ctrl!: ListViewCtrl;

  private views: ShopSeckillItem[] = [];

  build() {
    for (const good of goodsOn(ShopTagType.secKill)) {
      const view = ViewUtil.createPrefabNode('prefabs/win/shop/shopSeckillItem')?.component(ShopSeckillItem);
      if (!view) continue;
      view.shopData = good;
      passOrders(view.node, this.node);
      this.ctrl.addItem(view.node);
      this.views.push(view);
    }
    this.ctrl.resizeContent();
    // A sale may be over already, so the times are checked at once.
    this.updateTimes();
  }

  /**
   * Nothing is left to do here, as the list is kept up to date while hidden.
   */
  open() {}
  updateLimits() {
    for (const view of this.views) view.checkHasBuy();
  }

  get isUrgent(): boolean {
    return this.views.some((view) => view.isUrgent);
  }

  /** Each second: drops what is over, and asks how much is left of what is on sale. */
  updateTimes() {
    // The views are picked out once, so that the list and `views` lose the same ones.
    const over = this.views.filter((view) => !view.checkIsLegalTime());
    for (const { node } of over) this.ctrl.removeItem(node);
    this.views = this.views.filter((view) => !over.includes(view));
    const onSale = this.views.filter(({ shopData }) => ShopDataMgr.isInSellDuration(shopData));
    const { instance } = WebSocketMgr;
    // If this second is skipped for want of a connection, the next one asks again.
    if (onSale.length && instance.IsConnected) instance.ReqShopItemSellCount(onSale.map(({ shopData }) => shopData.Id));
  }
  onStock({ datas }: cmsg.CRespShopItemSellCount) {
    // An entry whose view is gone by now is passed over.
    for (const stock of datas)
      this.views.find(({ shopData }) => shopData.Id === stock.shop_item_id)?.updateRemainCount(stock);
  }
}
