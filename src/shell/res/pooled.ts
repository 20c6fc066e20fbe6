import { type Node, stopTweensOf } from '#engine';

/** What "clean" means in every pool of views: nothing is left of the last screen, which may well live on. */
export function cleanForPool(node: Node, clearView: () => void) {
  // First, or a hidden view would be shown for a moment.
  node.detach();
  clearView();
  node.dropListeners();
  stopTweensOf(node);
  Object.assign(node, { x: 0, y: 0, scaleX: 1, scaleY: 1, angle: 0, opacity: 255, active: true });
}
