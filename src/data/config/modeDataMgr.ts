/*
 * Answers questions about game modes, ladder seasons and ranks, and the arena from the rows of the
 * 'mode' table. `init` must run once the table is loaded, since lookups by id use maps built
 * there, while the getters and the searches over them read the rows afresh. `setModeBossCard`
 * fills the boss groups in a separate step. Whatever depends on time is measured against
 * `GameCore.serverTimeStamp`. Methods name the class instead of `this`, so they can be passed on
 * bare, as in `map(ModeDataMgr.modeIsOpen)`.
 */
import { gameconf } from '#proto';
import { DateUtils } from '#src/shell/dateUtils.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import type { ModeFilterType } from '#src/shell/gameEnum.ts';
import { JsonUtil } from './jsonUtil.ts';
import { addTo, groupBy, indexBy } from './maps.ts';
import type {
  ArenaConf,
  ArenaRewardConf,
  LadderScoreConf,
  LadderSeasonConf,
  LadderSeasonRewardConf,
  ModeCardBook,
  ModeConf,
} from './sheets/mode.ts';

const { GameRuleType } = gameconf;

/** How many ladder decks there are, and the rank that brings each number of them. */
export type LadderDeckNeedData = {
  ladderType: number;
  maxDeckCount: number;
  /**
   * From a number of decks to the first rank that brings it, for example 5 decks to rank 4.
   */
  CountNeedRankMap: Map<number, number>;
};

/**
 * The least a record must have; `getUserHighLadderInfo` returns the caller's own, possibly richer
 * type.
 */
type LadderRecord = { ladder_type: number; season_id: number; rank: number };

/** An empty text is no bound. */
const NO_OPENING = '2000-01-01 01:01:01';
const NO_CLOSING = '2999-01-01 00:01:01';

/** Game modes, the ladder with its seasons, and the arena. */
export class ModeDataMgr {
  static readonly ConfName = 'mode';
  /** The scripted battles of the tutorial. */
  static readonly GUIDE_MODE = 14;

  private static modes = new Map<number, ModeConf>();
  private static gametypeModeIdsMap = new Map<number, number[]>();
  private static ladderScoreMap = new Map<number, LadderScoreConf>();
  private static needDeckCountMap = new Map<number, LadderDeckNeedData>();
  private static ladderReward = new Map<number, LadderSeasonRewardConf[]>();
  private static modeCardBook = new Map<number, ModeCardBook>();
  static maxMainRank = 0;
  /** The bosses of the faction battle, by group. */
  static bossIdGroup = new Map<number, number[]>();

  /**
   * Each map is built anew rather than added to, so a second call after a reload leaves no old
   * rows or doubled ids behind.
   */
  static init() {
    ModeDataMgr.modes = indexBy(ModeDataMgr.Modes, 'ModeId');
    ModeDataMgr.gametypeModeIdsMap = new Map();
    for (const mode of ModeDataMgr.Modes) addTo(ModeDataMgr.gametypeModeIdsMap, mode.ModeGameType, mode.ModeId);
    ModeDataMgr.ladderScoreMap = indexBy(ModeDataMgr.LadderScores, 'Rank');
    // The last row is taken as the highest, so the table must list its ranks in rising order.
    ModeDataMgr.maxMainRank = ModeDataMgr.LadderScores.at(-1)?.MainRank ?? 0;
    ModeDataMgr.needDeckCountMap = new Map();
    for (const { Rank, NeedDeckCount } of ModeDataMgr.LadderScores)
      for (const { LadderType, Count } of NeedDeckCount ?? []) ModeDataMgr.noteDeckCount(LadderType, Count, Rank);
    ModeDataMgr.ladderReward = groupBy(ModeDataMgr.LadderSeasonRewards, 'SeasonId');
    ModeDataMgr.modeCardBook = indexBy(JsonUtil.rows('mode', 'ModeCardBook'), 'ModeId');
  }

  /**
   * Fetches or creates the entry of a ladder type, then records one deck count. It counts on
   * `init` passing the ranks from low to high.
   */
  private static noteDeckCount(ladderType: number, count: number, rank: number) {
    const need = ModeDataMgr.needDeckCountMap.get(ladderType) ?? {
      ladderType,
      maxDeckCount: 0,
      CountNeedRankMap: new Map<number, number>(),
    };
    ModeDataMgr.needDeckCountMap.set(ladderType, need);
    // Later ranks repeat a count they already have; only the first one is kept, as that is the
    // rank that unlocks it.
    if (!need.CountNeedRankMap.has(count)) need.CountNeedRankMap.set(count, rank);
    need.maxDeckCount = Math.max(need.maxDeckCount, count);
  }

