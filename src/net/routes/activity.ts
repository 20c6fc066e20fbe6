/*
 * Writes server messages about these features into the stores of UserDataMgr. activityRoutes ties
 * each message id to its handler, which either passes the content to a store's update method or
 * changes the held data itself. The VIP and battle pass handlers store levels and rewards before
 * they emit, so listeners find the new values. Messages for account data that isn't loaded yet are
 * dropped.
 */
import { type cmsg, ProtoBufId } from '#proto';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { knownLevel } from '#src/data/player/userVipData.ts';
import { ANY_VIP_LEVEL } from '#src/data/player/warnings.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { UserDataWarningType } from '#src/shell/gameEnum.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import type { Routes } from './route.ts';

/** VIP, week and month card, battle pass and arena. */
export const activityRoutes: Routes = {
  [ProtoBufId.CMSG_CNOTIFYUPDATEVIPLEVELINFO]: CNotifyUpdateVipInfo,
  [ProtoBufId.CMSG_CRESPGETVIPREWARD]: onVipReward,
  [ProtoBufId.CMSG_CNOTIFYWEEKCARDUPDATE]: onWeekReward,
  [ProtoBufId.CMSG_CNOTIFYMONTHCARDUPDATE]: onMonthReward,
  [ProtoBufId.CMSG_CRESPBATTLEPASSGETREWARD]: onUpdateBattlePass,
  [ProtoBufId.CMSG_CNOTIFYUPDATEBATTLEPASSLEVELINFO]: onUpdateBattlePassLevel,
  [ProtoBufId.CMSG_CNOTIFYUPDATEBATTLEPASS]: onCNotifyUpdateBattlePass,
  [ProtoBufId.CMSG_CNOTIFYUPDATEARENADATA]: onUpdateArenaData,
  [ProtoBufId.CMSG_CNOTIFYARENASELECTDATA]: (offer: cmsg.CNotifyArenaSelectData) =>
    UserDataMgr.arenaData.updateOffer(offer),
};

function CNotifyUpdateVipInfo(message: cmsg.CNotifyUpdateVipLevelInfo) {
  const { vipData } = UserDataMgr;
  const { exp, active_time, first_active_time } = message;
  const level = knownLevel(message.level);
  const held = vipData.vipInfo;
  if (!held) return;
  // The old level and the check for a first activation both have to come before Object.assign,
  // which overwrites the fields they read.
  const oldLevel = held.level;
  if (!held.active_time && active_time) vipData.vipActiveInfo = active_time;
  Object.assign(held, { level, exp, active_time, first_active_time });
  // An equal or lower level is stored too, but records no upgrade.
  if (level > oldLevel) {
    vipData.vipUpgradeInfo = { oldLevel, newLevel: level };
    // A draw's window shows the rise at its end, also one that a battle has held back.
    const isBusy =
      GameCore.isInGame || WinMgr.isPopWin(WinMgr.GET_DRAWITEM) || WinMgr.isPopWin(WinMgr.HeroSpiritDrawWin);
    if (!isBusy) WinMgr.showWinInQueue(WinMgr.vipUpgradeWin, WinMgr.None);
  }
  // Sent even if the level stays the same, since the experience may have moved.
  GameCore.emit(GameCore.NOTIFY_UPDATEVIPEXP);
}

function onVipReward({ error_code, level, reward_time }: cmsg.CRespGetVipReward) {
  // A non-zero error_code leaves the gift unclaimed and the warning as it was.
  if (error_code) return;
  UserDataMgr.vipData.updateIsGetReward(level, reward_time);
  GameCore.emitWarning(UserDataWarningType.vipReward, ANY_VIP_LEVEL);
}

function onWeekReward({ week_card }: cmsg.CNotifyWeekCardUpdate) {
  UserDataMgr.activityData.updateWeekInfo(week_card);
}

function onMonthReward({ month_card }: cmsg.CNotifyMonthCardUpdate) {
  UserDataMgr.activityData.updateMonthInfo(month_card);
}

function onUpdateBattlePass({ rewards, get_type }: cmsg.CRespBattlePassGetReward) {
  const { bpData } = UserDataMgr;
  if (!bpData.data) return;
  // Merges by level: levels absent from the answer keep their entries. The clone keeps the store
  // from sharing objects with the message.
  Object.assign(bpData.data.rewards, structuredClone(rewards));
  // Object.keys yields strings, so the levels are turned into numbers for listeners.
  GameCore.emit(GameCore.NOTIFY_UPDATEBATTLEPASS, new Set(Object.keys(rewards).map(Number)));
  GameCore.emitWarning(UserDataWarningType.pbpass);
  bpData.getType = get_type;
}

function onUpdateBattlePassLevel({ level, exp }: cmsg.CNotifyUpdateBattlePassLevelInfo) {
  const { data } = UserDataMgr.bpData;
  if (!data) return;
  Object.assign(data, { level, exp });
  // Unlike after a reward, no set of levels goes along here.
  GameCore.emit(GameCore.NOTIFY_UPDATEBATTLEPASS);
  GameCore.emitWarning(UserDataWarningType.pbpass);
}

function onCNotifyUpdateBattlePass({ data }: cmsg.CNotifyUpdateBattlePass) {
  // Without week_exp the stored weekly experience stays as it is.
  if (data?.week_exp) UserDataMgr.bpData.updateWeekExp(data.week_exp.total_exp);
}

function onUpdateArenaData({ arena_base_data }: cmsg.CNotifyUpdateArenaData) {
  if (arena_base_data) UserDataMgr.arenaData.updateArenaBasedata(arena_base_data);
}
