/*
 * Fills the screen with the picture of one skin: show keeps the id, and start loads the image by
 * it.
 */
import type { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';

/** A skin's picture, and nothing else. */
export class HeroFullSkinWin extends BaseWindow {
  skinImg!: RuntimeImg;

  override isFullScreen = true;
  override hideBanner = true;

  private skinId = 0;

  override show(skinId: number) {
    this.skinId = skinId;
  }
  override start() {
    this.skinImg.loadFullSkinById(this.skinId, true);
  }
}
