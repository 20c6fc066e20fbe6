/*
 * Fills its window with the workshop's one help picture, which is asked for each time show() runs.
 */
import type { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';

/** Tells what the workshop is for. */
export class WorkHelpWin extends BaseWindow {
  runImg!: RuntimeImg;

  override isBlur = true;
  override updateCurrency = false;

  override show() {
    this.runImg.load('workshop/workshop_help');
  }
}