  static setModeBossCard() {
    ModeDataMgr.bossIdGroup = new Map();
    // Only the first row of the table is used; without one the map stays empty. Heroes of the same
    // group keep their order.
    for (const { GroupId, HeroId } of JsonUtil.rows('mode', 'FactionBattleConf')[0]?.Boss ?? [])
      addTo(ModeDataMgr.bossIdGroup, GroupId, HeroId);
  }

  // Modes

  static get Modes(): ModeConf[] {
    return JsonUtil.rows('mode', 'ModeConf');
  }
  static getModeByid(id: number): ModeConf | undefined {
    return ModeDataMgr.modes.get(id);
  }
  static getModeIdsByGameType(type: number): number[] | undefined {
    return ModeDataMgr.gametypeModeIdsMap.get(type);
  }
  static getModeIdsByFilter(filter: ModeFilterType): number[] {
    return ModeDataMgr.Modes.filter((mode) => mode.ClientFilterType === filter).map((mode) => mode.ModeId);
  }
  static getModeCardData(id: number): ModeCardBook | undefined {
    return ModeDataMgr.modeCardBook.get(id);
  }

  /**
   * An unknown mode has no rule type and so matches no rule, which makes the checks built on this
   * false instead of failing.
   */
  private static hasRule(id: number, rule: number): boolean {
    return ModeDataMgr.getModeByid(id)?.RuleType === rule;
  }
  static getLadderTypeByMode(id: number): number {
    return ModeDataMgr.getModeByid(id)?.LadderType ?? 0;
  }
  /**
   * A `LadderType` of 0 means the same as none: the mode is not on the ladder.
   */
  static isLadder(id: number): boolean {
    return !!ModeDataMgr.getModeByid(id)?.LadderType;
  }
  static isArena(id: number): boolean {
    return !!ModeDataMgr.getModeByid(id)?.ArenaType;
  }
  static is1v1(id: number): boolean {
    return ModeDataMgr.hasRule(id, GameRuleType.GRTNew1v1);
  }
  static is2v2(id: number): boolean {
    return ModeDataMgr.hasRule(id, GameRuleType.GRT2v2);
  }
  /**
   * Tests another rule than `is1v1`, so a mode that passes here does not pass there. Ladder modes
   * are excluded.
   */
  static is1v1Normal(id: number): boolean {
    return ModeDataMgr.hasRule(id, GameRuleType.GRT1v1) && !ModeDataMgr.isLadder(id);
  }
  static is2v2Normal(id: number): boolean {
    return ModeDataMgr.hasRule(id, GameRuleType.GRT2v2) && !ModeDataMgr.isLadder(id);
  }
  static isFactionBattle(id: number): boolean {
    return ModeDataMgr.hasRule(id, GameRuleType.GRTFactionBattle);
  }
  static isBattleBoss(id: number): boolean {
    return ModeDataMgr.isFactionBattle(id);
  }
  /** The identity battle. */
  static isZSZB(id: number): boolean {
    return ModeDataMgr.hasRule(id, GameRuleType.GRTZhuShenZhengBa);
  }
  static isBest1V1(id: number): boolean {
    return ModeDataMgr.hasRule(id, GameRuleType.GRTBestOfN1v1);
  }
  static isGuideMode(id: number): boolean {
    return id === ModeDataMgr.GUIDE_MODE;
  }

  /** Whether the time and the player's level allow a mode; one without a period is never open. */
  static modeIsOpen(id: number): boolean {
    const mode = ModeDataMgr.getModeByid(id);
    if (!mode) return false;
    // Screens that show the period find the replaced texts too.
    if (mode.OpenTime === '') Object.assign(mode, { OpenTime: NO_OPENING });
    // The text is written into the row of the table itself, so this happens once per mode. Only an
    // empty text is replaced; a missing one stays undefined, and the mode stays closed.
    if (mode.CloseTime === '') Object.assign(mode, { CloseTime: NO_CLOSING });
    const inTime = DateUtils.isValidDate(mode.OpenTime, mode.CloseTime, GameCore.serverTimeStamp);
    return inTime && ModeDataMgr.levelAllows(id);
  }
  static levelAllows(id: number): boolean {
    // Without a player the level counts as 0, and an unknown mode or one without `LevelReq`
    // demands 0. An unknown id therefore passes here; `modeIsOpen` rejects it beforehand.
    return (GameCore.myUserData?.level ?? 0) >= (ModeDataMgr.getModeByid(id)?.LevelReq ?? 0);
  }

