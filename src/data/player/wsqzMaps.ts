/*
 * Keeps one record per adventure map, keyed by map id, and applies the server's notices to the run
 * inside it. A run comes in with `updateMapInfo` and goes with `endMap`. Between the two, the
 * other update methods find it through `run` and change its heroes, items, zones, stages, shops,
 * spells or spirit in place. Where a method raises a `GameCore` event, it does so after the
 * change, so a listener reads the new state.
 */
import { cmsg, gamedef } from '#proto';
import { removeFirst, replaceOrAppend } from '#src/data/keyedLists.ts';
import { GameCore } from '#src/shell/gameCore.ts';

/** The adventure's maps as the server tells them. An update of a map without a run changes and raises nothing. */
export class WSQZMaps {
  readonly mapInfo = new Map<number, gamedef.OGExpelMapInfo>();

  getMapInfo(mapId: number): gamedef.OGExpelMapInfo | undefined {
    return this.mapInfo.get(mapId);
  }
  getMapHeroData(mapId: number, heroId: number): gamedef.OGExpelMapHero | undefined {
    return this.run(mapId)?.heroes.find((hero) => hero.base_data?.hero_id === heroId);
  }
  /** The run that is under way on a map. */
  protected run(mapId: number): gamedef.OGExpelActiveMapInfo | undefined {
    return this.getMapInfo(mapId)?.active_info;
  }

  /** A run begins. */
  updateMapInfo(mapId: number, run: gamedef.OGExpelActiveMapInfo | undefined) {
    // A known map keeps its record, so the `finish_info` of an earlier success is still there
    // during the next run. An unknown one gets a record with just its id.
    const map = this.getMapInfo(mapId) ?? gamedef.OGExpelMapInfo.create({ base_data: { map_id: mapId } });
    map.active_info = structuredClone(run);
    map.is_active = true;
    this.mapInfo.set(mapId, map);
    GameCore.emit(GameCore.NOTIFY_WSQZ_UPDATE_MAPINFO, mapId);
  }

  endMap({ map_id, result, info }: cmsg.CNotifyOGExpelMapEnd) {
    const map = this.getMapInfo(map_id);
    if (!map) return;
    // A run that ends without success leaves the `finish_info` of an earlier one as it was.
    if (result === cmsg.CNotifyOGExpelMapEnd_Result.SUCCESS) map.finish_info = structuredClone(info);
    // From here `run` gives undefined, so late updates for this map are dropped until
    // `updateMapInfo` brings a new run.
    map.active_info = undefined;
    map.is_active = false;
  }

  updateMapHeroInfo(mapId: number, heroes: readonly gamedef.OGExpelMapHero[]) {
    const run = this.run(mapId);
    if (!run) return;
    for (const hero of heroes) replaceOrAppend(run.heroes, hero, ({ base_data }) => base_data?.hero_id);
  }

  updateMapHeroDeck(mapId: number, data: readonly cmsg.CNotifyOGExpelUpdateHeroDeck_Data[]) {
    for (const { hero_id, decks } of data) {
      const hero = this.getMapHeroData(mapId, hero_id);
      // Decks are replaced as a whole; a hero who isn't in the run is skipped, and the others in
      // the notice still get theirs.
      if (hero) hero.decks = structuredClone(decks);
    }
  }

  updateMapHeroBaseInfo({ map_id, data }: cmsg.CNotifyOGExpelUpdateHeroBaseInfo) {
    const hero = data && this.getMapHeroData(map_id, data.hero_id);
    if (!hero) return;
    hero.base_data = structuredClone(data);
    GameCore.emit(GameCore.WSQZ_MAPHERO_BASEINFO, hero);
  }

