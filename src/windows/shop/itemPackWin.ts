/*
 * A window that lists the things of a pack with their names and, for a purchase, a line of
 * description.
 */
import type { Label } from '#engine';
import type { ItemPack } from '#src/data/config/sheets/sheet.ts';
import type { HandlerData } from '#src/shell/handlerData.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { words_ch } from '#src/shell/words.ts';
import { createPackItems } from '#src/ui/items/packItems.ts';
import type { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';

/** Shows in advance what a pack or a reward holds. */
export class ShopItemPackWin extends BaseWindow {
  ctrl!: ListViewCtrl;
  title!: Label;
  desc!: Label;

  override isBlur = true;
  override hideBanner = true;

  override show(packs: readonly ItemPack[], title = '', isPurchase = true, onClosed?: HandlerData) {
    AudioMgr.inst.playUIOpen();
    // Kept until the window closes, when it is called.
    this._cb = onClosed;
    this.title.text = title;
    // For anything but a purchase the label keeps the text it has.
    if (isPurchase) this.desc.text = words_ch.ItemPackWin;
    for (const { node } of createPackItems(packs, 1, { enableName: true })) this.ctrl.addItem(node);
    // This follows the loop so that the size takes in all items.
    this.ctrl.resizeContent();
  }
}
