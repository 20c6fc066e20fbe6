/*
 * Finds numbers in the tables that point to a row which doesn't exist. First the ids of everything
 * that can be pointed to are gathered into sets; then each row is walked, nested records included,
 * and the name of a column decides which set its numbers must be in. Three further passes handle
 * numbers whose meaning depends on another value of the same row. All of them report through the
 * same inner generator, so the complaints read alike.
 */
import { gameconf } from '#proto';
import { QuestLinkEnum, WSQZDialogAvatarType } from '#src/shell/gameEnum.ts';
import { type Documents, everyRow, idsOf, isPack, isRecord, type Rows, rowsOf } from './rows.ts';

/**
 * `what` is the noun of the complaint, as in "there is no hero 12".
 */
type Target = { ids: ReadonlySet<number>; what: string };

/** The things that a number in a table can stand for. */
function targetsIn(rows: Rows) {
  // Public and build templates share one sheet, so the category has to split them; otherwise a
  // card could point to a template of the wrong kind unnoticed.
  const templates = (category: number) =>
    idsOf(
      rows('cards', 'CardTemplate').filter((row) => row.Category === category),
      'Id',
    );
  // Without a type it gives the ids of all quests.
  const quests = (type?: number) =>
    idsOf(
      rows('quest', 'QuestConf').filter((row) => type === undefined || row.QuestType === type),
      'QuestId',
    );
  // These three sets are named because each serves two targets: alone, and joined with other ids
  // for `speaker` or `card`.
  const heroes = idsOf(rows('heroes', 'HeroCardConf'), 'Id');
  const skins = idsOf(rows('hero_skin', 'HeroSkinConf'), 'Id');
  const buildCards = idsOf(rows('cards', 'BuildCardConf'), 'Id');
  const { QTHeroCollection, QTSkinCollection, QTBuildCardExclusive, QTVIPLevelWeek } = gameconf.QuestType;
  return {
    item: { ids: idsOf(rows('item', 'ItemConf'), 'Id'), what: 'item' },
    publicTemplate: { ids: templates(gameconf.CardCategoryType.CCATTPublic), what: 'template of a public card' },
    buildTemplate: { ids: templates(gameconf.CardCategoryType.CCATTBuild), what: 'template of a build card' },
    spell: { ids: idsOf(rows('spell', 'Spell'), 'SpellId'), what: 'spell' },
    hero: { ids: heroes, what: 'hero' },
    skin: { ids: skins, what: 'skin' },
    speaker: { ids: new Set([...skins, ...heroes]), what: 'skin or monster' },
    buildCard: { ids: buildCards, what: 'build card' },
    card: { ids: new Set([...idsOf(rows('cards', 'Card'), 'Id'), ...buildCards]), what: 'card' },
    quest: { ids: quests(), what: 'quest' },
    heroQuest: { ids: quests(QTHeroCollection), what: 'quest of a hero book' },
    skinQuest: { ids: quests(QTSkinCollection), what: 'quest of a skin book' },
    cardQuest: { ids: quests(QTBuildCardExclusive), what: 'quest of an exclusive card' },
    vipQuest: { ids: quests(QTVIPLevelWeek), what: 'weekly VIP quest' },
    good: { ids: idsOf(rows('shop', 'ShopItemConf'), 'Id'), what: 'good of a shop' },
    mode: { ids: idsOf(rows('mode', 'ModeConf'), 'ModeId'), what: 'mode' },
    rank: { ids: idsOf(rows('mode', 'LadderScoreConf'), 'Rank'), what: 'rank' },
    land: { ids: idsOf(rows('wsqz', 'OuterGodsExpelLandConf'), 'LandId'), what: 'land' },
    map: { ids: idsOf(rows('wsqz', 'OuterGodsExpelMapConf'), 'MapId'), what: 'map' },
    zone: { ids: idsOf(rows('wsqz', 'OuterGodsExpelZoneConf'), 'ZoneId'), what: 'zone' },
    stage: { ids: idsOf(rows('wsqz', 'OuterGodsExpelStageConf'), 'StageId'), what: 'stage' },
    event: { ids: idsOf(rows('wsqz', 'OuterGodsExpelEventConf'), 'EventId'), what: 'event' },
    battle: { ids: idsOf(rows('wsqz', 'OuterGodsExpelBattleConf'), 'BattleId'), what: 'battle' },
    landSpell: { ids: idsOf(rows('wsqz', 'OuterGodsExpelLandSpellConf'), 'Id'), what: 'spell of a land' },
    dialog: { ids: idsOf(rows('wsqz', 'WSQZ_Dialog'), 'Id'), what: 'dialog' },
    spirit: { ids: idsOf(rows('herospirit', 'HeroSpiritConf'), 'Id'), what: 'spirit' },
    spiritSkill: { ids: idsOf(rows('herospirit', 'HeroSpiritSpellConf'), 'SpellId'), what: 'skill of a spirit' },
    drop: { ids: idsOf(rows('herospirit', 'HeroSpiritTreasuryGuardDropConf'), 'Id'), what: 'drop of the treasury' },
    preview: { ids: idsOf(rows('herospirit', 'SpiritTreasuryPreview'), 'Id'), what: 'preview of the treasury' },
    emblem: { ids: idsOf(rows('guild', 'GuildEmblems'), 'Id'), what: 'emblem' },
    flag: { ids: idsOf(rows('guild', 'GuildFlags'), 'Id'), what: 'flag' },
    passGroup: { ids: idsOf(rows('user', 'BattlePassLevelConf'), 'GroupId'), what: 'group of pass levels' },
    parameter: { ids: idsOf(rows('workshop', 'parameter'), 'Id'), what: 'parameter' },
    title: { ids: idsOf(rows('user', 'TitleConf'), 'Id'), what: 'title' },
  } satisfies Record<string, Target>;
}
/**
 * Taken from the returned object, whose keys `satisfies` keeps exact, so a misspelt target in the
 * maps below doesn't compile.
 */
