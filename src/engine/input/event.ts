import type { Point } from '../core/geometry.ts';
import type { Node } from '../tree/node.ts';

export type InputEventType =
  | 'touchStart'
  | 'touchMove'
  | 'touchEnd'
  | 'touchCancel'
  | 'mouseDown'
  | 'mouseUp'
  | 'mouseEnter'
  | 'mouseMove'
  | 'mouseLeave'
  | 'wheel';

/** One delivery of touch or mouse input; the same object for every handler that hears it, never used again. */
export class InputEvent {
  /** The node that was hit, or that has taken the touch over. */
  target: Node | undefined;
  /** The node whose handlers run now. */
  currentTarget: Node | undefined;
  private path: readonly Node[] = [];
  private halt = 0;
  /** For the router: what handlers asked for. */
  wantsBelow = false;
  takenBy: Node | undefined;
  /** For the router: whether the touch can still change hands. */
  isFree = false;

  constructor(
    readonly type: InputEventType,
    /** In the screen's design space. */
    readonly location: Readonly<Point>,
    /** Since the last event. For "wheel": how far the content under the pointer is to move. */
    readonly delta: Readonly<Point> = { x: 0, y: 0 },
    /** 0 left or finger, 2 right. */
    readonly button = 0,
  ) {}

  /** For the router: sets out on a path, the target first, the root last. */
  setOut(path: readonly Node[]) {
    this.path = path;
    this.target = path[0];
    this.halt = 0;
    this.wantsBelow = false;
  }

  /** Ends the path after the current node. */
  stop() {
    this.halt = Math.max(this.halt, 1);
  }
  /** Ends the path at once, also for the other handlers of this node. */
  stopImmediate() {
    this.halt = 2;
  }
  get isStopped(): boolean {
    return this.halt > 0;
  }
  get isStoppedHere(): boolean {
    return this.halt === 2;
  }
  /**
   * Also gives this event to the next listening node below in drawing order. A touch must be let through from its
   * start on. A wheel goes only to the nearest listener: from there on to the next one further out.
   */
  passThrough() {
    this.wantsBelow = true;
  }
  /**
   * The current node owns the touch from here on, as its `target`; every other owner gets `touchCancel`.
   * Of several that ask, the innermost gets it, so don't act before `target` says so. A touch is taken over only once.
   */
  takeOver() {
    const place = (node: Node) => this.path.indexOf(node);
    if (!this.isFree || !this.currentTarget) return;
    if (!this.takenBy || place(this.currentTarget) < place(this.takenBy)) this.takenBy = this.currentTarget;
  }
}
