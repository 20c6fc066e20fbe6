import { Layout, type RichText } from '#engine';
import { TipView } from './tipView.ts';

/** Longer lines are broken. */
const WIDEST = 560;

/** A tooltip that is only a text, plain or with colours. */
export class CommonTips extends TipView<string> {
  content!: RichText;

  show(text: string) {
    this.content.text = text;
    this.resizeContent();
  }

  resizeContent() {
    this.content.maxWidth = 0;
    if (this.content.textWidth > WIDEST) this.content.maxWidth = WIDEST;
    this.node.component(Layout)?.layoutNow();
  }
}
