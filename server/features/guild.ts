/*
 * Handles a player's own dealings with guilds: enrolment when an account starts, news at sign-in,
 * leaving, disbanding, and a ranking by experience. Requests that need a guild go through
 * requireGuild first, then hand the change to the helpers of guilds.ts. Sign-in and sign-out share
 * tellPresence, which updates the member's record in the guild and tells the members.
 */
import { gameconf, gamedef } from '#proto';
import type { Account } from '../account.ts';
import { type Feature, refuse } from '../feature.ts';
import {
  disband,
  enrol,
  guildOf,
  isFull,
  leaveGuild,
  memberLimit,
  newMember,
  requireGuild,
  tellFeatures,
  tellGuild,
  tellMemberList,
  tellMembers,
  writeMemberLog,
} from '../guild/guilds.ts';
import { hasRoomForHelper } from '../guild/membership.ts';
import * as refusals from '../guild/refusals.ts';
import { identityOf } from '../people/people.ts';
import type { World } from '../world.ts';

const { GuildRoleViceLeader, GuildRoleMember } = gameconf.GuildRoleType;
const { LEAVE_GUILD_REASON_SELF_REQ } = gamedef.LeaveGuildReason;

const NO_SUCH_PLAYER = 1014;
const RANKED = 50;

/** The guilds of real and scripted players. What is done in a guild has files of its own. */
export const guild: Feature = {
  startAccount(account, profile, world) {
    // Destructuring takes the first guild in the map's insertion order; sizes are not compared
    // here.
    const [largest] = world.guilds.values();
    if (profile !== 'rich' || isFull(largest)) return;
    const role = hasRoomForHelper(largest) ? GuildRoleViceLeader : GuildRoleMember;
    enrol(largest, newMember(world, account.data.user, role));
    tellFeatures(world, account);
  },

  afterSignIn(session) {
    const { account, world } = session;
    // Comes first, so that is_online is already set when the guild is passed to tellGuild.
    tellPresence(world, account);
    const own = guildOf(world, account.data.user.user_id);
    if (own) tellGuild(world, own, account, 'CNotifyGuildData');
    else session.send('CNotifyGuildData');
  },
  atSignOut: (account, world) => tellPresence(world, account),

  afterGame({ data }, { mode, record }, world) {
    if (!record.is_mvp || !mode.IsOpenMVP) return;
    const log_type = gameconf.GuildMemberLogType.GuildMemberLogMVP;
    writeMemberLog(world, data.user.user_id, { log_type, game_mode_id: mode.ModeId });
  },

  CReqGuildUserGuildInfo({ user_id }, session) {
    const { world } = session;
    if (!identityOf(world, user_id)) refuse(NO_SUCH_PLAYER);
    // A player without a guild still gets an answer, with no name in it; only an unknown id is
    // refused.
    session.send('CRespGuildUserGuildInfo', { user_id, name: guildOf(world, user_id)?.info.name });
  },

  CReqGuildMemberList(_, { account }) {
    tellMemberList(requireGuild(account), account);
  },

  CReqGuildLeave(_, { account, world }) {
    const { user_id } = account.data.user;
    const own = requireGuild(account);
    if (own.info.leader_id === user_id) refuse(refusals.LEADER_CANNOT_LEAVE);
    leaveGuild(world, own, user_id, LEAVE_GUILD_REASON_SELF_REQ);
  },

  CReqGuildDisband(_, { account, world }) {
    const own = requireGuild(account);
    if (own.info.leader_id !== account.data.user.user_id) refuse(refusals.NO_RIGHT);
    disband(world, own);
  },

  CReqGuildRankList(_, session) {
    const ranked = [...session.world.guilds.values()]
      .filter(({ info }) => info.exp)
      .sort((a, b) => b.info.exp - a.info.exp)
      .slice(0, RANKED);
    // Rank is the position after sorting, so guilds with 900, 900 and 400 experience get 1, 2 and
    // 3. The spread copies info, which keeps rank and max_member_count out of the guild itself.
    const infos = ranked.map((one, i) => ({ ...one.info, max_member_count: memberLimit(one), rank: i + 1 }));
    session.send('CRespGuildRankList', { infos });
  },
};

/** Tells the members whether one of them is here, and since when not. */
function tellPresence(world: World, { session, data }: Account) {
  const own = guildOf(world, data.user.user_id);
  const member = own?.members.get(data.user.user_id);
  if (!own || !member) return;
  // The account's session decides which way it goes, so at sign-out it must already be cleared, or
  // the member would stay online.
  member.is_online = !!session;
  if (!session) member.last_offline_time = world.clock.now;
  tellMembers(world, own, 'CNotifyUpdateGuildMember', { member: [member] });
}
