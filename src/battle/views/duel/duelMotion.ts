// How a duel card turns over, is stamped and burns. Its state is already the final one: these only show the way there.
import { type Node, stopTweensOf, tween } from '#engine';
import { burnAway } from '#src/ui/cards/burn.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import type { CardComp } from '../cards/cardComp.ts';
import { addMark } from '../cards/cardMarks.ts';

export const BURN_SECONDS = 1.5;
const HALF_TURN_SECONDS = 0.13;
const LIGHT_SECONDS = 0.25;
const DARK_AFTER_SECONDS = 0.7;
const STAMP = { seconds: 0.15, fromScale: 2.4 };

export function turnOver(view: CardComp) {
  const { node } = view;
  const back = addMark(node, 'card_0_1');
  tween(node)
    .to(HALF_TURN_SECONDS, { scaleX: 0 }, { easing: 'sineIn' })
    .call(() => back.destroy())
    .to(HALF_TURN_SECONDS, {}, { easing: 'sineOut', onStep: (share) => node.setScale(share * view.scale, view.scale) })
    .start();
}

/** When all cards have turned over; the dark comes last, so that they can be read. */
export function stampIn(view: CardComp) {
  ViewUtil.fadeIn(view.duel.node, 2 * HALF_TURN_SECONDS, STAMP.seconds, STAMP.fromScale, 1);
  ViewUtil.fadeIn(view.mask.node, DARK_AFTER_SECONDS);
}

export function light(ground: Node, isLit: boolean) {
  stopTweensOf(ground);
  tween(ground)
    .to(LIGHT_SECONDS, { opacity: isLit ? 255 : 0 })
    .start();
}

export function burnCard(view: CardComp, done: () => void) {
  view.prepareBurn();
  burnAway(view.img, BURN_SECONDS, done);
}
