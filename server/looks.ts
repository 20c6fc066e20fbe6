import { type cmsg, gameconf, gamedef } from '#proto';
import type { ModeConf } from '#src/data/config/sheets/mode.ts';
import type { Account } from './account.ts';
import type { Fields } from './messages.ts';
import { itemInUse, itemRow } from './possessions.ts';
import { rows } from './tables.ts';
import type { World } from './world.ts';

/** What others see of a player. Invitations and chat lines take the fields that they have. */
export type Looks = Fields<cmsg.CNotifyTableInfo_UserInfo> & { user_id: number };

const ROBOT_LEVELS = 40;

/** A person, with his rank and his record in a mode. */
export function looksOf({ data }: Account, mode: ModeConf): Looks {
  const { user_id, nickname, gender, level, avatar_data, title_id } = data.user;
  const ladderType = mode.LadderType ?? mode.ShowLadderType;
  const results = data.game_result_data.rule_record[mode.RuleType];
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
    rank: data.ladder_datas.find((ladder) => ladder.ladder_type === ladderType)?.rank,
    win: results?.win_count,
    lose: results?.lose_count,
  };
}

/** A name and a head as a new player may choose them. */
export function randomIdentity(world: World) {
  const settings = rows('global_conf', 'GlobalConf')[0];
  const { prefix1, suffix1 } = rows('guide', 'randomname')[0];
  const head = world.pick(settings.DefaultAvatarHeadItem ?? []);
  return {
    nickname: world.pick(prefix1 ?? []) + world.pick(suffix1 ?? []),
    gender: head.Gender,
    avatar_data: gamedef.AvatarData.create({
      head_item_id: head.ItemId,
      head_border_item_id: settings.DefaultAvatarBorderItem?.[0],
    }),
  };
}

export function newRobot(world: World): Looks {
  const level = 1 + Math.floor(world.random() * ROBOT_LEVELS);
  return { ...randomIdentity(world), user_id: world.nextRobotId++, level, rank: 1 };
}