type TargetName = keyof ReturnType<typeof targetsIn>;

/** What the numbers of a column stand for. */
const columns: Record<string, TargetName> = {
  IdList: 'item',
  ItemId: 'item',
  ReqItemId: 'item',
  RequireItemId: 'item',
  CurrencyItem: 'item',
  TicketItemId: 'item',
  SanItemId: 'item',
  CurrencyItemId: 'item',
  TreasuryPreviewItemId: 'item',
  HidenItemId: 'item',
  HideReward: 'item',
  AvatarHeadId: 'item',
  DefaultAvatarBorderItem: 'item',
  TmplId: 'publicTemplate',
  SpellIds: 'spell',
  MainStatSpellId: 'spell',
  GameSpellId: 'spell',
  spellIds: 'spell',
  selfSpellIds: 'spell',
  HeroId: 'hero',
  HeroIds: 'hero',
  Hero: 'hero',
  FreeHero: 'hero',
  ExclusiveHeroId: 'hero',
  MonsterIds: 'hero',
  ShowMonsterIds: 'hero',
  TargetMonsterId: 'hero',
  DesignHeroList: 'hero',
  selfHeroId: 'hero',
  enemyHeroId: 'hero',
  UseHero: 'hero',
  OriginSkin: 'skin',
  SkinId: 'skin',
  SkinIds: 'skin',
  DialogId: 'speaker',
  CardIds: 'buildCard',
  CardId: 'card',
  cardId: 'card',
  selfHandCardIds: 'card',
  enemyHandCardIds: 'card',
  enemyEquipCardIds: 'card',
  ExclusiveQuestIds: 'cardQuest',
  GiftQuestId: 'vipQuest',
  GuildSignInQuestId: 'quest',
  SpecialShopQuestId: 'quest',
  TargetShopItemId: 'good',
  LevelUpShopId: 'good',
  GiftShopId: 'good',
  MakeUpSignInShopItem: 'good',
  ModeId: 'mode',
  GameModeId: 'mode',
  GameMode: 'mode',
  HeroTrialMode: 'mode',
  LandId: 'land',
  MapId: 'map',
  PreMapId: 'map',
  ZoneId: 'zone',
  PreZoneId: 'zone',
  StageId: 'stage',
  ChildStageIds: 'stage',
  TargetStageId: 'stage',
  Events: 'event',
  BattleId: 'battle',
  StartDialogIds: 'dialog',
  EndDialogIds: 'dialog',
  SceneSpells: 'landSpell',
  ReshapeSpiritId: 'spirit',
  ClientPreviewData: 'preview',
  TreasuryGuardDrop: 'drop',
  EmblemIds: 'emblem',
  FlagIds: 'flag',
  LevelGroupId: 'passGroup',
  Params: 'parameter',
};
/** Columns whose names mean something else in other sheets. */
const columnsOfSheets: Record<string, Record<string, TargetName>> = {
  ChatMsgTypeConf: { ItemReq: 'item' },
  Card: { TemplateId: 'publicTemplate' },
  BuildCardConf: { TemplateId: 'buildTemplate' },
  CardTemplate: { SpellId: 'spell' },
  GlobalConf: { SpellId: 'spell' },
  HeroCollectionConf: { QuestIds: 'heroQuest' },
  HeroSkinCollectionConf: { QuestIds: 'skinQuest' },
  QuestConditionConf: { QuestId: 'quest' },
  LadderSeasonRewardConf: { Rank: 'rank' },
  HeroSpiritConf: { Spells: 'spiritSkill' },
};