  updateMapItem(mapId: number, deletedIds: readonly number[], items: readonly gamedef.OGExpelMapItem[]) {
    const run = this.run(mapId);
    if (!run) return;
    // Deleting comes first, so an id that is both deleted and sent anew ends up in the list.
    for (const id of deletedIds) removeFirst(run.items, (item) => item.id === id);
    for (const item of items) replaceOrAppend(run.items, item, ({ id }) => id);
    GameCore.emit(GameCore.UPDATE_ITEM);
  }

  /** Leads on to the last zone that was known and has now been unlocked. */
  updateMapZone(mapId: number, zones: readonly gamedef.OGExpelMapZoneInfo[]) {
    const run = this.run(mapId);
    if (!run) return;
    const { UNLOCKED } = gamedef.OGExpelMapZoneInfo_Status;
    let next: gamedef.OGExpelMapZoneInfo | undefined;
    for (const zone of zones) {
      const before = replaceOrAppend(run.zones, zone, ({ zone_id }) => zone_id);
      // `before` is the entry that was replaced, and a zone seen for the first time has none. If
      // zones 1 and 2 go from locked to unlocked and an unknown zone 3 arrives unlocked, `next` is
      // zone 2.
      if (before && before.status !== UNLOCKED && zone.status === UNLOCKED) next = zone;
    }
    if (next) GameCore.emit(GameCore.WSQZ_GOTO_ZONE, next);
  }

  updateMapStage(mapId: number, stage: gamedef.OGExpelMapStageInfo | undefined) {
    const run = this.run(mapId);
    if (!run || !stage) return;
    replaceOrAppend(run.stages, stage, ({ stage_id }) => stage_id);
    GameCore.emit(GameCore.NOTIFY_WSQZ_STAGEINFO);
  }

  updateStageEvent({ map_id, stage_id, info }: cmsg.CNotifyOGExpelUpdateEvent) {
    const stage = this.run(map_id)?.stages.find((held) => held.stage_id === stage_id);
    if (!stage || !info) return;
    const event = structuredClone(info);
    // The stored event and the one handed to listeners are the same object, but not the one in the
    // notice.
    stage.events[event.cur_event_id] = event;
    GameCore.emit(GameCore.NOTIFY_WSQZ_STAGEEVENT, stage_id, event);
  }

  updateMapShop(mapId: number, _isRefresh: boolean, shop: gamedef.OGExpelMapShop | undefined) {
    const run = this.run(mapId);
    if (!run || !shop) return;
    // The same shop id may occur in several events, so both ids make the key. The space keeps
    // event 1 with shop 23 ("1 23") apart from event 12 with shop 3 ("12 3").
    replaceOrAppend(run.shops, shop, ({ event_id, shop_id }) => `${event_id} ${shop_id}`);
    GameCore.emit(GameCore.NOTIFY_WSQZ_SHOPITEMINFO);
  }

  updateMapShopItemInfo({ map_id, shop_id, shop_items }: cmsg.CNotifyOGExpelUpdateShopItemInfo) {
    const shop = this.run(map_id)?.shops.find((held) => held.shop_id === shop_id);
    if (!shop) return;
    // Overwrites just the keys that the notice carries; the shop's other items stay.
    Object.assign(shop.shop_items, structuredClone(shop_items));
    GameCore.emit(GameCore.NOTIFY_WSQZ_SHOPITEMINFO);
  }

  updateMapSpell({ map_id, delete_spell_ids, spells }: cmsg.CNotifyOGExpelUpdateSpell) {
    const run = this.run(map_id);
    if (!run) return;
    for (const id of delete_spell_ids) removeFirst(run.spell, (spell) => spell.spell_id === id);
    // Spells are appended without a look at their ids, unlike items, so one that is already held
    // is there twice unless the notice also deletes it.
    run.spell.push(...structuredClone(spells));
  }

  updateMapSpirit(mapId: number, spirit: gamedef.OGExpelMapHeroSpirit | undefined) {
    const run = this.run(mapId);
    // An undefined spirit takes the present one away.
    if (run) run.hero_spirit = structuredClone(spirit);
  }
}
