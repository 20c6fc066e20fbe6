/*
 * Shows one good of the preview: its item, its name, and its price in the item that pays for it.
 */
import { Component, type Label } from '#engine';
import { ItemDataMgr } from '#src/data/config/itemDataMgr.ts';
import type { ShopItem } from '#src/data/config/shopDataMgr.ts';
import type { ItemComp } from '#src/ui/items/itemComp.ts';
import type { PriceViewComp } from '#src/ui/items/priceViewComp.ts';

/** A good in the preview of the guild's shop. */
export class GuildShopItemPreview extends Component {
  item!: ItemComp;
  itemName!: Label;
  preview!: PriceViewComp;

  /**
   * Only the first entry of the pack is shown; with no entry the item is left as it was.
   */
  setData({ ItemPack: [pack] = [], Name, Price, RequireItemId = 0 }: ShopItem) {
    if (pack) this.item.item = ItemDataMgr.createItemData(pack);
    this.itemName.text = Name;
    this.preview.itemId = RequireItemId;
    this.preview.price = Price;
  }
}
