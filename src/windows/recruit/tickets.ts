import type { gameconf } from '#proto';
import { ItemDataMgr } from '#src/data/config/itemDataMgr.ts';
import { RecruitDataMgr } from '#src/data/config/recruitDataMgr.ts';
import type { ItemPack } from '#src/data/config/sheets/sheet.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';

/** The tickets that a kind of draw takes; none for a free one. */
export function ticketsFor(category: gameconf.RecruitCategoryType, type: gameconf.RecruitType): ItemPack | undefined {
  const { ReqItemId, ReqItemCount = 1 } = RecruitDataMgr.getRecruitParam(category, type) ?? {};
  return ReqItemId ? { Id: ReqItemId, Count: ReqItemCount } : undefined;
}

/** Whether the player has them; what he lacks is offered for sale. */
export function hasTickets({ Id, Count }: ItemPack): boolean {
  const missing = Count - UserDataMgr.itemData.getItemCount(Id);
  if (missing <= 0) return true;
  WinMgr.showWin(WinMgr.QUICKBUY, WinMgr.None, ItemDataMgr.getItemDataById(Id)?.TargetShopItemId, Id, missing);
  return false;
}
