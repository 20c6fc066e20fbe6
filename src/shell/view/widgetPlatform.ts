import { Widget } from '#engine';
import { GameCore } from '../gameCore.ts';
import { convertionNotchScreen, isNotchScreen } from './notch.ts';

const notchMargin = () => (isNotchScreen() ? convertionNotchScreen(GameCore.iphoneWidth, 0) : 0);

/** A widget that keeps clear of a phone's notch at the sides, and has margins of its own on a desktop. */
export class WidgetPlatform extends Widget {
  /** On a desktop these replace the margins of the sides that are aligned. */
  leftPc = 0;
  rightPc = 0;
  topPc = 0;
  bottomPc = 0;

  override onLoad() {
    if (GameCore.isNative) {
      this.updateLeft(this.left ?? 0);
      this.updateRight(this.right ?? 0);
    } else {
      this.updateLeft(this.leftPc);
      this.updateRight(this.rightPc);
      if (this.top !== undefined) this.top = this.topPc;
      if (this.bottom !== undefined) this.bottom = this.bottomPc;
    }
    super.onLoad();
  }

  /** Another margin, to which the notch's is added; nothing where that side isn't aligned. */
  updateLeft(margin: number) {
    if (this.left !== undefined) this.left = margin + notchMargin();
  }
  updateRight(margin: number) {
    if (this.right !== undefined) this.right = margin + notchMargin();
  }
}
