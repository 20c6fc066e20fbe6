/*
 * Checks the managers of the game's tables against small rows that each test loads through
 * `useTables` before it asks anything. The managers and `GameCore` keep their state in static
 * members, so a test sees what was set before it unless that is loaded anew or reset. Tests that
 * depend on time set `GameCore.serverTimeStamp` themselves and probe the seconds right at and
 * beside a bound. Many rows leave columns out on purpose, to fix what a manager answers when a
 * value is missing.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { setLogSink } from '#engine';
import { DateUtils } from '#src/shell/dateUtils.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { DubType } from '#src/shell/gameEnum.ts';
import type { UserData } from '../player/userData.ts';
import { CardDataMgr } from './cardDataMgr.ts';
import { HeroDataMgr } from './heroDataMgr.ts';
import { HeroSpiritDataMgr } from './heroSpiritDataMgr.ts';
import { ItemDataMgr } from './itemDataMgr.ts';
import { JsonUtil } from './jsonUtil.ts';
import { ModeDataMgr } from './modeDataMgr.ts';
import { ShopDataMgr } from './shopDataMgr.ts';
import { SpellDataMgr } from './spellDataMgr.ts';
import { useTables } from './testing.ts';
import { WSQZDataMgr } from './wsqzDataMgr.ts';

/**
 * `getTime` gives milliseconds while the server's time stamp counts seconds, hence the division.
 */
const secondsAt = (text: string) => DateUtils.stringFormatToDate(text).getTime() / 1000;
const ids = (rows: readonly { Id: number }[] | undefined) => rows?.map((row) => row.Id);

// The clock, the player, the log sink and the spies outlive a test, so they are reset here;
// otherwise the result of a test would depend on those run before it.
afterEach(() => {
  GameCore.serverTimeStamp = 0;
  GameCore.myUserData = undefined;
  setLogSink();
  vi.restoreAllMocks();
});

test('a table is loaded once, and one that failed can be asked for again', async () => {
  // The missing table is expected here, so what is logged about it is swallowed.
  setLogSink(() => {});
  await useTables({});
  expect(await JsonUtil.loadAsync('mode')).toBeUndefined();
  await useTables({ mode: { ModeConf: [{ ModeId: 3 }] } });
  const answers: unknown[] = [];
  // The callback must run before `load` returns, because the answers are compared right after it
  // without waiting.
  JsonUtil.load('mode', (table) => answers.push(table));
  expect(answers).toEqual([JsonUtil.get('mode')]);
  // `toBe` asks for the very same object: the manager indexes the rows of the table and makes no
  // copies, so a change to a row is seen everywhere.
  expect(ModeDataMgr.getModeByid(3)).toBe(JsonUtil.rows('mode', 'ModeConf')[0]);
});

test('heroes and goods are sorted for all readers: highest first, equal ones in their order, others last', async () => {
  // Ids count from 1 in the order of the values, so Id 1 has no value at all and Id 5 has 0. The
  // two must stay apart: 0 is sorted as a number, before the missing one.
  const rows = (column: string) =>
    [undefined, 2, 4, 2, 0, 4].map((value, i) => ({ Id: i + 1, ...(value !== undefined && { [column]: value }) }));
  await useTables({ heroes: { HeroCardConf: rows('Quality') }, shop: { ShopItemConf: rows('SortIndex') } });
  expect(ids(JsonUtil.get('heroes')?.HeroCardConf)).toEqual([3, 6, 2, 4, 5, 1]);
  expect(ids(JsonUtil.get('shop')?.ShopItemConf)).toEqual([3, 6, 2, 4, 5, 1]);
});

