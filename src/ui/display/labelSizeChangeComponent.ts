import { Component, Label, RichText } from '#engine';
import { GameCore } from '#src/shell/gameCore.ts';

/** Makes the text on its node larger on a phone, once. */
export class LabelSizeChangeComponent extends Component {
  /** Added to the size and to the line height. */
  addFontSize = 0;
  isRichText = false;
  /** A label becomes bold. */
  isBlack = false;
  /** Only a text that is first shown in a battle grows. */
  isGameOnlyEffective = false;
  /** Doesn't wait for `setFont`. */
  isRun = false;

  private isChange = false;

  override onLoad() {
    if (this.isRun) this.setFont();
  }

  setFont() {
    if (!GameCore.isNative || this.isChange) return;
    this.isChange = true;
    const text = this.isRichText ? this.node.component(RichText) : this.node.component(Label);
    if (!text) return;
    if (!this.isRichText) text.bold = this.isBlack;
    if (this.isGameOnlyEffective && !GameCore.isInGame) return;
    // First, as a line height that was never set follows the size.
    text.lineHeight += this.addFontSize;
    text.size += this.addFontSize;
  }
}
