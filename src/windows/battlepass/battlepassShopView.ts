import { gameconf } from '#proto';
import { ShopDataMgr } from '#src/data/config/shopDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { ViewUtil } from '#src/shell/view/viewUtil.ts';
import { GoodShopView } from '#src/ui/goods/goodShopView.ts';
import { ShopOrders } from '../shop/shopOrder.ts';
import { BattlepassShopItem } from './battlepassShopItem.ts';

/** What the season's coins buy. */
export class BattlepassShopView extends GoodShopView {
  private readonly orders = new ShopOrders();

  init() {
    GameCore.on(GameCore.UPDATE_SHOP_LIMIT_DATA, this.updateView, this);
    const ids = ShopDataMgr.getShopItemsByType(gameconf.ShopType.STBattlePass) ?? [];
    this.fill(
      ids.flatMap((id) => {
        const tile = ViewUtil.createPrefabNode('prefabs/win/battlepass/bpShopItem')?.component(BattlepassShopItem);
        if (!tile) return [];
        tile.shopId = id;
        return tile;
      }),
    );
  }

  clickBuy() {
    const { countSelect, selected } = this;
    if (selected?.good) this.orders.startBuy(selected.good, selected.good.Price, countSelect.num, selected.payItem);
  }
}
