import type { Label } from '#engine';
import { ItemDataMgr } from '#src/data/config/itemDataMgr.ts';
import type { ItemPack } from '#src/data/config/sheets/sheet.ts';
import type { HandlerData } from '#src/shell/handlerData.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { ViewUtil } from '#src/shell/view/viewUtil.ts';
import { words_ch } from '#src/shell/words.ts';
import { ItemComp } from '#src/ui/items/itemComp.ts';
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
    this._cb = onClosed;
    this.title.text = title;
    if (isPurchase) this.desc.text = words_ch.ItemPackWin;
    for (const pack of packs) {
      const view = ViewUtil.createItem()?.component(ItemComp);
      if (!view) continue;
      view.enableName = true;
      view.enableTips = true;
      view.item = ItemDataMgr.createItemData(pack);
      this.ctrl.addItem(view.node);
    }
    this.ctrl.resizeContent();
  }
}
