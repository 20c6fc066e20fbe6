import type { Size } from '../core/geometry.ts';
import type { TextStyle } from './block.ts';
import { breakLines } from './lines.ts';
import type { StyledText } from './styled.ts';
import { TextBox } from './textBox.ts';

/**
 * `fit`: the node takes the size of the text. `grow`: lines wrap at the node's width, its height follows.
 * `clip` and `wrap`: the node keeps its size and cuts the text, whose lines run on or wrap.
 */
export type LabelBox = 'fit' | 'grow' | 'clip' | 'wrap';

/** Shows text in one style. */
export class Label extends TextBox {
  private mode: LabelBox = 'fit';
  private most = 0;
  private fitted: Size | undefined;
  private before: Size | undefined;

  get box(): LabelBox {
    return this.mode;
  }
  set box(value: LabelBox) {
    if (value === this.mode) return;
    this.mode = value;
    this.giveBackSize();
    this.layOut();
  }

  /** A line that would be wider is drawn smaller, to fit; 0 sets no bound. */
  get widest(): number {
    return this.most;
  }
  set widest(value: number) {
    if (value === this.most) return;
    this.most = value;
    this.refresh();
  }

  get clips(): boolean {
    return this.mode === 'clip' || this.mode === 'wrap';
  }

  protected read(text: string, style: TextStyle): StyledText {
    const styled = { text, runs: [{ end: text.length, style }] };
    const width = this.most && breakLines(styled).width;
    if (width <= this.most) return styled;
    return { text, runs: [{ end: text.length, style: { ...style, size: (style.size * this.most) / width } }] };
  }

  protected get wrapWidth(): number {
    const wraps = this.mode === 'grow' || this.mode === 'wrap';
    return (wraps && this.node?.width) || Number.POSITIVE_INFINITY;
  }

  protected fitNode(width: number, height: number) {
    if (this.mode === 'grow') this.node.height = height;
    if (this.mode !== 'fit') return;
    if (!this.hasFittedSize) this.before = { width: this.node.width, height: this.node.height };
    this.fitted = { width, height };
    this.node.setSize(width, height);
  }

  private get hasFittedSize(): boolean {
    return this.node.width === this.fitted?.width && this.node.height === this.fitted.height;
  }

  /** A text that was set before its box has already taken the node's own size away. */
  private giveBackSize() {
    if (this.before && this.hasFittedSize) this.node.setSize(this.before.width, this.before.height);
    this.before = this.fitted = undefined;
  }
}