  // The ladder

  static get LadderScores(): LadderScoreConf[] {
    return JsonUtil.rows('mode', 'LadderScoreConf');
  }
  static get LadderSeasons(): LadderSeasonConf[] {
    return JsonUtil.rows('mode', 'LadderSeasonConf');
  }
  static get LadderSeasonRewards(): LadderSeasonRewardConf[] {
    return JsonUtil.rows('mode', 'LadderSeasonRewardConf');
  }
  static getLadderModeByType(ladderType: number): ModeConf | undefined {
    return ModeDataMgr.Modes.find((mode) => mode.LadderType === ladderType);
  }
  static getLadderScoreByRank(rank: number): LadderScoreConf | undefined {
    return ModeDataMgr.ladderScoreMap.get(rank);
  }
  /** The highest rank that so many stars reach, and never less than the first. */
  static getLadderScoreByStar(stars: number): LadderScoreConf | undefined {
    const ranks = ModeDataMgr.LadderScores;
    // Searching from the end needs rows sorted by rising `TotalStar`. If rank 20 takes 67 stars
    // and rank 21 takes 82, then 81 stars give rank 20. Negative stars match no row and fall back
    // to the first.
    return ranks.findLast((rank) => rank.TotalStar <= stars) ?? ranks[0];
  }
  static getUnlockDeckCount(ladderType: number, rank: number): number {
    // Reads the row of exactly this rank; an unknown rank or a ladder type it does not list gives
    // 0.
    const counts = ModeDataMgr.getLadderScoreByRank(rank)?.NeedDeckCount;
    return counts?.find((entry) => entry.LadderType === ladderType)?.Count ?? 0;
  }
  static getNeedDeckCountData(ladderType: number): LadderDeckNeedData | undefined {
    return ModeDataMgr.needDeckCountMap.get(ladderType);
  }

  static getLadderSeasonById(ladderType: number, seasonId: number): LadderSeasonConf | undefined {
    // Season numbers repeat between ladder types, so both columns must match.
    return ModeDataMgr.LadderSeasons.find((row) => row.LadderType === ladderType && row.SeasonId === seasonId);
  }
  static getCurrentLadderSeason(ladderType: number): LadderSeasonConf | undefined {
    const isNow = ({ StartTime, EndTime }: LadderSeasonConf) =>
      DateUtils.isValidDate(StartTime, EndTime, GameCore.serverTimeStamp);
    // Both ends of a period count, so two seasons may share a second; the one listed first is then
    // the current one.
    return ModeDataMgr.LadderSeasons.find((row) => row.LadderType === ladderType && isNow(row));
  }
  static getLadderReward(seasonId: number, ladderType: number): LadderSeasonRewardConf[] {
    // The map is keyed by season alone, so the rewards of other ladder types must be filtered out
    // here.
    return (ModeDataMgr.ladderReward.get(seasonId) ?? []).filter((row) => row.LadderType === ladderType);
  }
  /** A player's best ladder record of the seasons that run; of equal ranks the later record. */
  static getUserHighLadderInfo<Record extends LadderRecord>(user: {
    ladder_info?: readonly Record[];
  }): Record | undefined {
    let best: Record | undefined;
    for (const record of user.ladder_info ?? []) {
      // A ladder without a running season gives undefined here, which equals no season number, so
      // its record is skipped as well.
      if (ModeDataMgr.getCurrentLadderSeason(record.ladder_type)?.SeasonId !== record.season_id) continue;
      if (!best || record.rank >= best.rank) best = record;
    }
    return best;
  }

  // The arena

  static get arenaDatas(): ArenaConf[] {
    return JsonUtil.rows('mode', 'ArenaConf');
  }
  static get arenaRewards(): ArenaRewardConf[] {
    return JsonUtil.rows('mode', 'ArenaRewardConf');
  }
  static getArenaDataByType(type: number): ArenaConf | undefined {
    return ModeDataMgr.arenaDatas.find((row) => row.ArenaType === type);
  }
  static getArenaDataByModeId(id: number): ArenaConf | undefined {
    const type = ModeDataMgr.getModeByid(id)?.ArenaType;
    // A mode without an arena, with type 0 or none, ends here and is not searched for.
    return type ? ModeDataMgr.getArenaDataByType(type) : undefined;
  }
  static getArenaRewardByWin(type: number, wins: number): ArenaRewardConf | undefined {
    // The number of wins must match a row exactly; one in between gives undefined, not the next
    // lower reward.
    return ModeDataMgr.arenaRewards.find((row) => row.ArenaType === type && row.TotalWin === wins);
  }
}
