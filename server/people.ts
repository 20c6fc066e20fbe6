import { gamedef } from '#proto';
import type { Account } from './account.ts';
import { rows, runsAt } from './tables.ts';
import type { World } from './world.ts';

/** What anybody may know of a player. */
export type Person = { info: gamedef.UserSimpleInfo; status: gamedef.UserGameStatus };

const { USER_GAME_STATUS_FREE: FREE, USER_GAME_STATUS_IN_GAME: IN_GAME } = gamedef.UserGameStatus;
const { USER_GAME_STATUS_OFFLINE: OFFLINE, USER_GAME_STATUS_MATCH: MATCH } = gamedef.UserGameStatus;
const { USER_GAME_STATUS_IN_TABLE: IN_TABLE } = gamedef.UserGameStatus;

const FIRST_SCRIPTED_ID = 200_001;
const SCRIPTED_COUNT = 120;
const STATUSES = [FREE, OFFLINE, IN_GAME, FREE, OFFLINE];
const HOUR = 3600;

/** The id of a scripted player, counted from 0. They have no account: all about them follows from their number. */
export const scriptedId = (number: number): number => FIRST_SCRIPTED_ID + number;

/** The real or scripted player of that id. */
export function personOf(world: World, userId: number): Person | undefined {
  const account = world.accountOf(userId);
  if (account) return realPerson(account);
  const number = userId - FIRST_SCRIPTED_ID;
  return number >= 0 && number < SCRIPTED_COUNT ? scriptedPerson(number, world.clock.now) : undefined;
}

function statusOf({ session, room, search }: Account): gamedef.UserGameStatus {
  if (!session) return OFFLINE;
  if (room) return room.isPlaying ? IN_GAME : IN_TABLE;
  return search ? MATCH : FREE;
}

function realPerson(account: Account): Person {
  const { data } = account;
  const info = gamedef.UserSimpleInfo.create({
    ...data.user,
    show_title: { id: data.user.title_id },
    vip_level: data.vip_info.level,
    is_vip_active: data.vip_info.active_time > 0,
    ladder_info: data.ladder_datas,
    hero_count: data.heros.length,
    skin_count: data.skins.length,
    build_card_count: data.build_cards.length,
  });
  return { info, status: statusOf(account) };
}

export function scriptedPerson(number: number, now: number): Person {
  const inTurn = <T>(list: readonly T[] = [], turn = number) => list[turn % list.length];
  const settings = rows('global_conf', 'GlobalConf')[0];
  const { prefix1 = [], suffix1 } = rows('guide', 'randomname')[0];
  const head = inTurn(settings.DefaultAvatarHeadItem);
  const info = gamedef.UserSimpleInfo.create({
    user_id: scriptedId(number),
    // Each round through the first halves shifts the second ones, so that no name comes twice.
    nickname: inTurn(prefix1) + inTurn(suffix1, (number % prefix1.length) + Math.floor(number / prefix1.length)),
    gender: head.Gender,
    // The first few, who are everybody's friends, are high enough for every mode.
    level: 10 + ((17 + number * 7) % 80),
    avatar_data: { head_item_id: head.ItemId, head_border_item_id: settings.DefaultAvatarBorderItem?.[0] },
    vip_level: inTurn(rows('user', 'VipLevelConf')).Level,
    is_vip_active: number % 3 === 0,
    show_title: number % 2 ? undefined : { id: inTurn(rows('user', 'TitleConf'), number / 2)?.Id },
    hero_count: 4 + (number % 20),
    skin_count: number % 12,
    build_card_count: 12 + (number % 30),
    last_offline_time: now - (number + 1) * HOUR,
    ladder_info: rows('mode', 'LadderSeasonConf')
      .filter(runsAt(now))
      .map(({ LadderType, SeasonId }) => ({
        ladder_type: LadderType,
        season_id: SeasonId,
        rank: inTurn(rows('mode', 'LadderScoreConf')).Rank,
      })),
  });
  return { info, status: inTurn(STATUSES) };
}
