import type { Node } from '#engine';
import { playAndRemove } from '#src/ui/runtime/spines.ts';

/** A burst of light on what has just become the player's. */
export const playUnlockBurst = (target: Node, clip: 'animation' | 'animation2') =>
  playAndRemove(target, 'UI/functionOpen/jsxgn_bao/jsxgn_bao', clip);