test('the draws list heroes, build cards and spirits by the place of their row', async () => {
  // The Id is made of type and effect, so that the lists below can be read: 302 is the item of
  // type 3 that stands for hero 2.
  const of = (type: number, effect: number) => ({ Id: type * 100 + effect, ItemType: type, EffectId: effect });
  await useTables({
    item: { ItemConf: [of(3, 1), of(3, 2), of(3, 9), of(7, 1), of(7, 2), of(49, 1), of(49, 2)] },
    heroes: { HeroCardConf: [1, 2].map((Id) => ({ Id, Force: Id, Rarity: Id })) },
    cards: {
      DrawConfig: [{ IdList: [301, 302, 309, 5] }, { IdList: [701, 702, 701] }, { IdList: [4901, 4902, 4901] }],
      CardTemplate: [1, 2].map((Id) => ({ Id, Type: Id + 4 })),
      BuildCardConf: [1, 2].map((Id) => ({ Id, TemplateId: Id, Quality: Id })),
    },
    herospirit: { HeroSpiritConf: [1, 2].map((Id) => ({ Id, Rare: Id })) },
  });
  // Item 309 stands for hero 9, who does not exist, and 5 is no item; both are dropped without an
  // error.
  expect(ids(HeroDataMgr.GetDrawCardAll())).toEqual([2, 1]);
  // Item 701 is listed twice and its card appears twice, whereas the spirit of 4901, also listed
  // twice, comes out once below.
  expect(ids(CardDataMgr.GetDrawCardAll())).toEqual([2, 1, 1]);
  expect(ids(CardDataMgr.GetDrawCardByType(5))).toEqual([1, 1]);
  expect(ids(HeroSpiritDataMgr.GetDrawCardAll())).toEqual([2, 1]);
});

test('a skin without a voice speaks the lines of its hero', async () => {
  await useTables({
    heroes: { HeroCardConf: [{ Id: 2, OriginSkin: 2 }] },
    hero_skin: {
      HeroSkinConf: [{ Id: 2 }, { Id: 201, hasDubbing: 1 }, { Id: 202 }].map((skin) => ({ ...skin, HeroId: 2 })),
      Dubbing: ['2_atk', '201_atk', '2_spell_200002'].map((Name) => ({ Name })),
    },
  });
  // Voice lines are found by name, made of the id of a skin or hero and the kind of line, as in
  // '201_atk'.
  const attack = (skin: number) => HeroDataMgr.getDubBySkinIdAndType(skin, DubType.atk)?.Name;
  // Skin 201 has its own dubbing, 202 falls back on hero 2, and 203 is not in the table, so it has
  // no hero to fall back on.
  expect([attack(201), attack(202), attack(203)]).toEqual(['201_atk', '2_atk', undefined]);
  expect(HeroDataMgr.getDubBySkinIdAndType(202, DubType.spell, 200002)?.Name).toBe('2_spell_200002');
  // There is no fallback for a single line: 201 has a voice of its own but no line for this spell,
  // so the hero's line is not used.
  expect(HeroDataMgr.getDubBySkinIdAndType(201, DubType.spell, 200002)).toBeUndefined();
});

test('a face-down hero is shown blank, and an unknown one asks for a restart too', async () => {
  await useTables({ heroes: { HeroCardConf: [{ Id: 4, Name: '雅典娜', Hp: 15, Atk: 1, SpellIds: [200040] }] } });
  // The spy replaces the question to the player, so that the test can count how often it would be
  // asked.
  const ask = vi.spyOn(GameCore, 'restartConfirm').mockImplementation(() => {});
  // Columns that the row leaves out are filled in: `Strength` becomes 0 and `BuildCards` an empty
  // list.
  expect(HeroDataMgr.createHeroItem(4)).toMatchObject({
    Id: 4,
    Hp: 15,
    Strength: 0,
    BuildCards: [],
    SpellIds: [200040],
  });
  // Id 0 is the face-down hero, a regular case that must not ask for a restart.
  expect(HeroDataMgr.createHeroItem(0)).toMatchObject({ Id: 0, Name: '暗置', Hp: 0, MainStat: 0, SpellIds: [] });
  expect(ask).not.toHaveBeenCalled();
  expect(HeroDataMgr.createHeroItem(99)).toEqual(HeroDataMgr.createHeroItem(undefined));
  // The two calls compared above, with 99 and with undefined, ask once between them.
  expect(ask).toHaveBeenCalledTimes(1);
});

