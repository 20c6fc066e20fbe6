// The guilds that there are from the beginning. Their members are scripted players, and all their past is made up.
import { gameconf, gamedef } from '#proto';
import { inTurn } from '../inTurn.ts';
import { identityOf, SCRIPTED_COUNT, scriptedId, scriptedStatus } from '../people/people.ts';
import { rows } from '../tables.ts';
import type { World } from '../world.ts';
import { disband, enrol, type Guild, guildConf, LOG_LENGTH, newGuild, newMember, weekOf } from './guilds.ts';
import { guildPast, memberPast } from './pastLogs.ts';

const {
  GuildJoinPolicyOpen: OPEN,
  GuildJoinPolicyValidate: ASKS,
  GuildJoinPolicyClose: CLOSED,
} = gameconf.GuildJoinPolicyType;
const { GuildRoleLeader, GuildRoleViceLeader, GuildRoleMember } = gameconf.GuildRoleType;

const [HOUR, DAY, WEEK] = [3600, 24 * 3600, 7 * 24 * 3600];

type Sample = {
  name: string;
  notice: string;
  level: number;
  policy: gameconf.GuildJoinPolicyType;
  members: number;
  /** So many seconds after the world's beginning it ends, unless somebody does something for it. */
  endsIn?: number;
};

/** The largest comes first. */
const SAMPLES: Sample[] = [
  {
    name: '昆仑之巅',
    notice: '每天签到，每周冲榜。新人有不懂的，问一声就好。',
    level: 8,
    policy: OPEN,
    members: 66,
  },
  { name: '奥林匹斯', notice: '雷声大，雨点也大。周末晚上一起开黑。', level: 5, policy: ASKS, members: 7 },
  { name: '瓦尔哈拉', notice: '赢了喝酒，输了也喝酒。', level: 4, policy: OPEN, members: 6 },
  { name: '九柱神', notice: '老朋友的小圈子，暂时不收新人。', level: 3, policy: CLOSED, members: 5 },
  { name: '星河', notice: '慢慢玩，不着急。', level: 2, policy: OPEN, members: 4 },
  { name: '蓬莱仙岛', notice: '会长会看每一份申请，请稍等片刻。', level: 3, policy: ASKS, members: 3 },
  { name: '桃源茶馆', notice: '茶刚泡好，坐下来打一局？', level: 1, policy: OPEN, members: 3 },
  { name: '旧日余烬', notice: '人走茶凉，还在的朋友吱一声。', level: 1, policy: OPEN, members: 2, endsIn: HOUR },
];
const SEATS = SAMPLES.flatMap(({ members }, guild) => Array.from({ length: members }, () => guild));
/** It has no divisor in common with the seats: so neighbours are in different guilds. */
const STRIDE = 37;
/** So that there is room for one more. */
const MOST_HELPERS = 2;

/** Every fifth is in no guild. */
const isLoner = (number: number) => number % 5 === 4;
const numbers = Array.from({ length: SCRIPTED_COUNT }, (_, number) => number);

export function addScriptedGuilds(world: World) {
  const guilds = SAMPLES.map((sample, i) => found(world, sample, i));
  for (const [turn, number] of numbers.filter((number) => !isLoner(number)).entries())
    enlist(world, guilds[inTurn(SEATS, turn * STRIDE)], number);
  const loners = numbers.filter(isLoner).map(scriptedId);
  for (const [i, guild] of guilds.entries()) {
    const least = i ? 0 : LOG_LENGTH;
    guild.logs.push(...guildPast(world, guild, loners, least));
    guild.memberLogs.push(...memberPast(world, guild, least));
  }
}

function found(world: World, { name, notice, level, policy, endsIn }: Sample, i: number): Guild {
  const { EmblemIds = [], FlagIds = [], AutoDisbandMaxWaitDay = 0 } = guildConf();
  const levels = rows('guild', 'GuildLevelConf');
  const from = levels[level - 1].TotalExp;
  const to = levels[level]?.TotalExp ?? from;
  const guild = newGuild(world, {
    name,
    notice,
    level,
    exp: Math.floor(from + ((to - from) * (3 + i)) / 12),
    join_policy_type: policy,
    emblem_id: inTurn(EmblemIds, i),
    flag_id: inTurn(FlagIds, 2 * i + 1),
  });
  if (endsIn) {
    guild.info.auto_disband_start_time = world.clock.now + endsIn - AutoDisbandMaxWaitDay * DAY;
    world.clock.after(endsIn, () => guild.info.auto_disband_start_time && disband(world, guild));
  }
  return guild;
}

/** Adds a scripted player: the first of a guild leads it, the next ones help him. */
function enlist(world: World, guild: Guild, number: number) {
  const { now } = world.clock;
  const place = guild.members.size;
  const helpers = Math.min(MOST_HELPERS, Math.floor(guild.info.level / 2));
  const role = place ? (place <= helpers ? GuildRoleViceLeader : GuildRoleMember) : GuildRoleLeader;
  const user = identityOf(world, scriptedId(number));
  if (!user) return;
  const member = newMember(world, user, role);
  member.is_online = scriptedStatus(number) !== gamedef.UserGameStatus.USER_GAME_STATUS_OFFLINE;
  member.last_offline_time = now - (number + 1) * HOUR;
  // Some do nothing for a week; in a guild that will end, nobody has done anything.
  const merits = guild.info.auto_disband_start_time
    ? [0, 0]
    : [10 * ((number * 7) % 12), 30 + 10 * ((number * 5) % 25)];
  for (const [weeksAgo, merit] of merits.entries()) {
    const week = weekOf(now - weeksAgo * WEEK);
    member.week_data_map[week] = gamedef.GuildMemberWeekData.create({ activity_score: merit, merit });
    guild.info.week_activity_score[week] = (guild.info.week_activity_score[week] ?? 0) + merit;
  }
  enrol(guild, member);
  member.total_merit = merits[0] + merits[1] + 100 * ((number * 11) % 40);
}
