/*
 * Builds a grid of items and fills it through the game's own list, in slices rather than at once.
 * The list has to come from `createItemGrid`, and `showItems` puts it on the stage.
 */
import { instantiate, stage } from '#engine';
import { ScrollList } from '#kit';
import { ItemDataMgr } from '#src/data/config/itemDataMgr.ts';
import { JsonUtil } from '#src/data/config/jsonUtil.ts';
import { ItemComp } from '#src/ui/items/itemComp.ts';
import { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';

/** A grid as the bag has it: nine columns, five rows in view. */
export function createItemGrid(): ListViewCtrl {
  // Nine columns take 9 × 118 + 8 × 20 = 1222 of the 1290, five rows 5 × 118 + 4 × 16 = 654 of the
  // 660.
  const cells = { itemWidth: 118, itemHeight: 118, spacingx: 20, spacingy: 16 };
  const node = instantiate(<ScrollList width={1290} height={660} list={cells} />);
  return node.component(ListViewCtrl) as ListViewCtrl;
}

export function showItems(list: ListViewCtrl, count: number) {
  stage.world.addChild(list.node);
  const rows = JsonUtil.rows('item', 'ItemConf');
  // Ids start again when `count` exceeds the table, while the counts go on rising.
  const packs = Array.from({ length: count }, (_, i) => ({ Id: rows[i % rows.length].Id, Count: i + 1 }));
  list.fillInSlices(packs, (pack) => {
    const item = ViewUtil.createItem()?.component(ItemComp) as ItemComp;
    item.item = ItemDataMgr.createItemData(pack);
    list.addItem(item.node);
  });
}
