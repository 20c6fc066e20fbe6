import type { Size } from '#engine';
import { NodeFit } from '#src/shell/gameEnum.ts';

/** The side by which something is fitted into a box: the one asked for, else the one that keeps it inside. */
export function sideToFit(mode: NodeFit, box: Size, size: Size): NodeFit {
  if (mode === NodeFit.fitWidth || mode === NodeFit.fitHeigth) return mode;
  return box.height / size.height > box.width / size.width ? NodeFit.fitWidth : NodeFit.fitHeigth;
}

/** The scale that makes that side as long as the box's. */
export const scaleToFit = (side: NodeFit, box: Size, size: Size): number =>
  side === NodeFit.fitWidth ? box.width / size.width : box.height / size.height;
