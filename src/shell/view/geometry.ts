import type { Node, Point } from '#engine';

/** How far a flight bows out, in radians. */
const BOW = 0.26;
/** Stands for a distance of 0, so that a straight way still bows. */
const LEAST_WAY = 20;

/** A place in one node's space as a place in another's. */
export const calculateASpaceToBSpacePos = (from: Node, to: Node, place: Point): Point =>
  to.toLocal(from.toWorld(place));

/** Bends a flight so that it first goes mostly sideways. */
export const calculate2BezierControlPoint = (start: Point, end: Point): Point => ({
  x: start.x + (end.x - start.x || LEAST_WAY) * Math.cos(BOW),
  y: start.y + (end.y - start.y || LEAST_WAY) * Math.sin(BOW),
});
