import { RuntimeSpine } from '#src/ui/runtime/runtimeSpine.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';

/** A skeleton whose art is let go as soon as its node is. */
export function createSpine(): RuntimeSpine | undefined {
  const spine = ViewUtil.createSpineNode()?.component(RuntimeSpine);
  if (spine) spine.decRefImmidiate = true;
  return spine;
}
