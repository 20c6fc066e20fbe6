import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import type { BaseWindow } from '#src/ui/window/baseWindow.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';

/** Shows the rise of the VIP level that waited for the end of a draw. */
export function showPendingVip(draw: BaseWindow) {
  if (!UserDataMgr.vipData.vipUpgradeInfo || !WinMgr.showWin(WinMgr.vipUpgradeWin, WinMgr.Hide)) return;
  // Windows show again below one that doesn't fill the screen, but its texts can't be read over ten cards.
  draw.node.active = false;
}
