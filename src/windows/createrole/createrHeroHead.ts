import { Component, type Label, type Node, type Sprite } from '#engine';
import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';
import { ItemDataMgr } from '#src/data/config/itemDataMgr.ts';
import { loadArt } from './art.ts';

const FIRST_HEAD = 900001;

/** The head of a hero who can be chosen for a new role. */
export class CreaterHeroHead extends Component {
  picture!: Sprite;
  heroName!: Label;
  star!: Node;
  mask!: Node;

  /** Its place in the row. */
  index = 0;

  private _headId = 0;

  get headId(): number {
    return this._headId;
  }
  /** An item; without one the first head of all. */
  set headId(id: number | undefined) {
    this._headId = id || FIRST_HEAD;
    loadArt(this.picture, this.heroId);
    this.heroName.text = HeroDataMgr.getHeroCard(this.heroId)?.Name;
  }
  get heroId(): number {
    return ItemDataMgr.getItemDataById(this._headId)?.EffectId ?? 0;
  }

  get selectedHead(): boolean {
    return this.star.active;
  }
  set selectedHead(isSelected: boolean) {
    this.star.active = isSelected;
    this.mask.active = !isSelected;
  }
}
