import type { Node } from '#engine';
import { HandlerData } from '#src/shell/handlerData.ts';
import { RuntimeSpine } from '#src/ui/runtime/runtimeSpine.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';

/** A new, empty skeleton among a node's children; the last one unless a place is named. */
export function addSpine(parent: Node, index = parent.children.length): RuntimeSpine {
  const node = ViewUtil.createSpineNode()!;
  parent.insertChild(node, index);
  return node.component(RuntimeSpine)!;
}

export const playLoop = (spine: RuntimeSpine, path: string, clip = 'animation') => spine.loadAndPlay(path, clip, true);

/** Its last frame stays in sight. */
export const playThen = (spine: RuntimeSpine, path: string, clip: string, ended: () => void) =>
  spine.loadAndPlay(path, clip, false, new HandlerData(ended), false);
