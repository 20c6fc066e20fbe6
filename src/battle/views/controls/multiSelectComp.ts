/*
 * A button that carries a spell or a number along with its label, fits its width to the text and
 * lights up under a pointer or finger.
 */
import { assets, Component, type Label, type Sprite } from '#engine';
import { GameStyles } from '#src/data/config/gameStyles.ts';
import type { Spell } from '../../spells/spell.ts';

const PADDING = 44;
const NARROWEST = 112;
const LIT_COLOR = 0xffe9a7;

/** One of the options of a question. */
export class MultiSelectComp extends Component {
  nameLabel!: Label;
  bg!: Sprite;

  spell: Spell | undefined;
  data = 0;

  override onLoad() {
    for (const name of ['mouseEnter', 'touchStart']) this.node.on(name, () => this.light(true), this);
    for (const name of ['mouseLeave', 'touchCancel']) this.node.on(name, () => this.light(false), this);
  }

  get label(): string {
    return this.nameLabel.text;
  }
  setData(spell: Spell | undefined, data = 0, label = '') {
    this.spell = spell;
    this.data = data;
    this.nameLabel.text = label;
    // A text 50 wide needs 94 and gets the minimum of 112, while one 100 wide gets 144. The text
    // must be set before it is measured.
    this.node.width = Math.max(this.nameLabel.textWidth + PADDING, NARROWEST);
    this.light(false);
  }

  private light(isLit: boolean) {
    this.bg.picture = assets.get(`battle/operate/btn_select_${isLit ? 'touch' : 'normal'}`, 'picture');
    this.nameLabel.color = isLit ? LIT_COLOR : GameStyles.color_white_pure;
  }
}
