/*
 * Takes the server's messages about adventure maps to UserDataMgr.wsqzData. The table binds
 * message ids to small handlers, which unpack a message and hand it to the store, where maps are
 * looked up and events raised. A run opens with the start message, is changed by the updates and
 * closes with the end message. The finish time is the exception: its handler writes into the
 * stored map directly.
 */
import { type cmsg, gamedef, ProtoBufId } from '#proto';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import type { Routes } from './route.ts';

/**
 * The handlers are hoisted function declarations, so the table can name them before they appear.
 * An id belongs in one route table only, since all tables are joined when the listeners are added.
 */
export const adventureRoutes: Routes = {
  [ProtoBufId.CMSG_CNOTIFYOGEXPELMAPSTART]: onNotifyMapStart,
  [ProtoBufId.CMSG_CNOTIFYOGEXPELUPDATEHERO]: onNotifySetHero,
  [ProtoBufId.CMSG_CNOTIFYOGEXPELUPDATEHERODECK]: onNotifyHeroDeck,
  [ProtoBufId.CMSG_CNOTIFYOGEXPELUPDATEITEM]: onNotifyUpdateItem,
  [ProtoBufId.CMSG_CNOTIFYOGEXPELUPDATESHOP]: onNotifyUpdateShop,
  [ProtoBufId.CMSG_CNOTIFYOGEXPELUPDATESTAGE]: onNotifyUpdateStage,
  [ProtoBufId.CMSG_CNOTIFYOGEXPELUPDATESHOPITEMINFO]: onNotifyUpdateShopItem,
  [ProtoBufId.CMSG_CNOTIFYOGEXPELUPDATEEVENT]: onUpdateEvent,
  [ProtoBufId.CMSG_CNOTIFYOGEXPELUPDATEHEROBASEINFO]: onUpdateHeroInfo,
  [ProtoBufId.CMSG_CNOTIFYOGEXPELUPDATEMAPZONE]: onUpdateMapZone,
  [ProtoBufId.CMSG_CNOTIFYOGEXPELUPDATEHEROSPIRIT]: onOGExpelUpdateHeroSpirit,
  [ProtoBufId.CMSG_CNOTIFYOGEXPELUPDATESPELL]: onUpdateMapSpell,
  [ProtoBufId.CMSG_CNOTIFYOGEXPELMAPFINISHED]: onUpdateMapFinish,
  [ProtoBufId.CMSG_CNOTIFYOGEXPELMAPEND]: onMapEnd,
  [ProtoBufId.CMSG_CRESPOGEXPELSTARTBATTLE]: onStartBattle,
};

function onNotifyMapStart({ map_id, map_info }: cmsg.CNotifyOGExpelMapStart) {
  // The stories read belong to a run, not to the map, so a second run of the same map starts with
  // an empty list.
  UserDataMgr.wsqzData.resetReadedStory();
  UserDataMgr.wsqzData.updateMapInfo(map_id, map_info);
}

function onNotifySetHero({ map_id, hero }: cmsg.CNotifyOGExpelUpdateHero) {
  UserDataMgr.wsqzData.updateMapHeroInfo(map_id, hero);
}

function onNotifyHeroDeck({ map_id, data }: cmsg.CNotifyOGExpelUpdateHeroDeck) {
  UserDataMgr.wsqzData.updateMapHeroDeck(map_id, data);
}

function onNotifyUpdateItem({ map_id, delete_item_ids, items }: cmsg.CNotifyOGExpelUpdateItem) {
  UserDataMgr.wsqzData.updateMapItem(map_id, delete_item_ids, items);
}

function onNotifyUpdateShop({ map_id, is_refresh, shop }: cmsg.CNotifyOGExpelUpdateShop) {
  UserDataMgr.wsqzData.updateMapShop(map_id, is_refresh, shop);
}

function onNotifyUpdateStage({ map_id, stage }: cmsg.CNotifyOGExpelUpdateStage) {
  UserDataMgr.wsqzData.updateMapStage(map_id, stage);
}

function onNotifyUpdateShopItem(message: cmsg.CNotifyOGExpelUpdateShopItemInfo) {
  UserDataMgr.wsqzData.updateMapShopItemInfo(message);
}

function onUpdateEvent(message: cmsg.CNotifyOGExpelUpdateEvent) {
  UserDataMgr.wsqzData.updateStageEvent(message);
}

function onUpdateHeroInfo(message: cmsg.CNotifyOGExpelUpdateHeroBaseInfo) {
  UserDataMgr.wsqzData.updateMapHeroBaseInfo(message);
}

function onUpdateMapZone({ map_id, zones }: cmsg.CNotifyOGExpelUpdateMapZone) {
  UserDataMgr.wsqzData.updateMapZone(map_id, zones);
}

function onOGExpelUpdateHeroSpirit({ map_id, spirit }: cmsg.CNotifyOGExpelUpdateHeroSpirit) {
  UserDataMgr.wsqzData.updateMapSpirit(map_id, spirit);
}

function onUpdateMapSpell(message: cmsg.CNotifyOGExpelUpdateSpell) {
  UserDataMgr.wsqzData.updateMapSpell(message);
}

function onUpdateMapFinish({ map_id, finish_time }: cmsg.CNotifyOGExpelMapFinished) {
  const map = UserDataMgr.wsqzData.getMapInfo(map_id);
  // Covers an unknown map as well as one without a run. A finish that comes outside a run changes
  // nothing, not even the remembered time.
  if (!map?.active_info) return;
  // This only notes the time. The run stays in active_info until onMapEnd.
  map.active_info.finished_time = finish_time;
  // The first finish of a map finds no record and makes one; a later one keeps the record and
  // changes just its time. A finish_time of 77 thus ends up both in the run and in the record.
  map.finish_info ??= gamedef.OGExpelFinishedMapInfo.create();
  map.finish_info.last_finish_time = finish_time;
}

function onMapEnd(message: cmsg.CNotifyOGExpelMapEnd) {
  // The store needs the whole message because the result decides about the time in info: it is
  // kept after a SUCCESS and passed over after a FAILED.
  UserDataMgr.wsqzData.endMap(message);
}

/** No map opens again after a battle that never was. */
function onStartBattle({ error_code }: cmsg.CRespOGExpelStartBattle) {
  // A zero error_code means that the battle was granted, and then the data must stay.
  if (error_code) UserDataMgr.wsqzData.clearLastBattleData();
}
