/*
 * A blurred window without logic of its own; showing it only plays the opening sound.
 */
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';

/** Explains the treasury. */
export class TreasuryIntroWin extends BaseWindow {
  override isBlur = true;
  override updateCurrency = false;

  override show() {
    AudioMgr.inst.playUIOpen();
  }
}
