import { Component, type Label, type Node } from '#engine';

/** How far a name at the foot reaches from the middle, for each character. */
const HALF_CHARACTER = 9;
const LINE = 22;
const MARGIN = 10;

/** Writes a card's name down its left edge while the next card of its row covers the name at its foot. */
export class CardSideName extends Component {
  /** Also blanks the foot, where the stump of the name would show. */
  holder!: Node;
  strip!: Node;
  label!: Label;

  private length = 0;

  set text(name: string) {
    const characters = [...name.replaceAll('-', '')];
    this.length = characters.length;
    // The longest names must end above the card's lower edge.
    const line = Math.min(LINE, (5.5 * LINE) / this.length);
    this.label.size = line - 1;
    this.label.lineHeight = line;
    this.label.text = characters.join('\n');
    this.strip.height = this.length * line + MARGIN;
  }

  override update() {
    this.holder.active = this.length > 0 && this.isCovered();
  }

  private isCovered(): boolean {
    const { node } = this;
    const next = node.parent?.children[node.siblingIndex + 1];
    if (!next?.active || next.name !== node.name || Math.abs(next.y - node.y) > node.height / 3) return false;
    const seen = (next.x - node.x) / node.scaleX;
    return seen > 0 && seen < node.width / 2 + this.length * HALF_CHARACTER;
  }
}
