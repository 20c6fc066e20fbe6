import { Component } from '#engine';
import { ShopTagType } from '#src/shell/gameEnum.ts';
import { passOrders } from '#src/ui/goods/shopOrder.ts';
import type { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import type { ShopContent } from './shopContent.ts';
import { goodsOn } from './shopGoods.ts';
import { ShopSpecialItem } from './shopSpecialItem.ts';

/** The packs at special prices. */
export class SpecialGoods extends Component implements ShopContent {
  ctrlSpecial!: ListViewCtrl;

  open() {
    this.ctrlSpecial.removeAllItems();
    this.ctrlSpecial.fillInSlices(goodsOn(ShopTagType.special), (good) => {
      const view = ViewUtil.createPrefabNode('prefabs/win/shop/shopSpecialItem')?.component(ShopSpecialItem);
      if (!view) return;
      view.shopItem = good;
      passOrders(view.node, this.node);
      this.ctrlSpecial.addItem(view.node);
    });
  }
  updateLimits() {
    for (const node of this.ctrlSpecial.items) node.component(ShopSpecialItem)?.updateBuyLimitData();
  }
}
