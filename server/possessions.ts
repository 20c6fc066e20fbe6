import { gameconf, gamedef } from '#proto';
import type { ItemConf } from '#src/data/config/sheets/item.ts';
import type { ItemPack } from '#src/data/config/sheets/sheet.ts';
import type { UserData } from './account.ts';
import type { Run } from './adventure/run.ts';
import { rows } from './tables.ts';

const { ItemType } = gameconf;

/** A record that can be gained or changed by a gain. */
export type Possession =
  | gamedef.UserInfoForClient
  | gamedef.VipInfo
  | gamedef.BattlePass
  | gamedef.UserDeckData
  | gamedef.HeroCard
  | gamedef.Skin
  | gamedef.BuildCard
  | gamedef.Title
  | gamedef.HeroSpirit
  | gamedef.WeekCard
  | gamedef.MonthCard
  | gamedef.Item
  | gamedef.OGExpelMapItem;

type Levels = { Level: number; TotalExp: number }[];
export const levelAt = (levels: Levels, exp: number) => levels.findLast((row) => row.TotalExp <= exp)?.Level ?? 1;

export const passSeason = (id: number) => rows('user', 'BattlePassSeasonConf').find((row) => row.SeasonId === id);

/** The levels of the season's battle pass. */
export function passLevels(seasonId: number) {
  const season = passSeason(seasonId);
  return rows('user', 'BattlePassLevelConf').filter((row) => row.GroupId === season?.LevelGroupId);
}

/** The row of an item that has to exist. */
export function itemRow(id: number): ItemConf {
  const item = rows('item', 'ItemConf').find((row) => row.Id === id);
  if (!item) throw new Error(`there is no item ${id}`);
  return item;
}

/** The items of a type that never run out. */
export const permanent = (type: gameconf.ItemType) =>
  rows('item', 'ItemConf').filter((item) => item.ItemType === type && !item.ExpireType);

/** The rows of the heroes, skins or build cards that items of a type stand for; nothing for other types. */
export function composablesOf(type: gameconf.ItemType): { Id: number; ComposeReqItem?: ItemPack[] }[] | undefined {
  if (type === ItemType.ITCardHero) return rows('heroes', 'HeroCardConf');
  if (type === ItemType.ITSkinHero) return rows('hero_skin', 'HeroSkinConf');
  if (type === ItemType.ITCardBuild) return rows('cards', 'BuildCardConf');
}

/** What the level of a VIP brings. */
export const vipRow = ({ vip_info }: Pick<UserData, 'vip_info'>) =>
  rows('user', 'VipLevelConf').find((row) => row.Level === vip_info.level);

export const inBag = (data: UserData, id: number) => data.items.find((item) => item.item_id === id);

export const itemInBag = (data: UserData, type: gameconf.ItemType) =>
  data.items.find((item) => itemRow(item.item_id).ItemType === type);

export const onMap = (run: Run | undefined, id: number) => run?.active_info.items.find((item) => item.id === id);

/** With the gods' token a player may enter any mode, whatever he owns. */
export const hasGodsToken = (data: UserData): boolean => !!itemInBag(data, ItemType.ITGodsToken);

const ownsHero = ({ heros }: UserData, id: number) => heros.some((hero) => hero.hero_id === id);

/** The heroes whom the gods' token lends a player now, as he doesn't own them. */
export function lentHeroes(data: UserData): number[] {
  if (!hasGodsToken(data)) return [];
  return rows('heroes', 'HeroCardConf').flatMap((row) => (row.GodsTokenFree && !ownsHero(data, row.Id) ? row.Id : []));
}
export const isLent = (data: UserData, heroId: number) => lentHeroes(data).includes(heroId);

/** Whether a player can go into a match with a hero. */
export const mayPlay = (data: UserData, heroId: number) => ownsHero(data, heroId) || isLent(data, heroId);

/** The battle border or chat bubble that a player has put on. */
export const itemInUse = (data: Pick<UserData, 'items'>, type: gameconf.ItemType) =>
  data.items.find((item) => item.in_use && itemRow(item.item_id).ItemType === type);

/** The hero, skin, build card or title that an item stands for, if the player has it. */
export function collected(data: UserData, { ItemType: type, EffectId }: ItemConf) {
  if (type === ItemType.ITCardHero) return data.heros.find((hero) => hero.hero_id === EffectId);
  if (type === ItemType.ITSkinHero) return data.skins.find((skin) => skin.skin_id === EffectId);
  if (type === ItemType.ITCardBuild) return data.build_cards.find((card) => card.card_id === EffectId);
  if (type === ItemType.ITTitle) return data.title.find((title) => title.id === EffectId);
}

/**
 * Adds an amount of an item to what a player has, without a word to him: most go to the bag, some are another thing.
 * Things of the adventure stay in the bag of its run. Gives the records that have changed.
 */
