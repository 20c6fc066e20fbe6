import { Change } from '../tree/changes.ts';
import { localBox } from '../tree/space.ts';
import { Arranger } from './arranger.ts';
import { alignSoon, runLayout } from './pass.ts';

type Margins = { left?: number; right?: number; top?: number; bottom?: number; centerX?: number; centerY?: number };

/**
 * Keeps a node at distances from the sides of its parent's box, or off its centre; two opposite sides stretch it.
 * Applied when loaded, and again when a distance, the node's size or its parent's changes: a node that is moved stays
 * where it went. Scale doesn't count, so that an entrance that begins small ends in its place.
 */
export class Widget extends Arranger {
  private readonly margins: Margins = {};

  get left(): number | undefined {
    return this.margins.left;
  }
  set left(value: number | undefined) {
    this.change('left', value);
  }
  get right(): number | undefined {
    return this.margins.right;
  }
  set right(value: number | undefined) {
    this.change('right', value);
  }
  get top(): number | undefined {
    return this.margins.top;
  }
  set top(value: number | undefined) {
    this.change('top', value);
  }
  get bottom(): number | undefined {
    return this.margins.bottom;
  }
  set bottom(value: number | undefined) {
    this.change('bottom', value);
  }
  /** To the right of the parent's centre. */
  get centerX(): number | undefined {
    return this.margins.centerX;
  }
  set centerX(value: number | undefined) {
    this.change('centerX', value);
  }
  /** Above the parent's centre. */
  get centerY(): number | undefined {
    return this.margins.centerY;
  }
  set centerY(value: number | undefined) {
    this.change('centerY', value);
  }

  /** Whether it decides where the node lies from left to right. */
  get placesX(): boolean {
    return this.enabled && (this.left ?? this.right ?? this.centerX) !== undefined;
  }
  /** Whether it decides how high the node lies. */
  get placesY(): boolean {
    return this.enabled && (this.top ?? this.bottom ?? this.centerY) !== undefined;
  }

  override onLoad() {
    this.node.watch(Change.size | Change.parentSize, () => this.arrangeSoon());
    this.arrangeSoon();
  }

  /** Places the node in the call, after all that is out of date above it. */
  alignNow() {
    alignSoon(this);
    for (let n = this.node.parent; n; n = n.parent) {
      const above = n.component(Widget);
      if (above && !above.life.loaded) alignSoon(above);
    }
    runLayout();
  }

  override arrange() {
    const { node } = this;
    const { parent } = node;
    if (!parent || !this.enabled) return;
    const { left, right, top, bottom, centerX, centerY } = this.margins;
    if (left !== undefined && right !== undefined) node.width = Math.max(0, parent.width - left - right);
    if (top !== undefined && bottom !== undefined) node.height = Math.max(0, parent.height - top - bottom);
    const own = localBox(node);
    const around = localBox(parent);
    const x = distance(left, right, centerX, around.width - own.width);
    const y = distance(bottom, top, centerY, around.height - own.height);
    if (x !== undefined) node.x = around.x + x - own.x;
    if (y !== undefined) node.y = around.y + y - own.y;
  }

  protected override arrangeSoon() {
    if (this.life.loaded) alignSoon(this);
  }

  private change(margin: keyof Margins, value: number | undefined) {
    if (value === this.margins[margin]) return;
    this.margins[margin] = value;
    this.arrangeSoon();
  }
}

/** From the parent's left or lower side, where the node leaves so much room on that way. */
function distance(low: number | undefined, high: number | undefined, middle: number | undefined, room: number) {
  if (low !== undefined) return low;
  if (high !== undefined) return room - high;
  return middle === undefined ? undefined : room / 2 + middle;
}
