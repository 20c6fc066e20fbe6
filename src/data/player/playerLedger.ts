import type { cmsg, gameconf, gamedef } from '#proto';
import type { OneRequest } from '#src/net/oneRequest.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { UserConfMgr } from '../config/userConfMgr.ts';
import { Announcements } from './announcements.ts';
import { FreeRecruits, hasFreeDraw, type RecruitFreeData } from './freeRecruits.ts';
import { GameRecords, type HeroUse } from './gameRecords.ts';
import { ShopLimits } from './shopLimits.ts';
import type { UserGuideData } from './userGuideData.ts';

/** The small things that `UserDataMgr` keeps beside its stores; all reach them through it. */
export abstract class PlayerLedger {
  abstract get guideData(): UserGuideData;

  private readonly counters = new Map<gamedef.UserCounterType, number>();
  private readonly shopLimits = new ShopLimits();
  private readonly gameRecords = new GameRecords();
  private readonly freeRecruits = new FreeRecruits();
  private readonly announcements = new Announcements();
  private readonly openFunctions = new Set<number>();

  /** The experience of the last game, kept for a result window that opens later; that takes it away. */
  lastUpdateExpByGameResult: cmsg.CNotifyUpdateExp | undefined;

  // The server's counters

  setUserCountData(type: gamedef.UserCounterType, value: number) {
    this.counters.set(type, value);
  }
  getUserCountData(type: gamedef.UserCounterType): number {
    return this.counters.get(type) ?? 0;
  }

  // Punishment for refusing matches

  ladderCancleCount = 0;
  punishEndTime = 0;

  updatePunishData(count: number, endTime: number) {
    this.ladderCancleCount = count;
    this.punishEndTime = endTime;
    GameCore.emit(GameCore.NOTIFY_PUNISH_DATA);
  }
  /** Seconds until the player may look for a match again; 0 or less when he may. */
  get punishRemain(): number {
    return this.punishEndTime - GameCore.serverTimeStamp;
  }
  /** The seconds that one more refusal will cost. */
  getNextPunishTime(): number {
    const rows = GameCore.globalData?.MatchCancelPunish ?? [];
    const times = Math.min(this.ladderCancleCount + 1, rows.at(-1)?.CancelTimes ?? 0);
    return rows.find((row) => row.CancelTimes === times)?.Time ?? 0;
  }

  // Purchases

  onShopLimitData(batch: cmsg.CNotifyUserData) {
    this.shopLimits.init(batch.shop_item_limits);
  }
  updateShopLimitData(limit: gamedef.UserShopItemLimitData) {
    this.shopLimits.update(limit);
  }
  /** The shop calls it once a second while it is open. */
  shopLimitDataTick() {
    this.shopLimits.dropEnded();
  }
  /** How often a good has been bought in the running period of its limit. */
  getBuyCount(shopItemId: number): number {
    return this.shopLimits.countInPeriod(shopItemId);
  }
  updateShopItemBuyRecord(records: readonly gamedef.ShopItemBuyRecord[]) {
    this.shopLimits.updateRecords(records);
  }
  getShopItemBuyRecord(shopItemId: number): gamedef.ShopItemBuyRecord | undefined {
    return this.shopLimits.recordOf(shopItemId);
  }

  // Recent games

  /** The oldest first; none until the server has answered. */
  get myGameRecord(): gamedef.UserGameRecord[] | undefined {
    return this.gameRecords.list;
  }
  get gameRecordRequest(): OneRequest {
    return this.gameRecords.request;
  }
  initGameRecord() {
    this.gameRecords.ask();
  }
  updateGameRecord(records: readonly gamedef.UserGameRecord[]) {
    this.gameRecords.append(records);
  }
  addHeroUseCount(record: gamedef.UserGameRecord | undefined) {
    this.gameRecords.countHero(record);
  }
  /** So many of the heroes that were played most. */
  getOftenUseHero(count: number): HeroUse[] {
    return this.gameRecords.mostUsed(count);
  }

  // Free draws

  get recruitFreeData(): RecruitFreeData[] {
    return this.freeRecruits.records;
  }
  get freeRecruitCount(): number {
    return this.freeRecruits.count;
  }
  get freeSpiritRecruitCount(): number {
    return this.freeRecruits.spiritCount;
  }
  getRecruitFreeData(category: gameconf.RecruitCategoryType): RecruitFreeData | undefined {
    return this.freeRecruits.recordOf(category);
  }
  recruitIsFree(category: gameconf.RecruitCategoryType): boolean {
    return this.freeRecruits.isFree(category);
  }
  /** True without a record. */
  recruitDataIsFree(record?: RecruitFreeData): boolean {
    return !record || hasFreeDraw(record);
  }
  updateRecruitFreeData(message: cmsg.CNotifyRecruitFreeData) {
    this.freeRecruits.update(message);
  }
  updateFreeRecruit() {
    this.freeRecruits.recount();
  }

  // Announcements

  get hasUnreadAnnounce(): boolean {
    return this.announcements.unread.length > 0;
  }
  getAnnounceRed(id: number): boolean {
    return this.announcements.unread.includes(id);
  }
  /** It has been read; the device and the red dot learn of it by `saveAnnounceAvatar`. */
  addAnnounce(id: number) {
    this.announcements.markRead(id);
  }
  saveAnnounceAvatar() {
    this.announcements.save();
  }

  // Functions of the lobby

  /** Unlocks what the player's level allows; during the tutorial only what needs no level. */
  initFuncOpenMap() {
    const level = this.guideData.isFinishAll ? (GameCore.myUserData?.level ?? 0) : 0;
    for (const id of UserConfMgr.getFuncIds())
      if ((UserConfMgr.getFunctionOpenById(id)?.LevelOpen ?? 0) <= level) this.openFuncByType(id);
  }
  openFuncByType(id: number) {
    this.openFunctions.add(id);
  }
  checkIsFunctionOpen(id: number): boolean {
    return this.openFunctions.has(id);
  }

  /** Announcements stay read: they belong to the device. */
  clear() {
    this.ladderCancleCount = 0;
    this.punishEndTime = 0;
    this.lastUpdateExpByGameResult = undefined;
    this.counters.clear();
    this.shopLimits.clear();
    this.gameRecords.clear();
    this.freeRecruits.clear();
    this.openFunctions.clear();
  }
}
