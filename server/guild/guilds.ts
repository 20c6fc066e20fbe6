// The guilds, and what changes in them before the eyes of their members.
import { gameconf, gamedef } from '#proto';
import type { Account } from '../account.ts';
import { refuse } from '../feature.ts';
import type { Fields, MessageName, Messages } from '../messages.ts';
import { identityOf } from '../people/people.ts';
import { levelAt } from '../possessions.ts';
import type { Session } from '../session.ts';
import { rows } from '../tables.ts';
import type { World } from '../world.ts';
import { NO_RIGHT, NOT_IN_A_GUILD } from './refusals.ts';

export type Guild = {
  /** Its `member_count` and `leader_id` follow the members. */
  readonly info: gamedef.GuildInfo;
  /** In the order in which they came, by their user ids. */
  readonly members: Map<number, gamedef.GuildMemberInfo>;
  /** Oldest first. */
  readonly logs: gamedef.GuildLog[];
  readonly memberLogs: gamedef.GuildMemberLog[];
  /** The user ids of those who have asked to join, in the order in which they asked. */
  readonly applications: Set<number>;
  /** Whom a member has invited, with the connection on which a real player was told: they need nobody's leave. */
  readonly invited: Map<number, Session | undefined>;
};

type Role = gameconf.GuildRoleType;
type Right = gameconf.GuildRoleRightsType;

const { GuildRoleLeader, GuildRoleMember } = gameconf.GuildRoleType;
const { GuildLogJoin, GuildLogLeave, GuildLogLevelUp } = gameconf.GuildLogType;
const { GuildRoleRightsApproval } = gameconf.GuildRoleRightsType;
const { LEAVE_GUILD_REASON_DISBAND } = gamedef.LeaveGuildReason;

/** Of each kind; older lines are forgotten. */
export const LOG_LENGTH = 200;
const WEEK = 7 * 24 * 3600;
const FIRST_MONDAY = 4 * 24 * 3600;

/** The number under which records hold what was done in the week of that moment. */
export const weekOf = (now: number) => Math.floor((now - FIRST_MONDAY) / WEEK) + 2;

export const guildConf = () => rows('guild', 'GuildGlobalConf')[0];
export const levelRow = ({ info }: Guild) => rows('guild', 'GuildLevelConf').find((row) => row.Level === info.level);
export const memberLimit = (guild: Guild) => levelRow(guild)?.TotalMemberCount ?? 0;
/** Whether a player's level is high enough for any guild. */
export const mayJoin = ({ data }: Account) => data.user.level >= (guildConf().JoinReqLevel ?? 0);
export const isFull = (guild: Guild) => guild.members.size >= memberLimit(guild);

/** The guild of a real or scripted player. */
export function guildOf(world: World, userId: number): Guild | undefined {
  return [...world.guilds.values()].find((guild) => guild.members.has(userId));
}

function hasRight(guild: Guild, userId: number, right: Right): boolean {
  const role = guild.members.get(userId)?.role_type;
  return !!rows('guild', 'GuildRoleRightsConf')
    .find((row) => row.RoleType === role)
    ?.RightsType?.includes(right);
}

/** The guild of whoever asks for something that only members may. */
export function requireGuild({ session, data }: Account): Guild {
  return (session && guildOf(session.world, data.user.user_id)) ?? refuse(NOT_IN_A_GUILD);
}

/** The same for what takes a right. */
export function requireRight(account: Account, right: Right): Guild {
  const guild = requireGuild(account);
  return hasRight(guild, account.data.user.user_id, right) ? guild : refuse(NO_RIGHT);
}

/** Tells every member who is connected, or only those with a right. */
export function tellMembers<Name extends MessageName>(
  world: World,
  guild: Guild,
  message: Name,
  fields: Fields<Messages[Name]>,
  right?: Right,
) {
  for (const { session, data } of world.accounts.values()) {
    const id = data.user.user_id;
    if (guild.members.has(id) && (!right || hasRight(guild, id, right))) session?.send(message, fields);
  }
}

/** Whom log lines name, as the client shows them. */
const usersOfLogs = (world: World, guildLogs: gamedef.GuildLog[], memberLogs: gamedef.GuildMemberLog[]) => {
  const ids = new Set([...guildLogs.map((log) => log.user_id_1), ...memberLogs.map((log) => log.user_id)]);
  return [...ids].flatMap((id) => identityOf(world, id) ?? []);
};

function keep<Log>(logs: Log[], log: Log) {
  logs.push(log);
  logs.splice(0, logs.length - LOG_LENGTH);
}

/** Notes what has happened to a guild. */
export function writeLog(world: World, guild: Guild, fields: Partial<gamedef.GuildLog>) {
  const log = gamedef.GuildLog.create({ create_time: world.clock.now, ...fields });
  keep(guild.logs, log);
  tellMembers(world, guild, 'CNotifyGuildEventLog', { user_infos: usersOfLogs(world, [log], []), guild_logs: [log] });
}

/** Notes what a player has done for which his guild will cheer. */
export function writeMemberLog(world: World, user_id: number, fields: Partial<gamedef.GuildMemberLog>) {
  const guild = guildOf(world, user_id);
  if (!guild) return;
  const log = gamedef.GuildMemberLog.create({ create_time: world.clock.now, user_id, ...fields });
  keep(guild.memberLogs, log);
  const user_infos = usersOfLogs(world, [], [log]);
  tellMembers(world, guild, 'CNotifyGuildEventLog', { user_infos, guild_member_logs: [log] });
}

