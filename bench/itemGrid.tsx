import { instantiate, stage } from '#engine';
import { ScrollList } from '#kit';
import { ItemDataMgr } from '#src/data/config/itemDataMgr.ts';
import { JsonUtil } from '#src/data/config/jsonUtil.ts';
import { ViewUtil } from '#src/shell/view/viewUtil.ts';
import { ItemComp } from '#src/ui/items/itemComp.ts';
import { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';

/** Shows a grid as the bag has it: nine columns of the game's items, five rows in view. */
export function openItemGrid(count: number): ListViewCtrl {
  const cells = { itemWidth: 118, itemHeight: 118, spacingx: 20, spacingy: 16 };
  const node = instantiate(<ScrollList width={1290} height={660} list={cells} />);
  stage.world.addChild(node);
  const list = node.component(ListViewCtrl) as ListViewCtrl;
  const rows = JsonUtil.rows('item', 'ItemConf');
  for (let i = 0; i < count; i++) {
    const item = ViewUtil.createItem()?.component(ItemComp) as ItemComp;
    item.item = ItemDataMgr.createItemData({ Id: rows[i % rows.length].Id, Count: i + 1 });
    list.addItem(item.node);
  }
  list.resizeContent();
  return list;
}
