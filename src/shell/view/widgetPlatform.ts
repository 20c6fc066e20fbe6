import { stage, Widget } from '#engine';
import { GameCore } from '../gameCore.ts';
import { notchWidth } from './notch.ts';

const ISLAND = 32;

/** A widget that keeps clear of a phone's notch at the sides, and has margins of its own on a desktop. */
export class WidgetPlatform extends Widget {
  /** On a desktop these replace the margins of the sides that are aligned. */
  leftPc = 0;
  rightPc = 0;
  topPc = 0;
  bottomPc = 0;
  /** For what would touch a notch that is an island: it reaches further in than the usual margin. */
  clearsIsland = false;
  /** What a notch adds to the margins. */
  private notch = 0;

  override onLoad() {
    if (!GameCore.isNative) {
      this.updateLeft(this.leftPc);
      this.updateRight(this.rightPc);
      if (this.top !== undefined) this.top = this.topPc;
      if (this.bottom !== undefined) this.bottom = this.bottomPc;
    }
    this.keepClear();
    // A phone is turned or unfolded, or shares its screen.
    stage.on('resized', this.keepClear, this);
    super.onLoad();
  }

  /** Another margin, to which the notch's is added; nothing where that side isn't aligned. */
  updateLeft(margin: number) {
    if (this.left !== undefined) this.left = margin + this.notch;
  }
  updateRight(margin: number) {
    if (this.right !== undefined) this.right = margin + this.notch;
  }

  private keepClear() {
    const { left = 0, right = 0, notch } = this;
    this.notch = notchWidth();
    if (this.notch && this.clearsIsland) this.notch += ISLAND;
    this.updateLeft(left - notch);
    this.updateRight(right - notch);
  }
}
