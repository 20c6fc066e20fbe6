import { cmsg, gameconf, type gamedef } from '#proto';
import { GameCore } from '#src/shell/gameCore.ts';
import { atWallClock, wallClock } from '#src/shell/localTime.ts';
import type { BattlePassLevelConf } from '../config/sheets/user.ts';
import { type BattlePassSeason, UserConfMgr } from '../config/userConfMgr.ts';
import { UserDataMgr } from './userDataMgr.ts';

const WEEK = 604_800;

/** The player's battle pass of this season. */
export class UserBattlePassData {
  data: gamedef.BattlePass | undefined;
  /** How rewards were last asked for: the gain that follows chooses its window by it. */
  getType = cmsg.CReqBattlePassGetReward_GetType.GET_TYPE_NONE;
  /** The weeks of a season. */
  readonly maxTotalWeek = 5;
  private weekExp = 0;

  /** Takes the record as it is at sign-in. */
  init(data: gamedef.BattlePass | undefined) {
    this.data = data;
    this.weekExp = data?.week_exp?.total_exp ?? 0;
  }
  clear() {
    this.data = undefined;
  }
  forgetAccount() {
    this.weekExp = 0;
    this.getType = cmsg.CReqBattlePassGetReward_GetType.GET_TYPE_NONE;
  }

  // The season

  get currentSeason(): number {
    return this.data?.season_id ?? 0;
  }
  get currentSeasonData(): BattlePassSeason | undefined {
    return UserConfMgr.getBpSeasonData(this.currentSeason);
  }
  /** How many of the season's coins the player has. */
  get currency(): number {
    return UserDataMgr.getItemCount(this.currentSeasonData?.CurrencyItem ?? 0);
  }
  /** Seconds until the season ends. */
  get currentTimeRemain(): number {
    return Math.max(0, (this.currentSeasonData?.endTs ?? 0) - GameCore.serverTimeStamp);
  }
  /** From 1, and 0 without a season. Weeks turn on Sundays, at the time of day at which the season began. */
  get currentWeek(): number {
    const season = this.currentSeasonData;
    if (!season) return 0;
    const start = wallClock(season.startTs * 1000);
    const sunday = atWallClock(start.setUTCDate(start.getUTCDate() - start.getUTCDay())) / 1000;
    return Math.floor((GameCore.serverTimeStamp - sunday) / WEEK) + 1;
  }
  get currentWeekExp(): number {
    return this.weekExp;
  }
  updateWeekExp(exp: number) {
    this.weekExp = exp;
  }

  // Levels

  get currentLevel(): number {
    return this.data?.level ?? 0;
  }
  get maxLevel(): number {
    return UserConfMgr.getSeasonMaxLevel(this.currentSeason);
  }
  isMaxLevel(level: number): boolean {
    return level === this.maxLevel;
  }
  isLevelSatisfy(level: number): boolean {
    return this.currentLevel >= level;
  }
  getCurrentSeasonLevelData(level: number): BattlePassLevelConf | undefined {
    return UserConfMgr.getBpLevelData(this.currentSeason, level);
  }
  getExpByLevel(level: number): number {
    return this.getCurrentSeasonLevelData(level)?.TotalExp ?? 0;
  }
  /** The bar of experience; at the top level the last step, full. */
  getExpNextLevel(): { exp: number; expTotal: number } {
    const level = this.currentLevel;
    const reached = this.getExpByLevel(level);
    if (this.isMaxLevel(level)) {
      const lastStep = reached - this.getExpByLevel(level - 1);
      return { exp: lastStep, expTotal: lastStep };
    }
    const expTotal = this.getExpByLevel(level + 1) - reached;
    return { exp: Math.min((this.data?.exp ?? 0) - reached, expTotal), expTotal };
  }

  // Rewards

  get hasAdvanced(): boolean {
    return UserDataMgr.itemData.hasItemType(gameconf.ItemType.ITBattlePassAdvance);
  }
  /** When the rewards of a level were taken. */
  getLevelRewardData(level: number): gamedef.BattlePass_Reward | undefined {
    return this.data?.rewards[level];
  }
  /** The next level above this one whose reward is worth a preview. */
  getNextClientRewardTypeByLv(level: number): BattlePassLevelConf | undefined {
    return UserConfMgr.getSeasonLevelDatas(this.currentSeason)?.find(
      (row) => row.Level > level && row.ClientRewardType,
    );
  }
  get canReward(): boolean {
    const { hasAdvanced } = this;
    for (let level = 1; level <= this.currentLevel; level++) {
      const taken = this.getLevelRewardData(level);
      if (!taken?.reward_time || (hasAdvanced && !taken.advance_reward_time)) return true;
    }
    return false;
  }
}
