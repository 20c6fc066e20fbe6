/*
 * Fills a head with a hero's picture, name, rarity and free mark. `setData` is the one way to
 * change the id, so id and picture change together; it leaves `statuSp` alone.
 */
import { Component, type Label, type Node, type Sprite } from '#engine';
import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';
import type { RuntimeImg } from '../runtime/runtimeImg.ts';
import { showPicture } from './heroMarks.ts';

export const NOT_OWNED = 'popup/ladder/bg_ts_wyy';

/** What the two heads of the ladder's heroes have in common. */
export abstract class HeroHeadComp extends Component {
  rareSp!: Sprite;
  heroImg!: RuntimeImg;
  freeNode!: Node;
  statuSp!: Sprite;
  heroNameLabel!: Label;

  private _heroId = 0;

  get heroId(): number {
    return this._heroId;
  }

  setData(heroId: number, isFree = false) {
    const hero = HeroDataMgr.getHeroCard(heroId);
    this._heroId = heroId;
    this.freeNode.active = isFree;
    this.heroNameLabel.text = hero?.Name;
    // Unloading keeps a reused head from showing the previous hero when the table lacks this one.
    if (hero) this.heroImg.loadHeroHead(heroId);
    else this.heroImg.unLoad();
    showPicture(this.rareSp, hero?.Rarity ? `base/baseui/head_rare_${hero.Rarity}` : undefined);
  }
}
