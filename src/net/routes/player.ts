/*
 * Writes what the server reports about the player into the stores and raises the events that
 * screens listen for. Messages about the base record need a signed-in player and are dropped
 * without one. Some handlers only pass data on and leave the events to the store, while those for
 * experience, base record and counters raise them here, after writing.
 */
import { type cmsg, gamedef, ProtoBufId } from '#proto';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import type { Routes } from './route.ts';

const { ICR_GAME_REWARD, ICR_GUIDE_REWARD } = gamedef.ItemChangeReason;

/** The player's own record, counters, games, titles and items. */
export const playerRoutes: Routes = {
  [ProtoBufId.CMSG_CNOTIFYUSERDATA]: onNotifyUserData,
  [ProtoBufId.CMSG_CNOTIFYUPDATEUSERBASEINFO]: onUpdateUserBaseInfo,
  [ProtoBufId.CMSG_CNOTIFYUPDATEEXP]: onUserUpdateExp,
  [ProtoBufId.CMSG_CNOTIFYUPDATEGAMERECORD]: onNotifyGameRecord,
  [ProtoBufId.CMSG_CNOTIFYUPDATEUSERGAMERESULTDATA]: onNotifyGameResultRecord,
  [ProtoBufId.CMSG_CNOTIFYUPDATEUSERCOUNTER]: CNotifyUpdateUserCounter,
  [ProtoBufId.CMSG_CNOTIFYMATCHCANCELPUNISHINFO]: onNotifyPunish,
  [ProtoBufId.CMSG_CNOTIFYUPDATETITLE]: onNotifyUpdateTitle,
  [ProtoBufId.CMSG_CNOTIFYDELETETITLE]: onNotifyDeleteTitle,
  [ProtoBufId.CMSG_CNOTIFYGETITEMS]: onGetItems,
  [ProtoBufId.CMSG_CNOTIFYUPDATEITEM]: onUpdateItems,
  [ProtoBufId.CMSG_CNOTIFYDELETEITEM]: onDeleteItems,
};

function onNotifyUserData(batch: cmsg.CNotifyUserData) {
  UserDataMgr.instance.updateByType(batch);
}

function onUpdateUserBaseInfo({ user_info }: cmsg.CNotifyUpdateUserBaseInfo) {
  if (!GameCore.myUserData || !user_info) return;
  // The copy matters because onUserUpdateExp later writes exp and level straight into this object,
  // which would otherwise be the message's own.
  GameCore.myUserData.baseInfo = structuredClone(user_info);
  GameCore.emitUserInfo();
}

function onUserUpdateExp(message: cmsg.CNotifyUpdateExp) {
  const player = GameCore.myUserData;
  if (!player?.baseInfo) return;
  // This event goes out before exp and level are written below, so its listeners still find the
  // old values in the player's record.
  if (message.why === ICR_GAME_REWARD || message.why === ICR_GUIDE_REWARD) {
    UserDataMgr.instance.lastUpdateExpByGameResult = { ...message };
    GameCore.emit(GameCore.NOTIFY_EXP_BATTLEREWARD, message);
  }
  // Read before baseInfo.level is overwritten; the comparison and the event both need the former
  // level.
  const oldLevel = player.level;
  const newLevel = message.level;
  player.baseInfo.exp = message.total_exp;
  player.baseInfo.level = newLevel;
  // Going from 30 to 31 stores both numbers once the guide is finished. With an equal level or an
  // unfinished guide, an earlier levelUpgradeInfo stays as it was.
  if (newLevel > oldLevel && UserDataMgr.instance.guideData.isFinishAll)
    player.levelUpgradeInfo = { oldLevel, newLevel };
  GameCore.emit(GameCore.NOTIFY_UPDATE_EXP, newLevel, oldLevel);
}

function onNotifyGameRecord({ game_records }: cmsg.CNotifyUpdateGameRecord) {
  const hub = UserDataMgr.instance;
  // Until then the answer that is under way brings these games too.
  if (!hub.myGameRecord) return;
  hub.updateGameRecord(game_records);
  // Uses are added per game and are not taken back when old games drop out of the kept list.
  for (const record of game_records) hub.addHeroUseCount(record);
}

function onNotifyGameResultRecord({ game_result_data }: cmsg.CNotifyUpdateUserGameResultData) {
  if (GameCore.myUserData) GameCore.myUserData.gameResult = structuredClone(game_result_data);
}

function CNotifyUpdateUserCounter({ value }: cmsg.CNotifyUpdateUserCounter) {
  for (const [key, count] of Object.entries(value)) {
    // Object keys are strings, so without the conversion the strict comparison with the enum would
    // never match.
    const type = Number(key);
    UserDataMgr.instance.setUserCountData(type, count);
    if (type === gamedef.UserCounterType.UCT_BATTLE_PASS_WEEK_EXP) UserDataMgr.bpData.updateWeekExp(count);
  }
  // Raised once, after the loop, so that listeners find all counters of the message in place.
  GameCore.emit(GameCore.UER_COUTER);
}

function onNotifyPunish({ total_cancel_count, punish_end_time }: cmsg.CNotifyMatchCancelPunishInfo) {
  UserDataMgr.instance.updatePunishData(total_cancel_count, punish_end_time);
}

function onNotifyUpdateTitle({ title }: cmsg.CNotifyUpdateTitle) {
  UserDataMgr.titleData.udpateTitle(title);
}

function onNotifyDeleteTitle({ title_id }: cmsg.CNotifyDeleteTitle) {
  UserDataMgr.titleData.deleteTitle(title_id);
}

function onGetItems(message: cmsg.CNotifyGetItems) {
  UserDataMgr.itemData.getItems(message);
}

function onUpdateItems({ items }: cmsg.CNotifyUpdateItem) {
  UserDataMgr.itemData.updateItem(items);
}

function onDeleteItems(message: cmsg.CNotifyDeleteItem) {
  UserDataMgr.itemData.deleteItem(message);
}
