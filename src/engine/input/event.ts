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
  | 'mouseLeave';

/** One delivery of touch or mouse input; the same object for every handler that hears it, never used again. */
export class InputEvent {
  /** The node that was hit. */
  target: Node | undefined;
  /** The node whose handlers run now. */
  currentTarget: Node | undefined;
  private halt = 0;
  /** For the router: what handlers asked for. */
  wantsBelow = false;
  takenBy: Node | undefined;

  constructor(
    readonly type: InputEventType,
    /** In the screen's design space. */
    readonly location: Readonly<Point>,
    /** Since the last event. */
    readonly delta: Readonly<Point> = { x: 0, y: 0 },
    /** 0 left or finger, 2 right. */
    readonly button = 0,
  ) {}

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
  /** Also gives this event to the next listening node below in drawing order. */
  passThrough() {
    this.wantsBelow = true;
  }
  /** The current node owns the touch from here on; every other owner gets `touchCancel`. */
  takeOver() {
    this.takenBy = this.currentTarget;
  }
}
