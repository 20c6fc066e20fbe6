import { log } from '#engine';
import type { gameconf, gamedef } from '#proto';
import { ModeDataMgr } from '../config/modeDataMgr.ts';
import type { LadderScoreConf } from '../config/sheets/mode.ts';

/** The player's own ladder records, one for each season and ladder, and the ladders' hero tasks. */
export class UserLadderData {
  ladderDatas: gamedef.LadderData[] | undefined;
  /** Newer records that wait until the ladder window has shown the change. */
  private readonly ladderDataMap = new Map<gameconf.LadderType, gamedef.LadderData>();
  private readonly questData = new Map<gameconf.LadderType, gamedef.UserLadderHeroDailyQuestData>();

  init(records: gamedef.LadderData[]) {
    this.ladderDatas = records;
  }

  clear() {
    this.ladderDatas = undefined;
    this.ladderDataMap.clear();
  }
  forgetAccount() {
    this.questData.clear();
  }

  getLadderData(seasonId: number, type: gameconf.LadderType): gamedef.LadderData | undefined {
    return this.ladderDatas?.find((record) => record.season_id === seasonId && record.ladder_type === type);
  }
  getLadderDataCurrentSeason(type: gameconf.LadderType): gamedef.LadderData | undefined {
    const season = ModeDataMgr.getCurrentLadderSeason(type);
    return season && this.getLadderData(season.SeasonId, type);
  }

  /** A new season counts at once; a change of a known one only with `setLadderData`. */
  updateLadderData(record: gamedef.LadderData) {
    const copy = structuredClone(record);
    if (this.getLadderData(copy.season_id, copy.ladder_type)) this.ladderDataMap.set(copy.ladder_type, copy);
    else this.ladderDatas = [...(this.ladderDatas ?? []), copy];
  }
  getNotifiedLadderData(type: gameconf.LadderType): gamedef.LadderData | undefined {
    return this.ladderDataMap.get(type);
  }
  /** The waiting record has been shown, and takes the place of the old one. */
  setLadderData(type: gameconf.LadderType) {
    const waiting = this.ladderDataMap.get(type);
    if (!waiting) return;
    this.ladderDataMap.delete(type);
    const old = this.getLadderData(waiting.season_id, type);
    this.ladderDatas = this.ladderDatas?.map((record) => (record === old ? waiting : record));
  }

  setQusetData(records: gamedef.UserLadderHeroDailyQuestData[]) {
    for (const record of records) this.questData.set(record.ladder_type, record);
  }
  getQuestType(type: gameconf.LadderType): gamedef.UserLadderHeroDailyQuestData | undefined {
    return this.questData.get(type);
  }

  /** Whether somebody of that rank may form a team with the player. */
  getMatchTeamRange({ Rank }: LadderScoreConf, type: gameconf.LadderType): boolean {
    const own = this.getLadderDataCurrentSeason(type);
    if (!own) {
      log.error('自己的当前赛季数据必须存在默认值rankid=1');
      return false;
    }
    const { Min = 0, Max = 0 } = ModeDataMgr.getLadderScoreByRank(own.rank)?.TeamRankRange ?? {};
    return own.rank - Min <= Rank && Rank <= own.rank + Max;
  }
}
