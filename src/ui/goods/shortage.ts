import { ItemDataMgr } from '#src/data/config/itemDataMgr.ts';
import type { ItemPack } from '#src/data/config/sheets/sheet.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { WinMgr } from '../window/winMgr.ts';

/** Whether the player has so many of an item; what he lacks is offered for sale. */
export function hasOrOffers({ Id, Count }: ItemPack): boolean {
  const missing = Count - UserDataMgr.getItemCount(Id);
  if (missing <= 0) return true;
  WinMgr.showWin(WinMgr.QUICKBUY, WinMgr.None, ItemDataMgr.getItemDataById(Id)?.TargetShopItemId, Id, missing);
  return false;
}
