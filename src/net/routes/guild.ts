/*
 * Puts what the server says about the guild into the one guildData that UserDataMgr holds, and
 * invitations into the chat. The table sends each message id to its handler, which passes on the
 * whole message or just the fields it needs. Answers carry an error_code, and a set one keeps
 * their content out of the data. Where a handler emits an event itself, it does so after the data
 * has changed, so that listeners find the new state.
 */
import { type cmsg, ProtoBufId } from '#proto';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { SocialDataMgr } from '#src/data/social/socialDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { GuildMemberViewType } from '#src/shell/gameEnum.ts';
import { words_ch } from '#src/shell/words.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import type { Routes } from './route.ts';

/**
 * The handlers are function declarations and so exist before this table is built, although they
 * stand below it. As constants holding arrow functions they would make the module throw while it
 * loads.
 */
export const guildRoutes: Routes = {
  [ProtoBufId.CMSG_CNOTIFYGUILDDATA]: onNotifyGuild,
  [ProtoBufId.CMSG_CNOTIFYGUILDEVENTLOG]: onNotifyGuildInfoLog,
  [ProtoBufId.CMSG_CNOTIFYGUILDMEMBERLIST]: onGuildMemberList,
  [ProtoBufId.CMSG_CNOTIFYUPDATEGUILDMEMBER]: onUpdateGuildMember,
  [ProtoBufId.CMSG_CNOTIFYGUILDINVITE]: onNotifyGuildInvite,
  [ProtoBufId.CMSG_CNOTIFYGUILDOTHERMEMBERJOIN]: onNotifyMemberJoin,
  [ProtoBufId.CMSG_CNOTIFYGUILDMEMBERLEAVE]: onNotifyMemberLeave,
  [ProtoBufId.CMSG_CNOTIFYGUILDUPDATEBASEINFO]: onUpdateGuildBaseInfo,
  [ProtoBufId.CMSG_CNOTIFYGUILDUPDATENOTICE]: onUpdateGuildNotice,
  [ProtoBufId.CMSG_CNOTIFYGUILDJOIN]: onCNotifyGuildJoin,
  [ProtoBufId.CMSG_CRESPGUILDCREATE]: onCRespGuildCreate,
  [ProtoBufId.CMSG_CRESPGUILDQUERYINFO]: onRespQueryGuildInfo,
  [ProtoBufId.CMSG_CRESPGUILDRECOMMEND]: onGuildRecommend,
  [ProtoBufId.CMSG_CRESPGUILDRECOMMENDRECRUIT]: onCRespGuildRecommendRecruit,
  [ProtoBufId.CMSG_CNOTIFYGUILDUPDATEMEMBERROLETYPE]: onNotifyGuildUpdateMemberRoleType,
  [ProtoBufId.CMSG_CNOTIFYGUILDUPDATEACTIVITY]: onCNotifyGuildUpdateActivity,
  [ProtoBufId.CMSG_CNOTIFYGUILDUPDATEAUTODISBANDSTARTTIME]: onCNotifyGuildUpdateAutoDisbandStartTime,
  [ProtoBufId.CMSG_CNOTIFYGUILDLEADERCHANGE]: onCNotifyGuildLeaderChange,
  [ProtoBufId.CMSG_CRESPGUILDJOINAPPLYLIST]: onCRespGuildJoinApplyList,
  [ProtoBufId.CMSG_CRESPGUILDJOINAPPLYREPLY]: onJoinApplyReply,
  [ProtoBufId.CMSG_CNOTIFYGUILDUPDATEJOINAPPLYLIST]: onNotifyGuildJoinList,
  [ProtoBufId.CMSG_CRESPGUILDUSERGUILDINFO]: onCRespGuildUserGuildInfo,
  [ProtoBufId.CMSG_CRESPGUILDJOINAPPLY]: onCRespGuildJoinApply,
};

function onNotifyGuild(message: cmsg.CNotifyGuildData) {
  UserDataMgr.guildData.init(message);
}

function onNotifyGuildInfoLog(message: cmsg.CNotifyGuildEventLog) {
  UserDataMgr.guildData.addEventLog(message);
}

function onGuildMemberList(message: cmsg.CNotifyGuildMemberList) {
  UserDataMgr.guildData.initMember(message);
}

function onUpdateGuildMember({ member }: cmsg.CNotifyUpdateGuildMember) {
  UserDataMgr.guildData.updateMember(member);
}

function onNotifyGuildInvite(message: cmsg.CNotifyGuildInvite) {
  const social = SocialDataMgr.instance;
  // Without invite_data nothing is added to the chat. Otherwise the whole message goes into
  // building the chat entry, not just the part that was tested.
  if (message.invite_data) social.addChatMsg(social.getInviteChatMag(message));
}

function onNotifyMemberJoin({ guild_id, member }: cmsg.CNotifyGuildOtherMemberJoin) {
  // Both parts are needed: a guild_id of 0 or an absent member ends the handler before the list is
  // touched or anybody is told.
  if (!guild_id || !member) return;
  // updateMember takes a list, as the member update and the founding of a guild deliver it, so the
  // single newcomer is wrapped in one.
  UserDataMgr.guildData.updateMember([member]);
  GameCore.emit(GameCore.NOTIFY_GUILD_BASEINFO);
}

function onNotifyMemberLeave(message: cmsg.CNotifyGuildMemberLeave) {
  UserDataMgr.guildData.onMemberLeave(message);
}

