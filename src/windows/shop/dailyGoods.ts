/*
 * Fills the list of the daily tab and keeps the single offer beside it current. `onLoad`
 * subscribes to messages, `open` builds the rows afresh and shows the offer, and what arrives
 * later touches only its own part: quest news the first row, a personal shop update the offer.
 * `offeredId` remembers which offer is on show, so that news about it can be told from a new one.
 */
import { Component } from '#engine';
import { ProtoBufId } from '#proto';
import { ShopDataMgr, type ShopItem } from '#src/data/config/shopDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { ShopTagType, UserDataWarningType } from '#src/shell/gameEnum.ts';
import { passOrders } from '#src/ui/goods/shopOrder.ts';
import type { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import type { ShopContent } from './shopContent.ts';
import { goodsOn } from './shopGoods.ts';
import { ShopSpecialDailyItem } from './shopSpecialDailyItem.ts';
import type { ShopSpecialGiftItem } from './shopSpecialGiftItem.ts';

/** What each day brings anew: the free gift, the daily packs, and the player's own offer beside them. */
export class DailyGoods extends Component implements ShopContent {
  ctrlSpecialDaily!: ListViewCtrl;
  shopDailySuperInfo!: ShopSpecialGiftItem;

  private offeredId = 0;

  override onLoad() {
    passOrders(this.shopDailySuperInfo.node, this.node);
    GameCore.on(GameCore.UPDATE_REWARDED_QUEST, this.updateGift, this);
    // At midnight the gift is there again, though no reward has been taken.
    GameCore.onWarning(UserDataWarningType.shopDailySign, this.updateGift, this);
    GameCore.onDataRestored(this.updateGift, this);
    // So is another offer; after a reconnect it comes later than all else.
    WebSocketMgr.instance.on(ProtoBufId.CMSG_CNOTIFYPERSONALSHOPUPDATE, this.onOffer, this);
  }

  open() {
    this.ctrlSpecialDaily.removeAllItems();
    // The leading `undefined` makes the free gift the first row, and `updateGift` relies on that
    // place.
    this.ctrlSpecialDaily.fillInSlices([undefined, ...goodsOn(ShopTagType.dailyspecial)], (good) => this.addRow(good));
    this.showOffer();
  }
  onSecond() {
    this.shopDailySuperInfo.onTick();
  }
  updateLimits() {
    for (const row of this.rows) row.updateBuyLimitData();
  }

  private get rows(): ShopSpecialDailyItem[] {
    // A node without the component yields an empty array and so drops out.
    return this.ctrlSpecialDaily.items.flatMap((node) => node.component(ShopSpecialDailyItem) ?? []);
  }
  /** Without a good it is the free gift. */
  private addRow(good: ShopItem | undefined) {
    const row = ViewUtil.createPrefabNode('prefabs/win/shop/shopSpecialDailyItem')?.component(ShopSpecialDailyItem);
    if (!row) return;
    if (good) row.shopItem = good;
    else row.freeGiftQuestId = GameCore.globalData?.SpecialShopQuestId ?? 0;
    passOrders(row.node, this.node);
    this.ctrlSpecialDaily.addItem(row.node);
  }
  private updateGift() {
    // While the list is still empty there is no first row, and the call is skipped.
    this.rows[0]?.updateQuestView();
  }

  private get todaysId(): number {
    // The keys are strings, so they are made numbers first. Of 234 and 231 the lower, 231, is the
    // offer; without any it is 0.
    const ids = Object.keys(UserDataMgr.activityData.specialSuperDailyShop?.shop_items ?? {}).map(Number);
    return ids.length ? Math.min(...ids) : 0;
  }
  private showOffer() {
    this.offeredId = this.todaysId;
    this.shopDailySuperInfo.shopItem = ShopDataMgr.getShopDataById(this.offeredId);
  }
  private onOffer() {
    // With the same id the good stays and a new look at its counts is enough; another id needs
    // another good.
    if (this.todaysId === this.offeredId) this.shopDailySuperInfo.updateView();
    else this.showOffer();
  }
}
