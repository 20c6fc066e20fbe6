/*
 * Shows one hero's head picture and remaining hit points. Assigning heroData redraws both, and
 * without a hero id the whole node is switched off.
 */
import { Component } from '#engine';
import type { gamedef } from '#proto';
import type { NumLabel } from '#src/ui/display/numLabel.ts';
import type { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';

/** A hero of the run, with what is left of his life. */
export class ZoneHeroItem extends Component {
  heroHeadImg!: RuntimeImg;
  hpLabel!: NumLabel;

  private _heroData: gamedef.OGExpelMapHero | undefined;

  override onLoad() {
    this.hpLabel.init(19, -4);
  }

  get heroData(): gamedef.OGExpelMapHero | undefined {
    return this._heroData;
  }
  set heroData(hero: gamedef.OGExpelMapHero | undefined) {
    this._heroData = hero;
    this.updateView();
  }
  get heroId(): number {
    return this._heroData?.base_data?.hero_id ?? 0;
  }

  updateView() {
    const { heroId } = this;
    this.node.active = !!heroId;
    if (!heroId) return;
    // A missing hp counts as 0, so such a hero stays on show but grey, with 0 on the label.
    const hp = this._heroData?.base_data?.hp ?? 0;
    this.heroHeadImg.loadHeroHead(heroId);
    this.heroHeadImg.gray = hp <= 0;
    this.hpLabel.num = hp;
  }
}
