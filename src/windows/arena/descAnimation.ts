import { Animation, Component, type Picture, type Sprite } from '#engine';

/** The finished deck: its cards set out from their slots, and gather in the middle of the screen. */
export class DeskAnimation extends Component {
  /** One for each slot. */
  cardNodeArr: Sprite[] = [];

  setCardImg(pictures: readonly (Picture | undefined)[]) {
    for (const [i, card] of this.cardNodeArr.entries()) card.picture = pictures[i];
  }

  play() {
    this.node.active = true;
    this.node.component(Animation)?.play();
  }
}
