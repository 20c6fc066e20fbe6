// Who comes into a guild, who has to go, and what its members are there.
import { gameconf, gamedef } from '#proto';
import type { Account } from '../account.ts';
import { speakerOf } from '../chat/lines.ts';
import { type Feature, refuse } from '../feature.ts';
import { numberOf, personOf, SCRIPTED_COUNT, scriptedId } from '../people/people.ts';
import type { World } from '../world.ts';
import {
  type Guild,
  guildConf,
  guildOf,
  isFull,
  joinGuild,
  leaveGuild,
  levelRow,
  mayJoin,
  requireRight,
  tellMembers,
  writeLog,
} from './guilds.ts';
import { callEverybody, summaryOf } from './recruiting.ts';
import * as refusals from './refusals.ts';

const { GuildRoleLeader, GuildRoleViceLeader, GuildRoleMember } = gameconf.GuildRoleType;
const { GuildJoinPolicyOpen, GuildJoinPolicyClose } = gameconf.GuildJoinPolicyType;
const { GuildRoleRightsApproval, GuildRoleRightsInvite, GuildRoleRightsRemove } = gameconf.GuildRoleRightsType;
const { GuildRoleRightsSendRecruit, GuildRoleRightsSetRoleType } = gameconf.GuildRoleRightsType;
const { GuildLogSetRoleType } = gameconf.GuildLogType;

const BAD_REQUEST = 1001;
const NO_SUCH_PLAYER = 1014;
const NOT_HERE = 11059;
const BLOCKED = 11061;

const RECOMMENDED = 8;
const SECONDS_TO_AGREE = 3;
/** Seconds after a guild's founding at which scripted players ask to join it. */
const FIRST_APPLICANTS = [6, 15, 30, 60];

