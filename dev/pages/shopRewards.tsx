/*
 * Shows four shop goods at once, each in its own reward view, one in each quarter of the page.
 * `open` sets the time, the player's money and the purchases made so far before it creates the
 * views, so they start from finished data.
 */
import { instantiate, type Node } from '#engine';
import { Backdrop } from '#kit';
import { gamedef } from '#proto';
import { ShopDataMgr } from '#src/data/config/shopDataMgr.ts';
import { UserData } from '#src/data/player/userData.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { ShopRewardView } from '#src/windows/shop/shopRewardView.ts';

/** A pack, a chest, one that is sold out, and one without a limit. */
const GOODS = [141, 35, 52, 53];
/**
 * Must be one of `GOODS`, or the two purchases entered below would belong to a good that isn't
 * shown.
 */
const SOLD_OUT = 52;

/** The shop's pages for packs of any kind, which no tab shows. */
export function open(parent: Node) {
  GameCore.serverTimeStamp = Math.floor(Date.now() / 1000);
  const baseInfo = gamedef.UserInfoForClient.create({ currency: { 1: 120 } });
  GameCore.myUserData = Object.assign(new UserData(), { baseInfo });
  const data = gamedef.ShopItemLimitData.create({ shop_item_id: SOLD_OUT, buy_count: 2 });
  UserDataMgr.instance.updateShopLimitData(gamedef.UserShopItemLimitData.create({ data }));
  parent.addChild(instantiate(<Backdrop picture="popup/bg/bg" />));
  for (const [i, id] of GOODS.entries()) {
    const good = ShopDataMgr.getShopDataById(id);
    const view = ViewUtil.createPrefabNode('prefabs/win/shop/shopRewardView')?.component(ShopRewardView);
    // A good or prefab that can't be found leaves its quarter empty. The others keep their places,
    // as these depend on `i` alone.
    if (!good || !view) continue;
    // Odd indexes go right and the first two go on top: 141 stands top left, 35 top right, 52
    // bottom left and 53 bottom right.
    view.node.setPosition(i % 2 ? 380 : -380, i < 2 ? 210 : -210);
    view.init(good);
    parent.addChild(view.node);
  }
}
