/*
 * Holds two separate maps by shop item id: purchases within a limit's period, and purchase records
 * without one. Server messages fill them with copies, and listeners hear of later changes by
 * events.
 */
import type { gamedef } from '#proto';
import { GameCore } from '#src/shell/gameCore.ts';
import { isRunning } from './expiry.ts';

type Limit = gamedef.UserShopItemLimitData;

/** How often the player has bought each good: in the period of its limit, and ever. */
export class ShopLimits {
  private readonly limits = new Map<number, Limit>();
  private readonly records = new Map<number, gamedef.ShopItemBuyRecord>();

  /** What is there at sign-in: nobody is told. */
  init(limits: readonly Limit[]) {
    for (const limit of limits) if (isRunning(limit.end_time)) this.keep(limit);
  }
  update(limit: Limit) {
    this.keep(limit);
    GameCore.emit(GameCore.UPDATE_SHOP_LIMIT_DATA, limit);
  }
  dropEnded() {
    // An end of 0 never passes. With an end of 500, `countInPeriod` already gives 0 at 500, but
    // the entry is dropped here only from 501.
    const ended = [...this.limits].filter(([, { end_time }]) => end_time && end_time < GameCore.serverTimeStamp);
    for (const [id] of ended) this.limits.delete(id);
    // One event covers all the dropped limits, sent after they are gone, and without a limit as
    // its argument.
    if (ended.length) GameCore.emit(GameCore.UPDATE_SHOP_LIMIT_DATA);
  }
  countInPeriod(shopItemId: number): number {
    const limit = this.limits.get(shopItemId);
    return limit?.data && isRunning(limit.end_time) ? limit.data.buy_count : 0;
  }

  updateRecords(records: readonly gamedef.ShopItemBuyRecord[]) {
    for (const record of records) this.records.set(record.shop_item_id, { ...record });
    GameCore.emit(GameCore.UPDATE_SHOP_RECORD_DATA);
  }
  recordOf(shopItemId: number): gamedef.ShopItemBuyRecord | undefined {
    return this.records.get(shopItemId);
  }

  clear() {
    this.limits.clear();
    this.records.clear();
  }

  private keep(limit: Limit) {
    // The id lies inside `data`, so a limit without it cannot be filed and leaves the map
    // unchanged.
    if (limit.data) this.limits.set(limit.data.shop_item_id, structuredClone(limit));
  }
}
