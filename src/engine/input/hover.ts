import type { Point } from '../core/geometry.ts';
import type { Node } from '../tree/node.ts';
import { InputBlocker } from './blocker.ts';
import { Delivery, pathOf } from './delivery.ts';
import type { InputEventType } from './event.ts';
import { MOUSE, nodesAt } from './hit.ts';

/** Tells nodes that the mouse has come over them or a descendant, and that it has left. */
export class Hover {
  /** Counts the moves of lists: each may bring something else under the resting mouse. */
  static moves = 0;

  /** The node under the mouse and its ancestors. */
  private nodes: readonly Node[] = [];
  private place: Point = { x: 0, y: 0 };
  private knownChanges = 0;

  /** Answers what lies under the mouse, front to back. */
  moveTo(place: Point): Node[] {
    this.place = place;
    const under = nodesAt(place, MOUSE);
    this.change(under.length ? pathOf(under[0]) : []);
    return under;
  }
  /** The mouse has left the page. */
  end() {
    this.change([]);
  }
  /** What has been hidden, covered or scrolled away under the resting mouse is left. */
  refresh() {
    const changes = InputBlocker.appearances + Hover.moves;
    const mayLieElsewhere = this.knownChanges !== changes;
    this.knownChanges = changes;
    if (this.nodes.length && (mayLieElsewhere || !this.nodes[0].activeInTree)) this.moveTo(this.place);
  }

  private change(now: readonly Node[]) {
    const before = this.nodes;
    this.nodes = now;
    for (const node of before) if (!now.includes(node) && node.isValid) this.tell(node, 'mouseLeave');
    for (const node of [...now].reverse()) if (!before.includes(node)) this.tell(node, 'mouseEnter');
  }

  private tell(node: Node, type: InputEventType) {
    new Delivery(this.place).send(type, [node]);
  }
}
