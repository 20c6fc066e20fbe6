import { cmsg, gameconf } from '#proto';
import type { ItemConf } from '#src/data/config/sheets/item.ts';
import type { ItemPack } from '#src/data/config/sheets/sheet.ts';
import type { UserData } from './account.ts';
import { randomIdentity } from './people/looks.ts';
import { permanent, receive } from './possessions.ts';
import { rows, runsAt } from './tables.ts';
import { earnTitles } from './titles.ts';
import type { World } from './world.ts';

const { CurrencyType, HeroForceType, ItemType, LadderType } = gameconf;

export const LAST_GUIDE = 9;
const USUAL_AGE = 20;
const FREE_DECK_SLOTS = 5;
const LADDER_TYPES = [LadderType.LT1V1, LadderType.LT2V2, LadderType.TTRTFactionBattle];
const FORCES = [
  HeroForceType.HFTGreece,
  HeroForceType.HFTNorthernEurope,
  HeroForceType.HFTHuaXia,
  HeroForceType.HFTEgypt,
];
const MONEY = 100_000;
/** So that the bar of experience shows something. */
const EXP_IN_LEVEL = 3800;
const BEST_QUALITY = 4;
/** Three days: some of what a new player gets day by day is behind him, some ahead. */
const AGE_OF_ROLE = 3 * 24 * 60 * 60;
/** Gained, they are another record. */
const NEVER_IN_BAG = [
  ItemType.ITCurrency,
  ItemType.ITExp,
  ItemType.ITVipExp,
  ItemType.ITBattlePassExp,
  ItemType.ITCardHero,
  ItemType.ITSkinHero,
  ItemType.ITCardBuild,
  ItemType.ITTitle,
  ItemType.ITHeroSpirit,
  ItemType.ITExtraDeckCount,
  ItemType.ITWeekCard,
  ItemType.ITMonthCard,
  ItemType.ITOGExpelMapItem,
];
const COSMETICS = [ItemType.ITAvatarBorder, ItemType.ITGameBorder, ItemType.ITChatBubble];
/** With them there would be nothing left to buy, no mode too high, and no look at how a guild is paid for. */
const PRIVILEGES = [ItemType.ITBattlePassAdvance, ItemType.ITGodsToken, ItemType.ITGuildCreate];

/** How far a new account has come: the last guide that it finished, 0 before it has a name, or far beyond. */
export type Profile = number | 'normal' | 'rich';

/**
 * The name of an account may tell its profile: "fresh", "normal", "rich" or "guide:4" with anything behind. Of phone
 * numbers, 130… are normal, 131… rich, and 132… have finished the guide of their last digit.
 */
export function profileOf(account: string): Profile | undefined {
  const [, word, guide] = /^(?:(fresh|normal|rich)|guide:(\d))/.exec(account) ?? [];
  const [, prefix, lastDigit] = /^(13[0-2])\d{7}(\d)$/.exec(account) ?? [];
  if (word === 'normal' || prefix === '130') return 'normal';
  if (word === 'rich' || prefix === '131') return 'rich';
  if (word === 'fresh') return 0;
  const lastGuide = prefix === '132' ? lastDigit : guide;
  return lastGuide ? Number(lastGuide) : undefined;
}

/** What a new account has of the things that all features share: name, level, money, collection and bag. */
export function startingData(world: World, profile: Profile, userId: number): UserData {
  const data = bareData(world, userId);
  if (profile === 0) return data;
  giveIdentity(world, data);
  if (typeof profile === 'number') giveGuideRewards(data, profile, world.clock.now);
  else giveCollection(data, profile === 'rich', world.clock.now);
  if (profile === 'normal') data.user.complete_info_time -= AGE_OF_ROLE;
  return data;
}

/** What every account has from its first second; later messages only change these records. */
function bareData(world: World, user_id: number): UserData {
  const { now } = world.clock;
  const isNow = runsAt(now);
  const seasons = rows('mode', 'LadderSeasonConf').filter(isNow);
  return cmsg.CNotifyUserData.create({
    user: {
      user_id,
      level: 1,
      currency: { [CurrencyType.CURTDiamond]: 0, [CurrencyType.CURTGold]: 0 },
      avatar_data: {},
      age: world.options.age ?? USUAL_AGE,
      pay_record: {},
    },
    deck_data: { decks: [{ id: 1, is_common: true, create_time: now }], max_deck_count: 1 + FREE_DECK_SLOTS },
    ladder_datas: seasons.map((row) => ({ ladder_type: row.LadderType, season_id: row.SeasonId, rank: 1 })),
    sign_data: { sign_data: {} },
    game_result_data: {},
    vip_info: { level: 1 },
    battle_pass: { season_id: rows('user', 'BattlePassSeasonConf').find(isNow)?.SeasonId, level: 1, week_exp: {} },
    og_expel_base_data: {},
    hero_spirit_quest_data: { last_refresh_time: now },
    hero_spirit_treasury: {},
    ladder_hero_daily_quest_data: LADDER_TYPES.map((ladder_type) => ({ ladder_type, last_refresh_time: now })),
  }) as UserData;
}

