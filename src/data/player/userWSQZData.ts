/*
 * Answers the screens' questions about the adventure by joining the map records kept in the parent
 * class with configuration rows found by id. Most lookups start from `run(mapId)` and fall back to
 * an empty list, 0, false or undefined when it gives nothing. Two remembered map ids steer the
 * rest: the current one is the default for several lookups, and the last battle's one is set when
 * a battle starts and dropped when that map ends. Read stories live in a set here and in local
 * storage, so the set has to be loaded before stories are asked for. The actions send a request,
 * emit an event or open a window.
 */
import { type cmsg, gameconf, gamedef } from '#proto';
import { CardDataMgr } from '#src/data/config/cardDataMgr.ts';
import { ItemDataMgr } from '#src/data/config/itemDataMgr.ts';
import type { BuildCardConf } from '#src/data/config/sheets/cards.ts';
import type { WSQZ_Story } from '#src/data/config/sheets/wsqz.ts';
import { WSQZDataMgr } from '#src/data/config/wsqzDataMgr.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { WSQZStoryTimeType, WSQZStoryType } from '#src/shell/gameEnum.ts';
import type { HandlerData } from '#src/shell/handlerData.ts';
import { LocalDataMgr } from '#src/shell/localDataMgr.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { UserDataMgr } from './userDataMgr.ts';
import { WSQZMaps } from './wsqzMaps.ts';

const { CARD_DECK_TYPE_NORMAL, CARD_DECK_TYPE_WAR } = gamedef.OGExpelCardDeckType;

/**
 * A hero without base data counts as dead, since the missing hp falls back to 0.
 */
const isAlive = (hero: gamedef.OGExpelMapHero) => (hero.base_data?.hp ?? 0) > 0;
const rowOf = (item: gamedef.OGExpelMapItem) => ItemDataMgr.getItemDataById(item.id);
/**
 * Walks from a stage to its zone row. An unknown stage is looked up as zone 0, so callers have to
 * cope with undefined.
 */
const zoneOf = (stageId: number) => WSQZDataMgr.getZoneData(WSQZDataMgr.getStageData(stageId)?.ZoneId ?? 0);
/**
 * Without global data the size is 0: then no deck has room, and a normal deck passes as full just
 * when it is empty.
 */
const deckSize = () => GameCore.globalData?.MaxCardCountInDeck ?? 0;

/** The player's adventure: what its maps mean to the screens, the stories that he has read, and its few actions. */
export class UserWSQZData extends WSQZMaps {
  baseData: gamedef.OGExpelBaseData | undefined;
  /** The map whose zone window is open, else 0. */
  currentMapId = 0;
  /** The map whose zone window opens again after the battle, else 0. */
  lastBattleMapId = 0;
  /** Build cards found on the map wait to be looked at. */
  newBuildRed = false;
  /**
   * Ids that `getStory` must not return again. Loading replaces the whole set, so a reference kept
   * elsewhere goes stale.
   */
  readedStory = new Set<number>();
  /**
   * The setter stores a copy here and tells the screens; `clear` empties the field directly, so no
   * event goes out then.
   */
  private reward: cmsg.CNotifyGetItems | undefined;

  /**
   * Empties memory but not local storage, so `initReadedStory` can bring the read stories back.
   * `newBuildRed` survives too, and is reset by `forgetAccount` instead.
   */
  clear() {
    this.baseData = undefined;
    this.reward = undefined;
    this.readedStory.clear();
    this.mapInfo.clear();
    this.currentMapId = 0;
    this.lastBattleMapId = 0;
  }
  forgetAccount() {
    this.newBuildRed = false;
  }
  clearLastBattleData() {
    this.lastBattleMapId = 0;
  }
  /**
   * The end of some other map must not forget the battle's map, hence the comparison of ids.
   */
  override endMap(message: cmsg.CNotifyOGExpelMapEnd) {
    super.endMap(message);
    if (message.map_id === this.lastBattleMapId) this.clearLastBattleData();
  }

  /** What the last event gave, until it has been shown. */
  get itemDataRewardInfo(): cmsg.CNotifyGetItems | undefined {
    return this.reward;
  }
  set itemDataRewardInfo(reward: cmsg.CNotifyGetItems | undefined) {
    // The clone keeps later changes to the caller's message out of the stored reward. Setting
    // undefined clears it and still emits the event, so listeners must expect to find no reward.
    this.reward = structuredClone(reward);
    GameCore.emit(GameCore.WSQZ_EVENT_REWARD);
  }

