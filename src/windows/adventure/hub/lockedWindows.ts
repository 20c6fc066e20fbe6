import { Component } from '#engine';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';

/** Opens for developers what players have no way to yet: all else that is locked is reached from these. */
export class LockedWindows extends Component {
  override onLoad() {
    this.node.active = GameCore.isDebug;
  }
  showExpeditions() {
    WinMgr.showWin(WinMgr.ExpeditionWin, WinMgr.Hide);
  }
  showTreasury() {
    WinMgr.showWin(WinMgr.TreasuryWin, WinMgr.Hide);
  }
  showSpirit() {
    WinMgr.showWin(WinMgr.HeroSpiritInfoWin, WinMgr.None, UserDataMgr.spiritData.spirit[0]?.id);
  }
}
