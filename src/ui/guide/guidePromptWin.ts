/*
 * Shows a title and one picture, and fits the background and the line to the picture in the
 * callback of its load.
 */
import type { Label, Node } from '#engine';
import type { RuntimeImg } from '../runtime/runtimeImg.ts';
import { BaseWindow } from '../window/baseWindow.ts';

/** The rules of a mode, as one picture. */
export class GuidePromptWin extends BaseWindow {
  title!: Label;
  img!: RuntimeImg;
  bg!: Node;
  line!: Node;

  override isBlur = true;
  override updateCurrency = false;

  override show(title?: string, imagePath?: string) {
    if (title) this.title.text = title;
    if (imagePath) this.img.load(imagePath, false, this.fitPicture, this);
  }

  private fitPicture() {
    // A picture 600 wide gives a background of 640 and a line of 570.
    this.bg.width = (this.img.spriteFrame?.width ?? 0) + 40;
    this.line.width = this.bg.width - 70;
  }
}
