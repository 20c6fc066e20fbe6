/*
 * Tests the checks of the config tables from both sides: the real files must give no complaint,
 * and each fault planted in a copy must give the right one. `add` and `change` build functions
 * that spoil parsed tables; the long list pairs each with its complaint, and the test below it
 * runs them through `checkTables`. The last two tests spoil the text itself and use `checkFiles`,
 * because layout and commas are gone once a file is parsed.
 */
import { expect, test } from 'vitest';
import { checkFiles, checkTables } from '#src/data/config/check/check.ts';
import { readTables } from '#src/data/config/check/files.ts';

/**
 * The text of each table under its name, read once for all tests. No test may write to it; they
 * parse it anew or spread it into a new object.
 */
const files = readTables();
/**
 * Kept outside the first test because the fault cases need it as well: a problem that the files
 * already have must not pass for the answer to a planted fault.
 */
const soundProblems = new Set(checkFiles(files));

// Comparing the list itself, and not its length, makes a failure print the problems.
test('the tables fit together', () => {
  expect([...soundProblems]).toEqual([]);
});

type Row = Record<string, unknown>;
/**
 * Table name, then sheet name, then the rows of that sheet.
 */
type Tables = Record<string, Record<string, Row[]>>;
/**
 * Gives a special price a start and an end in the right order, so that the case which spreads it
 * in is about the price and not about a missing time.
 */
const FOREVER = { SpecialPriceStartTime: '2024-01-01 00:00:00', SpecialPriceEndTime: '2099-01-01 00:00:00' };

/** Puts a row into a sheet. */
const add = (table: string, sheet: string, row: Row) => (tables: Tables) => {
  // A table that doesn't exist is made here and a sheet in the next line, so a case can also
  // invent one, as that with the guild sheet `Flags` does.
  tables[table] ??= {};
  // The row goes to the end and nothing is replaced. A key that is already there therefore occurs
  // twice, which is what the case with a second level 5 wants.
  tables[table][sheet] = [...(tables[table][sheet] ?? []), row];
};
/** Changes the rows of a sheet that have these cells; `undefined` takes a cell away. */
const change = (table: string, sheet: string, cells: Row, changes: Row) => (tables: Tables) => {
  // Cells are compared with `===`, so only plain values can be looked for, not lists or objects.
  // With `{}` there is nothing to compare and `every` is true for each row: the cases for
  // `GlobalConf` and `ArenaConf` change their whole sheet in this way.
  const found = tables[table][sheet].filter((row) => Object.entries(cells).every(([name, cell]) => row[name] === cell));
  // Without this, a search that no longer finds its row would leave the tables as they are, and
  // the case would fail later for want of a complaint, far from the cause.
  expect(found.length).toBeGreaterThan(0);
  // All rows found are changed, not just the first. The case about force 1 relies on it: it has to
  // hide each hero of that force.
  for (const row of found) {
    Object.assign(row, changes);
    // `Object.assign` has also copied the cells that are `undefined`. Parsed JSON can't hold such
    // a value, so the key has to go for the row to look like one in which the cell was never
    // written.
    for (const name of Object.keys(changes)) if (changes[name] === undefined) delete row[name];
  }
};

