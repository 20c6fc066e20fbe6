import { Component, Label, type Node } from '#engine';
import { GameCore } from '#src/shell/gameCore.ts';

/** In units of the screen: about 9 points on a phone. */
const SMALLEST = 20;

/** On a phone its node grows until letters can be read, however small that is drawn to which it belongs. */
export class LegibleComponent extends Component {
  /** Of the letters. */
  size = 20;
  /** Where there is no room for more. */
  most = 1.6;

  // Not in `onLoad`: screens set the scale of what they have just made.
  override start() {
    if (!GameCore.isNative) return;
    let { size } = this;
    for (let above: Node | undefined = this.node.parent; above; above = above.parent) size *= above.scaleX;
    if (size <= 0) return;
    const scale = Math.min(this.most, Math.max(1, SMALLEST / size));
    this.node.setScale(scale);
    // A long text keeps within the same bounds.
    const label = this.node.component(Label);
    if (label) label.widest /= scale;
  }
}