test('books find their members and quests, and hidden heroes are not counted', async () => {
  const book = (Id: number, page: number, HeroIds: number[], QuestIds?: number[]) => ({ Id, page, HeroIds, QuestIds });
  await useTables({
    heroes: {
      HeroCardConf: [{ Id: 1 }, { Id: 2, HideInBook: true }, { Id: 3 }].map((hero) => ({ ...hero, Rarity: 1 })),
      HeroCollectionConf: [book(1, 1, [1, 2], [7]), book(2, 1, [2, 3])],
    },
  });
  // Three heroes have rarity 1, but hero 2 is hidden, which leaves two. The books below still list
  // the hidden hero.
  expect(HeroDataMgr.getHeroCountByRare(1)).toBe(2);
  expect(HeroDataMgr.getCollectionByHero(2)).toEqual([1, 2]);
  // The answer holds one list of heroes for each book that names the quest, hence the nested list.
  expect(HeroDataMgr.getQuestHeroIds(7)).toEqual([[1, 2]]);
  // Hero 2 is a member of both books and yet counted once.
  expect([...HeroDataMgr.heroBookIds]).toEqual([1, 2, 3]);
  expect(HeroDataMgr.heroBookPageData.get(1)).toEqual([1, 2]);
});

test('cards know their template, their animated twin and their name in pictures', async () => {
  await useTables({
    cards: {
      Card: [{ Id: 1000, TemplateId: 78 }],
      CardTemplate: [
        { Id: 78, Name: '进攻', Category: 1, Type: 1 },
        { Id: 14, Name: '射日弓', Category: 2, Type: 5 },
      ],
      BuildCardConf: [{ Id: 1000 }, { Id: 1001 }, { Id: 91001, IsDynamic: true }, { Id: 1002, TemplateId: 15 }].map(
        (card) => ({ TemplateId: 14, ...card }),
      ),
    },
  });
  // Card 1000 is in both tables with different templates; the one from `Card`, 78, wins over the
  // 14 of `BuildCardConf`. An unknown card gives 0.
  expect([1000, 1001, 5].map(CardDataMgr.getCardTmplIdBy)).toEqual([78, 14, 0]);
  // Only a plain card has an animated twin to find: 91001 is itself the animated one, and 1002 has
  // template 15, which no animated card shares.
  expect([1001, 91001, 1002, 5].map(CardDataMgr.getDynamicBuildCardId)).toEqual([91001, 0, 0, 0]);
  // This lookup goes both ways. From 91001 it must lead back to 1001, not to 1000, which has
  // template 14 as well.
  expect([1001, 91001, 1002, 5].map(CardDataMgr.getRelativeBuildCard)).toEqual([91001, 1001, 0, 0]);
  const picture = (name: string) => `<img src='${name}' offset=0,0/>`;
  // The colour letter in front of the number follows from the suit: 'b' for suit 4, 'r' for suit 1
  // further down.
  expect(CardDataMgr.getCardRichText({ tmplId: 78, suit: 4, num: 10 })).toBe(
    ` ${picture('suit_4')}${picture('b10')} 进攻`,
  );
  expect(CardDataMgr.getCardRichText({ tmplId: 78, suit: 1, num: 10 })).toContain(picture('r10'));
  expect(CardDataMgr.getCardRichText({ tmplId: 78 })).toBe('进攻');
  // Without suit and number, template 14 gets a picture made from its `Type`, 5, while template 78
  // above is shown by name alone.
  expect(CardDataMgr.getCardRichText({ tmplId: 14 })).toBe(" <img src='cardtype_5'/> 射日弓");
  expect(CardDataMgr.getCardRichText({ tmplId: 5 })).toBe('');
});

test('spells have their tags and targets, and buffs can be hidden', async () => {
  await useTables({
    spell: { Spell: [{ SpellId: 10001, Tags: [6] }, { SpellId: 2 }], Buff: [{ Id: 1, Tag: [1] }, { Id: 2 }] },
    spell_filter: { CardFilter: { 10001: { targetCntMin: 1 } }, RoleFilter: {} },
  });
  expect(SpellDataMgr.getSpellData(10001)?.TagData.has(6)).toBe(true);
  // A spell without tags still has its set, an empty one, so readers can call `has` without a
  // check.
  expect(SpellDataMgr.getSpellData(2)?.TagData.has(6)).toBe(false);
  expect(SpellDataMgr.getCardFilterData(10001)).toEqual({ targetCntMin: 1 });
  expect(SpellDataMgr.getRoleFilterData(10001)).toBeUndefined();
  // Buff 1 is hidden by its tag; a buff without tags and one that is not in the table both count
  // as visible.
  expect([1, 2, 3].map(SpellDataMgr.buffIsHidden)).toEqual([true, false, false]);
  expect(SpellDataMgr.getMainStatSpellId(0)).toBe(0);
});

