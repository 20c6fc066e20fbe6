import { Component, type Node, stage, Widget } from '#engine';
import { ViewUtil } from '../view/viewUtil.ts';

/** On a phone with a notch, keeps all below it that holds to the left or right edge further in. */
export class NotchScreenAdapter extends Component {
  notChangeNode: Node[] = [];
  // For what keeps to both edges.
  listLeft = 15;
  listRight = 15;
  // For what keeps to one.
  normalLeft = 45;
  normalRigth = 45;

  private movedIn = false;

  override onLoad() {
    this.adapt();
    stage.on('resized', this.adapt, this);
  }

  private adapt() {
    const hasNotch = ViewUtil.isNotchScreen();
    if (hasNotch === this.movedIn) return;
    this.movedIn = hasNotch;
    const way = hasNotch ? 1 : -1;
    for (const widget of this.node.componentsBelow(Widget)) {
      if (!widget.enabled || this.notChangeNode.includes(widget.node)) continue;
      const { left, right } = widget;
      if (left !== undefined) widget.left = left + way * (right === undefined ? this.normalLeft : this.listLeft);
      if (right !== undefined) widget.right = right + way * (left === undefined ? this.normalRigth : this.listRight);
    }
  }
}
