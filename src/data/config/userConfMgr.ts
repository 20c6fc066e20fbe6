/*
 * Answers what a player's experience, VIP level, battle pass season or age entitles them to. init
 * indexes the sheets of the user table and must run after that table is loaded. Level arithmetic
 * uses both the index, for the row of a level, and the sheet itself, for the order and number of
 * levels. Battle pass lookups go from the season to its level group and from there to the level.
 * The spending limits are constants and need no init.
 */
import { readSeconds } from '#src/shell/dateUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import { JsonUtil } from './jsonUtil.ts';
import { expToNext, groupBy, indexBy } from './maps.ts';
import type {
  BattlePassLevelConf,
  BattlePassSeasonConf,
  LevelConf,
  LevelFunctionOpen,
  TitleConf,
  VipLevelConf,
} from './sheets/user.ts';

/** `startTs` and `endTs` are the period in seconds. */
export type BattlePassSeason = BattlePassSeasonConf & { readonly startTs: number; readonly endTs: number };

/** What an under-age player may spend, in fen. */
export type SpendingLimit = {
  MinAge: number;
  MaxAge: number;
  OpenPayLimit: boolean;
  PayLimit: number;
  PayLimitInMonth: number;
  payPrompt: string;
};

/**
 * Higher levels read the row of this one, so 15 gives the row of 12. vipMaxLv counts the rows
 * instead, so the two agree only while the sheet has 12 of them.
 */
const TOP_VIP_LEVEL = 12;

/** Levels, titles, VIP levels, the battle pass and what unlocks by level. */
export class UserConfMgr {
  static readonly ConfName = 'user';
  static readonly ADULT_AGE = 18;

  private static levelDataMap = new Map<number, LevelConf>();
  private static vipDataMap = new Map<number, VipLevelConf>();
  /**
   * The number of rows, which is the top level only if the levels run from 1 without a gap. It is
   * 0 until init.
   */
  static vipMaxLv = 0;
  private static bpSeasonDataMap = new Map<number, BattlePassSeason>();
  private static bpGroupLevelDataMap = new Map<number, Map<number, BattlePassLevelConf>>();
  private static levelOpenFunction = new Map<number, LevelFunctionOpen>();
  /**
   * Both ages of a band belong to it, and the bands must not overlap, since the first that fits is
   * taken.
   */
  private static readonly addictionDatas: readonly SpendingLimit[] = [
    {
      MinAge: 12,
      MaxAge: 15,
      OpenPayLimit: true,
      PayLimit: 5000,
      PayLimitInMonth: 20000,
      payPrompt: words_ch.UserConfMgr,
    },
    {
      MinAge: 16,
      MaxAge: 17,
      OpenPayLimit: true,
      PayLimit: 10000,
      PayLimitInMonth: 40000,
      payPrompt: words_ch.UserConfMgr1,
    },
  ];

  static init() {
    UserConfMgr.levelDataMap = indexBy(UserConfMgr.levelDatas, 'Level');
    UserConfMgr.vipDataMap = indexBy(UserConfMgr.vipDatas, 'Level');
    UserConfMgr.vipMaxLv = UserConfMgr.vipDatas.length;
    // The times are read once here and written into the rows, so that whoever compares periods has
    // plain seconds at hand.
    const seasons = JsonUtil.rows('user', 'BattlePassSeasonConf').map((row) =>
      Object.assign(row, { startTs: readSeconds(row.StartTime), endTs: readSeconds(row.EndTime) }),
    );
    UserConfMgr.bpSeasonDataMap = indexBy(seasons, 'SeasonId');
    const groups = groupBy(JsonUtil.rows('user', 'BattlePassLevelConf'), 'GroupId');
    // Two steps deep: the group, then the level within it. The same level number occurs in several
    // groups, so a single map by level could not tell them apart.
    UserConfMgr.bpGroupLevelDataMap = new Map([...groups].map(([group, rows]) => [group, indexBy(rows, 'Level')]));
    UserConfMgr.levelOpenFunction = indexBy(JsonUtil.rows('user', 'LevelFunctionOpen'), 'BtnId');
  }

  // Levels

