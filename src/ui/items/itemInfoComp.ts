/*
 * Fills the detail panel for one owned item, and redraws it fully whenever item is set or
 * refreshUi is called. Count and expiry come from the player's record, texts and possible actions
 * from the item's sheet row. The record is kept for updateCountdown, which renews only the time.
 */
import { assets, Component, type Label, type Node, type RichText, type Sprite } from '#engine';
import { ItemDataMgr } from '#src/data/config/itemDataMgr.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import type { RuntimeImg } from '../runtime/runtimeImg.ts';
import { expiryOf, type ItemRecord, lookOf } from './itemLook.ts';

/** The details of an owned item, with the buttons for what can be done with it. Hidden without an item. */
export class ItemInfoComp extends Component {
  frame!: Sprite;
  itemIcon!: RuntimeImg;
  itemName!: Label;
  countLabel!: RichText;
  countDownLabel!: Label;
  desc!: Label;
  sourceNode!: Node;
  sourceLabel!: Label;
  btnSold!: Node;
  btnUse!: Node;

  private _item: ItemRecord | undefined;

  get item(): ItemRecord | undefined {
    return this._item;
  }
  set item(item: ItemRecord | undefined) {
    this._item = item;
    this.updateView();
  }

  updateView() {
    const { item } = this;
    this.node.active = !!item;
    if (!item) return;
    // May be missing: the texts are then undefined, and the source line and both buttons are
    // hidden.
    const row = ItemDataMgr.getItemDataById(item.item_id);
    const { name, frame } = lookOf(item.item_id);
    this.frame.picture = assets.get(frame, 'picture');
    this.itemIcon.load(ItemDataMgr.getItemIconRes(item.item_id));
    this.itemName.text = name;
    this.countLabel.text = StringUtils.Format(words_ch.item_count, item.count);
    this.desc.text = row?.Desc;
    this.sourceLabel.text = row?.SourceDesc;
    this.sourceNode.active = !!row?.SourceDesc;
    // An empty list of returns counts as not sellable.
    this.btnSold.active = !!row?.SellReturnItems?.length;
    this.btnUse.active = !!row?.UseType;
    this.updateCountdown();
  }
  refreshUi() {
    this.updateView();
  }

  /** The screen calls it each second. */
  updateCountdown() {
    // Touches nothing but this label, so the icon isn't loaded again each second.
    this.countDownLabel.text = expiryOf(this._item);
  }
}
