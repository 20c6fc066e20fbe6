/*
 * Shows one hero of the carousel by head and name, with the head in grey while the player lacks
 * him.
 */
import type { Label, Node } from '#engine';
import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import type { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { SlideItem } from '../slideComp.ts';

/** A hero in the carousel of his book. */
export class HeroBookInfoItem extends SlideItem {
  headImg!: RuntimeImg;
  nameText!: Label;
  selectedNode!: Node;

  /**
   * The mark's own active flag is the state, so what is seen and what is reported can't differ.
   */
  override get selected(): boolean {
    return this.selectedNode.active;
  }
  override set selected(isSelected: boolean) {
    this.selectedNode.active = isSelected;
  }

  override showId(heroId: number) {
    this.headImg.loadHeroHead(heroId);
    this.headImg.gray = !UserDataMgr.heroData.hasHero(heroId);
    this.nameText.text = HeroDataMgr.getHeroCard(heroId)?.Name;
  }
}
