import { type cmsg, gameconf } from '#proto';
import { GameCore } from '#src/shell/gameCore.ts';
import { UserDataWarningType } from '#src/shell/gameEnum.ts';
import { RecruitDataMgr } from '../config/recruitDataMgr.ts';
import type { RecruitConf } from '../config/sheets/recruit.ts';

export type RecruitFreeData = cmsg.CNotifyRecruitFreeData_RecruitFreeData;

/** Whether a draw is left and its wait is over. */
export const hasFreeDraw = ({ total_times, used_times, next_refresh_time }: RecruitFreeData): boolean =>
  total_times > used_times && next_refresh_time < GameCore.serverTimeStamp;

const UNKNOWN = -1;

/** The draws that cost nothing. */
export class FreeRecruits {
  records: RecruitFreeData[] = [];
  /** How many kinds of draws were free at the last recount: of heroes, skins and cards, and of spirits. */
  count = 0;
  spiritCount = 0;

  recordOf(category: gameconf.RecruitCategoryType): RecruitFreeData | undefined {
    return this.records.find((record) => record.category === category);
  }
  isFree(category: gameconf.RecruitCategoryType): boolean {
    const draw = RecruitDataMgr.getRecruitParam(category, gameconf.RecruitType.RTFree);
    const record = this.recordOf(category);
    return !!draw && (draw.LevelReq ?? 0) <= (GameCore.myUserData?.level ?? 0) && !!record && hasFreeDraw(record);
  }

  update({ is_update_all, datas }: cmsg.CNotifyRecruitFreeData) {
    if (is_update_all) this.records = [];
    for (const record of datas) {
      const held = this.recordOf(record.category);
      if (held) Object.assign(held, record);
      else this.records.push({ ...record });
    }
    this.recount();
  }

  /** Tells the red dot of a count that has changed. */
  recount() {
    const countFree = (rows: RecruitConf[]) => rows.filter((row) => this.isFree(row.Category)).length;
    const { count, spiritCount } = this;
    this.count = countFree(RecruitDataMgr.recruitDatas);
    this.spiritCount = countFree(RecruitDataMgr.recruitSpiritData);
    if (this.count !== count) GameCore.emitWarning(UserDataWarningType.recruit);
    if (this.spiritCount !== spiritCount) GameCore.emitWarning(UserDataWarningType.heroSpiritRecruit);
  }

  /** The next recount tells of any count: who has looked meanwhile saw nothing that is free. */
  clear() {
    this.records = [];
    this.count = this.spiritCount = UNKNOWN;
  }
}
