import type { Node } from '#engine';
import type { Shake } from '#src/shell/view/motion.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';

const running = new WeakMap<Node, Shake>();

/** Puts a node that shakes back in its place. */
export function stopShake(node: Node) {
  const shake = running.get(node);
  running.delete(node);
  shake?._tween.stop();
  if (shake) node.setPosition(shake.posx, shake.posy);
}

/** In place of the shake before: one that began in the middle of another would leave the node beside its place. */
export function shake(node: Node, amplitude: number, stepSeconds: number, rounds = 0) {
  stopShake(node);
  const started = ViewUtil.tweenShake(node, amplitude, stepSeconds, rounds);
  running.set(node, started);
  if (rounds) started._tween.call(() => running.delete(node)).start();
}
