import type { Node } from '#engine';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { words_ch } from '#src/shell/words.ts';
import { showDeckHead } from '#src/ui/cards/deckHero.ts';
import { LadderHeroItemComp } from '#src/ui/heroes/ladderHeroItemComp.ts';

/** A hero in the deck window's list; 0 stands for the common deck. */
export class BuildHeroComp extends LadderHeroItemComp {
  godsTokenIcon!: Node;
  /** Whether a gods' token lets the player use him. Set before `heroId`. */
  godsTokenFree = false;

  override get heroId(): number {
    return super.heroId;
  }
  override set heroId(id: number) {
    const isLacking = !!id && !UserDataMgr.heroData.hasHero(id);
    const isUsable = !isLacking || this.godsTokenFree;
    this.setData(id);
    showDeckHead(this.heroImg, id, this.heroImg.node.height);
    if (!id) this.heroNameLabel.text = words_ch.common_build_name2;
    if (this.forceSp.node.parent) this.forceSp.node.parent.active = !!id;
    this.isOwn = isUsable;
    this.heroImg.gray = !isUsable;
    this.godsTokenIcon.active = isLacking && this.godsTokenFree;
  }
}
