/*
 * Shows an item's name in its quality colour, its description and the time it has left. The record
 * kept by show serves the tick each second, which rewrites only the countdown line.
 */
import { type Label, Layout, type RichText } from '#engine';
import { ItemDataMgr } from '#src/data/config/itemDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import type { ItemComp } from '../items/itemComp.ts';
import { expiryOf, type ItemRecord, lookOf, qualityColorOf } from '../items/itemLook.ts';
import { TipView } from '../window/tipView.ts';
import { writeLine } from './tipText.ts';

/** An item in short: what it is, and how long it lasts. */
export class ItemTips extends TipView<ItemRecord> {
  item!: ItemComp;
  itemName!: Label;
  descLabel!: RichText;
  countdownLabel!: Label;

  private record: ItemRecord | undefined;

  show(record: ItemRecord) {
    GameCore.on(GameCore.SECOND_TICK, this.updateCountdown, this);
    // Kept before updateCountdown runs, which takes the expiry from this field.
    this.item.item = this.record = record;
    this.itemName.text = lookOf(record.item_id).name;
    this.itemName.color = qualityColorOf(record.item_id);
    writeLine(this.descLabel, ItemDataMgr.getItemDataById(record.item_id)?.Desc);
    this.updateCountdown();
    // Comes last, because the description or the countdown may just have been switched on or off.
    this.node.component(Layout)?.layoutNow();
  }

  updateCountdown() {
    writeLine(this.countdownLabel, expiryOf(this.record));
  }
}
