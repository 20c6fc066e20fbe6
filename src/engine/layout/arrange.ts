/*
 * Turns a layout style into positions for a node's active children and, where asked, a size for
 * its box. Rows and columns share one routine that takes the two ways through the box in swapped
 * roles, while a grid has its own. Both measure the children first, then size the box, and only
 * then place anything, because every placement reads the box's final size. Distances run from the
 * left or top edge and become anchor-based coordinates, with y growing upwards, at the last
 * moment.
 */
import type { Size } from '../core/geometry.ts';
import type { Node } from '../tree/node.ts';
import { Widget } from './widget.ts';

type Side = 'left' | 'right' | 'top' | 'bottom';

/** How a `Layout` places the children; its fields say what each of these does. */
export type LayoutStyle = {
  kind: 'row' | 'column' | 'grid';
  reverse: boolean;
  upwards: boolean;
  spacing: number;
  rowSpacing: number | undefined;
  padding: number | { readonly [side in Side]?: number };
  align: 'start' | 'center' | 'end' | undefined;
  fit: 'width' | 'height' | 'both' | undefined;
  countScale: boolean;
  columns: number | undefined;
  cell: Readonly<Size> | undefined;
};

/** One of the two ways through a box, from the side where reading begins. */
type Way = {
  length: 'width' | 'height';
  scale: 'scaleX' | 'scaleY';
  before: Side;
  after: Side;
  /** Whether the child's own `Widget` decides its place on this way. */
  isOwn(child: Node): boolean;
  /** Puts a child that counts with this length at a distance from the side. */
  put(child: Node, distance: number, length: number, box: Node): void;
};

const ACROSS: Way = {
  length: 'width',
  scale: 'scaleX',
  before: 'left',
  after: 'right',
  isOwn: (child) => !!child.component(Widget)?.placesX,
  // A child 40 wide at distance 10 in a box 300 wide, both anchored at 0.5, gets x = 10 + 20 - 150
  // = -120.
  put(child, distance, length, box) {
    child.x = distance + child.anchorX * length - box.anchorX * box.width;
  },
};
const DOWN: Way = {
  length: 'height',
  scale: 'scaleY',
  before: 'top',
  after: 'bottom',
  isOwn: (child) => !!child.component(Widget)?.placesY,
  // Distance counts down from the top while y counts up: a child 20 high, 10 below the top of a
  // box 100 high, gets y = 50 - 10 - 10 = 30 with anchors of 0.5.
  put(child, distance, length, box) {
    child.y = (1 - box.anchorY) * box.height - distance - (1 - child.anchorY) * length;
  },
};

const padding = ({ padding }: LayoutStyle, side: Side) =>
  typeof padding === 'number' ? padding : (padding[side] ?? 0);

/**
 * The sign of the scale is dropped, so a mirrored child takes as much room as an unmirrored one.
 */
const lengthOf = (child: Node, way: Way, { countScale }: LayoutStyle) =>
  child[way.length] * (countScale ? Math.abs(child[way.scale]) : 1);

/**
 * The 0 keeps an empty list from yielding -Infinity.
 */
const longest = (children: readonly Node[], way: Way, style: LayoutStyle) =>
  Math.max(0, ...children.map((child) => lengthOf(child, way, style)));

/**
 * Without children there is no gap either, rather than minus one.
 */
const gaps = (count: number, spacing: number) => Math.max(0, count - 1) * spacing;

const follows = ({ fit }: LayoutStyle, way: Way) => fit === 'both' || fit === way.length;

/**
 * Leaves a box that doesn't follow its children untouched; an empty one that does shrinks to its
 * padding.
 */
function fitTo(length: number, way: Way, box: Node, style: LayoutStyle) {
  if (follows(style, way)) box[way.length] = padding(style, way.before) + length + padding(style, way.after);
}

/** Places the active children of a node, and sizes its box where that follows them. */
export function placeChildren(box: Node, style: LayoutStyle) {
  // Hidden children take no room and keep the place they had.
  const children = box.children.filter((child) => child.active);
  if (style.kind === 'grid') placeGrid(children, box, style);
  else if (style.kind === 'row') placeLine(children, ACROSS, DOWN, box, style);
  else placeLine(children, DOWN, ACROSS, box, style);
}

