/*
 * Applies the server's friend and chat messages to the client's social data. The table maps
 * message ids to handlers, which keep no state of their own: they write into SocialDataMgr and,
 * for user details and guild invites, into UserDataMgr. Several of them then emit a GameCore event
 * or show a toast, after the data have been written, so that a listener finds the new state.
 * Answers with an error code stop before the lists are touched.
 */
import { cmsg, gameconf, ProtoBufId } from '#proto';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { isMine } from '#src/data/social/chatLine.ts';
import { SocialViewType } from '#src/data/social/friendData.ts';
import { SocialDataMgr } from '#src/data/social/socialDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { words_ch } from '#src/shell/words.ts';
import type { Routes } from './route.ts';

/**
 * ChatMsgVipUserOnline serves as a lower bound below, so the numeric order of the enum's values
 * matters here, not just their identity.
 */
const { ChatMsgVipUserOnline, ChatMsgGuildInvite } = gameconf.ChatMsgType;

/** Friends and chat. */
export const socialRoutes: Routes = {
  [ProtoBufId.CMSG_CNOTIFYFRIENDDATA]: onCNotifyFriendData,
  [ProtoBufId.CMSG_CNOTIFYADDFRIENDDATA]: onCNotifyFriendAdd,
  [ProtoBufId.CMSG_CNOTIFYUPDATEFRIENDUSERINFO]: onCNotifyUpdateFriendData,
  [ProtoBufId.CMSG_CNOTIFYUPDATEFRIENDGAMESTATUS]: onCNotifyUpdateFriendGameStatus,
  [ProtoBufId.CMSG_CRESPFRIENDREQUEST]: onCRespFriendRequest,
  [ProtoBufId.CMSG_CNOTIFYFRIENDREMOVE]: onCNotifyFriendRemove,
  [ProtoBufId.CMSG_CRESPFRIENDSEARCH]: onFriendSearch,
  [ProtoBufId.CMSG_CRESPFRIENDRECOMMENDLIST]: onCRespFriendRecommendList,
  [ProtoBufId.CMSG_CRESPUSERSIMPLEINFO]: onSimpleInfo,
  [ProtoBufId.CMSG_CNOTIFYCHATMESSAGE]: onNotifyChatMsg,
};

function onCNotifyFriendData(message: cmsg.CNotifyFriendData) {
  SocialDataMgr.instance.notifyData(message);
  // With a reconnect they went like the friends.
  SocialDataMgr.instance.updateRecordList();
}

/**
 * Additions go through the same notifyData as the full friend list. The event is emitted here
 * without asking for the platform.
 */
function onCNotifyFriendAdd(message: cmsg.CNotifyAddFriendData) {
  SocialDataMgr.instance.notifyData(message);
  GameCore.emit(GameCore.NOTIFY_PC_SOCIALLIST, true);
}

function onCNotifyUpdateFriendData(message: cmsg.CNotifyUpdateFriendUserInfo) {
  SocialDataMgr.instance.notifyUpdateData(message);
}

function onCNotifyUpdateFriendGameStatus(message: cmsg.CNotifyUpdateFriendGameStatus) {
  SocialDataMgr.instance.notifyUpdateGameStatusData(message);
}

/**
 * A refused request shows no toast and leaves the user unmarked.
 */
function onCRespFriendRequest({ error_code, user_id }: cmsg.CRespFriendRequest) {
  if (error_code) return;
  GameCore.addActionInfo(words_ch.social_add);
  SocialDataMgr.instance.setAddedFriend(user_id);
}

/** The phone has a window for each list, the desktop one panel for all. */
function emitListChange(phoneEvent: 'NOTIFY_UPADTEBLACKLIST' | 'NOTIFY_UPDATESOCIALLIST') {
  // On the desktop the argument is ignored, so both callers end in the same event.
  if (GameCore.isNative) GameCore.emit(phoneEvent, SocialViewType.All);
  else GameCore.emit(GameCore.NOTIFY_PC_SOCIALLIST, true);
}

/**
 * The three checks are independent, not alternatives: one id may be in several lists and then
 * emits once for each. The private chat goes only along with a removed friend; taking somebody off
 * the blacklist keeps it. With user_id [7, 8], where 7 is a friend and 8 only an open request, the
 * list event goes out for 7 and the accept event for 8.
 */
function onCNotifyFriendRemove({ user_id }: cmsg.CNotifyFriendRemove) {
  const social = SocialDataMgr.instance;
  for (const id of user_id) {
    if (social.removeblack(id)) emitListChange(GameCore.NOTIFY_UPADTEBLACKLIST);
    if (social.removeSocialData(id, SocialViewType.Friend)) {
      social.removePrivateChatData(id);
      emitListChange(GameCore.NOTIFY_UPDATESOCIALLIST);
    }
    if (social.removeAccept(id)) GameCore.emit(GameCore.NOTIFY_UPADTEACCEPTLIST);
  }
}

/**
 * A time of 0 or a missing one keeps the time that was set before.
 */
function onFriendSearch({ next_search_time }: cmsg.CRespFriendSearch) {
  if (next_search_time) SocialDataMgr.instance.nextSearchTime = next_search_time;
}

function onCRespFriendRecommendList({ error_code, next_recommend_time, datas }: cmsg.CRespFriendRecommendList) {
  const social = SocialDataMgr.instance;
  // Stored ahead of the error check, so a refusal too can move the next allowed time.
  if (next_recommend_time) social.nextRecommonTime = next_recommend_time;
  if (error_code || !datas.length) return;
  // Cleared only once there is something to show instead: an empty or refused answer leaves the
  // former recommendations standing.
  social.clearStrangerMap();
  for (const { user_id, user_base_info: info } of datas)
    social.updateSocialDataByID(user_id, info, info?.user_status, SocialViewType.StrangerRecommon);
  GameCore.emit(GameCore.NOTIFY_UPDATESOCIALLIST, SocialViewType.StrangerRecommon);
}

function onSimpleInfo(answer: cmsg.CRespUserSimpleInfo) {
  SocialDataMgr.instance.updateStrangerInfo(answer);
  // Without info only the stranger data hear of the answer.
  if (answer.info) UserDataMgr.userInfoData.updateUserInfo(answer.info.user_id, answer.info);
}

function onNotifyChatMsg(notify: cmsg.CNotifyChatMessage) {
  const message = notify.chat_message;
  if (!message) return;
  const social = SocialDataMgr.instance;
  // Trumpet and marquee get the message before the type is checked, since the return below would
  // keep broadcasts from them.
  social.addTrumpetMsg(notify);
  social.addMarqueeMsg(notify);
  const isGuildInvite = message.msg_type === ChatMsgGuildInvite;
  // The types from here on are broadcasts, which only the marquee shows.
  if (message.msg_type >= ChatMsgVipUserOnline && !isGuildInvite) return;
  social.addChatMsg(notify);

  const guild = message.param?.guild;
  if (!isGuildInvite || !guild) return;
  // The invite names three fields differently, the rest pass under their own names: { id: 3,
  // level: 2 } becomes { guild_id: 3, guild_level: 2 }.
  const { id, level, name, ...counts } = guild;
  UserDataMgr.guildData.updateGuildInviteUser(
    cmsg.CNotifyGuildInvite_InviteData.create({ ...counts, guild_id: id, guild_level: level, guild_name: name }),
  );
  if (isMine(message)) GameCore.addActionInfo(words_ch.guild_send_success);
}