test('the permanent item stands for a thing, whatever other items do too', async () => {
  const head = { ItemType: 10, EffectId: 6 };
  await useTables({
    item: {
      ItemConf: [
        { Id: 1, ...head, ExpireType: 1 },
        { Id: 2, ...head, ExpireType: 0 },
        { Id: 3, ...head },
        { Id: 4, ItemType: 12, IconId: 40, Name: '气泡' },
        { Id: 5, ItemType: 10, EffectId: 7, ExpireType: 2 },
        { Id: 6, ItemType: 3, EffectId: 1 },
        { Id: 7, ItemType: 2, Name: '金币', Tags: [1] },
      ],
    },
  });
  // The lookup by type and effect includes items that expire; the next one picks the permanent
  // item among them.
  expect(ItemDataMgr.getitemIdsByTypeandEffect(10, 6)).toEqual([1, 2, 3]);
  expect(ItemDataMgr.getItemForverByTypeAndEffectConfig(10, 6)).toBe(2);
  // Item 5 is the only one with effect 7 and it expires, so there is no permanent item and the
  // answer is 0.
  expect(ItemDataMgr.getItemForverByTypeAndEffectConfig(10, 7)).toBe(0);
  // Item 4 has no `EffectId` and is found under effect 0.
  expect(ItemDataMgr.getitemIdsByTypeandEffect(12, 0)).toEqual([4]);
  // The type passed in, not that of the item, chooses the folder. Type 12 uses the `IconId`, 40,
  // and the other two use the item's own id.
  expect([10, 12, 32].map((type) => ItemDataMgr.getResPathByItemType(4, type))).toEqual([
    'avatar/4',
    'item/40',
    'gameborder/4',
  ]);
  expect(
    ItemDataMgr.getItemReqDesc([
      { Id: 7, Count: 50 },
      { Id: 4, Count: 1 },
    ]),
  ).toBe('金币*50气泡*1');
  // An unknown item, here 99, counts both as a preview and as hidden.
  expect([6, 7, 99].map(ItemDataMgr.itemIsPreview)).toEqual([true, false, true]);
  expect([6, 7, 99].map(ItemDataMgr.itemIsHidden)).toEqual([false, true, true]);
});

test('prices and sales hold only between the ends of their period', async () => {
  const [start, end] = ['2025-01-01 00:00:00', '2025-02-01 00:00:00'];
  const special = { Price: 100, SpecialPrice: 60, SpecialPriceStartTime: start, SpecialPriceEndTime: end };
  const sale = { SellStartTime: start, SellEndTime: end, ShowStartTime: start };
  await useTables({
    shop: {
      ShopItemConf: [
        { Id: 1, ...special, ...sale },
        { Id: 2, SellStartTime: end, ShowStartTime: start },
      ],
    },
  });
  const [limited, endless] = [1, 2].map((id) => ShopDataMgr.getShopDataById(id)!);
  const at = (seconds: number) => {
    GameCore.serverTimeStamp = seconds;
    // Taken out of the class, these functions are called without a `this`, so they must not depend
    // on one from the caller.
    const { getCurrentPrice, canSell, canShow, isExpireShopData, getSellRemainTime } = ShopDataMgr;
    return [getCurrentPrice, canSell, canShow, isExpireShopData, getSellRemainTime].map((ask) => ask(limited));
  };
  const [from, to] = [secondsAt(start), secondsAt(end)];
  // At the very second of the start the item is already shown, but neither the sale nor the
  // special price has begun; both need one second more.
  expect(at(from)).toEqual([100, false, true, false, to - from]);
  expect(at(from + 1)).toEqual([60, true, true, false, to - from - 1]);
  // At the very end the special price and the sale are over, while the item is still shown and
  // counts as expired only a second later.
  expect(at(to)).toEqual([100, false, true, false, 0]);
  expect(at(to + 1)).toEqual([100, false, false, true, -1]);
  GameCore.serverTimeStamp = from + 10;
  expect([ShopDataMgr.canSell(endless), ShopDataMgr.canShow(endless), ShopDataMgr.isExpireShopData(endless)]).toEqual([
    true,
    false,
    false,
  ]);
  // The sale of this item starts at `end`, and the clock stands ten seconds after `start`, so ten
  // seconds of the whole span are gone.
  expect(ShopDataMgr.leftTimeOpen(endless)).toBe(to - from - 10);
});

