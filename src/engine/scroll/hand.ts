import { clock, STEP_RATE } from '../core/clock.ts';
import type { Point } from '../core/geometry.ts';
import type { InputEvent } from '../input/event.ts';
import type { ScrollView } from './scrollView.ts';

/** A touch that has gone so far along the view's axis is no tap any more. */
const DRAG_BEGINS = 10;
/** Steps after which a finger that rests throws nothing any more. */
const MEMORY = 6;

/** The player's finger and wheel on a scroll view. Listens on the way down, before whatever was touched. */
export class Hand {
  private wantsTouch = false;
  /** Where the finger was lately, in the view's own space; until it drags, only where it began. */
  private trail: { step: number; at: Point }[] = [];

  constructor(private readonly view: ScrollView) {}

  listen() {
    const { node } = this.view;
    node.on('touchStart', this.onStart, this, true);
    node.on('touchMove', this.onMove, this, true);
    node.on('touchEnd', this.onEnd, this, true);
    node.on('touchCancel', this.onEnd, this, true);
    node.on('wheel', this.onWheel, this);
  }
  ignore() {
    this.view.node.removeAll(this);
    this.wantsTouch = false;
    this.trail = [];
  }

  private onStart(event: InputEvent) {
    // Who catches a list that runs doesn't mean the row that happens to lie there.
    if (this.view.stopScrolling()) event.takeOver();
    this.wantsTouch = false;
    this.trail = [{ step: clock.step, at: this.view.node.toLocal(event.location) }];
  }
  private onMove(event: InputEvent) {
    if (this.wantsTouch) return this.follow(event);
    if (!this.trail.length) return;
    const { node, horizontal, vertical } = this.view;
    const [{ at: start }] = this.trail;
    const { x, y } = node.toLocal(event.location);
    const isDrag =
      (horizontal && Math.abs(x - start.x) > DRAG_BEGINS) || (vertical && Math.abs(y - start.y) > DRAG_BEGINS);
    if (!isDrag) return;
    this.wantsTouch = true;
    event.takeOver();
  }
  private onEnd(event: InputEvent) {
    if (!this.wantsTouch || event.target !== this.view.node) return;
    this.follow(event);
    const [first, last] = [this.trail[0], this.trail[this.trail.length - 1]];
    const seconds = Math.max(1, last.step - first.step) / STEP_RATE;
    this.view.letGo({ x: (first.at.x - last.at.x) / seconds, y: (last.at.y - first.at.y) / seconds });
  }
  /** The content stays under the finger, once the touch belongs to the view and to no list within. */
  private follow({ location, target }: InputEvent) {
    const { view } = this;
    if (target !== view.node) return;
    if (!view.isScrolling) view.grab();
    const from = this.trail[this.trail.length - 1].at;
    const at = view.node.toLocal(location);
    this.trail = [...this.trail.filter(({ step }) => clock.step - step <= MEMORY), { step: clock.step, at }];
    view.dragBy(from.x - at.x, at.y - from.y);
  }

  private onWheel(event: InputEvent) {
    const { x, y } = event.delta;
    // A mouse has one wheel: it turns lists that only go sideways too.
    const isSideways = !this.view.vertical && !x;
    if (!this.view.wheelBy(isSideways ? y : -x, isSideways ? 0 : y)) event.passThrough();
  }
}
