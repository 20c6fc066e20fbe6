/*
 * Lists the goods of the special tab, with one entry for each. `open` keeps the goods it has
 * drawn, and `updateLimits` compares them with the present ones to decide between building the
 * list anew and refreshing the limits in place.
 */
import { Component } from '#engine';
import type { ShopItem } from '#src/data/config/shopDataMgr.ts';
import { ShopTagType } from '#src/shell/gameEnum.ts';
import { words_ch } from '#src/shell/words.ts';
import { passOrders } from '#src/ui/goods/shopOrder.ts';
import type { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import type { ShopContent } from './shopContent.ts';
import { goodsOn } from './shopGoods.ts';
import { ShopSpecialItem } from './shopSpecialItem.ts';

const idOf = ({ Id }: ShopItem) => Id;

/** The packs at special prices. */
export class SpecialGoods extends Component implements ShopContent {
  ctrlSpecial!: ListViewCtrl;

  private packs: readonly ShopItem[] = [];

  open() {
    this.packs = goodsOn(ShopTagType.special);
    ViewUtil.markEmpty(this.node, !this.packs.length, words_ch.BagWin);
    // Opening happens again on each visit and each change of the goods, so the old entries have to
    // go first.
    this.ctrlSpecial.removeAllItems();
    this.ctrlSpecial.fillInSlices(this.packs, (good) => {
      const view = ViewUtil.createPrefabNode('prefabs/win/shop/shopSpecialItem')?.component(ShopSpecialItem);
      if (!view) return;
      view.shopItem = good;
      // Hands the entry's purchases on to this node, where the window listens for them.
      passOrders(view.node, this.node);
      this.ctrlSpecial.addItem(view.node);
    });
  }
  /** The packs come and go with their special prices. */
  updateLimits() {
    // Arrays are equal only to themselves, so the Ids are compared as text such as "9001,9002". A
    // changed order rebuilds the list too.
    if (String(goodsOn(ShopTagType.special).map(idOf)) !== String(this.packs.map(idOf))) return this.open();
    for (const node of this.ctrlSpecial.items) node.component(ShopSpecialItem)?.updateBuyLimitData();
  }
}
