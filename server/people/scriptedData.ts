/*
 * Makes up the whole public record of a scripted player by arithmetic on his number, the config
 * tables and the present time, so that nothing has to be stored and the same input gives the same
 * player. The order matters: heroes, skins and cards come first, the decks are built from them,
 * the ladder records take the decks, and titles are then tested against that collection. The
 * results by rule come last, as they add up the ladder records. scriptedIdentity does the cheap
 * part alone and also serves callers who need no more.
 */
import { cmsg, gameconf, gamedef } from '#proto';
import type { LadderSeasonConf } from '#src/data/config/sheets/mode.ts';
import type { UserData } from '../account.ts';
import { fullDeckSize, isDealtTo } from '../decks.ts';
import { inTurn } from '../inTurn.ts';
import { SCORE_PER_STAR } from '../ladder.ts';
import { moment, rows, runsAt } from '../tables.ts';

/** What others may see of a player, in the records of an account. */
export type PublicData = Pick<
  UserData,
  | 'user'
  | 'vip_info'
  | 'items'
  | 'heros'
  | 'skins'
  | 'build_cards'
  | 'title'
  | 'ladder_datas'
  | 'game_result_data'
  | 'arena_data'
>;

const DAY = 24 * 3600;
/**
 * The smallest collection of cards, and also the pool from which all decks are drawn, so the pool
 * is full for everybody.
 */
const FEWEST_CARDS = 12;
const OFTEN_USED = 3;
const MOST_ARENA_WINS = 12;
/** By so many ranks a player is better on the ladder for one, and was in seasons that are over. */
const [RANKS_FOR_ONE, RANKS_IN_PAST] = [8, 5];

/**
 * Just the parts that exist before titles are chosen; a test for a title can't ask for more.
 */
type Titled = Pick<PublicData, 'heros' | 'build_cards' | 'vip_info' | 'ladder_datas'>;
const byVip = (level: number) => (data: Titled) => data.vip_info.level >= level;
/** What each title asks for. */
const TITLES: [id: number, isEarnedBy: (data: Titled) => boolean][] = [
  [1, (data) => data.ladder_datas.some(isAtTheTop)],
  [2, (data) => data.heros.length >= 10],
  [3, () => true],
  [4, (data) => data.build_cards.length >= 20],
  [90005, byVip(3)],
  [90006, byVip(6)],
  [90007, byVip(9)],
  [90008, byVip(11)],
];

/**
 * The season isn't looked at, so a top rank in one that is over earns the title too.
 */
function isAtTheTop({ ladder_type, rank }: gamedef.LadderData) {
  return ladder_type === gameconf.LadderType.LT1V1 && rank === rows('mode', 'LadderScoreConf').at(-1)?.Rank;
}

/**
 * A count of 0 gives an empty list: player 12 has no skins, as 12 % 12 is 0.
 */
const inTurnFrom = <T>(list: readonly T[], start: number, count: number) =>
  Array.from({ length: count }, (_, i) => inTurn(list, start + i));

/** All that can be known of a scripted player except his matches. It follows from his number alone. */
export function scriptedData(user_id: number, number: number, now: number): PublicData {
  const heroes = rows('heroes', 'HeroCardConf').filter((row) => !row.HideInBook);
  const skins = rows('hero_skin', 'HeroSkinConf').filter((row) => row.Quality > 1);
  const cards = rows('cards', 'BuildCardConf').filter((row) => isDealtTo(undefined, row));
  // The factors 5, 7 and 3 give neighbours different starting places. Player 23 gets 7 heroes from
  // place 115, 11 skins from 161 and 35 cards from 69.
  const ownHeroes = inTurnFrom(heroes, 5 * number, 4 + (number % 20)).map((row) => row.Id);
  const ownSkins = inTurnFrom(skins, 7 * number, number % 12);
  const ownCards = inTurnFrom(cards, 3 * number, FEWEST_CARDS + (number % 30)).map((row) => row.Id);
  // Each deck starts two cards further into the pool, so the decks overlap without being the same.
  // A hero without an own skin wears his original one.
  const decks = ownHeroes.slice(0, OFTEN_USED).map((hero, i) =>
    gamedef.ShowDeckData.create({
      hero,
      build_cards: inTurnFrom(ownCards.slice(0, FEWEST_CARDS), 2 * i, fullDeckSize()),
      skin_id: ownSkins.find((skin) => skin.HeroId === hero)?.Id ?? heroes.find((row) => row.Id === hero)?.OriginSkin,
    }),
  );

  const vip = inTurn(rows('user', 'VipLevelConf'), number);
  // Past seasons stay in, so that he has a history; those yet to begin are left out.
  const seasons = rows('mode', 'LadderSeasonConf').filter((row) => moment(row.StartTime) <= now);
  const collection = {
    vip_info: gamedef.VipInfo.create({ level: vip.Level, exp: vip.TotalExp, active_time: number % 3 ? 0 : now - DAY }),
    heros: ownHeroes.map((hero_id) => gamedef.HeroCard.create({ hero_id })),
    skins: ownSkins.map(({ Id }) => gamedef.Skin.create({ skin_id: Id })),
    build_cards: ownCards.map((card_id) => gamedef.BuildCard.create({ card_id, count: 1 })),
    ladder_datas: seasons.map((season) => ladderRecord(number, season, runsAt(now)(season), decks)),
  };
  // Title 3 is earned by everybody, so this list is never empty when one is picked from it below.
  const titles = TITLES.filter(([, isEarnedBy]) => isEarnedBy(collection)).map(([id]) => id);
  const user = scriptedIdentity(user_id, number);
  // Players 2, 5, 8 and so on wear no title, though they own some.
  user.title_id = number % 3 === 2 ? 0 : inTurn(titles, number);
  user.show_deck_data = decks[0];
  // From 0 to 12 wins; player 13 begins again at 0.
  const wins = number % (MOST_ARENA_WINS + 1);
  return {
    ...collection,
    user,
    items: [],
    title: titles.map((id) => gamedef.Title.create({ id, create_time: now - (5 + (number % 90)) * DAY })),
    game_result_data: gamedef.GameResultData.create({
      rule_record: resultsByRule(user.level, collection.ladder_datas),
    }),
    arena_data: [
      cmsg.CNotifyUserData_ArenaData.create({
        base_data: { arena_type: gameconf.GameArenaType.GAT1v1, win_count: wins, lose_count: 3 },
      }),
    ],
  };
}

