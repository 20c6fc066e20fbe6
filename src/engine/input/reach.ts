import { host } from '../host/host.ts';
import { Component } from '../tree/component.ts';
import type { Node } from '../tree/node.ts';

/** Width and height of what a finger hits with ease. */
const FINGER = 72;

/** On a phone, a small node also takes the touches that land just beside it and are no neighbour's. */
export class FingerReach extends Component {}

/** How far a point of the node's own space lies outside its box, if it is within reach. */
export function missBy(node: Node, x: number, y: number): number | undefined {
  const { width, height, anchorX, anchorY } = node;
  if (!host.isNative || width <= 0 || height <= 0) return undefined;
  const fromMiddleX = Math.abs(x - (0.5 - anchorX) * width);
  const fromMiddleY = Math.abs(y - (0.5 - anchorY) * height);
  if (fromMiddleX > Math.max(width, FINGER) / 2 || fromMiddleY > Math.max(height, FINGER) / 2) return undefined;
  if (!node.component(FingerReach)) return undefined;
  return Math.hypot(Math.max(0, fromMiddleX - width / 2), Math.max(0, fromMiddleY - height / 2));
}
