import { Node } from '#engine';

/** A node that is drawn in another parent for a while. An empty one keeps its seat, so that no layout closes the gap. */
export class LiftedNode {
  readonly seat = new Node('seat');

  constructor(
    readonly node: Node,
    newParent: Node,
    index: number,
  ) {
    const { x, y, width, height, anchorX, anchorY, scaleX, scaleY } = node;
    Object.assign(this.seat, { x, y, width, height, anchorX, anchorY, scaleX, scaleY });
    node.parent?.insertChild(this.seat, node.siblingIndex);
    newParent.insertChild(node, index);
  }

  /** If its parent is gone by now, it goes too. */
  putBack() {
    const { node, seat } = this;
    if (!seat.isValid || !seat.parent) return node.destroy();
    node.setPosition(seat.x, seat.y);
    seat.parent.insertChild(node, seat.siblingIndex);
    seat.destroy();
  }
}