  // Maps, zones and stages

  mapIsOpen(mapId: number): boolean {
    return !!this.run(mapId);
  }
  getActiveMapByLand(landId: number): gamedef.OGExpelMapInfo | undefined {
    return this.mapsOf(landId).find((map) => map.is_active);
  }
  /**
   * Takes the last finished map in the order of `mapInfo`; the finish times are not compared.
   */
  getFinshMapIdByLand(landId: number): number | undefined {
    return this.mapsOf(landId).findLast((map) => map.finish_info)?.base_data?.map_id;
  }
  private mapsOf(landId: number): gamedef.OGExpelMapInfo[] {
    // An empty array vanishes in `flatMap`, which drops maps of other lands and maps without a
    // configuration row.
    return [...this.mapInfo].flatMap(([id, map]) => (WSQZDataMgr.getMapData(id)?.LandId === landId ? map : []));
  }
  /** When a map was last finished, else 0. */
  getMapFinisheTimes(mapId: number): number {
    return this.getMapInfo(mapId)?.finish_info?.last_finish_time ?? 0;
  }

  getCurrentZone(mapId: number): gamedef.OGExpelMapZoneInfo | undefined {
    // A zone that is already finished has a different status and is passed over, so a run with
    // nothing left to play gives undefined here and 0 in `getActiveMapZoneId`.
    return this.run(mapId)?.zones.find((zone) => zone.status === gamedef.OGExpelMapZoneInfo_Status.UNLOCKED);
  }
  getActiveMapZoneId(mapId: number): number {
    return this.getCurrentZone(mapId)?.zone_id ?? 0;
  }
  getMapZoneInfo(mapId: number, zoneId: number): gamedef.OGExpelMapZoneInfo | undefined {
    return this.run(mapId)?.zones.find((zone) => zone.zone_id === zoneId);
  }
  /** A finished zone is unlocked too. */
  getMapZoneIsUnlock(mapId: number, zoneId: number): boolean {
    // Accepts every status but 0, where `getCurrentZone` accepts UNLOCKED alone. An unknown zone
    // counts as locked.
    return !!this.getMapZoneInfo(mapId, zoneId)?.status;
  }
  getZoneStages(mapId: number, zoneId: number): gamedef.OGExpelMapStageInfo[] {
    const stages = this.run(mapId)?.stages ?? [];
    // A run holds its stages in one list for all zones; which zone a stage belongs to is read from
    // its configuration row.
    return stages.filter((stage) => WSQZDataMgr.getStageData(stage.stage_id)?.ZoneId === zoneId);
  }
  getMapStage(stageId: number, mapId = 0): gamedef.OGExpelMapStageInfo | undefined {
    // Because of `||`, an explicit 0 also means the current map.
    return this.run(mapId || this.currentMapId)?.stages.find((stage) => stage.stage_id === stageId);
  }
  getStageEvent(eventId: number, stageId: number, mapId = 0): gamedef.OGExpelMapEventInfo | undefined {
    return this.getMapStage(stageId, mapId)?.events[eventId];
  }
  /**
   * Here the default applies to an omitted map alone: an explicit 0 is looked up as map 0, unlike
   * in `getMapStage`.
   */
  getMapShop(eventId: number, mapId = this.currentMapId): gamedef.OGExpelMapShop | undefined {
    return this.run(mapId)?.shops.find((shop) => shop.event_id === eventId);
  }

  // Heroes

