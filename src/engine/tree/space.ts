import { type Box, type Matrix, multiply, type Point, transform, transformBox } from '../core/geometry.ts';
import type { Node } from './node.ts';

const RADIANS = Math.PI / 180;

/** From the node's own space into its parent's. */
export function localMatrix(node: Node): Matrix {
  const { scaleX, scaleY, angle } = node;
  if (!angle) return { a: scaleX, b: 0, c: 0, d: scaleY, tx: node.x, ty: node.y };
  const cos = Math.cos(angle * RADIANS);
  const sin = Math.sin(angle * RADIANS);
  return { a: cos * scaleX, b: sin * scaleX, c: -sin * scaleY, d: cos * scaleY, tx: node.x, ty: node.y };
}

/** From the node's own space into the screen's design space. */
export function worldMatrix(node: Node): Matrix {
  let m = localMatrix(node);
  for (let n = node.parent; n; n = n.parent) m = multiply(localMatrix(n), m);
  return m;
}

export const toWorld = (node: Node, point: Point): Point => transform(worldMatrix(node), point.x, point.y);

/** The way back. An axis that is scaled to nothing answers 0. */
export function toLocal(node: Node, point: Point): Point {
  const { x, y } = node.parent ? toLocal(node.parent, point) : point;
  const dx = x - node.x;
  const dy = y - node.y;
  const cos = Math.cos(node.angle * RADIANS);
  const sin = Math.sin(node.angle * RADIANS);
  return {
    x: node.scaleX ? (cos * dx + sin * dy) / node.scaleX : 0,
    y: node.scaleY ? (cos * dy - sin * dx) / node.scaleY : 0,
  };
}

/** The node's box in its own space. */
export const localBox = (node: Node): Box => ({
  x: -node.anchorX * node.width,
  y: -node.anchorY * node.height,
  width: node.width,
  height: node.height,
});

/** The upright box round the node on the screen, in design space. */
export const worldBox = (node: Node): Box => transformBox(worldMatrix(node), localBox(node));
