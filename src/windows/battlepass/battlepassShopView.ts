/*
 * Fills the inherited list with the goods of the type `STBattlePass`, refreshes it when the shop's
 * limits change, and orders the chosen offer in the selected number.
 */
import { gameconf } from '#proto';
import { ShopDataMgr } from '#src/data/config/shopDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { GoodShopView } from '#src/ui/goods/goodShopView.ts';
import { ShopOrders } from '#src/ui/goods/shopOrder.ts';

/** What the season's coins buy. */
export class BattlepassShopView extends GoodShopView {
  protected readonly tilePrefab = 'prefabs/win/battlepass/bpShopItem';
  private readonly orders = new ShopOrders();

  override open() {
    GameCore.on(GameCore.UPDATE_SHOP_LIMIT_DATA, this.refresh, this);
    // A type without goods gives an empty list.
    this.fill(ShopDataMgr.getShopItemsByType(gameconf.ShopType.STBattlePass) ?? []);
  }

  clickBuy() {
    if (this.offer) this.orders.order(this.offer, this.countSelect.num);
  }
}
