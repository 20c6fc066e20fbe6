import { clock, STEP_RATE } from '../core/clock.ts';
import { clamp, type Point } from '../core/geometry.ts';
import { type Held, hold } from '../core/ownership.ts';
import { Hover } from '../input/hover.ts';
import { Arranger } from '../layout/arranger.ts';
import { layOutSoon, runLayout } from '../layout/pass.ts';
import { smooth } from '../motion/easing.ts';
import { everyStep } from '../motion/motion.ts';
import { Change } from '../tree/changes.ts';
import type { Node } from '../tree/node.ts';
import { localBox } from '../tree/space.ts';
import { Mask } from '../view/mask.ts';
import { Hand } from './hand.ts';
import type { ScrollBar } from './scrollBar.ts';

/** Slower, in units a second, the content rests at once when it is let go. */
const SLOWEST_THROW = 60;
/** Shares of the remaining way that are made in each step. */
const COASTING = 0.05;
const WHEELING = 0.3;
/** Seconds between two turns of the wheel that are separate pulls. */
const WHEEL_PAUSE = 0.25;

/**
 * Shows a part of a larger content, which the player drags, throws and wheels along. Offsets count from the upper left
 * corner, to the right and down. The node emits "scrolling" whenever the content moves, "scroll-ended" when it has come
 * to rest, and "scroll-to-bottom" when it arrives at its lower end or the player pulls on there.
 */
export class ScrollView extends Arranger {
  static override readonly requires = [Mask];

  /** A child of the view. */
  content!: Node;
  horizontal = false;
  vertical = true;
  /** Whether the content coasts on when it is let go. */
  inertia = true;
  scrollBar: ScrollBar | undefined;

  private readonly hand = new Hand(this);
  private isHeld = false;
  /** Whether the present pull has already been told that this is the end. */
  private isEndTold = false;
  private wheeledAt = 0;
  /** Where the content is going more and more slowly. */
  private glide: { goal: Point; share: number } | undefined;
  private endMotion: (() => void) | undefined;
  private readonly motion: Held = { release: () => this.halt() };

  /** Whether the player drags the content. */
  get isScrolling(): boolean {
    return this.isHeld;
  }
  /** Whether the content moves by itself. */
  get isAutoScrolling(): boolean {
    return !!this.endMotion;
  }
  getScrollOffset(): Point {
    const home = this.home;
    return { x: home.x - this.content.x, y: this.content.y - home.y };
  }
  getMaxScrollOffset(): Point {
    const { x, y } = this.surplus;
    return { x: Math.max(0, x), y: Math.max(0, y) };
  }

  /** Scrolls to shares of the whole way: x 0 left to 1 right, y 1 top to 0 bottom. Without a time it is there at once. */
  scrollTo(x: number, y: number, seconds = 0) {
    // Rows that have just been added count.
    runLayout(this.node);
    const most = this.getMaxScrollOffset();
    this.scrollToOffset({ x: clamp(x, 0, 1) * most.x, y: (1 - clamp(y, 0, 1)) * most.y }, seconds);
  }
  protected scrollToOffset(offset: Point, seconds: number) {
    const from = this.getScrollOffset();
    const to = this.bounded(offset);
    if (seconds > 0) {
      const begun = clock.step;
      this.move(() => {
        const isOver = clock.isOver(begun, seconds);
        this.moveTo(isOver ? to : between(from, to, smooth(clock.since(begun) / seconds)));
        return isOver;
      });
    } else {
      const wasMoving = this.isAutoScrolling;
      this.halt();
      if (this.moveTo(to) || wasMoving) this.node.emit('scroll-ended');
    }
  }

  override onLoad() {
    this.node.watch(Change.size, () => this.arrangeSoon());
    this.content.watch(Change.size | Change.position, () => this.arrangeSoon());
    this.arrangeSoon();
  }
  override onEnable() {
    this.hand.listen();
  }
  override onDisable() {
    this.hand.ignore();
    // Nobody will hear of the end of this touch.
    if (this.isHeld) this.letGo({ x: 0, y: 0 });
  }

  // ---- for the player's hand, on the content or on the scroll bar ----

