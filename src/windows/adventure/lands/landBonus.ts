/*
 * Fills in a land's bonus and slides the note open or shut by a click, reading from its y
 * position, not from a flag, which way to go.
 */
import { assets, Component, type Label, type RichText, type Sprite, tween } from '#engine';
import type { OuterGodsExpelLandConf } from '#src/data/config/sheets/wsqz.ts';
import { words_ch } from '#src/shell/words.ts';

/** What is seen of the folded note. */
const FOLDED = 98;
const FOLDED_Y = 450;
const SECONDS = 0.2;

/** A land's bonus as a note at the lower edge: folded, only its title is seen. */
export class LandBonus extends Component {
  pveAdditionSpFroce!: Sprite;
  pveAdditionLbFroce!: Label;
  pveAdditionRich!: RichText;

  private _isPlayAnimation = false;

  showLand({ LandId, Name, SceneSpellsDesc }: OuterGodsExpelLandConf) {
    this.pveAdditionSpFroce.picture = assets.get(`base/baseui/land_spell_${LandId}`, 'picture');
    this.pveAdditionLbFroce.text = Name + words_ch.add_editHero;
    this.pveAdditionRich.text = SceneSpellsDesc ?? '';
    this.node.y = FOLDED_Y;
  }

  onClickPveFroceNode() {
    if (this._isPlayAnimation) return;
    this._isPlayAnimation = true;
    // A note 300 high moves by 202, from y 450 to 652 and back.
    const way = this.node.height - FOLDED;
    const isOpen = Math.trunc(this.node.y) > FOLDED_Y;
    // Put exactly on its starting place first, because the tween adds to y and small errors would
    // otherwise pile up.
    this.node.y = isOpen ? FOLDED_Y + way : FOLDED_Y;
    tween(this.node)
      .by(SECONDS, { y: isOpen ? -way : way }, { easing: 'sineOut' })
      .call(() => {
        this._isPlayAnimation = false;
      })
      .start();
  }
}