function onUpdateGuildBaseInfo(message: cmsg.CNotifyGuildUpdateBaseInfo) {
  UserDataMgr.guildData.updateBaseInfo(message);
}

function onUpdateGuildNotice({ notice }: cmsg.CNotifyGuildUpdateNotice) {
  UserDataMgr.guildData.updateNotice(notice);
}

function onCNotifyGuildJoin({ info }: cmsg.CNotifyGuildJoin) {
  if (!info) return;
  UserDataMgr.guildData.guildInfo = info;
  // Set before the condition below is tested and whatever its outcome, so a join that comes during
  // a battle or under an open window still leaves its mark.
  UserDataMgr.guildData.isJoin = true;
  // Otherwise the welcome waits until the lobby next shows its pop-ups.
  if (!GameCore.isInGame && !WinMgr.lastPopup) GameCore.emit(GameCore.NOTIFY_BACK_LOBBYSCENE);
}

/** The founder hears of his guild by this alone, be his window still open or not. */
function onCRespGuildCreate({ error_code, info, members }: cmsg.CRespGuildCreate) {
  // Without this return the info of a refused founding would replace guildInfo, whose presence
  // other handlers here take as the sign that there is a guild.
  if (error_code) return;
  UserDataMgr.guildData.guildInfo = info;
  UserDataMgr.guildData.updateMember(members);
}

function onRespQueryGuildInfo({ error_code, guild_info }: cmsg.CRespGuildQueryInfo) {
  if (!error_code) UserDataMgr.guildData.updateGuildInfo(guild_info);
}

function onGuildRecommend({ error_code, infos }: cmsg.CRespGuildRecommend) {
  if (!error_code) UserDataMgr.guildData.updateRecommentData(infos);
}

function onCRespGuildRecommendRecruit(message: cmsg.CRespGuildRecommendRecruit) {
  if (!message.error_code) UserDataMgr.guildData.updateRecommentUserData(message);
}

function onNotifyGuildUpdateMemberRoleType({ user_id, role_type }: cmsg.CNotifyGuildUpdateMemberRoleType) {
  UserDataMgr.guildData.updateRoleType(user_id, role_type);
}

function onCNotifyGuildUpdateActivity({ guild_id, week_activity_score }: cmsg.CNotifyGuildUpdateActivity) {
  UserDataMgr.guildData.updateGuildActive(guild_id, week_activity_score);
}

function onCNotifyGuildUpdateAutoDisbandStartTime(message: cmsg.CNotifyGuildUpdateAutoDisbandStartTime) {
  const { guildInfo } = UserDataMgr.guildData;
  // While no guild is held there is nothing to write the time into, and the event is left out as
  // well.
  if (!guildInfo) return;
  guildInfo.auto_disband_start_time = message.auto_disband_start_time;
  GameCore.emit(GameCore.NOTIFY_GUILD_JIESAN);
}

function onCNotifyGuildLeaderChange(message: cmsg.CNotifyGuildLeaderChange) {
  // The leader is changed before both events, as their listeners may read the data at once. All is
  // named as the view, whereas a settled application names only APPLYLIST.
  UserDataMgr.guildData.changeLeader(message);
  GameCore.emit(GameCore.NOTIFY_GUILD_BASEINFO);
  GameCore.emit(GameCore.NOTIFY_GUILD_MEMBER_INFO, GuildMemberViewType.All, true);
}

function onCRespGuildJoinApplyList(message: cmsg.CRespGuildJoinApplyList) {
  // A refusal has an empty list too, which would wipe the applications.
  if (!message.error_code) UserDataMgr.guildData.updateGuildJoinListByResp(message);
}

function onJoinApplyReply({ error_code, user_id }: cmsg.CRespGuildJoinApplyReply) {
  // After an error the application stays in the list, and no view is told to refresh.
  if (error_code) return;
  // The entry goes by the applicant's id alone. No member is added here; newcomers arrive through
  // onNotifyMemberJoin.
  UserDataMgr.guildData.deleteJoinApply(user_id);
  GameCore.emit(GameCore.NOTIFY_GUILD_MEMBER_INFO, GuildMemberViewType.APPLYLIST, true);
}

function onNotifyGuildJoinList(message: cmsg.CNotifyGuildUpdateJoinApplyList) {
  UserDataMgr.guildData.updateGuildJoinList(message);
}

function onCRespGuildUserGuildInfo(message: cmsg.CRespGuildUserGuildInfo) {
  // The only handler here in which an error still changes guildData: the question about this user
  // is dropped by his id instead of being left open.
  if (message.error_code) UserDataMgr.guildData.forgetGuildUserAsk(message.user_id);
  else UserDataMgr.guildData.updateUserGuildInfo(message);
}

/** Players apply in the chat too. Whoever is let in at once is welcomed instead, unless a window or battle is in the way. */
function onCRespGuildJoinApply({ error_code }: cmsg.CRespGuildJoinApply) {
  if (error_code) return;
  const { guildData } = UserDataMgr;
  guildData.deleteDataList(guildData.appliesTo);
  // The join window does not count as being in the way, since the application may have been sent
  // from it. With a guild held and only that window open, the message below is left out; with a
  // guild held and another window last, or in a battle, it is shown. Without a guild it is shown
  // in any case. guildInfo is filled here only if the join was notified before this answer.
  const isInLobby = !GameCore.isInGame && (!WinMgr.lastPopup || WinMgr.lastPopupName === WinMgr.GuildJoinWin);
  if (!guildData.guildInfo || !isInLobby) GameCore.addActionInfo(words_ch.guildjoinApply_resp);
}
