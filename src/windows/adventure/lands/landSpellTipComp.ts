import { Component, type RichText } from '#engine';

/** What its box has above and below the text. */
const MARGINS = 42;

/** The box that tells what a land gives to the heroes. */
export class LandSpellTipComp extends Component {
  spellDesc!: RichText;

  show(text: string) {
    this.node.active = true;
    this.spellDesc.text = text;
    this.node.height = this.spellDesc.node.height + MARGINS;
  }
}