/**
 * A child whose Widget places it along the line drops out entirely; one placed only across it
 * still takes its turn in the line.
 */
function placeLine(children: readonly Node[], along: Way, aside: Way, box: Node, style: LayoutStyle) {
  const line = children.filter((child) => !along.isOwn(child));
  if (style.reverse) line.reverse();
  const lengths = line.map((child) => lengthOf(child, along, style));
  const whole = lengths.reduce((sum, length) => sum + length, gaps(line.length, style.spacing));
  // What stretches with the box can't decide how large it is.
  const loose = line.filter((child) => !aside.isOwn(child));
  // Must come before the start is worked out: a reversed line is measured from the far end of the
  // resized box.
  fitTo(whole, along, box, style);
  fitTo(longest(loose, aside, style), aside, box, style);

  let at = padding(style, along.before);
  // The line stays packed against the far side. Lengths 40 and 60 in a box of 300 with 5 of
  // padding there start at 300 - 5 - 100 = 195, the last child first.
  if (style.reverse) at = box[along.length] - padding(style, along.after) - whole;
  line.forEach((child, i) => {
    along.put(child, at, lengths[i], box);
    at += lengths[i] + style.spacing;
  });

  if (!style.align) return;
  const share = { start: 0, center: 0.5, end: 1 }[style.align];
  const room = box[aside.length] - padding(style, aside.before) - padding(style, aside.after);
  for (const child of loose) {
    // A child longer than the room makes the difference negative, so a centred one sticks out
    // equally on both sides.
    const length = lengthOf(child, aside, style);
    aside.put(child, padding(style, aside.before) + (room - length) * share, length, box);
  }
}

function placeGrid(children: readonly Node[], box: Node, style: LayoutStyle) {
  const { spacing, rowSpacing = spacing } = style;
  // Being placed by its own Widget on one way is enough to leave a child out of the grid on both.
  const cells = children.filter((child) => !ACROSS.isOwn(child) && !DOWN.isOwn(child));
  const width = style.cell?.width ?? longest(cells, ACROSS, style);
  const height = style.cell?.height ?? longest(cells, DOWN, style);
  const room = box.width - padding(style, 'left') - padding(style, 'right');
  const step = width + spacing;
  // A box whose width follows the cells can't limit them, so all go in one row; a step of 0 or
  // less can't be divided by sensibly. Otherwise the last column needs no gap after it, hence the
  // added spacing: (300 + 15) / 105 gives 3 columns of 90.
  const fitting = follows(style, ACROSS) || step <= 0 ? cells.length : Math.floor((room + spacing) / step);
  // At least one column, even where the room is too narrow, since the row count divides by it.
  const columns = Math.max(1, style.columns ?? fitting);
  const rows = Math.ceil(cells.length / columns);
  // Fewer cells than columns make the box only as wide as the cells there are.
  const inUse = Math.min(columns, cells.length);
  fitTo(inUse * width + gaps(inUse, spacing), ACROSS, box, style);
  fitTo(rows * height + gaps(rows, rowSpacing), DOWN, box, style);

  cells.forEach((child, i) => {
    const column = i % columns;
    const line = Math.floor(i / columns);
    // Five cells in two columns fill three rows; upwards, the fifth gets row 0, so the incomplete
    // row is on top.
    const row = style.upwards ? rows - 1 - line : line;
    const left = style.reverse
      ? box.width - padding(style, 'right') - width - column * (width + spacing)
      : padding(style, 'left') + column * (width + spacing);
    const top = padding(style, 'top') + row * (height + rowSpacing);
    const [w, h] = [lengthOf(child, ACROSS, style), lengthOf(child, DOWN, style)];
    // Each child is centred in its cell, and one larger than the cell overlaps its surroundings
    // evenly.
    ACROSS.put(child, left + (width - w) / 2, w, box);
    DOWN.put(child, top + (height - h) / 2, h, box);
  });
}
