import type { Label, Node } from '#engine';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import { GoodTile } from '#src/ui/goods/goodTile.ts';

/** A good of the pass's shop: for its coins, and some only from a level on. */
export class BattlepassShopItem extends GoodTile {
  /** Marks what is meant for those who have the advance pass. */
  advanceFlag!: Node;
  lockNode!: Node;
  lockLabel!: Label;

  override get isUnlocked(): boolean {
    return UserDataMgr.bpData.isLevelSatisfy(this.level);
  }

  override updateView() {
    super.updateView();
    const { isUnlocked } = this;
    this.advanceFlag.active = !!this.good?.BattlePassAdvanceReq;
    this.priceview.node.active = isUnlocked;
    this.lockNode.active = !isUnlocked;
    this.lockLabel.text = StringUtils.Format(words_ch.bp_shop_unlock_prompt, this.level);
  }

  private get level(): number {
    return this.good?.MinBattlePassLevelReq ?? 0;
  }
}