  /** Stops what moves by itself. Answers whether it was still seen to coast. */
  stopScrolling(): boolean {
    const { x, y } = this.getScrollOffset();
    const goal = this.glide?.share === COASTING ? this.bounded(this.glide.goal) : { x, y };
    if (this.isAutoScrolling) this.rest();
    return Math.hypot(goal.x - x, goal.y - y) * COASTING * STEP_RATE > SLOWEST_THROW;
  }
  grab() {
    this.halt();
    this.isHeld = true;
    this.isEndTold = false;
  }
  dragBy(x: number, y: number) {
    const from = this.getScrollOffset();
    this.moveTo({ x: from.x + x, y: from.y + y });
  }
  /** Speed in units a second. */
  letGo(speed: Point) {
    this.isHeld = false;
    this.coast(speed);
  }
  protected coast(speed: Point) {
    if (!this.inertia || Math.hypot(speed.x, speed.y) < SLOWEST_THROW) return this.rest();
    // So far that the first step goes on at the speed of the hand.
    const seconds = 1 / (STEP_RATE * COASTING);
    const from = this.getScrollOffset();
    this.glideTo({ x: from.x + speed.x * seconds, y: from.y + speed.y * seconds }, COASTING);
  }
  /** Answers whether there was any way to go. */
  wheelBy(x: number, y: number): boolean {
    if (clock.since(this.wheeledAt) > WHEEL_PAUSE) this.isEndTold = false;
    this.wheeledAt = clock.step;
    const now = this.getScrollOffset();
    // Turns of the wheel add up; one during a throw ends the throw.
    const from = this.glide?.share === WHEELING ? this.glide.goal : now;
    const wanted = { x: from.x + x, y: from.y + y };
    const goal = this.bounded(wanted);
    if (this.glide || goal.x !== now.x || goal.y !== now.y) {
      this.glideTo(goal, WHEELING);
      return true;
    }
    this.moveTo(wanted);
    return false;
  }

  // ---- places ----

  /** Brings content back that has become too short for its offset. */
  override arrange() {
    this.place(this.bounded(this.getScrollOffset()));
    this.scrollBar?.show(this);
  }
  protected override arrangeSoon() {
    if (this.life.loaded) layOutSoon(this);
  }

  /** Where the content lies when its upper left corner is the view's. */
  private get home(): Point {
    const view = localBox(this.node);
    const content = localBox(this.content);
    return { x: view.x - content.x, y: view.y + view.height - (content.y + content.height) };
  }
  /** How much larger than the view the content is. */
  private get surplus(): Point {
    return { x: this.content.width - this.node.width, y: this.content.height - this.node.height };
  }
  /** The nearest offset that there is. */
  private bounded(wanted: Point): Point {
    const now = this.getScrollOffset();
    const { x, y } = this.surplus;
    return {
      x: this.horizontal ? boundedAlong(wanted.x, now.x, x) : now.x,
      y: this.vertical ? boundedAlong(wanted.y, now.y, y) : now.y,
    };
  }
  protected place({ x, y }: Point): boolean {
    const from = this.getScrollOffset();
    if (x === from.x && y === from.y) return false;
    const home = this.home;
    this.content.setPosition(home.x - x, home.y + y);
    Hover.moves++;
    this.node.emit('scrolling');
    return true;
  }
  private moveTo(wanted: Point): boolean {
    const from = this.getScrollOffset();
    const to = this.bounded(wanted);
    const hasMoved = this.place(to);
    const arrives = to.y > from.y && to.y >= this.surplus.y;
    const pullsOn = wanted.y > to.y && !this.isEndTold;
    if (this.vertical && (arrives || pullsOn)) {
      this.isEndTold = true;
      this.node.emit('scroll-to-bottom');
    }
    return hasMoved;
  }

  // ---- motion ----

  /** Comes nearer by a share of the way in each step. */
  private glideTo(goal: Point, share: number) {
    if (this.glide) return void Object.assign(this.glide, { goal, share });
    const glide = { goal, share };
    this.move(() => {
      const now = this.getScrollOffset();
      const end = this.bounded(glide.goal);
      const isNear = Math.hypot(end.x - now.x, end.y - now.y) < 0.5;
      this.moveTo(isNear ? end : between(now, glide.goal, glide.share));
      return isNear;
    });
    this.glide = glide;
  }
  /** Steps until `advance` answers that it is over. */
  private move(advance: () => boolean) {
    this.halt();
    if (this.life.over) return;
    const end = everyStep(() => {
      // What hears of the step may have begun another motion.
      if (advance() && this.endMotion === end) this.rest();
    });
    this.endMotion = end;
    hold(this, this.motion);
  }
  private halt() {
    this.endMotion?.();
    this.endMotion = undefined;
    this.glide = undefined;
  }
  private rest() {
    this.halt();
    this.node.emit('scroll-ended');
  }
}

const between = (from: Point, to: Point, share: number): Point => ({
  x: from.x + (to.x - from.x) * share,
  y: from.y + (to.y - from.y) * share,
});

/** Content that fits stays where it is, as long as it is wholly in view. */
const boundedAlong = (wanted: number, now: number, surplus: number) =>
  surplus > 0 ? clamp(wanted, 0, surplus) : clamp(now, surplus, 0);
