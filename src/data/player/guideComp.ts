import { Component } from '#engine';
import { GameCore } from '#src/shell/gameCore.ts';
import { UserDataMgr } from './userDataMgr.ts';

/** Marks its node as the target of steps of the tutorial: while one of them is current, the overlay points at it. */
export class GuideComp extends Component {
  guideIds: number[] = [];
  /** Whether a step that begins under a full-screen window stays unshown. */
  onlyScene = false;

  override onEnable() {
    this.checkGuide();
  }
  override start() {
    this.updateGuide();
  }

  addGuideId(key: number) {
    if (!this.guideIds.includes(key)) this.guideIds.push(key);
    this.updateGuide();
  }

  private updateGuide() {
    const progress = UserDataMgr.instance.guideData;
    if (progress.isFinishAll) return;
    for (const key of this.guideIds) if (!progress.isFinished(key)) GameCore.onGuide(key, this.onGuide, this);
    if (this.node.activeInTree) this.checkGuide();
  }

  private checkGuide() {
    const key = UserDataMgr.instance.guideData.currentIndexedId;
    if (this.guideIds.includes(key)) GameCore.showGuide(key, this.node);
  }

  private onGuide(key: number) {
    if (this.onlyScene && GameCore.currentSceneIsPopup) return;
    if (this.node.activeInTree) GameCore.showGuide(key, this.node);
  }
}
