/*
 * Plays eight pictures as one clip on the sprite's node, adding the Animation on first use.
 */
import { Animation, pictureClip, type Sprite } from '#engine';
import { GameCore } from '#src/shell/gameCore.ts';

const FRAMES = [1, 2, 3, 4, 5, 6, 7, 8];

/** Draws the dark mask over a card, or takes it off again. */
export function playMask({ node }: Sprite, isLeaving: boolean) {
  const animation = node.component(Animation) ?? node.addComponent(Animation);
  const pictures = FRAMES.flatMap((frame) => GameCore.res.getCardRes(`cardui_mask_${frame}`) ?? []);
  // Drops the listener of an earlier leaving, which could otherwise hide a mask that has since
  // been put back.
  node.removeAll(animation);
  if (isLeaving) node.once('finished', () => (node.active = false), animation);
  node.active = true;
  animation.addClip(pictureClip('mask', pictures, 3, 12, isLeaving));
  animation.play('mask');
}
