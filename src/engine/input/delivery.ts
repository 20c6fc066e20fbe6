import type { Point } from '../core/geometry.ts';
import type { Node } from '../tree/node.ts';
import { InputEvent, type InputEventType } from './event.ts';

/** A node and its ancestors. */
export function pathOf(node: Node): Node[] {
  const path = [node];
  for (let n = node.parent; n; n = n.parent) path.push(n);
  return path;
}

/** What one report brings to the nodes: one event of each type, and no node hears of it twice. */
export class Delivery {
  /** Whether handlers may take the touch over. */
  isFree = false;
  /** The node that did. */
  takenBy: Node | undefined;
  private readonly events = new Map<InputEventType, InputEvent>();
  private readonly reached = new Set<Node>();

  constructor(
    readonly location: Readonly<Point>,
    private readonly delta?: Readonly<Point>,
    private readonly button?: number,
  ) {}

  event(type: InputEventType): InputEvent {
    let event = this.events.get(type);
    if (!event) {
      event = new InputEvent(type, this.location, this.delta, this.button);
      event.isFree = this.isFree;
      this.events.set(type, event);
    }
    return event;
  }

  /** Down the path to its first node, then back up. Answers whether a handler let the event through to what lies below. */
  send(type: InputEventType, path: readonly Node[]): boolean {
    const event = this.event(type);
    const way = path.filter((node) => !this.reached.has(node));
    for (const node of way) this.reached.add(node);
    event.setOut(way);
    for (let i = way.length - 1; i >= 0 && !event.isStopped; i--) visit(way[i], event, true);
    // Whoever lies below the new owner is about to get `touchCancel` instead.
    const first = event.takenBy ? Math.max(way.indexOf(event.takenBy), 0) : 0;
    for (let i = first; i < way.length && !event.isStopped; i++) visit(way[i], event, false);
    event.currentTarget = undefined;
    this.takenBy ??= event.takenBy;
    return event.wantsBelow;
  }

  /** Front to back, as long as each node lets the event through to the next one that is no ancestor. Answers who got it. */
  offer(type: InputEventType, nodes: readonly Node[]): Node[] {
    const got: Node[] = [];
    const paths = nodes.map(pathOf);
    for (const path of paths) {
      if (this.reached.has(path[0])) continue;
      got.push(path[0]);
      if (!this.send(type, path)) break;
    }
    return got;
  }
}

function visit(node: Node, event: InputEvent, capture: boolean) {
  event.currentTarget = node;
  node.deliver(event.type, capture, () => event.isStoppedHere, event);
}
