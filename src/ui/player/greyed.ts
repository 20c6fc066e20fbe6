import { Label, type Node, Sprite } from '#engine';
import { GameStyles } from '#src/data/config/gameStyles.ts';

/** The grey of words is a light one. */
const FAINT = 150;

const inks = new WeakMap<Label, number>();

/** Takes the colour from everything that tells of a player who is offline, and gives it back. */
export function setGreyed(view: Node, isGrey: boolean) {
  view.opacity = isGrey ? FAINT : 255;
  for (const sprite of view.componentsBelow(Sprite)) sprite.grey = isGrey;
  for (const label of view.componentsBelow(Label)) {
    const ink = inks.get(label) ?? label.color;
    inks.set(label, ink);
    label.color = isGrey ? GameStyles.text_gray : ink;
  }
}
