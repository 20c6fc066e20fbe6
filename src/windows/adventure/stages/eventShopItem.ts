import type { Node } from '#engine';
import { gameconf } from '#proto';
import { ItemDataMgr } from '#src/data/config/itemDataMgr.ts';
import type { ItemPack } from '#src/data/config/sheets/sheet.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { ShopTagType } from '#src/shell/gameEnum.ts';
import { words_ch } from '#src/shell/words.ts';
import { BuildCardComp } from '#src/ui/cards/buildCardComp.ts';
import { GoodTile } from '#src/ui/goods/goodTile.ts';
import { type Offer, offerOf } from '#src/ui/goods/offer.ts';
import { createPackItem } from '#src/ui/items/packItems.ts';

const CARD_SCALE = 0.7;

/** What all prices of a run are lowered to: a percentage, or one price for everything. 0 is none. */
export type ShopDiscount = { percent: number; fixedPrice: number };

/** A good in a shop on the map. */
export class EventShopItem extends GoodTile {
  /** Darkens a card that the player has. */
  disableNode!: Node;
  /** Takes the view of what is sold. */
  wareNode!: Node;

  private _leftCount = 0;
  private _discount: ShopDiscount = { percent: 0, fixedPrice: 0 };

  setData(shopId: number, leftCount: number, discount: ShopDiscount) {
    this._leftCount = leftCount;
    this._discount = discount;
    this.shopId = shopId;
  }

  override get left(): number {
    return this._leftCount;
  }
  private get goods() {
    return this.good?.ItemPack?.[0];
  }
  private get isCard(): boolean {
    const row = ItemDataMgr.getItemDataById(this.goods?.Id ?? 0);
    return row?.OGEItemType === gameconf.OGExpelItemType.OGEITBuildCard;
  }
  private get ownCount(): number {
    return UserDataMgr.getItemCount(this.goods?.Id ?? 0);
  }
  /** A card is of use once. */
  get isOwned(): boolean {
    return this.isCard && this.ownCount > 0;
  }
  override get offer(): Offer | undefined {
    const { good } = this;
    const { percent, fixedPrice } = this._discount;
    return good && offerOf(good, percent ? Math.floor((good.Price * percent) / 100) : fixedPrice || good.Price);
  }

  override updateView() {
    super.updateView();
    const { good, goods, ownCount } = this;
    if (!good || !goods) return;
    this.buyLimitNode.active = ownCount > 0;
    this.buyLimitLabel.text = this.isOwned ? words_ch.owned : `${words_ch.owned}x${ownCount}`;
    this.disableNode.active = this.isOwned;
    const view = this.wareNode.children[0] ?? this.addWare(good.ClientTags ?? [], goods);
    this.shopImg.node.active = this.shopItemCountLabel.node.active = !view;
  }

  /** Cards and things are shown by views that tell more under the mouse; for others there is the shop's picture. */
  private addWare(tags: readonly number[], goods: ItemPack): Node | undefined {
    const ware = tags.includes(ShopTagType.buildCard)
      ? cardOf(goods)
      : tags.includes(ShopTagType.itemRes) && itemOf(goods);
    if (!ware) return undefined;
    this.wareNode.addChild(ware);
    return ware;
  }
}

function cardOf({ Id }: ItemPack): Node | undefined {
  const card = GameCore.getBuildCardNode(true)?.component(BuildCardComp);
  if (!card) return undefined;
  card.showOwnstatu = false;
  card.scale = CARD_SCALE;
  card.cardId = ItemDataMgr.getItemEffectId(Id);
  return card.node;
}

/** A tap selects the good. */
const itemOf = (goods: ItemPack) => createPackItem(goods, { enableNativeTips: false })?.node;
