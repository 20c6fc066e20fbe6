import type { Point } from '../core/geometry.ts';
import { step } from '../loop.ts';
import { Node } from '../tree/node.ts';
import { type PointerReport, pushInput } from './router.ts';

/** A point of the screen in design space, or the middle of a node. */
type Place = Point | Node;

const pointOf = (place: Place): Point => {
  if (!(place instanceof Node)) return place;
  const { x, y, width, height } = place.worldBox();
  return { x: x + width / 2, y: y + height / 2 };
};

/** A node and all below it that is shown, from back to front. */
export const shownBelow = (node: Node): Node[] => (node.active ? [node, ...node.children.flatMap(shownBelow)] : []);

/** Presses, moves and releases for headless tests. Each call runs a step, so that the nodes have heard it. */
class TestPointer {
  private place: Point = { x: 0, y: 0 };
  constructor(private readonly isTouch: boolean) {}

  press(place: Place, button = 0) {
    this.report('down', place, button);
  }
  /** Moves what is down, or the free mouse. */
  move(place: Place) {
    this.report('move', place);
  }
  release(place: Place = this.place, button = 0) {
    this.report('up', place, button);
  }
  /** Without a place, where the last touch was. */
  tap(place: Place = this.place) {
    this.press(place);
    this.release();
  }
  drag(from: Place, to: Place, moves = 5) {
    const start = pointOf(from);
    const end = pointOf(to);
    this.press(start);
    for (let i = 1; i <= moves; i++)
      this.move({ x: start.x + ((end.x - start.x) * i) / moves, y: start.y + ((end.y - start.y) * i) / moves });
    this.release();
  }
  /** The system takes the touch away. */
  cancel() {
    this.report('cancel', this.place);
  }
  /** Positive scrolls down. */
  wheel(place: Place, wheelY: number, wheelX = 0) {
    this.report('wheel', place, 0, { wheelX, wheelY });
  }
  /** The mouse leaves the page. */
  leave() {
    this.report('leave', this.place);
  }

  private report(kind: PointerReport['kind'], place: Place, button = 0, wheel?: Partial<PointerReport>) {
    this.place = pointOf(place);
    pushInput({ kind, ...this.place, button, isTouch: this.isTouch, ...wheel });
    step();
  }
}

export const finger = new TestPointer(true);
export const mouse = new TestPointer(false);
