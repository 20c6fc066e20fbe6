import { gameconf } from '#proto';
import { JsonUtil } from './jsonUtil.ts';
import type { RecruitConf } from './sheets/recruit.ts';

const SPIRITS = gameconf.RecruitCategoryType.RCTHeroSpirit;

/** What can be drawn, and the price of a draw. */
export class RecruitDataMgr {
  static readonly ConfName = 'recruit';
  static readonly recruitid = 1;

  private static get rows(): RecruitConf[] {
    return JsonUtil.rows('recruit', 'RecruitConf');
  }
  static get recruitDatas(): RecruitConf[] {
    return RecruitDataMgr.rows.filter((row) => row.Category !== SPIRITS);
  }
  static get recruitSpiritData(): RecruitConf[] {
    return RecruitDataMgr.rows.filter((row) => row.Category === SPIRITS);
  }
  static isForever(row: RecruitConf): boolean {
    return !row.EndTime;
  }
  /** The price of a kind of draw; a limited draw has none, whatever the date. */
  static getRecruitParam(category: number, type: number): NonNullable<RecruitConf['Params']>[number] | undefined {
    const row = RecruitDataMgr.rows.find((row) => row.Category === category);
    return row && RecruitDataMgr.isForever(row) ? row.Params?.find((entry) => entry.RecruitType === type) : undefined;
  }
}
