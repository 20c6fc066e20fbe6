// Skeletons as effects on a node. One that plays once and is hidden then needs only `loadAndPlay(path)`.
import type { Node } from '#engine';
import { HandlerData } from '#src/shell/handlerData.ts';
import { PrefabFactories } from '#src/shell/view/prefabFactories.ts';
import { RuntimeSpine } from './runtimeSpine.ts';

/** A new, empty skeleton among a node's children; the last one unless a place is named. */
export function addSpine(parent: Node, index = parent.children.length): RuntimeSpine {
  const node = PrefabFactories.createSpineNode()!;
  parent.insertChild(node, index);
  return node.component(RuntimeSpine)!;
}

/** The same for art that is seldom seen: it is let go as soon as the node is. */
export function addPassingSpine(parent: Node, index?: number): RuntimeSpine {
  const spine = addSpine(parent, index);
  spine.decRefImmidiate = true;
  return spine;
}

export const playLoop = (spine: RuntimeSpine, path: string, clip?: string) => spine.loadAndPlay(path, clip, true);

/** Plays a clip once. Its last frame stays in sight. */
export const playToEnd = (spine: RuntimeSpine, path: string, clip?: string, ended?: () => void) =>
  spine.loadAndPlay(path, clip, false, ended && new HandlerData(ended), false);

/** Plays a skeleton's way in, and then another of its clips round and round. */
export const playThenLoop = (spine: RuntimeSpine, path: string, clip?: string, loop = 'loop') =>
  playToEnd(spine, path, clip, () => spine.playAnimtion(true, loop));

/** Plays a clip once, and calls back when a share of it is left. Its last frame only `stays` in sight if asked to. */
export const playUntil = (
  spine: RuntimeSpine,
  path: string,
  { clip, shareLeft, stays = false }: { clip?: string; shareLeft: number; stays?: boolean },
  reached: () => void,
) => spine.loadAndCrossPlay(path, clip, false, !stays, new HandlerData(reached), shareLeft);

/** Plays an effect on a node and takes it away again. It ends silently with the node. */
export function playAndRemove(parent: Node, path: string, clip?: string, removed?: () => void) {
  const spine = addSpine(parent);
  playToEnd(spine, path, clip, () => {
    spine.node.destroy();
    removed?.();
  });
}