// Each entry is a piece of the expected complaint and the function that plants its fault. The
// piece may stop early, as in "needActivate is true, not", since it only has to be contained.
// `add` and `change` are called while the list is built, but they touch no table until the test
// runs what they return. Cases that take a row away count from 0: `splice(2, 1)` on the levels
// removes the third row, so level 4 moves up and the complaint is "row 3 is level 4".
test.each<[complaint: string, fault: (tables: Tables) => void]>([
  // Form
  ['mode: there is no such table', (tables) => delete tables.mode],
  ['guild GuildFlags: there are no rows', (tables) => delete tables.guild.GuildFlags],
  ['guild: there is no sheet Flags', add('guild', 'Flags', {})],
  ['user TitleConf 1: there is no column Nmae', change('user', 'TitleConf', { Id: 1 }, { Nmae: 'x' })],
  ['user TitleConf 1: Name is missing', change('user', 'TitleConf', { Id: 1 }, { Name: undefined })],
  [
    'guide GuideConf 1, 1: needActivate is true, not',
    change('guide', 'GuideConf', { guideId: 1, stepId: 1 }, { needActivate: true }),
  ],
  [
    'mode LadderScoreConf 1: NeedDeckCount.Count is "5"',
    change('mode', 'LadderScoreConf', { Rank: 1 }, { NeedDeckCount: [{ LadderType: 1, Count: '5' }] }),
  ],
  ['user LevelConf 5: there are two rows with this key', add('user', 'LevelConf', { Level: 5, TotalExp: 2e6 })],
  [
    'mode ModeConf 3: OpenTime is "2024-02-30 00:00:00"',
    change('mode', 'ModeConf', { ModeId: 3 }, { OpenTime: '2024-02-30 00:00:00' }),
  ],
  [
    'mode ModeConf 3: OpenTime and CloseTime go together',
    change('mode', 'ModeConf', { ModeId: 3 }, { CloseTime: undefined }),
  ],
  [
    'mode ModeConf 3: OpenTime lies after CloseTime',
    change('mode', 'ModeConf', { ModeId: 3 }, { CloseTime: '2023-01-01 00:00:00' }),
  ],
  // Texts
  [
    "guide GuideConf 1, 4 operatePrompt: <color> isn't closed",
    change('guide', 'GuideConf', { guideId: 1, stepId: 4 }, { operatePrompt: '<color=#FFC046>确定' }),
  ],
  ['user TitleConf 1 Desc: nobody fills {0}', change('user', 'TitleConf', { Id: 1 }, { Desc: '{0}' })],
  [
    'spell SpellPrompt 10001 Used: nobody fills {3}',
    change('spell', 'SpellPrompt', { SpellId: 10001 }, { Used: '{0}{3}' }),
  ],
  ['user VipLevelConf 13: the text "vip13" is missing', add('user', 'VipLevelConf', { Level: 13, TotalExp: 2e6 })],
  // Addresses
  ...(
    [
      ['no game server is named', []],
      ['"wss://game.example.com" is no host', [{ host: 'wss://game.example.com', port: '443' }]],
      ['"game.example.com/play" is no host', [{ host: 'game.example.com/play', port: '443' }]],
      ['"" is no port', [{ host: 'game.example.com', port: '' }]],
    ] as const
  ).map(([complaint, Adds]): [string, (tables: Tables) => void] => [
    `global_conf GlobalConf platform.Adds: ${complaint}`,
    change('global_conf', 'GlobalConf', {}, { platform: { value: 1, Adds } }),
  ]),
  [
    'ErrorReportUrl: "errors.example.com" is no address',
    change('global_conf', 'GlobalConf', {}, { ErrorReportUrl: 'errors.example.com' }),
  ],
  // References
  [
    'mode ArenaRewardConf 1, 0 Reward: there is no item 55555',
    change('mode', 'ArenaRewardConf', { TotalWin: 0 }, { Reward: [{ Id: 55555, Count: 1 }] }),
  ],
  [
    'mode ArenaRewardConf 1, 0 Reward: 0 pieces of item 100099',
    change('mode', 'ArenaRewardConf', { TotalWin: 0 }, { Reward: [{ Id: 100099, Count: 0 }] }),
  ],
  [
    'mode LadderSeasonConf 2, 1 Hero: there is no hero 999',
    change('mode', 'LadderSeasonConf', { SeasonId: 2, LadderType: 1 }, { Hero: [1, 999] }),
  ],
  [
    'mode ModeCardBook 3 data TmplId: there is no template of a public card 14',
    change('mode', 'ModeCardBook', { ModeId: 3 }, { data: [{ TmplId: 14, Count: 1 }] }),
  ],
  [
    'user VipLevelConf 1 GiftQuestId: there is no weekly VIP quest 10',
    change('user', 'VipLevelConf', { Level: 1 }, { GiftQuestId: 10 }),
  ],
  [
    'item ItemConf 7 EffectId: there is no skin 55555',
    add('item', 'ItemConf', { Id: 7, ItemType: 5, EffectId: 55555 }),
  ],
  ['quest QuestConf 9999 LinkTo: there is no mode 99', add('quest', 'QuestConf', { QuestId: 9999, LinkTo: [1, 99] })],
  [
    'wsqz OuterGodsExpelMapConf 90: its predecessors run in a circle',
    add('wsqz', 'OuterGodsExpelMapConf', { MapId: 90, PreMapId: 90, LandId: 1 }),
  ],
  ['workshop: two rows have the OptionType 10101', change('workshop', 'event', { Id: 1002 }, { OptionType: 10101 })],
  // Cards, spells and heroes
  ['cards: 1 is a public card and a build card', add('cards', 'BuildCardConf', { Id: 1 })],
  ['two plain cards have the template 14', add('cards', 'BuildCardConf', { Id: 1999, TemplateId: 14 })],
  [
    'cards BuildCardConf 1999: the animated card has no plain twin',
    add('cards', 'BuildCardConf', { Id: 1999, TemplateId: 999, IsDynamic: true }),
  ],
  ['cards DeckRecommend 99: a deck has 8 cards', add('cards', 'DeckRecommend', { DeckId: 99, CardIds: [1004, 1004] })],
  [
    'mode ModeCardBook 3: template 13 is dealt 99 times',
    change('mode', 'ModeCardBook', { ModeId: 3 }, { data: [{ TmplId: 13, Count: 99 }] }),
  ],
  [
    "spell Spell 100006: card template 7 can't use the SpellType 3",
    change('spell', 'Spell', { SpellId: 100006 }, { SpellType: 3 }),
  ],
  ['spell SpellPrompt 100006 is missing', change('spell', 'SpellPrompt', { SpellId: 100006 }, { SpellId: 1 })],
  [
    'spell Spell 10004: no Animation lets its projectile fly',
    change('spell', 'Spell', { SpellId: 10004 }, { BallisticAnimateType: 1, Animation: undefined }),
  ],
  [
    'heroes HeroCardConf 4: MainStatSpellId is that of another MainStat',
    change('heroes', 'HeroCardConf', { Id: 4 }, { MainStat: 0 }),
  ],
  ['heroes HeroCardConf 4: attribute 2 is missing', change('heroes', 'HeroCardConf', { Id: 4 }, { MaxStats: [] })],
  ['heroes HeroCardConf 4: 1 is not its origin skin', change('heroes', 'HeroCardConf', { Id: 4 }, { OriginSkin: 1 })],
  ['hero_skin Dubbing 4_atk is missing', change('hero_skin', 'Dubbing', { Name: '4_atk' }, { Name: 'x' })],
  ['force 1 has fewer than 5 heroes', change('heroes', 'HeroCardConf', { Force: 1 }, { HideInBook: true })],
  // Items and goods
  ['2 permanent items of type 8 stand for 1, not 1', add('item', 'ItemConf', { Id: 7, ItemType: 8, EffectId: 1 })],
  ['item ItemConf 7: UseType and MaxUseCount go together', add('item', 'ItemConf', { Id: 7, UseType: 1 })],
  [
    'item ItemConf 7: ShowItems and ItemRandomCount are of equal length',
    add('item', 'ItemConf', { Id: 7, ItemType: 14, ShowItems: [{ Id: 100099, Count: 1 }] }),
  ],
  [
    'item ItemConf 7: a head has the same EffectId',
    (tables) =>
      [10, 11].forEach((type, i) => void add('item', 'ItemConf', { Id: 6 + i, ItemType: type, EffectId: 1 })(tables)),
  ],
  ['item ItemConf 7: EffectId is not its own id', add('item', 'ItemConf', { Id: 7, ItemType: 12, EffectId: 8 })],
  [
    'shop ShopItemConf 7: SpecialPrice is not below Price',
    add('shop', 'ShopItemConf', { Id: 7, Price: 5, SpecialPrice: 5, ...FOREVER }),
  ],
  ['shop ShopItemConf 7: a flash sale has three times', add('shop', 'ShopItemConf', { Id: 7, ShopType: 3 })],
  [
    "shop ShopItemConf 7: it doesn't give the item 8",
    (tables) => {
      // This fault takes two tables: a shop item 7 with an empty pack, and an item 8 that names it
      // as its target. The functions that `add` returns are therefore called at once with the same
      // tables.
      add('shop', 'ShopItemConf', { Id: 7, ItemPack: [] })(tables);
      add('item', 'ItemConf', { Id: 8, TargetShopItemId: 7 })(tables);
    },
  ],
  // Progress
  [
    'user LevelConf: level 3 needs no more than the one before',
    change('user', 'LevelConf', { Level: 3 }, { TotalExp: 100 }),
  ],
  ['user LevelConf: row 3 is level 4', (tables) => void tables.user.LevelConf.splice(2, 1)],
  [
    "user LevelFunctionOpen 8: without it the tutorial can't go on",
    change('user', 'LevelFunctionOpen', { BtnId: 8 }, { LevelOpen: 1 }),
  ],
  [
    'user BattlePassSeasonConf: 2026-01-25 lies in 0 seasons',
    (tables) => void tables.user.BattlePassSeasonConf.splice(11, 1),
  ],
  [
    'user BattlePassSeasonConf 3: a season lasts five weeks',
    change('user', 'BattlePassSeasonConf', { SeasonId: 3 }, { StartTime: '2025-03-17 00:00:00' }),
  ],
  [
    'mode LadderSeasonConf of ladder 1: 2026-06-20 lies in 0 seasons',
    change('mode', 'LadderSeasonConf', { SeasonId: 2, LadderType: 1 }, { EndTime: '2026-06-20 00:00:00' }),
  ],
  [
    'mode LadderScoreConf: no rank of ladder 2 has 6 decks',
    (tables) => {
      // `flatMap` puts the entries of all ranks into one list but doesn't copy them, so a change
      // to an entry is a change to the tables.
      const counts = tables.mode.LadderScoreConf.flatMap((rank) => rank.NeedDeckCount as { Count: number }[]);
      // Each 6 has to go, for a single one left on ladder 2 would still be a rank with 6 decks.
      for (const entry of counts) if (entry.Count === 6) entry.Count = 7;
    },
  ],
  ['quest QuestConf 9999: it has no condition to reach', add('quest', 'QuestConf', { QuestId: 9999 })],
  [
    'the seven days have no task for day 8',
    add('quest', 'QuestConf', { QuestId: 9999, QuestType: 13, NewbieScore: 10, RewardReqMinCreateRoleDay: 8 }),
  ],
  ['a deck has 8 or 8 or 9 cards', change('mode', 'ArenaConf', {}, { BuildCardCount: 9 })],
  // Adventure and spirits
  [
    'wsqz OuterGodsExpelZoneConf 9901: a zone has one entrance',
    add('wsqz', 'OuterGodsExpelZoneConf', { ZoneId: 9901, MapId: 1 }),
  ],
  [
    'wsqz OuterGodsExpelStageConf 9901: a battle stage has an IconType',
    add('wsqz', 'OuterGodsExpelStageConf', { StageId: 9901, StageType: [4] }),
  ],
  [
    'wsqz OuterGodsExpelBattleSeatConf 9901: a battle has one player',
    add('wsqz', 'OuterGodsExpelBattleConf', { BattleId: 9901 }),
  ],
  [
    'wsqz WSQZ_Story 9901: nobody says anything',
    add('wsqz', 'WSQZ_Story', { Id: 9901, StoryTimeType: 1, StoryType: 2 }),
  ],
  ["wsqz WSQZ_Story 9901: ZoneId doesn't fit its time", add('wsqz', 'WSQZ_Story', { Id: 9901, StoryTimeType: 2 })],
  [
    'herospirit HeroSpiritConf 99: its skills are of the types',
    add('herospirit', 'HeroSpiritConf', { Id: 99, Spells: [999001] }),
  ],
  ['herospirit HeroSpiritConf 99: its skills', add('herospirit', 'HeroSpiritConf', { Id: 99 })],
])('a fault is found: %s', (complaint, fault) => {
  // Parsed anew for each case, because the faults change rows in place and would otherwise pile up
  // from one case to the next.
  const tables = Object.fromEntries(Object.entries(files).map(([name, text]) => [name, JSON.parse(text)])) as Tables;
  fault(tables);
  // One fault may bring several new problems, such as a broken reference elsewhere. They are all
  // kept and joined below, and the complaint may be any one of them.
  const found = checkTables(tables).filter((problem) => !soundProblems.has(problem));
  // If the fault brings nothing new, the joined text is empty and contains no complaint, so the
  // case fails.
  expect(found.join('\n')).toContain(complaint);
});

