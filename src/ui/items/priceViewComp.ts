import { assets, Component, type RichText, Sprite, type SpriteSize } from '#engine';
import type { gameconf } from '#proto';
import { GameStyles } from '#src/data/config/gameStyles.ts';
import { ItemDataMgr } from '#src/data/config/itemDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import type { RuntimeImg } from '../runtime/runtimeImg.ts';

const { hex_text_green, hex_text_red, hex_text_white } = GameStyles;

/** A price in a currency or, once `itemId` is set, in an item; red if the player can't pay it. `price` is set last. */
export class PriceViewComp extends Component {
  currencyIcon!: RuntimeImg;
  priceLabel!: RichText;
  /** Shows what the player has before the price. */
  showOwnCount = false;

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

  override onLoad() {
    GameCore.listenUserInfo(0, this.updateView, this);
    for (const event of [GameCore.UPDATE_ITEM, GameCore.DELETE_ITEM]) GameCore.on(event, this.updateView, this);
    GameCore.onDataRestored(this.updateView, this);
  }

  updateView() {
    const { isEnough, owned, price } = this;
    this.priceLabel.text = this.showOwnCount
      ? `<color=${isEnough ? hex_text_green : hex_text_red}>${owned}</color>/${price}`
      : `<color=${isEnough ? hex_text_white : hex_text_red}>${price}</color>`;
  }

  private get owned(): number {
    if (this._itemId) return UserDataMgr.getItemCount(this._itemId);
    return GameCore.myUserData?.getCurrencyByType(this._currencyType) ?? 0;
  }
}
