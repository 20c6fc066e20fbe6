/*
 * Tells the player which function has been opened and plays an effect to its end. show keeps the
 * closing callback and leaves the filling to the scheduler.
 */
import type { Label } from '#engine';
import { UserConfMgr } from '#src/data/config/userConfMgr.ts';
import type { HandlerData } from '#src/shell/handlerData.ts';
import type { RuntimeSpine } from '#src/ui/runtime/runtimeSpine.ts';
import { playToEnd } from '#src/ui/runtime/spines.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';

/** Names a function of the lobby that the player's level has opened. */
export class LevelOpenFuncWin extends BaseWindow {
  funcName!: Label;
  startSpine!: RuntimeSpine;

  override isBlur = true;

  override show(closed: HandlerData | undefined, functionId: number) {
    this._cb = closed;
    this.scheduleOnce(() => {
      // An unknown id ends here: the window stays open, with neither a new name nor the effect.
      const row = UserConfMgr.getFunctionOpenById(functionId);
      if (!row) return;
      this.funcName.text = row.Name;
      this.playEffSpine();
    });
  }

  playEffSpine() {
    playToEnd(this.startSpine, 'UI/functionOpen/jsxgn/jsxgn');
  }
}
