import type { Node } from '#engine';
import { HandlerData } from '#src/shell/handlerData.ts';
import { RuntimeSpine } from '#src/ui/runtime/runtimeSpine.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';

/** A burst of light on what has just become the player's; it leaves no node behind. */
export function playUnlockBurst(target: Node, clip: 'animation' | 'animation2') {
  const burst = ViewUtil.createSpineNode()?.component(RuntimeSpine);
  if (!burst) return;
  target.addChild(burst.node);
  burst.loadAndPlay('UI/functionOpen/jsxgn_bao/jsxgn_bao', clip, false, new HandlerData(() => burst.node.destroy()));
}
