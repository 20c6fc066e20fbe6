import { gamedef } from '#proto';
import type { Account } from '../account.ts';
import { currentLadders } from '../ladder.ts';
import { rows } from '../tables.ts';
import type { World } from '../world.ts';
import { type PublicData, scriptedData, scriptedIdentity } from './scriptedData.ts';

/** What anybody may know of a player. */
export type Person = { data: PublicData; info: gamedef.UserSimpleInfo; status: gamedef.UserGameStatus };

const { USER_GAME_STATUS_FREE: FREE, USER_GAME_STATUS_IN_GAME: IN_GAME } = gamedef.UserGameStatus;
const { USER_GAME_STATUS_OFFLINE: OFFLINE, USER_GAME_STATUS_MATCH: MATCH } = gamedef.UserGameStatus;
const { USER_GAME_STATUS_IN_TABLE: IN_TABLE } = gamedef.UserGameStatus;

const FIRST_SCRIPTED_ID = 200_001;
export const SCRIPTED_COUNT = 120;
const STATUSES = [FREE, OFFLINE, IN_GAME, FREE, OFFLINE];
const HOUR = 3600;

/** The id of a scripted player, counted from 0. They have no account: all about them follows from their number. */
export const scriptedId = (number: number): number => FIRST_SCRIPTED_ID + number;

/** The number of the scripted player of that id. */
export function numberOf(userId: number): number | undefined {
  const number = userId - FIRST_SCRIPTED_ID;
  return number >= 0 && number < SCRIPTED_COUNT ? number : undefined;
}

/** The real or scripted player of that id. */
export function personOf(world: World, userId: number): Person | undefined {
  const account = world.accountOf(userId);
  if (account) {
    const info = { ...cardOf(account.data), last_offline_time: account.lastSeen };
    return { data: account.data, info, status: statusOf(account) };
  }
  const number = numberOf(userId);
  return number === undefined ? undefined : scriptedPerson(number, world.clock.now);
}

export const scriptedStatus = (number: number) => STATUSES[number % STATUSES.length];

export function scriptedPerson(number: number, now: number): Person {
  const data = scriptedData(scriptedId(number), number, now);
  const info = { ...cardOf(data), last_offline_time: now - (number + 1) * HOUR };
  return { data, info, status: scriptedStatus(number) };
}

/** The same without all that takes long to make up: name, head and level. */
export function identityOf(world: World, userId: number): gamedef.UserInfoForClient | undefined {
  const number = numberOf(userId);
  return number === undefined ? world.accountOf(userId)?.data.user : scriptedIdentity(userId, number);
}

export const scriptedPeople = (now: number): Person[] =>
  Array.from({ length: SCRIPTED_COUNT }, (_, number) => scriptedPerson(number, now));

export function statusOf({ session, room, search }: Account): gamedef.UserGameStatus {
  if (!session) return OFFLINE;
  if (room) return room.isPlaying ? IN_GAME : IN_TABLE;
  return search ? MATCH : FREE;
}

const vipOf = ({ vip_info }: PublicData) => ({ vip_level: vip_info.level, is_vip_active: vip_info.active_time > 0 });

function cardOf(data: PublicData): gamedef.UserSimpleInfo {
  return gamedef.UserSimpleInfo.create({
    ...data.user,
    ...vipOf(data),
    show_title: { id: data.user.title_id },
    ladder_info: currentLadders(data),
    hero_count: data.heros.length,
    skin_count: data.skins.length,
    build_card_count: data.build_cards.length,
  });
}

/** What a player's record holds that is nobody else's business. */
const UNTOLD = { currency: {}, age: 0, pay_record: undefined, guide_step: 0 };

/** What the profile of a player tells others, except his matches. */
export function detailOf(data: PublicData): Omit<gamedef.UserDetailInfoForClient, '$type' | 'game_records'> {
  const heroes = data.heros.map(
    (hero) => rows('heroes', 'HeroCardConf').find((row) => row.Id === hero.hero_id)?.Rarity,
  );
  const skins = data.skins.map(
    (skin) => rows('hero_skin', 'HeroSkinConf').find((row) => row.Id === skin.skin_id)?.Quality,
  );
  const cards = data.build_cards.map(
    (card) => rows('cards', 'BuildCardConf').find((row) => row.Id === card.card_id)?.Quality,
  );
  return {
    info: { ...data.user, ...UNTOLD, ...vipOf(data) },
    // The decks with which he climbs would help those whom he meets.
    ladder_datas: data.ladder_datas.map((ladder) => ({ ...ladder, used_decks: [] })),
    game_result_data: data.game_result_data,
    titles: data.title,
    arena_info: data.arena_data.map(({ base_data }) => gamedef.UserDetailInfoForClient_ArenaInfo.create(base_data)),
    hero_collection: countsOf(heroes),
    skin_collection: countsOf(skins),
    build_card_collection: countsOf(cards),
  };
}

/** How often there is each grade. The client adds them up. */
function countsOf(grades: readonly (number | undefined)[]): Record<number, number> {
  const counts: Record<number, number> = {};
  for (const grade of grades) if (grade) counts[grade] = (counts[grade] ?? 0) + 1;
  return counts;
}
