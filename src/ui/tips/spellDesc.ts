import { Component, Label, type RichText } from '#engine';
import type { Spell } from '#src/battle/spells/spell.ts';

/** A spell's name, on the label of its own node, with its text beside it. */
export class SpellDesc extends Component {
  static override readonly requires = [Label];

  desc!: Label | RichText;

  set spell(spell: Spell) {
    this.node.component(Label)!.text = `${spell.spellName}：`;
    this.desc.text = spell.desc;
  }
  get textHeight(): number {
    return this.desc.node.height;
  }
}
