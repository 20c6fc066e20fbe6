import { readSeconds } from '#src/shell/dateUtils.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { ShopTagType } from '#src/shell/gameEnum.ts';
import { JsonUtil } from './jsonUtil.ts';
import { addTo, indexBy, sortDown } from './maps.ts';
import type { ItemPack } from './sheets/sheet.ts';
import type { PersonalShopConf, ShopItemConf } from './sheets/shop.ts';

/** The times of a row in seconds, each read when first needed. */
type Times = {
  SellStartTs?: number;
  SellEndTs?: number;
  SpecialStartTs?: number;
  SpecialEndTs?: number;
  ShowStartTs?: number;
};
export type ShopItem = ShopItemConf & Times;

/** Seconds of a time, 0 without one. */
function timeOf(row: ShopItem, seconds: keyof Times, text: string | undefined): number {
  if (!row[seconds]) row[seconds] = text ? readSeconds(text) : 0;
  return row[seconds];
}

const hasTag = (row: ShopItem, tag: ShopTagType) => row.ClientTags?.includes(tag) ?? false;

/** The goods of all shops, their prices and periods. */
export class ShopDataMgr {
  static readonly ConfName = 'shop';

  private static shopMap = new Map<number, ShopItem>();
  private static shopTypeItemIds = new Map<number, number[]>();
  private static personShopMap = new Map<number, PersonalShopConf>();
  /** The goods at a special price, as of the last second. */
  private static reduced: string | undefined;

  static init() {
    // All who read the goods see them in this order.
    const goods = sortDown(ShopDataMgr.shopItems, (row) => row.SortIndex);
    ShopDataMgr.shopMap = indexBy(goods, 'Id');
    ShopDataMgr.shopTypeItemIds = new Map();
    for (const row of goods) addTo(ShopDataMgr.shopTypeItemIds, row.ShopType, row.Id);
    ShopDataMgr.personShopMap = indexBy(JsonUtil.rows('shop', 'PersonalShopConf'), 'ShopType');
  }

  static get shopItems(): ShopItem[] {
    return JsonUtil.rows('shop', 'ShopItemConf');
  }
  static getShopDataById(id: number): ShopItem | undefined {
    return ShopDataMgr.shopMap.get(id);
  }
  static getShopItemsByType(type: number): number[] | undefined {
    return ShopDataMgr.shopTypeItemIds.get(type);
  }
  static getShopItemsByTag(tag: ShopTagType): ShopItem[] {
    return ShopDataMgr.shopItems.filter((row) => hasTag(row, tag));
  }
  static getPersonShopConfig(type: number): PersonalShopConf | undefined {
    return ShopDataMgr.personShopMap.get(type);
  }
  /** What a purchase gives, without what it gives in secret. */
  static getShopItemPack(row: ShopItem): ItemPack[] | undefined {
    return row.ItemPack?.filter((pack) => !row.HidenItemId?.includes(pack.Id));
  }

  // Prices. Both ends of the period are outside of it.

  static getCurrentPrice(row: ShopItem): number {
    return (ShopDataMgr.isInSpecialDuration(row) ? row.SpecialPrice : undefined) ?? row.Price;
  }
  static isInSpecialDuration(row: ShopItem): boolean {
    const now = GameCore.serverTimeStamp;
    return ShopDataMgr.getSpecialStartTimestamp(row) < now && now < ShopDataMgr.getSpecialEndTimestamp(row);
  }
  static getSpecialTimeRemain(row: ShopItem): number {
    const end = ShopDataMgr.getSpecialEndTimestamp(row);
    return end ? end - GameCore.serverTimeStamp : 0;
  }
  /** Once a second: when a special price begins or ends, views draw their goods anew, as when a limit does. */
  static onTick() {
    const before = ShopDataMgr.reduced;
    const goods = ShopDataMgr.shopItems.filter(ShopDataMgr.isInSpecialDuration);
    ShopDataMgr.reduced = goods.map(({ Id }) => Id).join();
    if (before !== undefined && before !== ShopDataMgr.reduced) GameCore.emit(GameCore.UPDATE_SHOP_LIMIT_DATA);
  }

  // Sale. Both ends of the period are outside of it; without an end a good sells for ever.

  static isSellForever(row: ShopItem): boolean {
    return !row.SellEndTime;
  }
  static isInSellDuration(row: ShopItem): boolean {
    const now = GameCore.serverTimeStamp;
    return ShopDataMgr.getSellStartTimestamp(row) < now && now < ShopDataMgr.getSellEndTimestamp(row);
  }
  static canSell(row: ShopItem): boolean {
    return ShopDataMgr.isSellForever(row) || ShopDataMgr.isInSellDuration(row);
  }
  static getSellRemainTime(row: ShopItem): number {
    const end = ShopDataMgr.getSellEndTimestamp(row);
    return end ? end - GameCore.serverTimeStamp : 0;
  }
  static isExpireShopData(row: ShopItem): boolean {
    const end = ShopDataMgr.getSellEndTimestamp(row);
    return !!end && GameCore.serverTimeStamp > end;
  }
  /** Seconds until the sale starts, else 0. */
  static leftTimeOpen(row: ShopItem): number {
    return Math.max(0, ShopDataMgr.getSellStartTimestamp(row) - GameCore.serverTimeStamp);
  }
  /** Whether a good with an announced sale is to be seen. */
  static canShow(row: ShopItem): boolean {
    const start = ShopDataMgr.getShowTimestamp(row);
    const now = GameCore.serverTimeStamp;
    return !!start && start <= now && ShopDataMgr.getSellEndTimestamp(row) >= now;
  }

  static getSellStartTimestamp(row: ShopItem): number {
    return timeOf(row, 'SellStartTs', row.SellStartTime);
  }
  static getSellEndTimestamp(row: ShopItem): number {
    return timeOf(row, 'SellEndTs', row.SellEndTime);
  }
  static getShowTimestamp(row: ShopItem): number {
    return timeOf(row, 'ShowStartTs', row.ShowStartTime);
  }
  static getSpecialStartTimestamp(row: ShopItem): number {
    return timeOf(row, 'SpecialStartTs', row.SpecialPriceStartTime);
  }
  static getSpecialEndTimestamp(row: ShopItem): number {
    return timeOf(row, 'SpecialEndTs', row.SpecialPriceEndTime);
  }

  static isBuyLimit(row: ShopItem): boolean {
    return !!row.BuyLimitType;
  }
  static isBuyAndUse(row: ShopItem): boolean {
    return hasTag(row, ShopTagType.buyAndUse);
  }
  static isFirst(row: ShopItem): boolean {
    return hasTag(row, ShopTagType.first);
  }
  static isHidden(row: ShopItem): boolean {
    return hasTag(row, ShopTagType.hidden);
  }
  static isItemIcon(row: ShopItem): boolean {
    return row.IsItemIcon ?? false;
  }
  static getShopIconRes(id: number): string {
    return `base/shopitem/${id}`;
  }
}
