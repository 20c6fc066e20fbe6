import { Component, type Node } from '#engine';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import type { HeroCardComp } from './heroCardComp.ts';

/** A boss has no tooltip: under the mouse his card offers the way to his window. */
export class BossMouseComponent extends Component {
  hero!: HeroCardComp;
  detail!: Node;

  override onLoad() {
    this.node.on('mouseEnter', this.onEnter, this);
    this.node.on('mouseLeave', this.onLeave, this);
  }

  onEnter() {
    this.detail.active = true;
  }
  onLeave() {
    this.detail.active = false;
  }

  showBossInfoWin() {
    WinMgr.showWin(WinMgr.BOSSINFOWin, WinMgr.None, this.hero.role);
  }
}
