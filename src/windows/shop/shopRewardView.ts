/*
 * Fills a page with one pack: its name, its price, the items it gives and how many times it has
 * been bought. `init` does all the drawing and keeps the offer that `buyClick` orders, so it must
 * run before the button can be pressed. Nothing here listens for purchases; the count and the
 * button are brought up to date by another `init`.
 */
import { Component, type Label } from '#engine';
import { gameconf } from '#proto';
import { GameStyles } from '#src/data/config/gameStyles.ts';
import { ItemDataMgr } from '#src/data/config/itemDataMgr.ts';
import type { ItemPack } from '#src/data/config/sheets/sheet.ts';
import { ShopDataMgr, type ShopItem } from '#src/data/config/shopDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import type { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { type Offer, offerOf } from '#src/ui/goods/offer.ts';
import { requestBuy } from '#src/ui/goods/shopOrder.ts';
import { createPackItem } from '#src/ui/items/packItems.ts';
import type { PriceViewComp } from '#src/ui/items/priceViewComp.ts';
import type { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';

/** Instead of a chest, what may be in it. */
function openedPack({ Id, Count }: ItemPack): ItemPack[] {
  const row = ItemDataMgr.getItemDataById(Id);
  // A pack of one chest that shows two items and one plain item becomes three entries. A chest
  // that has nothing to show adds none, and an item without a row in the table is kept as it is.
  return row?.ItemType === gameconf.ItemType.ITChest ? (row.ShowItems ?? []) : [{ Id, Count }];
}

/** Another page for the shop's window display: any pack, with all that it gives. No tab shows it. */
export class ShopRewardView extends Component {
  packName!: Label;
  goods!: ListViewCtrl;
  priceview!: PriceViewComp;
  buyLimitLabel!: Label;
  buyBtn!: CommonBtn;

  private offer!: Offer;

  init(good: ShopItem) {
    this.offer = offerOf(good);
    const { BuyLimitCount = 0, Id } = good;
    this.packName.text = good.Name;
    this.buyBtn.init(GameStyles.btn_yellow5);
    this.buyBtn.labelstring = words_ch.btn_buy;
    this.priceview.show(this.offer);
    this.goods.removeAllItems();
    this.goods.fillInSlices((ShopDataMgr.getShopItemPack(good) ?? []).flatMap(openedPack), (pack) => {
      // An entry for which no item can be made is left out of the list.
      const item = createPackItem(pack);
      if (item) this.goods.addItem(item.node);
    });

    const bought = UserDataMgr.instance.getBuyCount(Id);
    this.buyLimitLabel.node.active = BuyLimitCount > 0;
    this.buyLimitLabel.text = StringUtils.Format(words_ch.first_buyLimitCount, bought, BuyLimitCount);
    // A limit of 0 means unlimited: the label is hidden and the button stays on. With a limit of 3
    // the button is on after 2 purchases and off after the third.
    this.buyBtn.interactable = !BuyLimitCount || bought < BuyLimitCount;
  }

  buyClick() {
    requestBuy(this, this.offer);
  }
}
