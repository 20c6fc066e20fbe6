import type { Label } from '#engine';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { words_ch } from '#src/shell/words.ts';
import { GoodTile } from '#src/ui/goods/goodTile.ts';

/** A good of the guild's shop. */
export class GuildShopItemComp extends GoodTile {
  lbInventorycount!: Label;

  /** How much of it the player's own stock has left. */
  get inventorycount(): number {
    return UserDataMgr.guildData.getShopDataItem().get(this.shopId)?.left_count ?? 0;
  }
  override get isSoldOut(): boolean {
    return this.left === undefined ? !this.inventorycount : this.left === 0;
  }

  override updateView() {
    super.updateView();
    this.lbInventorycount.text = `${words_ch.guildInventory}${this.inventorycount}`;
  }
}
