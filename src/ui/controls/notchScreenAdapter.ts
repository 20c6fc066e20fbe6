import { Component, type Node, Widget } from '#engine';
import { ViewUtil } from '../view/viewUtil.ts';

/** On a phone with a notch, moves all below it that keeps to the left or right edge further in. */
export class NotchScreenAdapter extends Component {
  notChangeNode: Node[] = [];
  // For what keeps to both edges.
  listLeft = 15;
  listRight = 15;
  // For what keeps to one.
  normalLeft = 45;
  normalRigth = 45;

  override onLoad() {
    if (!ViewUtil.isNotchScreen()) return;
    for (const widget of this.node.componentsBelow(Widget)) {
      if (!widget.enabled || this.notChangeNode.includes(widget.node)) continue;
      const { left, right } = widget;
      if (left !== undefined) widget.left = left + (right === undefined ? this.normalLeft : this.listLeft);
      if (right !== undefined) widget.right = right + (left === undefined ? this.normalRigth : this.listRight);
    }
  }
}
