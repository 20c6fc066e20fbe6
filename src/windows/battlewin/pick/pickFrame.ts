import { Component, type Label } from '#engine';
import type { NumLabel } from '#src/ui/display/numLabel.ts';

const DIGITS = { path: 'popup/match/{1}', width: 98, shownWidth: 54, spacing: -38 };

/** The title and the countdown of a pick window. What happens when the time is up is each window's own rule. */
export class PickFrame extends Component {
  titleLabel!: Label;
  digits!: NumLabel;

  set title(text: string) {
    this.titleLabel.text = text;
  }
  set seconds(seconds: number) {
    this.digits.num = seconds;
  }

  override onLoad() {
    this.digits.setOriginData(DIGITS.path, DIGITS.width);
    this.digits.init(DIGITS.shownWidth, DIGITS.spacing);
  }
}
