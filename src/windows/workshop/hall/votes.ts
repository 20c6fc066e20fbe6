import type { gamedef } from '#proto';
import { WorkShopDataMgr } from '#src/data/workShopDataMgr.ts';

/** What a design has of all the votes for its hero, in per cent with one decimal. */
export function shareOf({ hero_base_data, score }: gamedef.WorkshopHeroInfo): string {
  const total = WorkShopDataMgr.instance.getVoteHeroTotalScore(hero_base_data?.hero_id ?? 0);
  return total ? (Math.round((1000 * score) / total) / 10).toFixed(1) : '0';
}