/** Applications, recruits, roles and removals. */
export const membership: Feature = {
  // Only a founder is alone in the guild that he has come into.
  atGuildChange({ data }, world) {
    // This also runs when a player has left, and then there is no guild to find.
    const guild = guildOf(world, data.user.user_id);
    if (guild?.members.size !== 1) return;
    // Each timer holds on to the guild, which may be full, closed or gone when it fires;
    // sendApplicant looks again.
    for (const seconds of FIRST_APPLICANTS) world.clock.after(seconds, () => sendApplicant(world, guild));
  },

  CReqGuildJoinApplyList(_, session) {
    const { applications } = requireRight(session.account, GuildRoleRightsApproval);
    session.send('CRespGuildJoinApplyList', { apply_infos: outsiders(session.world, applications) });
  },

  CReqGuildJoinApplyReply({ user_id, agree }, { account, world }) {
    const guild = requireRight(account, GuildRoleRightsApproval);
    // Joining any guild clears a player's applications, so a missing one can mean that somebody
    // else was quicker. The refusal tells the two cases apart.
    if (!guild.applications.has(user_id))
      refuse(guildOf(world, user_id) ? refusals.HAS_ANOTHER_GUILD : refusals.NO_SUCH_APPLICATION);
    if (agree) {
      // A refusal for lack of room leaves the application waiting, so it can be accepted once
      // somebody has left.
      if (isFull(guild)) refuse(refusals.GUILD_IS_FULL);
      // joinGuild deletes the application and tells those with the right; only the no below has to
      // do both itself.
      return joinGuild(world, guild, user_id);
    }
    guild.applications.delete(user_id);
    tellMembers(
      world,
      guild,
      'CNotifyGuildUpdateJoinApplyList',
      { delete_user_ids: [user_id] },
      GuildRoleRightsApproval,
    );
  },

  CReqGuildRecommendRecruit(_, session) {
    const { account, world } = session;
    const { applications } = requireRight(account, GuildRoleRightsSendRecruit);
    // Real players first: they are few.
    const real = [...world.accounts.values()].filter((other) => other.session && mayJoin(other));
    // The order matters, as the list is cut to its first 8: with 2 real players free, 6 places are
    // left for scripted ones.
    const ids = [...real.map(({ data }) => data.user.user_id), ...world.shuffled(scriptedIds())];
    // This drops the asker too, since he is in a guild himself.
    const free = ids.filter((id) => !applications.has(id) && !guildOf(world, id));
    session.send('CRespGuildRecommendRecruit', {
      user_infos: outsiders(world, free.slice(0, RECOMMENDED)),
      next_recommend_time: world.clock.now + (guildConf().RecommendRecruitInterval ?? 0),
    });
  },

  CReqGuildInvite({ user_id, invite_all_user }, { account, world }) {
    if (invite_all_user) return callEverybody(world, account);
    const guild = requireRight(account, GuildRoleRightsInvite);
    if (!personOf(world, user_id)) refuse(NO_SUCH_PLAYER);
    if (guildOf(world, user_id)) refuse(refusals.HAS_ANOTHER_GUILD);
    if (isFull(guild)) refuse(refusals.GUILD_IS_FULL);
    const guest = world.accountOf(user_id);
    const session = guest?.session;
    // Scripted players have no account, so an account without a session is a real player who is
    // away. He is turned down, and from here on a missing session means a scripted player.
    if (guest && !session) refuse(NOT_HERE);
    if (guest?.blacklist.includes(account.data.user.user_id)) refuse(BLOCKED);
    if (guest && !mayJoin(guest)) refuse(refusals.LEVEL_TOO_LOW_TO_JOIN);
    // Both halves are needed: for a scripted player the stored session is undefined, just as it is
    // for somebody not invited at all. A real player who has signed in anew has another session
    // and may be invited again.
    if (guild.invited.has(user_id) && guild.invited.get(user_id) === session) refuse(refusals.HAS_BEEN_INVITED);
    guild.invited.set(user_id, session);
    if (!session) return acceptSoon(world, guild, user_id);
    const { id: guild_id, level: guild_level, name: guild_name, ...counts } = summaryOf(world, guild);
    // The inviter's own fields come first, so that those of the guild win wherever names coincide.
    session.send('CNotifyGuildInvite', {
      invite_data: { ...account.data.user, guild_id, guild_level, guild_name, ...counts },
    });
  },

  CReqGuildSetRoleType({ user_id, role_type }, { account, world }) {
    const guild = requireRight(account, GuildRoleRightsSetRoleType);
    const [own, member] = memberAndOther(guild, account, user_id);
    if (![GuildRoleLeader, GuildRoleViceLeader, GuildRoleMember].includes(role_type)) refuse(BAD_REQUEST);
    // Leaving before the count of helpers keeps a vice leader who is appointed again from being
    // refused when all places are taken.
    if (member.role_type === role_type) return;
    if (role_type === GuildRoleViceLeader && !hasRoomForHelper(guild)) refuse(refusals.TOO_MANY_VICE_LEADERS);
    member.role_type = role_type;
    if (role_type === GuildRoleLeader) {
      // The old leader steps down in the same move, so the guild has one leader and the one who
      // gave the order loses his rights with it.
      own.role_type = GuildRoleMember;
      // Must be set before the loop over the applications, because letLeaderDecide reads it to
      // learn whether the leader is scripted.
      guild.info.leader_id = user_id;
      const change = { old_leader_user_id: own.user_id, new_leader_user_id: user_id };
      tellMembers(world, guild, 'CNotifyGuildLeaderChange', change);
      for (const id of guild.applications) letLeaderDecide(world, guild, id);
    } else tellMembers(world, guild, 'CNotifyGuildUpdateMemberRoleType', { user_id, role_type });
    writeLog(world, guild, { log_type: GuildLogSetRoleType, user_id_1: user_id, param1: role_type });
  },

  CReqGuildRemoveMember({ user_id }, { account, world }) {
    const guild = requireRight(account, GuildRoleRightsRemove);
    const [own, member] = memberAndOther(guild, account, user_id);
    // A smaller number is a higher rank. Equal ones are refused as well, so vice leaders can't
    // remove each other.
    if (member.role_type <= own.role_type) refuse(refusals.NOT_BELOW);
    leaveGuild(world, guild, user_id, gamedef.LeaveGuildReason.LEAVE_GUILD_REASON_KICK);
  },
};