// `JSON.stringify` without an indent writes the same data on a single line. Nothing but the layout
// differs, so nothing but the layout may be complained of.
test('a file that is not written a record a line is named', () => {
  const problems = checkFiles({ ...files, recruit: JSON.stringify(JSON.parse(files.recruit)) });
  // The whole list is compared, so this also fails when another table has a problem of its own.
  expect(problems).toEqual(['recruit: "npm run tables format" writes a record a line']);
});

// `end` picks the line and is also what gets replaced. For the missing comma a record ending in
// `},` loses it; for the surplus one a record ending in a bare `}` gains it. The `$` keeps the
// second pattern from matching a line that already has its comma.
test.each([
  ['missing', /},$/, '}'],
  ['surplus', /}$/, '},'],
])('a %s comma is named by its line, without all that follows from it', (_, end, wrong) => {
  const lines = files.guild.split('\n');
  // Records are the lines that start with four spaces and a brace. The search runs from the end,
  // so it finds the last record with a comma in one case and the last without in the other. If
  // none fitted, the index would be -1 and the replacement below would throw, so the test can't
  // pass without having spoiled a line.
  const place = lines.findLastIndex((line) => line.startsWith('    {') && end.test(line));
  lines[place] = lines[place].replace(end, wrong);
  expect(checkFiles({ ...files, guild: lines.join('\n') })).toEqual([
    expect.stringMatching(`^guild: .* in line ${place + 1}$`),
  ]);
});
