import { Component, type Node, Sprite } from '#engine';
import { GameStyles } from '#src/data/config/gameStyles.ts';
import type { RuntimeNode } from '#src/ui/runtime/runtimeNode.ts';

/** A land to choose. It comes alive under the mouse, unless it is locked. */
export class LandItem extends Component {
  bgImg!: RuntimeNode;
  lockNode!: Node;

  private _landId = 0;
  private _isLock = false;

  set isLock(isLocked: boolean) {
    this._isLock = isLocked;
    this.lockNode.active = isLocked;
    this.showPicture();
  }
  set landId(id: number) {
    this._landId = id;
    this.showPicture();
  }

  /** For tiles that can be chosen. */
  listenHover() {
    this.node.on('mouseEnter', () => this.bgImg.showLandEff(this._landId, true), this);
    this.node.on('mouseLeave', this.showPicture, this);
  }
  private showPicture() {
    if (!this._landId) return;
    this.bgImg.showLandEff(this._landId, false);
    const sprite = this.bgImg.runtimeNode?.component(Sprite);
    if (sprite) sprite.tint = this._isLock ? GameStyles.color_mask : GameStyles.color_white_pure;
  }
}
