/*
 * Fills the card once, on loading, with the skin and name of its hero, or hides the whole node if
 * there is no such hero.
 */
import { Component, type Label } from '#engine';
import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';
import type { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';

/** A hero's card that only adorns the sign-in screen. */
export class PosterHero extends Component {
  /**
   * Must be set before `onLoad`, the only reader.
   */
  heroId = 0;
  picture!: RuntimeImg;
  heroName!: Label;

  override onLoad() {
    const hero = HeroDataMgr.getHeroCard(this.heroId);
    this.node.active = !!hero;
    if (!hero) return;
    this.picture.load(`hero/${hero.OriginSkin}`);
    this.heroName.text = hero.Name;
  }
}
