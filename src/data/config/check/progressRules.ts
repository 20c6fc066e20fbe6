/*
 * Checks that levels, seasons, ranks, quests and unlocks agree with themselves and yields a
 * sentence for what doesn't. The exported generator runs the helpers one after another over the
 * same row reader, and complaints come out while the caller iterates. Several checks compare a row
 * with its neighbour, so the order of rows in the tables matters. Some stop at their first
 * complaint, so mending one fault can bring up the next.
 */
import { gameconf } from '#proto';
import { groupBy } from '../maps.ts';
import type { Rows } from './rows.ts';

const DAY = 86_400_000;
const PASS_SEASON_DAYS = 35;
const PASS_LEVEL_EXP = 1000;
/** Fixed days: the check must not depend on today. */
const FIRST_DAY = Date.UTC(2026, 0, 1, 12);
/**
 * Both ends are at noon, which keeps the tested moments away from seasons that change around
 * midnight. Whole days from the first noon land exactly on this one, so the last day is tested
 * too.
 */
const LAST_DAY = Date.UTC(2035, 11, 31, 12);

/** The lobby's buttons for recruiting, decks, matches and the guide book. */
const USED_BY_TUTORIAL = [7, 8, 13, 23];

/** Times of the tables are compared with each other only, so any zone will do. */
const timeOf = (text: string) => Date.parse(`${text.replace(' ', 'T')}Z`);

type Level = { readonly Level: number; readonly TotalExp: number };
type Period = { readonly StartTime: string; readonly EndTime: string };

/** Levels start at 1 and without experience, rise and leave none out. */
function* levelProblems(levels: readonly Level[], where: string): Generator<string> {
  if (levels.length && levels[0].TotalExp) yield `${where}: the first level needs experience`;
  for (const [i, { Level, TotalExp }] of levels.entries()) {
    // The place of a row gives the level it must have: with levels 1, 2, 4 the third row is
    // reported as level 4. The check ends there, because after a gap the places no longer fit the
    // levels.
    if (Level !== i + 1) return yield `${where}: row ${i + 1} is level ${Level}`;
    if (i && TotalExp <= levels[i - 1].TotalExp) yield `${where}: level ${Level} needs no more than the one before`;
  }
}

/** The first day that lies in no period or in two. */
function* calendarProblems(periods: readonly Period[], where: string): Generator<string> {
  // A time that can't be parsed becomes NaN and fails both comparisons below, so its period counts
  // for no day.
  const times = periods.map((period) => [timeOf(period.StartTime), timeOf(period.EndTime)]);
  for (let day = FIRST_DAY; day <= LAST_DAY; day += DAY) {
    let seasons = 0;
    // Both ends belong to a period, so two periods that meet exactly at noon count that day twice.
    for (const [start, end] of times) if (start <= day && day <= end) seasons++;
    if (seasons !== 1) return yield `${where}: ${new Date(day).toISOString().slice(0, 10)} lies in ${seasons} seasons`;
  }
}

function* passProblems(rows: Rows): Generator<string> {
  const seasons = rows('user', 'BattlePassSeasonConf');
  yield* calendarProblems(seasons, 'user BattlePassSeasonConf');
  for (const { SeasonId, StartTime, EndTime } of seasons) {
    const start = timeOf(StartTime);
    // The length must be exact: a season from 00:00:00 to 23:59:59 of its last day is one second
    // short and is reported. getUTCDay gives 0 for Sunday.
    if (timeOf(EndTime) - start !== PASS_SEASON_DAYS * DAY || new Date(start).getUTCDay())
      yield `user BattlePassSeasonConf ${SeasonId}: a season lasts five weeks from a Sunday on`;
  }
  // Level 1 starts at 0 and level 5 at (5 - 1) * 1000 = 4000.
  for (const { GroupId, Level, TotalExp } of rows('user', 'BattlePassLevelConf'))
    if (TotalExp !== (Level - 1) * PASS_LEVEL_EXP)
      yield `user BattlePassLevelConf ${GroupId}, ${Level}: a level takes ${PASS_LEVEL_EXP} experience`;
}

function* ladderProblems(rows: Rows): Generator<string> {
  const ranks = rows('mode', 'LadderScoreConf');
  for (const [i, { Rank, TotalStar }] of ranks.entries())
    if (i && (Rank <= ranks[i - 1].Rank || TotalStar <= ranks[i - 1].TotalStar))
      yield `mode LadderScoreConf ${Rank}: it is not above the rank before`;
  // Ranks without NeedDeckCount add nothing. Grouping by ladder keeps the counts of one ladder
  // from hiding a gap in another.
  for (const [type, counts] of groupBy(
    ranks.flatMap((rank) => rank.NeedDeckCount ?? []),
    'LadderType',
  )) {
    const numbers = new Set(counts.map((entry) => entry.Count));
    // Counts of 1, 2 and 4 report 3. The largest is in the set by definition, so the loop may stop
    // before it.
    for (let count = Math.min(...numbers); count < Math.max(...numbers); count++)
      if (!numbers.has(count)) yield `mode LadderScoreConf: no rank of ladder ${type} has ${count} decks`;
  }
  const seasons = rows('mode', 'LadderSeasonConf');
  // Each ladder must fill the calendar by itself; checked together, their seasons would count
  // double. A ladder without seasons fails on the first day.
  for (const type of [gameconf.LadderType.LT1V1, gameconf.LadderType.LT2V2])
    yield* calendarProblems(
      seasons.filter((season) => season.LadderType === type),
      `mode LadderSeasonConf of ladder ${type}`,
    );
}

