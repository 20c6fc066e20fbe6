/*
 * Passes quest messages to the quest store, which raises its own events, and keeps the sign-in
 * calendar up to date. The calendar has two sources: the list of rewards for the month, stored by
 * day, and the player's own progress. News of progress is dropped until signData exists, and is
 * stored before its event goes out.
 */
import { type cmsg, ProtoBufId } from '#proto';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import type { Routes } from './route.ts';

/** Quests and the sign-in calendar. */
export const questRoutes: Routes = {
  [ProtoBufId.CMSG_CNOTIFYUPDATEQUESTPROGRESS]: onNotifyQuestProgress,
  [ProtoBufId.CMSG_CNOTIFYUPDATEQUESTSTATUS]: onNotifyQuestStatus,
  [ProtoBufId.CMSG_CNOTIFYUPDATEQUESTDATA]: onNotifyQuestData,
  [ProtoBufId.CMSG_CNOTIFYUPDATEREWARDEDQUESTDATA]: onNotifyRewardedQuestData,
  [ProtoBufId.CMSG_CNOTIFYREMOVEQUEST]: onNotifyRemoveQuest,
  [ProtoBufId.CMSG_CRESPSIGNINLIST]: onSignInList,
  [ProtoBufId.CMSG_CNOTIFYUPDATEDAYSIGNINDATA]: onNotifySignInData,
  [ProtoBufId.CMSG_CNOTIFYUPDATESIGNINCOUNTREWARD]: onNotifySignInCountreward,
};

function onNotifyQuestProgress(message: cmsg.CNotifyUpdateQuestProgress) {
  UserDataMgr.questData.updateQuestProgress(message);
}

function onNotifyQuestStatus(message: cmsg.CNotifyUpdateQuestStatus) {
  UserDataMgr.questData.updateQuestStatu(message);
}

function onNotifyQuestData(message: cmsg.CNotifyUpdateQuestData) {
  UserDataMgr.questData.updateQuestData(message);
}

function onNotifyRewardedQuestData({ datas }: cmsg.CNotifyUpdateRewardedQuestData) {
  if (datas) UserDataMgr.questData.updateRewardedQuest(datas);
}

function onNotifyRemoveQuest(message: cmsg.CNotifyRemoveQuest) {
  UserDataMgr.questData.removeQuest(message);
}

function onSignInList({ error_code, datas, month }: cmsg.CRespSignInList) {
  if (error_code) return;
  // sort works in place, so the list is copied first and the message keeps its order.
  UserDataMgr.signinData.signinConfData = [...datas].sort((a, b) => a.Day - b.Day);
  UserDataMgr.signinData.currentMonth = month;
}

function onNotifySignInData({ LastSignTime, consecutive_sign_in_days, data }: cmsg.CNotifyUpdateDaySignInData) {
  const { signinData } = UserDataMgr;
  // Without signData the whole message is dropped, the streak and the event included.
  if (!signinData.signData) return;
  signinData.consecutive_sign_in_days = consecutive_sign_in_days;
  signinData.updateDaySignData(LastSignTime, data);
  // The day is undefined when the message carries no data.
  GameCore.emit(GameCore.NOTIFY_SIGNINDATA, consecutive_sign_in_days, data?.day);
}

function onNotifySignInCountreward({ sign_in_count }: cmsg.CNotifyUpdateSignInCountReward) {
  if (!UserDataMgr.signinData.signData) return;
  UserDataMgr.signinData.updateSigninCountreward(sign_in_count);
  // Sent without arguments, unlike the event for a signed day, so listeners have to cope with both
  // forms.
  GameCore.emit(GameCore.NOTIFY_SIGNINDATA);
}
