import { assets, Component, type Label, type Node, type Sprite } from '#engine';
import type { gameconf } from '#proto';
import { ViewUtil } from '../view/viewUtil.ts';
import { strike } from './strike.ts';

/** What a good would cost without its discount: struck through. */
export class PriceComp extends Component {
  iconCurrency!: Sprite;
  priceLabel!: Label;
  /** The line over the price. */
  labelGraphics!: Node;

  set currencyType(type: gameconf.CurrencyType) {
    this.iconCurrency.picture = assets.get(ViewUtil.getCurrencyIconPath(type), 'picture');
  }
  set price(price: number) {
    this.priceLabel.text = String(price);
    strike(this.labelGraphics, this.priceLabel);
  }
}
