import { Layout, type RichText } from '#engine';
import { TipView } from '../window/tipView.ts';
import { wrapAt } from './tipText.ts';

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
    wrapAt(this.content, WIDEST);
    this.node.component(Layout)?.layoutNow();
  }
}
