import { assets, Component, type RichText, Sprite, type SpriteSize } from '#engine';
import type { gameconf } from '#proto';
import { GameStyles } from '#src/data/config/gameStyles.ts';
import { ItemDataMgr } from '#src/data/config/itemDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { amountOwned, type Offer } from '../goods/offer.ts';
import type { RuntimeImg } from '../runtime/runtimeImg.ts';

const { hex_text_green, hex_text_red, hex_text_white } = GameStyles;

/** A price in a currency or, once `itemId` is set, in an item; red if the player can't pay it. `price` is set last. */
export class PriceViewComp extends Component {
  currencyIcon!: RuntimeImg;
  priceLabel!: RichText;
  /** Shows what the player has before the price. */
  showOwnCount = false;
  /** Of a price that can be paid. */
  ink: string = hex_text_white;
  /** Of one that can't. */
  lackInk: string = hex_text_red;

  private _price = 0;
  private _currencyType: gameconf.CurrencyType = 0;
  private _itemId = 0;

  get itemId(): number {
    return this._itemId;
  }
  set itemId(id: number) {
    this._itemId = id;
    this.currencyIcon.load(ItemDataMgr.getItemIconRes(id));
  }
  get currencyType(): gameconf.CurrencyType {
    return this._currencyType;
  }
  set currencyType(type: gameconf.CurrencyType) {
    this._currencyType = type;
    this.currencyIcon.spriteFrame = assets.get(ViewUtil.getCurrencyIconPath(type), 'picture');
  }
  get price(): number {
    return this._price;
  }
  set price(price: number) {
    this._price = price;
    this.updateView();
  }
  set iconSizeMode(mode: SpriteSize) {
    this.currencyIcon.node.component(Sprite)!.sizeMode = mode;
  }
  get isEnough(): boolean {
    return this.owned >= this._price;
  }

  /** Shows what some pieces of a good cost. */
  show({ good, price, payItem }: Offer, count = 1) {
    this._itemId = 0;
    if (payItem) this.itemId = payItem;
    else this.currencyType = good.CurrencyType ?? 0;
    this.price = price * count;
  }

  override onLoad() {
    GameCore.listenUserInfo(0, this.updateView, this);
    for (const event of [GameCore.UPDATE_ITEM, GameCore.DELETE_ITEM]) GameCore.on(event, this.updateView, this);
    GameCore.onDataRestored(this.updateView, this);
  }

  updateView() {
    const { isEnough, owned, price } = this;
    this.priceLabel.text = this.showOwnCount
      ? `<color=${isEnough ? hex_text_green : hex_text_red}>${owned}</color>/${price}`
      : `<color=${isEnough ? this.ink : this.lackInk}>${price}</color>`;
  }

  private get owned(): number {
    return amountOwned(this._itemId, this._currencyType);
  }
}