test('seasons and modes are open at both ends of their period too', async () => {
  const [StartTime, between, EndTime] = ['2025-01-01 00:00:00', '2025-02-01 00:00:00', '2025-03-01 00:00:00'];
  const season = { LadderType: 1 };
  await useTables({
    mode: {
      LadderSeasonConf: [
        { ...season, SeasonId: 1, StartTime, EndTime: between },
        { ...season, SeasonId: 2, StartTime: between, EndTime },
        { LadderType: 2, SeasonId: 2, StartTime, EndTime },
      ],
      ModeConf: [
        { ModeId: 1, OpenTime: StartTime, CloseTime: EndTime, LevelReq: 10 },
        { ModeId: 2, OpenTime: '', CloseTime: '' },
        { ModeId: 3 },
      ],
    },
  });
  const seasonAt = (text: string, more = 0) => {
    GameCore.serverTimeStamp = secondsAt(text) + more;
    return ModeDataMgr.getCurrentLadderSeason(1)?.SeasonId;
  };
  // Both seasons include the second `between`; the first matching row wins, so season 2 is
  // reported one second later.
  expect([seasonAt(StartTime, -1), seasonAt(StartTime), seasonAt(between), seasonAt(between, 1)]).toEqual([
    undefined,
    1,
    1,
    2,
  ]);
  // The order matters: the last call leaves the clock at `EndTime`, where mode 1 and season 2
  // still run. The checks below rely on that; one second later both would be over.
  expect([seasonAt(EndTime, 1), seasonAt(EndTime)]).toEqual([undefined, 2]);

  const open = () => [1, 2, 3, 4].map(ModeDataMgr.modeIsOpen);
  GameCore.myUserData = { level: 9 } as UserData;
  // Mode 1 needs level 10, mode 2 has empty texts and so no bounds, mode 3 has no period at all,
  // and mode 4 does not exist.
  expect(open()).toEqual([false, true, false, false]);
  GameCore.myUserData = { level: 10 } as UserData;
  expect(open()).toEqual([true, true, false, false]);

  const record = (ladder_type: number, season_id: number, rank: number) => ({ ladder_type, season_id, rank });
  const best = (...ladder_info: ReturnType<typeof record>[]) => ModeDataMgr.getUserHighLadderInfo({ ladder_info });
  expect(best(record(1, 2, 12), record(2, 2, 15))).toEqual(record(2, 2, 15));
  // Higher ranks lose here: season 1 of ladder 2 is not the running one, and ladder 3 has no
  // season, so only rank 12 remains.
  expect(best(record(1, 2, 12), record(2, 1, 15), record(3, 2, 20))).toEqual(record(1, 2, 12));
  expect(best(record(1, 2, 12), record(2, 2, 12))).toEqual(record(2, 2, 12));
  expect(best()).toBeUndefined();
});

