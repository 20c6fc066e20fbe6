import { Component, type Label } from '#engine';
import { ItemDataMgr } from '#src/data/config/itemDataMgr.ts';
import type { ItemPack } from '#src/data/config/sheets/sheet.ts';
import type { RuntimeImg } from '../runtime/runtimeImg.ts';

/** On the card of a drawn spirit: an item that it was turned into. */
export class ConverItemComp extends Component {
  icon!: RuntimeImg;
  count!: Label;

  set itemPack({ Id, Count }: ItemPack) {
    this.icon.load(ItemDataMgr.getItemIconRes(Id));
    this.count.text = String(Count);
  }
}
