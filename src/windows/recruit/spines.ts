import { ViewUtil } from '#src/shell/view/viewUtil.ts';
import { RuntimeSpine } from '#src/ui/runtime/runtimeSpine.ts';

/** A skeleton whose art is let go as soon as its node is. */
export function createSpine(): RuntimeSpine | undefined {
  const spine = ViewUtil.createSpineNode()?.component(RuntimeSpine);
  if (spine) spine.decRefImmidiate = true;
  return spine;
}