/** Credits a member with what he has done for his guild, and the guild with it. */
export function earnMerit(world: World, { data }: Account, merit: number) {
  const { user_id } = data.user;
  const guild = guildOf(world, user_id);
  const member = guild?.members.get(user_id);
  if (!guild || !member || merit <= 0) return;
  const { info } = guild;
  const week = weekOf(world.clock.now);
  member.week_data_map[week] ??= gamedef.GuildMemberWeekData.create();
  const own = member.week_data_map[week];
  own.merit += merit;
  own.activity_score += merit;
  member.total_merit += merit;
  info.week_activity_score[week] = (info.week_activity_score[week] ?? 0) + merit;
  info.exp += merit;
  // Whatever is done for a guild that is about to end saves it.
  const isSaved = !!info.auto_disband_start_time;
  info.auto_disband_start_time = 0;
  const levelBefore = info.level;
  info.level = levelAt(rows('guild', 'GuildLevelConf'), info.exp);

  tellMembers(world, guild, 'CNotifyUpdateGuildMember', { member: [member] });
  tellMembers(world, guild, 'CNotifyGuildUpdateActivity', info);
  tellMembers(world, guild, 'CNotifyGuildUpdateBaseInfo', info);
  if (isSaved) tellMembers(world, guild, 'CNotifyGuildUpdateAutoDisbandStartTime', info);
  if (info.level > levelBefore) writeLog(world, guild, { log_type: GuildLogLevelUp, param1: info.level });
}

/** A guild without members yet. */
export function newGuild(world: World, fields: Fields<gamedef.GuildInfo>): Guild {
  const info = gamedef.GuildInfo.create({ level: 1, ...fields, guild_id: world.nextGuildId++ });
  const guild = {
    info,
    members: new Map(),
    logs: [],
    memberLogs: [],
    applications: new Set<number>(),
    invited: new Map(),
  };
  world.guilds.set(info.guild_id, guild);
  return guild;
}

/** What a guild knows of somebody who comes into it. */
export function newMember(world: World, { user_id, nickname }: gamedef.UserInfoForClient, role_type: Role) {
  const account = world.accountOf(user_id);
  // A scripted player has just acted.
  const presence = { is_online: !account || !!account.session, last_offline_time: account?.lastSeen };
  return gamedef.GuildMemberInfo.create({ user_id, nickname, role_type, ...presence });
}

/** Puts somebody who is in no guild into one, without a word to anybody. */
export function enrol({ info, members }: Guild, member: gamedef.GuildMemberInfo) {
  members.set(member.user_id, member);
  info.member_count = members.size;
  if (member.role_type === GuildRoleLeader) info.leader_id = member.user_id;
}

/** Tells a member all about his guild. His client takes the guild's own record for the news, so that comes last. */
export function tellGuild(world: World, guild: Guild, account: Account, news: 'CNotifyGuildData' | 'CNotifyGuildJoin') {
  const { info, logs, memberLogs } = guild;
  const { session } = account;
  const user_infos = usersOfLogs(world, logs, memberLogs);
  session?.send('CNotifyGuildEventLog', { user_infos, guild_logs: logs, guild_member_logs: memberLogs });
  tellMemberList(guild, account);
  session?.send(news, { info });
}

export const tellMemberList = ({ members }: Guild, { session }: Account) =>
  session?.send('CNotifyGuildMemberList', { members: [...members.values()], is_finished: true });

/** Makes a real or scripted player a member. Whoever calls this has seen that he is in no guild, and that there is room. */
export function joinGuild(world: World, guild: Guild, userId: number) {
  const user = identityOf(world, userId);
  if (!user || guildOf(world, userId)) throw new Error(`player ${userId} can't join a guild`);
  forgetApplications(world, userId);
  const member = newMember(world, user, GuildRoleMember);
  tellMembers(world, guild, 'CNotifyGuildOtherMemberJoin', { guild_id: guild.info.guild_id, member });
  writeLog(world, guild, { log_type: GuildLogJoin, user_id_1: userId });
  enrol(guild, member);
  const account = world.accountOf(userId);
  if (!account) return;
  tellGuild(world, guild, account, 'CNotifyGuildJoin');
  tellFeatures(world, account);
}

/** Whoever has joined a guild no longer waits for others. */
export function forgetApplications(world: World, userId: number) {
  const news = { delete_user_ids: [userId] };
  for (const guild of world.guilds.values()) {
    guild.invited.delete(userId);
    if (guild.applications.delete(userId))
      tellMembers(world, guild, 'CNotifyGuildUpdateJoinApplyList', news, GuildRoleRightsApproval);
  }
}

/** Ends a membership, for whatever reason. */
export function leaveGuild(world: World, guild: Guild, userId: number, why: gamedef.LeaveGuildReason) {
  if (!guild.members.delete(userId)) return;
  guild.info.member_count = guild.members.size;
  const account = world.accountOf(userId);
  // Without an id it is about whoever hears it.
  account?.session?.send('CNotifyGuildMemberLeave', { why });
  if (why !== LEAVE_GUILD_REASON_DISBAND) {
    tellMembers(world, guild, 'CNotifyGuildMemberLeave', { user_id: userId, why });
    writeLog(world, guild, { log_type: GuildLogLeave, user_id_1: userId });
  }
  if (account) tellFeatures(world, account);
}

/** Ends a guild: everybody is told that it is over. */
export function disband(world: World, guild: Guild) {
  world.guilds.delete(guild.info.guild_id);
  for (const id of [...guild.members.keys()]) leaveGuild(world, guild, id, LEAVE_GUILD_REASON_DISBAND);
}

/** Lets the features follow a player into a guild, or out of one. */
export function tellFeatures(world: World, account: Account) {
  for (const feature of world.features) feature.atGuildChange?.(account, world);
}
