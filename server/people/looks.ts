import { type cmsg, gameconf, gamedef } from '#proto';
import type { ModeConf } from '#src/data/config/sheets/mode.ts';
import { runOf } from '../arena.ts';
import { ladderOf, rankRow, SCORE_PER_STAR, shownLadderType } from '../ladder.ts';
import type { Fields } from '../messages.ts';
import { itemInUse, itemRow } from '../possessions.ts';
import { rows } from '../tables.ts';
import type { World } from '../world.ts';
import type { PublicData } from './scriptedData.ts';

/** What others see of a player. Invitations and chat lines take the fields that they have. */
export type Looks = Fields<cmsg.CNotifyTableInfo_UserInfo> & { user_id: number; ladder_score?: number };

const ROBOT_LEVELS = 40;

/** A real or scripted person, with his rank and his record in a mode; in the arena, that of his run. */
export function looksOf({ data }: { data: PublicData }, mode: ModeConf): Looks {
  const { user_id, nickname, gender, level, avatar_data, title_id } = data.user;
  const ladder = ladderOf(data, shownLadderType(mode));
  const run = runOf(data, mode.ArenaType)?.base_data;
  const results = run ?? data.game_result_data.rule_record[mode.RuleType];
  const border = itemInUse(data, gameconf.ItemType.ITGameBorder);
  return {
    user_id,
    nickname,
    gender,
    level,
    avatar_data,
    show_title: { id: title_id },
    vip_level: data.vip_info.level,
    is_vip_active: data.vip_info.active_time > 0,
    // A border for some days has no look of its own.
    game_border_item_id: border && itemRow(border.item_id).EffectId,
    rank: ladder?.rank,
    ladder_score: ladder && ladder.star * SCORE_PER_STAR,
    win: results?.win_count,
    lose: results?.lose_count,
  };
}

/** A name and a head as a new player may choose them. Names with neighbouring `serial`s begin differently. */
export function randomIdentity(world: World, serial?: number) {
  const settings = rows('global_conf', 'GlobalConf')[0];
  const { prefix1 = [], suffix1 = [] } = rows('guide', 'randomname')[0];
  const head = world.pick(settings.DefaultAvatarHeadItem ?? []);
  const byChance = world.pick(prefix1);
  return {
    nickname: (serial ? prefix1[serial % prefix1.length] : byChance) + world.pick(suffix1),
    gender: head.Gender,
    avatar_data: gamedef.AvatarData.create({
      head_item_id: head.ItemId,
      head_border_item_id: settings.DefaultAvatarBorderItem?.[0],
    }),
  };
}

export function newRobot(world: World): Looks {
  const level = 1 + Math.floor(world.random() * ROBOT_LEVELS);
  const user_id = world.nextRobotId++;
  return { ...randomIdentity(world, user_id), user_id, level, rank: 1 };
}

/** An opponent who looks a fair one: near in level and rank, with some games behind him. */
export function newRobotLike(world: World, { level = 1, rank }: Looks): Looks {
  const near = (value: number, by: number) => Math.max(1, value - by + Math.floor(world.random() * (2 * by + 1)));
  const ownRank = rank && (rankRow(near(rank, 1))?.Rank ?? rank);
  const games = level + (rankRow(ownRank)?.TotalStar ?? 0);
  return { ...newRobot(world), level: near(level, 3), rank: ownRank, win: near(games, 9), lose: near(level, 9) };
}