function* questProblems(rows: Rows): Generator<string> {
  const quests = rows('quest', 'QuestConf');
  const conditions = groupBy(rows('quest', 'QuestConditionConf'), 'QuestId');
  for (const { QuestId, Reward } of quests) {
    const where = `quest QuestConf ${QuestId}`;
    if (!Reward?.length) yield `${where}: it has no Reward`;
    const own = conditions.get(QuestId) ?? [];
    if (!own.length || own.some((condition) => condition.Count < 1)) yield `${where}: it has no condition to reach`;
  }

  const newbie = quests.filter((quest) => quest.QuestType === gameconf.QuestType.QTNewbie);
  // A newbie quest with a score or a day above 0 is a task; what remains is treated as a score
  // chest below.
  const tasks = newbie.filter((quest) => quest.NewbieScore || quest.RewardReqMinCreateRoleDay);
  const days = new Set(tasks.map((quest) => quest.RewardReqMinCreateRoleDay ?? 0));
  // Days count from 0 here but from 1 in the message: days 0, 1 and 3 report day 3. The 0 keeps
  // the maximum finite when there are no tasks.
  for (let day = 0; day < Math.max(0, ...days); day++)
    if (!days.has(day)) yield `quest QuestConf: the seven days have no task for day ${day + 1}`;
  // The filter made a new array, so sorting it leaves the rows of the table in their order.
  const chests = newbie.filter((quest) => !tasks.includes(quest)).sort((a, b) => a.QuestId - b.QuestId);
  const lastTask = Math.max(0, ...tasks.map((quest) => quest.QuestId));
  for (const [i, { QuestId }] of chests.entries()) {
    if (QuestId < lastTask) yield `quest QuestConf ${QuestId}: a score chest has a higher id than all tasks`;
    // The first chest is compared with 0 and a missing condition counts as 0, so scores of 20, 40,
    // 40 report only the third chest.
    const before = i ? conditions.get(chests[i - 1].QuestId)?.[0].Count : 0;
    if ((conditions.get(QuestId)?.[0].Count ?? 0) <= (before ?? 0))
      yield `quest QuestConf ${QuestId}: the chest needs no higher score than the one before`;
  }
}

/** What levels, seasons, ranks, quests and unlocks must keep to. */
export function* progressProblems(rows: Rows): Generator<string> {
  yield* levelProblems(rows('user', 'LevelConf'), 'user LevelConf');
  yield* levelProblems(rows('user', 'VipLevelConf'), 'user VipLevelConf');
  yield* levelProblems(rows('guild', 'GuildLevelConf'), 'guild GuildLevelConf');
  // Levels start again at 1 in each group, so the groups can't be checked as one list.
  for (const [group, levels] of groupBy(rows('user', 'BattlePassLevelConf'), 'GroupId'))
    yield* levelProblems(levels, `user BattlePassLevelConf ${group}`);
  for (const [rare, levels] of groupBy(rows('herospirit', 'HeroSpiritLevelConf'), 'Rare'))
    yield* levelProblems(levels, `herospirit HeroSpiritLevelConf ${rare}`);
  yield* passProblems(rows);
  yield* ladderProblems(rows);
  yield* questProblems(rows);

  const { MaxCardCountInDeck, MaxDecksCount } = rows('global_conf', 'GlobalConf')[0] ?? {};
  // A missing value stays in the list as undefined and differs from any number, so it is reported
  // as well.
  const sizes = [MaxCardCountInDeck, MaxDecksCount, ...rows('mode', 'ArenaConf').map((arena) => arena.BuildCardCount)];
  if (new Set(sizes).size > 1) yield `global_conf GlobalConf, mode ArenaConf: a deck has ${sizes.join(' or ')} cards`;

  for (const { BtnId, LevelOpen = 0 } of rows('user', 'LevelFunctionOpen')) {
    if (LevelOpen > 100) yield `user LevelFunctionOpen ${BtnId}: nobody reaches level ${LevelOpen}`;
    if (LevelOpen && USED_BY_TUTORIAL.includes(BtnId))
      yield `user LevelFunctionOpen ${BtnId}: without it the tutorial can't go on, so it needs no level`;
  }
}
