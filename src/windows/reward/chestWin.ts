/*
 * Builds one row for each item in the chest's config, with the count text taken from a second list
 * beside it.
 */
import { ItemDataMgr } from '#src/data/config/itemDataMgr.ts';
import type { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';
import { ChestPreviewItem } from './chestPreviewItem.ts';

/** Lists what a chest may hold. */
export class ChestWin extends BaseWindow {
  listCtrl!: ListViewCtrl;

  override isBlur = true;

  override show(chestId: number) {
    const { ShowItems = [], ItemRandomCount = [] } = ItemDataMgr.getItemDataById(chestId) ?? {};
    // The two lists are matched by index, so if their lengths differ nothing is listed. An unknown
    // chest gives two empty lists and no rows.
    if (ShowItems.length !== ItemRandomCount.length) return;
    for (const [i, pack] of ShowItems.entries()) {
      const row = ViewUtil.createChestPreviewItemItem()!;
      row.component(ChestPreviewItem)!.setData(ItemDataMgr.createItemData(pack), ItemRandomCount[i]);
      this.listCtrl.addItem(row);
    }
    this.listCtrl.resizeContent();
  }
}
