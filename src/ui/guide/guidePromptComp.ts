import { Component, type Node } from '#engine';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import type { DirectorType } from '#src/shell/gameEnum.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';

export enum FocusType {
  circle = 1,
  rect = 2,
}

export type HintLook = Partial<Pick<GuidePromptComp, 'focusType' | 'arrowDirection' | 'offsety' | 'roleId' | 'force'>>;

/** Marks its node as what a hint explains. The hint is shown when its turn in its series comes. */
export class GuidePromptComp extends Component {
  /** 0 for none. */
  pid = 0;
  /** Whether the hint is the last of its series. */
  isFinished = false;
  /** A fixed place for the bubble's upper left corner, if neither is 0. */
  posx = 0;
  posy = 0;
  /** Shifts a bubble that has no fixed place. */
  offsetx = 0;
  offsety = 0;
  /** The side of the bubble that has the arrow. */
  arrowDirection: DirectorType | 0 = 0;
  focusType = FocusType.circle;
  /** The text names this role's hero, or else the force. */
  roleId = 0;
  force: number | undefined;
  /** Shown at once, whichever hint is due. */
  activeByLogic = false;

  /** Due, but a window lies over what it explains. */
  private isWaiting = false;

  /** A hint by itself, shown at once unless the device has seen it. */
  static explain(node: Node, pid: number, look: HintLook) {
    if (UserDataMgr.instance.guideData.hasSeenPrompt(pid)) return;
    const known = node.componentsBelow(GuidePromptComp).find((marker) => marker.node === node && marker.pid === pid);
    if (known) return known.showPrompt();
    Object.assign(node.addComponent(GuidePromptComp), look, { pid, activeByLogic: true, isFinished: true });
  }

  override start() {
    if (!this.pid) return;
    if (this.activeByLogic || this.pid === UserDataMgr.instance.guideData.guidePromptId) this.showPrompt();
    else GameCore.onGuidePrompt(this.pid, this.showPrompt, this);
  }
  override update() {
    if (this.isWaiting) this.showPrompt();
  }
  override onDestroy() {
    GameCore.currentScene?.hideGuidePrompt();
  }

  get isCovered(): boolean {
    return WinMgr.covers(this.node);
  }

  showPrompt() {
    // A node that was hidden or covered is late: by then the hint may have been read on another.
    const isDue = !UserDataMgr.instance.guideData.hasSeenPrompt(this.pid);
    this.isWaiting = isDue && this.isCovered;
    if (isDue && !this.isWaiting) GameCore.currentScene?.showGuidePrompt(this);
  }
}
