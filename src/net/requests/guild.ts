/*
 * Builds the requests about guilds, from founding and joining to members, settings and leaving.
 * Only the application to join also writes to the client's data; the rest just send. Whether the
 * player's role permits an action is not checked here.
 */
import { type gameconf, ProtoBufId } from '#proto';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { send } from './send.ts';

export const guildRequests = {
  // Founding a guild sends invitations to everybody unless the caller passes false.
  ReqGuildCreate: (
    name: string,
    join_policy_type: gameconf.GuildJoinPolicyType,
    emblem_id: number,
    flag_id: number,
    send_invite_to_all = true,
    notice = '',
  ) =>
    send(ProtoBufId.CMSG_CREQGUILDCREATE, { name, join_policy_type, emblem_id, flag_id, send_invite_to_all, notice }),
  // Either argument can do alone: a search by name passes 0 for the id, which reads like an unset
  // field.
  ReqQueryGuildInfo: (guild_id = 0, name = '') => send(ProtoBufId.CMSG_CREQGUILDQUERYINFO, { guild_id, name }),
  ReqGuildRecommend: () => send(ProtoBufId.CMSG_CREQGUILDRECOMMEND),
  CReqQuickJoinGuild: () => send(ProtoBufId.CMSG_CREQQUICKJOINGUILD),
  ReqGuildJoinApply(guild_id: number) {
    // Noted before the request leaves, so it is in place when an answer comes. There is room for
    // one guild: after applying to 3 and then to 8 it holds 8.
    UserDataMgr.guildData.appliesTo = guild_id;
    send(ProtoBufId.CMSG_CREQGUILDJOINAPPLY, { guild_id });
  },
  ReqGuildJoinApplyList: () => send(ProtoBufId.CMSG_CREQGUILDJOINAPPLYLIST),
  ReqGuildJoinReply: (agree: boolean, user_id: number) =>
    send(ProtoBufId.CMSG_CREQGUILDJOINAPPLYREPLY, { agree, user_id }),
  // Here inviting everybody must be asked for, the opposite of the default in `ReqGuildCreate`.
  ReqGuildInvite: (user_id: number, invite_all_user = false) =>
    send(ProtoBufId.CMSG_CREQGUILDINVITE, { user_id, invite_all_user }),
  ReqGuildDeclineInvite: (guild_id: number) => send(ProtoBufId.CMSG_CREQGUILDDECLINEINVITE, { guild_id }),
  ReqGuildRecommendRecruitList: () => send(ProtoBufId.CMSG_CREQGUILDRECOMMENDRECRUIT),
  ReqGuildMemberList: () => send(ProtoBufId.CMSG_CREQGUILDMEMBERLIST),
  ReqGuildRemoveMember: (user_id: number) => send(ProtoBufId.CMSG_CREQGUILDREMOVEMEMBER, { user_id }),
  ReqGuildSetRoleType: (user_id: number, role_type: gameconf.GuildRoleType) =>
    send(ProtoBufId.CMSG_CREQGUILDSETROLETYPE, { user_id, role_type }),
  ReqGuildUserGuildInfo: (user_id: number) => send(ProtoBufId.CMSG_CREQGUILDUSERGUILDINFO, { user_id }),
  // The flag comes before the emblem, while `ReqGuildCreate` takes the emblem first. Both are
  // numbers, so the type check does not catch a swap.
  ReqGuildMofiyBaseinfo: (flag_id: number, emblem_id: number, join_policy_type: gameconf.GuildJoinPolicyType) =>
    send(ProtoBufId.CMSG_CREQGUILDMODIFYBASEINFO, { flag_id, emblem_id, join_policy_type }),
  ReqGuildSetNotice: (notice: string) => send(ProtoBufId.CMSG_CREQGUILDSETNOTICE, { notice }),
  ReqGuildChangeName: (name: string) => send(ProtoBufId.CMSG_CREQGUILDCHANGENAME, { name }),
  ReqGuildRank: () => send(ProtoBufId.CMSG_CREQGUILDRANKLIST),
  // Goes out as a quest message: what it refreshes is the guild's daily quests.
  ReqGuildRefresh: () => send(ProtoBufId.CMSG_CREQQUESTREFRESHGUILDDAILY),
  ReqGuildLeave: () => send(ProtoBufId.CMSG_CREQGUILDLEAVE),
  ReqGuildDismiss: () => send(ProtoBufId.CMSG_CREQGUILDDISBAND),
};
