import { Component, type Label } from '#engine';
import { ItemDataMgr } from '#src/data/config/itemDataMgr.ts';
import type { ItemComp } from '#src/ui/items/itemComp.ts';
import type { ItemRecord } from '#src/ui/items/itemLook.ts';

/** One thing that a chest may hold. */
export class ChestPreviewItem extends Component {
  item!: ItemComp;
  itemName!: Label;
  desc!: Label;

  /** The count may be a range, such as "10-50". */
  setData(record: ItemRecord, count: string) {
    const row = ItemDataMgr.getItemDataById(record.item_id);
    this.item.item = record;
    this.item.countLabel.text = count;
    this.itemName.text = row?.Name;
    this.desc.text = row?.Desc;
  }
}