const { ItemType } = gameconf;
/** What an item of a type stands for by its effect. */
const effects: Record<number, TargetName> = {
  [ItemType.ITCardHero]: 'hero',
  [ItemType.ITSkinHero]: 'skin',
  [ItemType.ITCardBuild]: 'buildCard',
  [ItemType.ITTitle]: 'title',
  [ItemType.ITAvatarHead]: 'hero',
  [ItemType.ITHeroSpirit]: 'spirit',
  [ItemType.ITGuildEmblem]: 'emblem',
  [ItemType.ITGuildFlag]: 'flag',
};

/** The numbers of a cell; a text may hold a list of them too. */
function numbersIn(value: unknown): number[] {
  // "3,5" gives 3 and 5. A part that is no number becomes NaN, which is in no set of ids and so
  // gets reported.
  if (typeof value === 'string') return value.split(',').map(Number);
  // Wrapping and flattening treats a single number and a list alike. Missing values and records
  // drop out here, so an absent column causes no complaint; records are left to the walk in
  // `inRecord`.
  return [value].flat().filter((part) => typeof part === 'number');
}

/** Numbers that stand for something which no table has. */
export function* referenceProblems(documents: Documents): Generator<string> {
  // The sets are built once, before the walk, since every row is looked up in them.
  const rows = rowsOf(documents);
  const targets = targetsIn(rows);
  function* missing(target: TargetName, value: unknown, where: string): Generator<string> {
    const { ids, what }: Target = targets[target];
    // A sheet without rows is a fault of its own.
    if (!ids.size) return;
    // Each unknown number gets its own complaint, so one cell can yield several.
    for (const id of numbersIn(value)) if (!ids.has(id)) yield `${where}: there is no ${what} ${id}`;
  }
  function* inRecord(record: object, sheet: string, where: string): Generator<string> {
    // A record of exactly Id and Count is a pack of items, whatever column holds it. It must be
    // caught before the columns are looked at, because a bare `Id` says nothing about its target
    // there.
    if (isPack(record)) {
      yield* missing('item', record.Id, where);
      if (record.Count < 1) yield `${where}: ${record.Count} pieces of item ${record.Id}`;
      return;
    }
    for (const [column, value] of Object.entries(record)) {
      // The sheet's own meaning goes first: `TemplateId` is a public template in Card but a build
      // template in BuildCardConf. A column found in neither map has no target and its numbers
      // aren't checked.
      const target = columnsOfSheets[sheet]?.[column] ?? columns[column];
      // Zeros fill up this list.
      const meant = column === 'HideReward' ? numbersIn(value).filter((id) => id) : value;
      if (target) yield* missing(target, meant, `${where} ${column}`);
      // null passes this test too, but `isRecord` refuses it in the next step.
      if (typeof value !== 'object') continue;
      // Nested records are read with the same sheet, so its special columns hold inside them as
      // well. The path grows on the way: a Reward of quest 12 with Id 5 and Count 0 yields "quest
      // QuestConf 12 Reward: 0 pieces of item 5".
      for (const part of [value].flat()) if (isRecord(part)) yield* inRecord(part, sheet, `${where} ${column}`);
    }
  }
  for (const { row, sheet, where } of everyRow(documents)) yield* inRecord(row as object, sheet, where);

  for (const item of rows('item', 'ItemConf')) {
    // EffectId can't stand in `columns`, as its meaning changes with the type of the item. Types
    // without an entry in `effects` are skipped.
    const target = effects[item.ItemType];
    // A missing EffectId is looked up as 0 and so reported, unless the target has an id 0; left
    // undefined, it would pass in silence.
    if (target) yield* missing(target, item.EffectId ?? 0, `item ItemConf ${item.Id} EffectId`);
  }
  // The first number of LinkTo is the kind of link and decides what the second means. Only links
  // to the ladder carry a mode that is checked here.
  for (const { QuestId, LinkTo = [] } of rows('quest', 'QuestConf'))
    if (LinkTo[0] === QuestLinkEnum.ladder) yield* missing('mode', LinkTo[1], `quest QuestConf ${QuestId} LinkTo`);
  // The type of the avatar chooses the table: a spirit, or a hero for every other type. An id of 0
  // is turned into undefined, which yields no numbers, so a dialog without an avatar is accepted.
  for (const { Id, AvatarType, DialogAvatarId } of rows('wsqz', 'WSQZ_Dialog'))
    yield* missing(
      AvatarType === WSQZDialogAvatarType.spirit ? 'spirit' : 'hero',
      DialogAvatarId || undefined,
      `wsqz WSQZ_Dialog ${Id} DialogAvatarId`,
    );
}