  getMapHeroes(mapId: number): gamedef.OGExpelMapHero[] {
    return this.run(mapId)?.heroes ?? [];
  }
  getMapHeroIds(mapId: number): number[] {
    return this.getMapHeroes(mapId).flatMap((hero) => hero.base_data?.hero_id ?? []);
  }
  getMapHeroIsAlive(mapId: number): boolean {
    return this.getMapHeroes(mapId).some(isAlive);
  }
  getHeroByLastMapInfo(heroId: number): gamedef.OGExpelMapHero | undefined {
    return this.getMapHeroData(this.lastBattleMapId, heroId);
  }
  /** Whether all heroes are chosen and have full decks. */
  mapHeroDeckIsSatisfy(mapId: number): boolean {
    const heroes = this.getMapHeroes(mapId);
    // This count also guards the check below, as `every` is true for an empty list. An unknown map
    // has no HeroCount, so it is never satisfied.
    const allChosen = heroes.length === WSQZDataMgr.getMapData(mapId)?.HeroCount;
    // The length must match exactly. With a deck size of 10, decks of 10, 10 and 9 cards fail, and
    // so does a hero without a normal deck.
    return allChosen && heroes.every((hero) => hero.decks[CARD_DECK_TYPE_NORMAL]?.card_ids.length === deckSize());
  }
  /** The living heroes whose war decks have room for a card of the map that they lack. */
  getHeroHasNewBattleCard(mapId: number): number[] {
    const cards = this.buildCardIds(mapId);
    return this.getMapHeroes(mapId).flatMap((hero) => {
      const deck = hero.decks[CARD_DECK_TYPE_WAR]?.card_ids ?? [];
      // With map cards 5 and 7 and a deck size of 2, a living hero holding just 5 is listed, as 7
      // is missing and one place is free. A hero holding 5 and 7 is not. A missing war deck counts
      // as empty.
      const canTake = isAlive(hero) && deck.length < deckSize() && cards.some((id) => !deck.includes(id));
      return canTake && hero.base_data ? hero.base_data.hero_id : [];
    });
  }

  /** The player's own record of the spirit that has come along. */
  getMapSpirit(mapId: number): gamedef.HeroSpirit | undefined {
    return UserDataMgr.spiritData.getSpiritById(this.run(mapId)?.hero_spirit?.spirit_id ?? 0);
  }

  // Items

  private items(mapId: number): gamedef.OGExpelMapItem[] {
    return this.run(mapId)?.items ?? [];
  }
  /** Of the current map. */
  getMapItemCount(itemId: number): number {
    return this.items(this.currentMapId).find((item) => item.id === itemId)?.count ?? 0;
  }
  getMapItemsByTag(mapId: number, tag: gameconf.ItemTagType): gamedef.OGExpelMapItem[] {
    return this.items(mapId).filter((item) => rowOf(item)?.Tags?.includes(tag));
  }
  getItemsInUse(mapId: number, type: gameconf.OGExpelItemType): gamedef.OGExpelMapItem | undefined {
    return this.items(mapId).find((item) => item.in_use && rowOf(item)?.OGEItemType === type);
  }
  getMapBuildCards(mapId: number): BuildCardConf[] {
    return this.buildCardIds(mapId).flatMap((id) => CardDataMgr.GetBuildCardData(id) ?? []);
  }
  /**
   * Gives one id for each item entry, whatever its count: an entry with count 3 yields its card
   * once.
   */
  private buildCardIds(mapId: number): number[] {
    const rows = this.items(mapId).map(rowOf);
    // The `||` turns a missing row, another item type and an EffectId of 0 alike into an empty
    // array, which `flatMap` removes.
    return rows.flatMap((row) => (row?.OGEItemType === gameconf.OGExpelItemType.OGEITBuildCard && row.EffectId) || []);
  }

  // Stories

  initReadedStory() {
    // Until this has run, stories read in an earlier session are missing from the set and would be
    // offered again.
    this.readedStory = new Set(LocalDataMgr.readArrayValue(LocalDataMgr.WSQZ_Story));
  }
  addReadedStory(storyId: number) {
    if (this.readedStory.has(storyId)) return;
    this.readedStory.add(storyId);
    // A story can end while the stores are empty for a reconnect or a log-out.
    const stored = LocalDataMgr.readArrayValue(LocalDataMgr.WSQZ_Story);
    // Merging with the stored ids keeps them when the set in memory is empty. With 3 and 4 stored
    // and story 5 just read, this writes 3, 4, 5; writing the set alone would leave only 5.
    LocalDataMgr.writeArrayValue(LocalDataMgr.WSQZ_Story, [...new Set([...stored, storyId])]);
  }
  /** Every run of a map tells its stories again. */
  resetReadedStory() {
    // Both copies must go, or the next load would mark the old stories as read again.
    this.readedStory.clear();
    LocalDataMgr.writeArrayValue(LocalDataMgr.WSQZ_Story, []);
  }

