import { Component } from '#engine';
import type { NumLabel } from '#src/ui/display/numLabel.ts';

/** On a card that is banned: the turns until it can be used again. */
export class CardBanComp extends Component {
  numLabel!: NumLabel;

  get turnRemain(): number {
    return this.numLabel.num ?? 0;
  }
  set turnRemain(turns: number) {
    this.numLabel.setOriginData('base/card/attri_w_{1}');
    this.numLabel.init(16, -2);
    this.numLabel.num = turns || undefined;
  }
}