  static get levelDatas(): LevelConf[] {
    return JsonUtil.rows('user', 'LevelConf');
  }
  /** Experience at which a level begins, counted from the start; 0 for a level that there is not. */
  static getExpByLevel(level: number): number {
    return UserConfMgr.levelDataMap.get(level)?.TotalExp ?? 0;
  }
  static isMaxLevel(level: number): boolean {
    // Compares with the number of rows, so levels must be numbered from 1 without gaps.
    return level === UserConfMgr.levelDatas.length;
  }
  static getLevelByExp(exp: number): number {
    // Rows must rise in TotalExp. The index of the first row above exp is the level before it, as
    // indexes count from 0 and levels from 1. With totals 0, 100 and 300, exp 150 finds the third
    // row at index 2, which is level 2; exactly 100 is level 2 too.
    const above = UserConfMgr.levelDatas.findIndex((row) => row.TotalExp > exp);
    // No row above means the top level. Index 0, when even the first row asks for more, still
    // gives level 1.
    return above < 0 ? UserConfMgr.levelDatas.length : Math.max(1, above);
  }
  static getLevelUpTotalExp(level: number): number {
    // The top level has no next row, and looking for one would give 0, so it answers with its own
    // total.
    return UserConfMgr.getExpByLevel(UserConfMgr.isMaxLevel(level) ? level : level + 1);
  }
  /** Experience gained inside a level. At the top level the bar is full. */
  static getCurrentExp(exp: number, level: number): number {
    if (UserConfMgr.isMaxLevel(level)) return expToNext(UserConfMgr.levelDataMap, level);
    // With level 2 beginning at 100, exp 150 gives 50. It turns negative if exp and level don't
    // match, which getExpNextLevel evens out.
    return exp - UserConfMgr.getExpByLevel(level);
  }
  static getExpNextLevel(level: number, exp: number): { exp: number; expTotal: number } {
    const expTotal = expToNext(UserConfMgr.levelDataMap, level);
    // Keeps the bar between empty and full even when exp and level don't belong together: exp 80
    // at a level that begins at 100 gives -20, shown as 0. At the top level both numbers come from
    // expToNext and are equal.
    return { exp: Math.max(0, Math.min(UserConfMgr.getCurrentExp(exp, level), expTotal)), expTotal };
  }

  // Titles and VIP levels

  static get titles(): TitleConf[] {
    return JsonUtil.rows('user', 'TitleConf');
  }
  static getTitleById(id: number): TitleConf | undefined {
    // Searches the sheet at each call, so it doesn't depend on init.
    return UserConfMgr.titles.find((title) => title.Id === id);
  }
  static get vipDatas(): VipLevelConf[] {
    return JsonUtil.rows('user', 'VipLevelConf');
  }
  static getVipConfigData(level: number): VipLevelConf {
    // Only the upper end is capped. A level below it without a row throws, so callers get a row or
    // an error and never undefined.
    const row = UserConfMgr.vipDataMap.get(Math.min(level, TOP_VIP_LEVEL));
    if (!row) throw new Error('不正确的vip等级');
    return row;
  }

  // The battle pass

  static getBpSeasonData(seasonId: number): BattlePassSeason | undefined {
    return UserConfMgr.bpSeasonDataMap.get(seasonId);
  }
  static getBpSeasonLevelMap(seasonId: number): ReadonlyMap<number, BattlePassLevelConf> | undefined {
    const season = UserConfMgr.getBpSeasonData(seasonId);
    // The season names its level group, so seasons with the same LevelGroupId share their levels.
    // Undefined for an unknown season or group.
    return season && UserConfMgr.bpGroupLevelDataMap.get(season.LevelGroupId);
  }
  static getBpLevelData(seasonId: number, level: number): BattlePassLevelConf | undefined {
    return UserConfMgr.getBpSeasonLevelMap(seasonId)?.get(level);
  }
  static getSeasonMaxLevel(seasonId: number): number {
    // Counts the levels, so it is the highest one only if they run from 1 without gaps. An unknown
    // season gives 0.
    return UserConfMgr.getBpSeasonLevelMap(seasonId)?.size ?? 0;
  }
  static getSeasonLevelDatas(seasonId: number): BattlePassLevelConf[] | undefined {
    const levels = UserConfMgr.getBpSeasonLevelMap(seasonId);
    // The spread makes a new array, so sorting leaves the shared map as it is, and callers may
    // change the result.
    return levels && [...levels.values()].sort((a, b) => a.Level - b.Level);
  }

  // Functions that unlock by level

  static getFunctionOpenById(buttonId: number): LevelFunctionOpen | undefined {
    return UserConfMgr.levelOpenFunction.get(buttonId);
  }
  static getFuncIds(): number[] {
    return [...UserConfMgr.levelOpenFunction.keys()];
  }

  /** What a player of this age may spend; adults and children without purchases have no limit of their own. */
  static getAddcitonData(age: number): SpendingLimit | undefined {
    // Age 16 gets the second band. Both 11 and 18 get undefined, so a missing limit alone doesn't
    // mean that a player may buy; the caller has to look at the age as well.
    return UserConfMgr.addictionDatas.find((limit) => limit.MinAge <= age && age <= limit.MaxAge);
  }
}