  /** The first story that fits, unless it has been read. Map 0 is the current one; elsewhere 0 means any. */
  getStory(
    time: WSQZStoryTimeType,
    mapId = 0,
    zoneId = 0,
    stageId = 0,
    isEnd = false,
    type = 0,
  ): WSQZ_Story | undefined {
    // The search ignores whether a row was read. If rows 11 and 12 both fit and 11 has been read,
    // the result is undefined, not 12.
    const story = WSQZDataMgr.getStoryDatas(time)?.find(
      (row) =>
        row.MapId === (mapId || this.currentMapId) &&
        (!zoneId || row.ZoneId === zoneId) &&
        (!stageId || row.StageId === stageId) &&
        (!type || row.StoryType === type),
    );
    if (!story || this.readedStory.has(story.Id)) return;
    const dialogs = isEnd ? story.EndDialogIds : story.StartDialogIds;
    // A drama needs dialogs for the chosen end of the story; other types are returned even without
    // them.
    return story.StoryType !== WSQZStoryType.drama || dialogs?.length ? story : undefined;
  }
  getNarrationStory(stageId: number): WSQZ_Story | undefined {
    return this.battleStory(stageId, false, WSQZStoryType.narration);
  }
  getBattleFinishStory(stageId: number): WSQZ_Story | undefined {
    // No type is passed, so the default of 0 in `getStory` lets any type through.
    return this.battleStory(stageId, true);
  }
  private battleStory(stageId: number, isEnd: boolean, type?: WSQZStoryType): WSQZ_Story | undefined {
    const zone = zoneOf(stageId);
    // Without this check an unresolved zone would have no map id to pass on, and `getStory` reads
    // a map id of 0 as the current map.
    if (!zone || !WSQZDataMgr.getMapData(zone.MapId)) return;
    return this.getStory(WSQZStoryTimeType.battle, zone.MapId, zone.ZoneId, stageId, isEnd, type);
  }

  showStory(story: WSQZ_Story, isEnd = false, onEnd?: HandlerData, inQueue = false) {
    const flag = story.StoryType === WSQZStoryType.narration ? WinMgr.Hide : WinMgr.None;
    if (inQueue) WinMgr.showWinInQueue(WinMgr.StoryWin, flag, story, isEnd, onEnd);
    else WinMgr.showWin(WinMgr.StoryWin, flag, story, isEnd, onEnd);
  }

  // Actions

  startBattle(mapId: number, stageId: number, rootEventId: number) {
    // The map is remembered straight after sending, without waiting for the server's answer.
    WebSocketMgr.instance.ReqOGExpelStartBattle(mapId, stageId, rootEventId);
    this.lastBattleMapId = mapId;
  }

  /** Also after a reload, which has forgotten the map and lacks the window for the story that follows a battle. */
  enterBattle(stageId: number) {
    GameCore.res.loadDir('adventure');
    // No map id is at hand here, so it is derived from the stage through its zone; an unknown
    // stage leaves 0.
    this.lastBattleMapId = zoneOf(stageId)?.MapId ?? 0;
  }

  /** An open battle is offered; a shop opens, also after its event is finished. */
  handleEvent(event: gamedef.OGExpelMapEventInfo, mapId: number) {
    const { OGExpelEventTypeBattle, OGExpelEventTypeShop } = gameconf.OuterGodsExpelEventType;
    const { OPENED, FINISHED } = gamedef.OGExpelMapEventInfo_Status;
    const type = WSQZDataMgr.getEventData(event.cur_event_id)?.EventType;
    if (type === OGExpelEventTypeBattle && event.status === OPENED) {
      GameCore.emit(GameCore.WSQZ_START_BATTLE, event);
    } else if (type === OGExpelEventTypeShop && (event.status === OPENED || event.status === FINISHED)) {
      // The shop's stock comes from the run, not from the event. If the run has no shop for this
      // event, nothing opens.
      const shop = this.getMapShop(event.cur_event_id, mapId);
      if (shop) WinMgr.showWin(WinMgr.wsqzShopWin, WinMgr.None, mapId, event, shop);
    }
  }

  /** Offers to buy sanity. */
  quickBuySan() {
    const item = ItemDataMgr.getItemDataById(WSQZDataMgr.gameData?.SanItemId ?? 0);
    // Ends silently when the sanity item is not configured or has no shop entry to buy it from.
    if (!item?.TargetShopItemId) return;
    const prompt = StringUtils.Format(words_ch.wsqz_san_notenough, item.Name);
    const win = WinMgr.showWin(WinMgr.QUICKBUY, WinMgr.None, item.TargetShopItemId, item.Id, 1, prompt);
    // `showWin` may return nothing, so the map is handed over only to a window that exists.
    if (win) win.mapId = this.currentMapId;
  }
}
