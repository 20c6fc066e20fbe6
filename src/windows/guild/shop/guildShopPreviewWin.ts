/*
 * Lists the goods that the config knows for the guild's shop, without looking at the player's
 * present stock. The list is filled in slices, and each good gets a node of its own.
 */
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import type { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';
import { guildGoods } from './guildGoods.ts';
import { GuildShopItemPreview } from './guildShopItemPreview.ts';

/** All that the guild's shop may have one day. */
export class GuildShopPreviewWin extends BaseWindow {
  ctrl!: ListViewCtrl;

  override isBlur = true;
  override updateCurrency = false;

  override show() {
    AudioMgr.inst.playUIOpen();
    this.ctrl.fillInSlices(guildGoods(), (good) => {
      const item = ViewUtil.createPrefabNode('prefabs/win/guild/shopPreviewItem')?.component(GuildShopItemPreview);
      // A good whose node can't be made is skipped, and the others still follow.
      if (!item) return;
      this.ctrl.addItem(item.node);
      item.setData(good);
    });
  }
}