export function receive(data: UserData, { Id, Count }: ItemPack, now: number, run?: Run): Possession[] {
  const item = itemRow(Id);
  const { user, vip_info: vip, battle_pass: pass } = data;
  const thing = item.EffectId ?? 0;
  switch (item.ItemType) {
    case ItemType.ITCurrency:
      user.currency[thing] = (user.currency[thing] ?? 0) + Count;
      return [user];
    case ItemType.ITExp:
      user.exp += Count;
      user.level = levelAt(rows('user', 'LevelConf'), user.exp);
      return [user];
    case ItemType.ITVipExp: {
      const extraDecks = () => vipRow(data)?.ExtraDeckCount ?? 0;
      const before = extraDecks();
      vip.exp += Count;
      vip.level = levelAt(rows('user', 'VipLevelConf'), vip.exp);
      data.deck_data.max_deck_count += extraDecks() - before;
      return extraDecks() === before ? [vip] : [vip, data.deck_data];
    }
    case ItemType.ITBattlePassExp:
      pass.exp += Count;
      pass.level = levelAt(passLevels(pass.season_id), pass.exp);
      return [pass];
    case ItemType.ITExtraDeckCount:
      data.deck_data.max_deck_count += Count;
      return [data.deck_data];
    case ItemType.ITCardHero:
    case ItemType.ITSkinHero:
    case ItemType.ITCardBuild:
    case ItemType.ITTitle: {
      const held = collected(data, item);
      const expire_time = expiry(held, item, now);
      const record = Object.assign(held ?? collect(data, item, now), { expire_time });
      // The card of a trial lies in the bag too, where its time runs down.
      if (item.IsExperience && expire_time) return [record, putInBag(data, item, Count, now)];
      const head = item.ItemType === ItemType.ITCardHero && !expire_time && headOf(thing);
      return head && !inBag(data, head) ? [record, putInBag(data, itemRow(head), 1, now)] : [record];
    }
    case ItemType.ITHeroSpirit:
      return Array.from({ length: Count }, () => {
        const id = 1 + Math.max(0, ...data.hero_spirits.map((spirit) => spirit.id));
        return added(data.hero_spirits, gamedef.HeroSpirit.create({ id, hero_spirit_id: thing, level: 1 }));
      });
    case ItemType.ITWeekCard: {
      data.week_card ??= gamedef.WeekCard.create();
      return [prolong(data.week_card, Count * (conf().WeekCardExpireDay ?? 0), now)];
    }
    case ItemType.ITMonthCard: {
      data.month_card ??= gamedef.MonthCard.create();
      return [prolong(data.month_card, Count * (conf().MonthCardExpireDay ?? 0), now)];
    }
    case ItemType.ITOGExpelMapItem: {
      if (!run) throw new Error(`the item ${Id} belongs to a run, and there is none`);
      const { items } = run.active_info;
      const record = onMap(run, Id) ?? added(items, gamedef.OGExpelMapItem.create({ id: Id }));
      record.count += Count;
      return [record];
    }
    default:
      return [putInBag(data, item, Count, now)];
  }
}

/** Who owns a hero may wear his head. */
const headOf = (heroId: number) => rows('heroes', 'HeroCardConf').find((row) => row.Id === heroId)?.AvatarHeadId;

/** What is permanent stays so; a timed thing lasts longer when it is gained again. */
function expiry(held: { expire_time: number } | undefined, { ValidTime }: ItemConf, now: number): number {
  if (!ValidTime || held?.expire_time === 0) return 0;
  return Math.max(now, held?.expire_time ?? 0) + ValidTime;
}

const conf = () => rows('global_conf', 'GlobalConf')[0];

/** Starts the period of a card, or adds days to it. It ends at a midnight, and the day of the purchase counts. */
function prolong<Card extends gamedef.WeekCard | gamedef.MonthCard>(card: Card, days: number, now: number): Card {
  const end = new Date((card.active_time ? card.expire_time : now) * 1000);
  const expire_time = new Date(end.getFullYear(), end.getMonth(), end.getDate() + days).getTime() / 1000;
  return Object.assign(card, { active_time: card.active_time || now, expire_time });
}

function added<Record>(list: Record[], record: Record): Record {
  list.push(record);
  return record;
}

function putInBag(data: UserData, item: ItemConf, count: number, now: number): gamedef.Item {
  const held = inBag(data, item.Id);
  const record = held ?? added(data.items, gamedef.Item.create({ item_id: item.Id, create_time: now }));
  record.count += count;
  record.expire_time = expiry(held, item, now);
  return record;
}

function collect(data: UserData, { ItemType: type, EffectId: id = 0 }: ItemConf, create_time: number) {
  if (type === ItemType.ITCardHero) return added(data.heros, heroCard(id, create_time));
  if (type === ItemType.ITSkinHero) return added(data.skins, gamedef.Skin.create({ skin_id: id }));
  if (type === ItemType.ITTitle) return added(data.title, gamedef.Title.create({ id, create_time }));
  return added(data.build_cards, gamedef.BuildCard.create({ card_id: id, count: 1 }));
}

export function heroCard(hero_id: number, create_time: number): gamedef.HeroCard {
  const stats = rows('heroes', 'HeroCardConf').find((row) => row.Id === hero_id)?.DefaultStats ?? [];
  const [strength, intellect, speed] = [0, 1, 2].map((stat) => stats.find((row) => row.Stat === stat)?.Value ?? 0);
  return gamedef.HeroCard.create({ hero_id, strength, intellect, speed, create_time });
}
