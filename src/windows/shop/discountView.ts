import { assets, Component, type Node, type Sprite } from '#engine';

/** A discount as Chinese shops write it, in tenths of the full price: a digit, a point and a digit. */
export class DiscountView extends Component {
  firstNum!: Sprite;
  dot!: Node;
  dotNum!: Sprite;

  /** The special price's share of the full one, below 1. */
  set discount(share: number) {
    const [first, , second] = (share * 10).toFixed(1);
    this.firstNum.picture = assets.get(`popup/shop/${first}`, 'picture');
    this.dotNum.picture = assets.get(`popup/shop/${second}`, 'picture');
  }
}
