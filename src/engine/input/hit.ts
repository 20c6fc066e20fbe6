import { contains, type Point } from '../core/geometry.ts';
import type { Node } from '../tree/node.ts';
import { stage } from '../tree/stage.ts';
import type { Graphics } from '../view/graphics.ts';
import { Mask } from '../view/mask.ts';
import { InputBlocker } from './blocker.ts';
import { pathOf } from './delivery.ts';
import type { InputEventType } from './event.ts';
import { missBy } from './reach.ts';

export const TOUCH: readonly InputEventType[] = ['touchStart', 'touchMove', 'touchEnd', 'touchCancel'];
export const MOUSE: readonly InputEventType[] = ['mouseDown', 'mouseUp', 'mouseEnter', 'mouseMove', 'mouseLeave'];
export const ANY: readonly InputEventType[] = [...TOUCH, ...MOUSE, 'wheel'];

/** The active nodes under a point that listen to one of these events or block input, front to back. */
export function nodesAt(point: Point, types: readonly InputEventType[]): Node[] {
  const found: Found = { hit: [], missed: [] };
  collect(stage.world, point.x, point.y, types, found);
  const [front] = found.hit;
  // A touch on a neighbour is the neighbour's; one on what a control lies in, or on a mere blocker, is nobody's.
  const isFree = (node: Node) => !front || !listensTo(front, types) || pathOf(node).includes(front);
  const [nearest] = found.missed.filter(({ node }) => isFree(node)).sort((a, b) => a.by - b.by);
  return nearest ? [nearest.node, ...found.hit] : found.hit;
}

/** What is hit, and in front of all that, what a finger has only just missed. */
type Found = { hit: Node[]; missed: { node: Node; by: number }[] };

/** Takes the point in the space of the node's parent. Plain numbers, since every visible node is asked. */
function collect(node: Node, x: number, y: number, types: readonly InputEventType[], found: Found) {
  const { scaleX, scaleY, angle } = node;
  if (!node.active || !scaleX || !scaleY) return;
  let ownX = x - node.x;
  let ownY = y - node.y;
  if (angle) {
    const turn = (angle * Math.PI) / 180;
    const cos = Math.cos(turn);
    const sin = Math.sin(turn);
    [ownX, ownY] = [cos * ownX + sin * ownY, cos * ownY - sin * ownX];
  }
  ownX /= scaleX;
  ownY /= scaleY;

  const inside = isInBox(node, ownX, ownY);
  const { children } = node;
  if (children.length && !isCutAway(node, ownX, ownY, inside))
    for (let i = children.length - 1; i >= 0; i--) collect(children[i], ownX, ownY, types, found);
  if (!(node.layer & stage.cameraMask)) return;
  if (inside) {
    if (takesInput(node, types)) found.hit.push(node);
  } else if (!found.hit.length) {
    const by = missBy(node, ownX, ownY);
    if (by !== undefined && listensTo(node, types)) found.missed.push({ node, by });
  }
}

/** Edges belong to the box, but one without a surface is never hit. */
function isInBox({ width, height, anchorX, anchorY }: Node, x: number, y: number): boolean {
  const left = -anchorX * width;
  const bottom = -anchorY * height;
  return width > 0 && height > 0 && x >= left && x <= left + width && y >= bottom && y <= bottom + height;
}

const listensTo = (node: Node, types: readonly InputEventType[]) => types.some((type) => node.listens(type));
const takesInput = (node: Node, types: readonly InputEventType[]) =>
  listensTo(node, types) || !!node.component(InputBlocker)?.enabled;

function isCutAway(node: Node, x: number, y: number, inside: boolean): boolean {
  const mask = node.component(Mask);
  if (!mask?.enabled) return false;
  return mask.inverted ? !!mask.hole && isDrawnAt(mask.hole, { x, y }) : !inside;
}

/** Whether a filled rectangle or circle covers the point. */
const isDrawnAt = (graphics: Graphics, point: Point) =>
  graphics.steps.some(
    (step) =>
      'fill' in step &&
      step.path.some((part) => {
        if (part.kind === 'rect') return contains(part, point);
        return part.kind === 'circle' && Math.hypot(point.x - part.x, point.y - part.y) <= part.radius;
      }),
  );

/** Whether a point of the screen lies in the node's box, or within its reach. */
export function covers(node: Node, point: Point): boolean {
  const { width, height } = node.worldBox();
  const { x, y } = node.toLocal(point);
  return width > 0 && height > 0 && (isInBox(node, x, y) || missBy(node, x, y) !== undefined);
}
