// What the logs of a guild tell of the time before this world began.
import { gameconf, gamedef } from '#proto';
import { inTurn } from '../inTurn.ts';
import { rows } from '../tables.ts';
import type { World } from '../world.ts';
import type { Guild } from './guilds.ts';

const { GuildLogCreate, GuildLogJoin, GuildLogLeave, GuildLogLevelUp, GuildLogSetRoleType } = gameconf.GuildLogType;
const { GuildMemberLogGetHero, GuildMemberLogGetBuildCard, GuildMemberLogVIPActivate, GuildMemberLogMVP } =
  gameconf.GuildMemberLogType;

const BETWEEN = 5 * 3600;
const FEWEST = 6;

/** The last line is some hours old; a guild that will end has had none since it was warned. */
const timeOf = (world: World, { info }: Guild, i: number, length: number) =>
  (info.auto_disband_start_time || world.clock.now) - (length - i) * BETWEEN;

/** Its founding, members and levels; up to that many lines, visitors come and go. */
export function guildPast(world: World, guild: Guild, visitors: readonly number[], least: number): gamedef.GuildLog[] {
  const { leader_id, level } = guild.info;
  const others = [...guild.members.values()].filter((member) => member.user_id !== leader_id);
  const joins = others.map(({ user_id }) => ({ log_type: GuildLogJoin, user_id_1: user_id }));
  const levels = Array.from({ length: level - 1 }, (_, i) => ({ log_type: GuildLogLevelUp, param1: i + 2 }));
  const roles = others.flatMap(({ user_id, role_type }) =>
    role_type === gameconf.GuildRoleType.GuildRoleViceLeader
      ? { log_type: GuildLogSetRoleType, user_id_1: user_id, param1: role_type }
      : [],
  );
  const missing = Math.max(0, least - 1 - joins.length - levels.length - roles.length);
  const visits = Array.from({ length: missing }, (_, i) => ({
    log_type: i % 2 ? GuildLogLeave : GuildLogJoin,
    user_id_1: inTurn(visitors, Math.floor(i / 2)),
  }));
  // Each kind is spread over the whole time.
  const spread = [joins, levels, roles, visits].flatMap((list) =>
    list.map((log, i) => ({ log, place: (i + 0.5) / list.length })),
  );
  const later = spread.sort((a, b) => a.place - b.place).map(({ log }) => log);
  return [{ log_type: GuildLogCreate, user_id_1: leader_id }, ...later].map((log, i, { length }) =>
    gamedef.GuildLog.create({ ...log, create_time: timeOf(world, guild, i, length) }),
  );
}

/** What its members have drawn, bought and won. */
export function memberPast(world: World, guild: Guild, least: number): gamedef.GuildMemberLog[] {
  const ids = [...guild.members.keys()];
  const heroes = rows('heroes', 'HeroCardConf').filter(
    (row) => !row.HideInBook && row.Rarity === gameconf.HeroRarityType.HRTSuperRare,
  );
  const cards = rows('cards', 'BuildCardConf').filter(
    (row) => row.Quality === gameconf.BuildCardQualityType.BCQTLegend,
  );
  const modes = rows('mode', 'ModeConf').filter((row) => row.IsOpenMVP && !row.IsHide);
  const kinds = [
    (round: number) => ({ log_type: GuildMemberLogGetHero, hero_ids: [inTurn(heroes, round).Id] }),
    (round: number) => ({ log_type: GuildMemberLogMVP, game_mode_id: inTurn(modes, round).ModeId }),
    (round: number) => ({ log_type: GuildMemberLogGetBuildCard, build_cards: [inTurn(cards, round).Id] }),
    () => ({ log_type: GuildMemberLogVIPActivate }),
  ];
  const length = Math.max(FEWEST, least);
  return Array.from({ length }, (_, i) => {
    const round = Math.floor(i / kinds.length);
    // Nobody does the same again before everybody has.
    const user_id = inTurn(ids, 9 * round + i);
    return gamedef.GuildMemberLog.create({
      ...inTurn(kinds, i)(round),
      user_id,
      create_time: timeOf(world, guild, i, length),
    });
  });
}
