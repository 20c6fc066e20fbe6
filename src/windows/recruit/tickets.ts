import type { gameconf } from '#proto';
import { RecruitDataMgr } from '#src/data/config/recruitDataMgr.ts';
import type { ItemPack } from '#src/data/config/sheets/sheet.ts';

/** The tickets that a kind of draw takes; none for a free one. */
export function ticketsFor(category: gameconf.RecruitCategoryType, type: gameconf.RecruitType): ItemPack | undefined {
  const { ReqItemId, ReqItemCount = 1 } = RecruitDataMgr.getRecruitParam(category, type) ?? {};
  return ReqItemId ? { Id: ReqItemId, Count: ReqItemCount } : undefined;
}