/** Takes a player into an open guild at once; elsewhere he waits for an answer. He is in no guild, and there is room. */
export function applyTo(world: World, guild: Guild, userId: number) {
  // joinGuild throws for somebody who is in a guild already, so the caller has to rule that out
  // first.
  if (guild.info.join_policy_type === GuildJoinPolicyOpen) return joinGuild(world, guild, userId);
  guild.applications.add(userId);
  const news = { apply_infos: outsiders(world, [userId]) };
  tellMembers(world, guild, 'CNotifyGuildUpdateJoinApplyList', news, GuildRoleRightsApproval);
  letLeaderDecide(world, guild, userId);
}

/** A scripted leader soon agrees. */
function letLeaderDecide(world: World, guild: Guild, userId: number) {
  // Only scripted players have a number; a real leader answers for himself through
  // CReqGuildJoinApplyReply.
  if (numberOf(guild.info.leader_id) === undefined) return;
  world.clock.after(SECONDS_TO_AGREE, () => {
    // Three seconds later the application may have been turned down, or wiped because the player
    // joined elsewhere. That it still stands shows that he is free, and canTake checks the guild.
    if (guild.applications.has(userId) && canTake(world, guild)) joinGuild(world, guild, userId);
  });
}

const scriptedIds = () => Array.from({ length: SCRIPTED_COUNT }, (_, number) => scriptedId(number));

/** What those who decide hear of players. */
const outsiders = (world: World, ids: Iterable<number>) =>
  [...ids].flatMap((id) => {
    // Ids that belong to nobody are dropped, so the list can be shorter than what was asked for.
    const person = personOf(world, id);
    if (!person) return [];
    const { user_id, nickname, level, rank } = speakerOf(person);
    return { user_id, nickname, level, rank };
  });

/**
 * The guild object itself is compared: timers keep it after disband has taken it out of the world,
 * and nobody may join it then.
 */
export const canTake = (world: World, guild: Guild) =>
  world.guilds.get(guild.info.guild_id) === guild && !isFull(guild);

function sendApplicant(world: World, guild: Guild) {
  if (!canTake(world, guild) || guild.info.join_policy_type === GuildJoinPolicyClose) return;
  // Members and those already waiting are left out, so the four timers bring four different
  // players. If nobody is free, nothing happens.
  const free = scriptedIds().filter((id) => !guild.applications.has(id) && !guildOf(world, id));
  if (free.length) applyTo(world, guild, world.pick(free));
}

function acceptSoon(world: World, guild: Guild, userId: number) {
  world.clock.after(SECONDS_TO_AGREE, () => {
    // The invitation ends whatever comes of it, so a scripted player who found the guild full can
    // be invited again.
    guild.invited.delete(userId);
    if (canTake(world, guild) && !guildOf(world, userId)) joinGuild(world, guild, userId);
  });
}

/**
 * True if one more fits: with a limit of 2, one vice leader leaves room and two don't. A level
 * without a row allows none.
 */
export const hasRoomForHelper = (guild: Guild) =>
  [...guild.members.values()].filter((member) => member.role_type === GuildRoleViceLeader).length <
  (levelRow(guild)?.ViceLeaderCount ?? 0);

/** The records of the player who acts, and of the member on whom he does. */
function memberAndOther({ members }: Guild, { data }: Account, userId: number) {
  // Whoever is missing from the guild, be it the one who acts or the other, leads to the same
  // refusal.
  const [own, other] = [data.user.user_id, userId].map((id) => members.get(id) ?? refuse(refusals.NO_SUCH_MEMBER));
  // The same id yields the same record, so comparing the objects is enough.
  if (own === other) refuse(refusals.NOT_ONESELF);
  return [own, other];
}
