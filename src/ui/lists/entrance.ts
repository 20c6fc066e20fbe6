import { type Node, STEP_SECONDS, stopTweensOf, tween } from '#engine';
import { ViewUtil } from '../view/viewUtil.ts';

const DEPTH = 800;
const FADE_SECONDS = 0.15;

/** Lets the n-th of many things appear. They are painted when first seen: all in one frame, they would make it stall. */
export function dealIn(node: Node, n: number) {
  ViewUtil.fadeIn(node, n * STEP_SECONDS, FADE_SECONDS);
}

/** Lets the n-th of a few large pictures, from 1, glide in to `x` from the right: later ones come from further away. */
export function slideIn(node: Node, n: number, x = node.x, arrived?: () => void) {
  stopTweensOf(node);
  node.opacity = 0;
  node.x = x + (n * node.width) / 2;
  const fade = tween(node).to(0.2 * n - 0.05, { opacity: 255 });
  const slide = tween(node)
    .to(0.06 * n + 0.09, { x: x + 2 })
    .to(0.2, { x });
  if (arrived) slide.call(arrived);
  tween(node).parallel(fade, slide).start();
}

/** Where the entries that are on their way will come to rest. */
const goals = new WeakMap<Node, number>();

/** Lets the n-th entry of a list, from 1, fade in and rise to where it lies now: later ones take longer. */
export function riseIn(node: Node, n: number) {
  const { y } = node;
  stopTweensOf(node);
  goals.set(node, y);
  node.opacity = 0;
  node.y = y - DEPTH;
  const fade = tween(node).to(0.15 + 0.2 * n, { opacity: 255 });
  const rise = tween(node)
    .to(0.15 + 0.06 * n, { y: y + 2 })
    .to(0.2, { y });
  tween(node)
    .parallel(fade, rise)
    .call(() => goals.delete(node))
    .start();
}

/** An entry's height in its list, whether it has arrived there or not. */
export const restingY = (node: Node): number => goals.get(node) ?? node.y;

/** Ends an entrance at once, or it would carry the entry back to its old place. */
export function finishEntrance(node: Node) {
  if (!goals.has(node)) return;
  stopTweensOf(node);
  node.y = restingY(node);
  node.opacity = 255;
  goals.delete(node);
}
