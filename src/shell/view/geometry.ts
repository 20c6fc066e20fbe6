import type { Node, Point, Size } from '#engine';

/** How far a flight bows out, in radians. */
const BOW = 0.26;
/** Stands for a distance of 0, so that a straight way still bows. */
const LEAST_WAY = 20;

/** A place in one node's space as a place in another's. */
export const calculateASpaceToBSpacePos = (from: Node, to: Node, place: Point): Point =>
  to.toLocal(from.toWorld(place));

/** Where a touch or the mouse is, in a node's space. */
export const calculateScreenPosToSpacePos = (event: { location: Point }, node: Node): Point =>
  node.toLocal(event.location);

/** Bends a flight so that it first goes mostly sideways. */
export const calculate2BezierControlPoint = (start: Point, end: Point): Point => ({
  x: start.x + (end.x - start.x || LEAST_WAY) * Math.cos(BOW),
  y: start.y + (end.y - start.y || LEAST_WAY) * Math.sin(BOW),
});

export const calHypotenuse = (a: Point, b: Point): number => Math.hypot(a.x - b.x, a.y - b.y);

/** Rounded to two decimals. */
// biome-ignore lint/suspicious/noApproximativeNumericConstant: layouts are tuned to the results of this value
export const angle2Rad = (degrees: number): number => Number(((degrees * 3.1415) / 180).toFixed(2));

/** The largest whole size of the same proportions that fits into a box. */
export function uniformScale(width: number, height: number, maxWidth: number, maxHeight: number): Size {
  const scale = Math.min(maxWidth / width, maxHeight / height);
  return { width: Math.floor(width * scale), height: Math.floor(height * scale) };
}

/** Never below 0. */
export const getMaxWidth = (widths: readonly number[] = []): number => Math.max(0, ...widths);
