// Guilds call for members in everybody's chat. By these lines alone a player's finder knows who invites him.
import { gameconf, type gamedef } from '#proto';
import type { Account } from '../account.ts';
import { lineOf, post } from '../chat/lines.ts';
import type { Feature } from '../feature.ts';
import { pay } from '../gains.ts';
import { numberOf, personOf } from '../people/people.ts';
import type { World } from '../world.ts';
import { type Guild, guildOf, isFull, mayJoin, memberLimit, requireRight, weekOf } from './guilds.ts';
import { NO_CALL } from './refusals.ts';

const { GuildJoinPolicyClose } = gameconf.GuildJoinPolicyType;

const CALL = { Id: 10038, Count: 1 };
/** Seconds after a sign-in at which guilds of scripted players call. */
const SCRIPTED_CALLS = [8, 20];

/** What others hear of a guild that they aren't in. */
export const summaryOf = (world: World, guild: Guild) =>
  ({
    id: guild.info.guild_id,
    name: guild.info.name,
    level: guild.info.level,
    member_count: guild.members.size,
    max_member_count: memberLimit(guild),
    last_week_active_score: guild.info.week_activity_score[weekOf(world.clock.now) - 1],
  }) satisfies Partial<gamedef.GuildSummaryInfo>;

/** What one member says for his guild to all who are listed. */
export function callForMembers(world: World, guild: Guild, callerId: number, readers: Iterable<Account>) {
  const caller = personOf(world, callerId);
  if (!caller) return;
  const { ChatChannelWorld: channel } = gameconf.ChatChannelType;
  const { ChatMsgGuildInvite: msg_type } = gameconf.ChatMsgType;
  post(readers, lineOf(world, caller, { channel, msg_type, param: { guild: summaryOf(world, guild) } }));
}

/** A player spends an item on a call for his guild. */
export function callEverybody(world: World, account: Account) {
  const guild = requireRight(account, gameconf.GuildRoleRightsType.GuildRoleRightsSendRecruit);
  pay(account, [CALL], NO_CALL);
  callForMembers(world, guild, account.data.user.user_id, world.accounts.values());
}

export const recruiting: Feature = {
  afterSignIn(session) {
    const { account, world } = session;
    for (const [turn, seconds] of SCRIPTED_CALLS.entries())
      world.clock.after(seconds, () => account.session === session && callTo(world, account, turn));
  },
};

/** A guild of scripted players calls one who could join it. */
function callTo(world: World, account: Account, turn: number) {
  if (guildOf(world, account.data.user.user_id) || !mayJoin(account)) return;
  const isCalling = (guild: Guild) =>
    numberOf(guild.info.leader_id) !== undefined &&
    guild.info.join_policy_type !== GuildJoinPolicyClose &&
    !guild.info.auto_disband_start_time &&
    !isFull(guild);
  const guild = [...world.guilds.values()].filter(isCalling)[turn];
  if (guild) callForMembers(world, guild, guild.info.leader_id, [account]);
}
