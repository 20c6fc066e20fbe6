// How a player without a guild finds one.
import { gameconf } from '#proto';
import type { Account } from '../account.ts';
import { type Feature, refuse } from '../feature.ts';
import type { World } from '../world.ts';
import { type Guild, guildConf, guildOf, isFull, joinGuild, mayJoin, weekOf } from './guilds.ts';
import { applyTo } from './membership.ts';
import * as refusals from './refusals.ts';

const { GuildJoinPolicyOpen, GuildJoinPolicyClose } = gameconf.GuildJoinPolicyType;

const RECOMMENDED = 20;

/** The most active of this week come first. */
function guildsWithRoom(world: World): Guild[] {
  // A guild with no entry for this week counts as 0, however active it was the week before.
  const score = ({ info }: Guild) => info.week_activity_score[weekOf(world.clock.now)] ?? 0;
  // Filtering makes a new array, so the sort leaves the world's own order alone. Guilds with equal
  // scores keep that order.
  return [...world.guilds.values()].filter((guild) => !isFull(guild)).sort((a, b) => score(b) - score(a));
}

/** Refuses whoever may join no guild at all. */
function checkPlayer(world: World, account: Account) {
  if (guildOf(world, account.data.user.user_id)) refuse(refusals.IN_A_GUILD);
  if (!mayJoin(account)) refuse(refusals.LEVEL_TOO_LOW_TO_JOIN);
}

/** Other guilds, and the ways into them. */
export const finder: Feature = {
  CReqGuildRecommend(_, session) {
    const infos = guildsWithRoom(session.world).map(({ info }) => info);
    session.send('CRespGuildRecommend', { infos: infos.slice(0, RECOMMENDED) });
  },

  CReqGuildQueryInfo({ guild_id, name }, session) {
    const { guilds } = session.world;
    // An id, if given, decides alone; 0 leads to the name. Names are kept trimmed, so the one
    // sought is trimmed as well and must then match exactly.
    const found = guild_id ? guilds.get(guild_id) : [...guilds.values()].find(({ info }) => info.name === name.trim());
    session.send('CRespGuildQueryInfo', { guild_info: (found ?? refuse(refusals.NO_SUCH_GUILD)).info });
  },

  CReqGuildJoinApply({ guild_id }, { account, world }) {
    const { user_id } = account.data.user;
    checkPlayer(world, account);
    const guild = world.guilds.get(guild_id) ?? refuse(refusals.NO_SUCH_GUILD);
    const isInvited = guild.invited.has(user_id);
    // An invitation opens even a closed guild, but it makes no room in a full one.
    if (guild.info.join_policy_type === GuildJoinPolicyClose && !isInvited) refuse(refusals.GUILD_IS_CLOSED);
    if (isFull(guild)) refuse(refusals.GUILD_IS_FULL);
    if (isInvited) return joinGuild(world, guild, user_id);
    const isOpen = guild.info.join_policy_type === GuildJoinPolicyOpen;
    // Whoever waits can't apply twice. Once the guild has become open he may ask again, and
    // applyTo then takes him in at once.
    if (guild.applications.has(user_id) && !isOpen) refuse(refusals.HAS_APPLIED);
    applyTo(world, guild, user_id);
  },

  CReqQuickJoinGuild(_, { account, world }) {
    const { nextLook, data } = account;
    checkPlayer(world, account);
    if (world.clock.now < nextLook.anyGuild) refuse(refusals.QUICK_JOIN_TOO_OFTEN);
    // A guild with a start time for its disbanding is passed over here, though CReqGuildJoinApply
    // would still let a player in.
    const guilds = guildsWithRoom(world).filter(
      ({ info }) => info.join_policy_type === GuildJoinPolicyOpen && !info.auto_disband_start_time,
    );
    if (!guilds.length) refuse(refusals.NO_SUCH_GUILD);
    // Set after the search has succeeded: whoever found no guild may try again at once.
    nextLook.anyGuild = world.clock.now + (guildConf().QuickJoinInterval ?? 0);
    joinGuild(world, world.pick(guilds), data.user.user_id);
  },
};