test('spirits grow into the steps of their skills', async () => {
  // The columns are spell, required level and type. The first three rows are steps of one skill,
  // reached at levels 50, 75 and 100.
  const steps = [
    [101003, 50, 3],
    [101004, 75, 3],
    [101005, 100, 3],
    [201001, 1, 1],
  ];
  await useTables({
    herospirit: {
      HeroSpiritConf: [{ Id: 1, Rare: 4, Spells: [101004, 201001, 101003, 101005] }],
      HeroSpiritSpellConf: steps.map(([SpellId, LevelReq, SpellType]) => ({ SpellId, LevelReq, SpellType })),
      HeroSpiritQuestConf: [
        { QuestId: 1, DifficultyValue: 20 },
        { QuestId: 2, DifficultyValue: 100 },
      ],
      HeroSpiritLevelConf: [0, 10, 40].map((TotalExp, i) => ({ Rare: 4, Level: i + 1, TotalExp })),
    },
  });
  const spells = (level: number, type = 0) => HeroSpiritDataMgr.getSpiritSpells(1, level, type);
  // Only the highest step reached is given: at level 80 that is 101004, since 101005 needs 100.
  // Type 0 stands for all types, and a type without spells gives an empty list.
  expect([spells(40), spells(60), spells(80, 3), spells(80, 2)]).toEqual([[201001], [101003, 201001], [101004], []]);
  expect(HeroSpiritDataMgr.getSpiritMinReqSpells(1)).toEqual([101003, 201001]);
  expect(HeroSpiritDataMgr.getSpiritMinReqSpells(1, 1)).toEqual([201001]);
  // The totals are 0, 10 and 40, so the steps cost 10 and 30; level 3 is the last and repeats the
  // 30.
  expect([1, 2, 3].map((level) => HeroSpiritDataMgr.getNextLevelExp(4, level))).toEqual([10, 30, 30]);
  // The last character of the answer is the grade.
  const rate = (quest: number, value: number) => HeroSpiritDataMgr.getQuestPerfectRateRes(quest, value).slice(-1);
  // The full difficulty of 20 gives grade 4, while 13 and 7 give 2 and 6 gives 1. In the next
  // check grade 3 begins between 66 and 67 of 100.
  expect([20, 13, 7, 6].map((value) => rate(1, value))).toEqual(['4', '2', '2', '1']);
  expect([67, 66].map((value) => rate(2, value))).toEqual(['3', '2']);
});

test('the adventure knows the next zone, the enemies and the cells of its maps', async () => {
  const seat = (IsRobot: number, Figure: number, hero: number) => ({ BattleId: 1, IsRobot, Figure, Hero: [hero] });
  await useTables({
    wsqz: {
      OuterGodsExpelMapConf: [{ MapId: 1 }, { MapId: 2, PreMapId: 1 }, { MapId: 3, PreMapId: 2 }],
      OuterGodsExpelZoneConf: [{ ZoneId: 11 }, { ZoneId: 12, PreZoneId: 11 }].map((zone) => ({ MapId: 1, ...zone })),
      OuterGodsExpelBattleSeatConf: [seat(1, 1, 7), seat(0, 1, 1), seat(1, 2, 8), seat(1, 3, 9)],
      OuterGodsExpelStageConf: [{ StageId: 1, Position: [-675, -370] }],
    },
  });
  expect([WSQZDataMgr.getNextZone(1, 11), WSQZDataMgr.getNextZone(1, 12), WSQZDataMgr.getNextZone(5, 11)]).toEqual([
    12, 0, 0,
  ]);
  // Seat 1 is a robot too, but has figure 1 like the human player, so hero 7 is no enemy.
  expect(WSQZDataMgr.getBattleSeatsEnemy(1).flatMap((row) => row.Hero)).toEqual([8, 9]);
  expect(WSQZDataMgr.getBattleSeatsEnemy(2)).toEqual([]);
  expect(WSQZDataMgr.mapNodeList.findById(1)?.value.MapId).toBe(1);
  // The numbers fit cells of 100 by 100, 24 to a row, counted from (-1024, 1024): 349 to the right
  // is column 3, 1394 down is row 13, and 13 * 24 + 3 = 315.
  expect(WSQZDataMgr.getStageData(1)?.grid).toBe(315);
  const cells = [
    [-1024, 1024],
    [-925, 1024],
    [-924, 1024],
    [0, 0],
  ].map(WSQZDataMgr.calcGridIndex);
  // The second and third points lie 99 and 100 from the left edge, on either side of the first
  // cell border. The point (0, 0) is in column 10 of row 10: 10 * 24 + 10 = 250.
  expect(cells).toEqual([0, 0, 1, 250]);
});