/** A name, a first hero and its head, as if the player had chosen them. */
function giveIdentity(world: World, data: UserData) {
  const user = Object.assign(data.user, randomIdentity(world));
  const hero = rows('heroes', 'HeroCardConf').find((row) => row.AvatarHeadId === user.avatar_data.head_item_id);
  user.complete_info_time = world.clock.now;
  user.guide_step = LAST_GUIDE;
  for (const pack of avatarItems(user)) receive(data, pack, world.clock.now);
  for (const item of permanent(ItemType.ITCardHero))
    if (item.EffectId === hero?.Id) receive(data, { Id: item.Id, Count: 1 }, world.clock.now);
}

/** A player owns the head and the border that he begins with, so that he can return to them. */
export const avatarItems = ({ avatar_data }: UserData['user']): ItemPack[] =>
  [avatar_data?.head_item_id, avatar_data?.head_border_item_id].flatMap((Id) => (Id ? { Id, Count: 1 } : []));

function giveGuideRewards(data: UserData, lastGuide: number, now: number) {
  data.user.guide_step = lastGuide;
  for (const step of rows('guide', 'GuideConf'))
    if (step.guideId <= lastGuide) for (const pack of step.Reward ?? []) receive(data, pack, now);
}

/** Everything, or so much of it that every list has something owned and something missing. */
function giveCollection(data: UserData, all: boolean, now: number) {
  const half = (type: gameconf.ItemType) => permanent(type).filter((_, i) => all || i % 2);
  const heroes = rows('heroes', 'HeroCardConf').filter((row) => !row.HideInBook);
  const someHeroes = FORCES.flatMap((force) => heroes.filter((row) => row.Force === force).slice(-5));
  const ownHeroes = new Set((all ? heroes : someHeroes).map((row): number | undefined => row.Id));
  // Heads come with their heroes.
  const inPart = [...PRIVILEGES, ...COSMETICS, ItemType.ITAvatarHead, ItemType.ITOGExpelTicket];
  const elsewhere = all ? NEVER_IN_BAG : [...NEVER_IN_BAG, ...inPart];
  const gains: [items: ItemConf[], count: number][] = [
    [permanent(ItemType.ITCurrency), MONEY],
    [permanent(ItemType.ITExp), experienceOf(rows('user', 'LevelConf'), all ? 100 : 30) + (all ? 0 : EXP_IN_LEVEL)],
    [permanent(ItemType.ITVipExp), all ? experienceOf(rows('user', 'VipLevelConf')) : 0],
    [permanent(ItemType.ITCardHero).filter((item) => ownHeroes.has(item.EffectId)), 1],
    [half(ItemType.ITSkinHero), 1],
    [permanent(ItemType.ITCardBuild).filter((item) => all || item.QualityType < BEST_QUALITY), 1],
    [all ? permanent(ItemType.ITTitle) : [], 1],
    [all ? [] : COSMETICS.flatMap(half), 1],
    [permanent(ItemType.ITHeroSpirit).filter((item, _, items) => all || isFirstOfQuality(item, items)), 1],
    [rows('item', 'ItemConf').filter((item) => !elsewhere.includes(item.ItemType)), 10],
    // For one map: the next shows the purchase.
    [all ? [] : permanent(ItemType.ITOGExpelTicket), 1],
    [rows('item', 'ItemConf').filter((item) => item.IsExperience), 1],
  ];
  for (const [items, Count] of gains) for (const { Id } of items) receive(data, { Id, Count }, now);
  earnTitles(data, now);
  if (all) data.user.title_id = data.title.at(-1)?.id ?? 0;
  if (all) data.vip_info.active_time = data.vip_info.first_active_time = now;
}

const isFirstOfQuality = ({ QualityType, Id }: ItemConf, items: readonly ItemConf[]) =>
  items.find((item) => item.QualityType === QualityType)?.Id === Id;

/** The experience at which a level begins; without one the last. */
const experienceOf = (levels: { Level: number; TotalExp: number }[], level?: number) =>
  (levels.find((row) => row.Level === level) ?? levels.at(-1))?.TotalExp ?? 0;
