/*
 * Draws one skin of the carousel: its icon, a mask if the player lacks it, and the picture of its
 * quality.
 */
import type { Node, Sprite } from '#engine';
import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { showPicture } from '#src/ui/heroes/heroMarks.ts';
import type { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { SlideItem } from '../slideComp.ts';

/** A skin in the carousel of its hero. */
export class HeroSkinInfoItem extends SlideItem {
  headImg!: RuntimeImg;
  selectedNode!: Node;
  /** Over a skin that the player doesn't own. */
  mask!: Node;
  rareNode!: Sprite;

  /**
   * The marker node's active flag is the only store of the selection, so what is read and what is
   * seen can't differ.
   */
  override get selected(): boolean {
    return this.selectedNode.active;
  }
  override set selected(isSelected: boolean) {
    this.selectedNode.active = isSelected;
  }

  override showId(skinId: number) {
    const skin = HeroDataMgr.getHeroSkinData(skinId);
    this.headImg.loadSkinIcon(skinId);
    this.mask.active = !UserDataMgr.skinData.isOwnSkin(skinId);
    // A skin missing from the table passes undefined on, in place of a picture's path.
    showPicture(this.rareNode, skin && HeroDataMgr.getSkinQualityRes(skin.Quality));
  }
}