export function scriptedIdentity(user_id: number, number: number): gamedef.UserInfoForClient {
  const settings = rows('global_conf', 'GlobalConf')[0];
  const { prefix1 = [], suffix1 } = rows('guide', 'randomname')[0];
  const head = inTurn(settings.DefaultAvatarHeadItem, number);
  // The first few, who are everybody's friends, are high enough for every mode.
  const level = 10 + ((17 + number * 7) % 80);
  // Relies on rows sorted by level from 1, and on one above the highest level given here, 89.
  // Player 3 has level 48 and stands 11% of the way to 49, as 3 * 37 is 111.
  const [from, to] = rows('user', 'LevelConf')
    .slice(level - 1)
    .map((row) => row.TotalExp);
  return gamedef.UserInfoForClient.create({
    user_id,
    // Each round through the first halves shifts the second ones, so that no name comes twice.
    nickname:
      inTurn(prefix1, number) + inTurn(suffix1, (number % prefix1.length) + Math.floor(number / prefix1.length)),
    gender: head.Gender,
    level,
    exp: Math.floor(from + ((to - from) * ((number * 37) % 100)) / 100),
    avatar_data: { head_item_id: head.ItemId, head_border_item_id: settings.DefaultAvatarBorderItem?.[0] },
  });
}

/** Each game has won or lost a star. */
function ladderRecord(number: number, season: LadderSeasonConf, runs: boolean, decks: gamedef.ShowDeckData[]) {
  const { LadderType: ladder_type, SeasonId: season_id } = season;
  const ranks = rows('mode', 'LadderScoreConf');
  // A higher turn means a better rank. Player 4 has turn 17 in a past season for one: 4 + 8 + 5.
  const turn = number + (ladder_type === gameconf.LadderType.LT1V1 ? RANKS_FOR_ONE : 0) + (runs ? 0 : RANKS_IN_PAST);
  const { Rank, TotalStar } = inTurn(ranks, turn);
  const next = ranks.find((row) => row.TotalStar > TotalStar)?.TotalStar ?? Number.POSITIVE_INFINITY;
  // Each full round through the ranks adds a star, but never enough to reach the next rank. At the
  // top there is no next one, and the remainder by infinity leaves the stars uncapped.
  const star = TotalStar + (Math.floor(turn / ranks.length) % (next - TotalStar));
  const lost = 5 + ((turn * 7) % 24);
  // Wins exceed losses by exactly the stars. Turn 17 has 28 losses, so with 20 stars it has 48
  // wins in 76 games.
  const won = lost + star;
  const streak = turn % 4;
  return gamedef.LadderData.create({
    ladder_type,
    season_id,
    rank: Rank,
    star,
    total_count: won + lost,
    win_count: won,
    max_score: (star + (turn % 3)) * SCORE_PER_STAR,
    winning_streak: streak,
    max_winning_streak: streak + 1 + (turn % 2),
    often_used_heros: decks.map(({ hero, build_cards }, i) => {
      // A half, a quarter and an eighth of the games, so the heroes together never exceed the
      // total: 48 wins give 24, 12 and 6.
      const part = 2 ** (i + 1);
      const [win_count, lose_count] = [Math.floor(won / part), Math.floor(lost / part)];
      return { hero_id: hero, build_cards, total_count: win_count + lose_count, win_count };
    }),
  });
}

/** The games on the ladders, and some others by every rule. */
function resultsByRule(level: number, ladders: readonly gamedef.LadderData[]) {
  const modes = rows('mode', 'ModeConf');
  const ruleOf = (ladder: gamedef.LadderData) => {
    // A ladder record names no mode, so the way to its rule leads through the season's row.
    const season = rows('mode', 'LadderSeasonConf').find(
      (row) => row.LadderType === ladder.ladder_type && row.SeasonId === ladder.season_id,
    );
    return modes.find((mode) => mode.ModeId === season?.ModeId)?.RuleType;
  };
  const records: Record<number, gamedef.GameResultData_RuleRecord> = {};
  for (const { RuleType } of modes) {
    const record = { win_count: 2 * level, lose_count: level, total_count: 3 * level };
    for (const ladder of ladders.filter((other) => ruleOf(other) === RuleType)) {
      record.win_count += ladder.win_count;
      record.lose_count += ladder.total_count - ladder.win_count;
      record.total_count += ladder.total_count;
    }
    // Modes with the same rule write equal records over each other, so no ladder is counted twice.
    records[RuleType] = gamedef.GameResultData_RuleRecord.create(record);
  }
  return records;
}
