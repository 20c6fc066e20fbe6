/*
 * Shows the icon and count of one item, both filled by setting `itemId`. CurrencyView calls
 * `updateCount` again when items change, and the button leads to quick buying.
 */
import type { Label, Node } from '#engine';
import { ItemDataMgr } from '#src/data/config/itemDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { BaseComponent } from '../baseComponent.ts';
import type { RuntimeImg } from '../runtime/runtimeImg.ts';
import { WinMgr } from '../window/winMgr.ts';

/** In the banner: how many of an item the player has, with a way to more if the shop sells it. */
export class Currencyitemcomp extends BaseComponent {
  icon!: RuntimeImg;
  countLabel!: Label;
  btnAdd!: Node;

  private id = 0;

  /**
   * The id comes first, since both `shopItemId` and `updateCount` look it up.
   */
  set itemId(id: number) {
    this.id = id;
    this.icon.load(ItemDataMgr.getItemIconRes(id));
    this.btnAdd.active = !!this.shopItemId;
    this.updateCount();
  }

  updateCount() {
    this.countLabel.text = String(UserDataMgr.getItemCount(this.id));
  }

  addClick() {
    // Keeps a second quick-buying window from opening above the first.
    if (!this.shopItemId || WinMgr.lastPopupName === WinMgr.QUICKBUY) return;
    const win = WinMgr.showWin(WinMgr.QUICKBUY, WinMgr.None, this.shopItemId, this.id, 1);
    if (win) win.mapId = UserDataMgr.wsqzData.currentMapId;
  }

  private get shopItemId(): number | undefined {
    // An unknown item gives undefined, which hides the button.
    return ItemDataMgr.getItemDataById(this.id)?.TargetShopItemId;
  }
}
