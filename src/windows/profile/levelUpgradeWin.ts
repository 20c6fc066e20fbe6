/*
 * Shows either a new level as a number or the start of VIP, both with one spine. show chooses the
 * variant, start plays its animations, and handleClose clears the notice that led here.
 */
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import type { HandlerData } from '#src/shell/handlerData.ts';
import type { NumLabel } from '#src/ui/display/numLabel.ts';
import type { RuntimeSpine } from '#src/ui/runtime/runtimeSpine.ts';
import { playThenLoop } from '#src/ui/runtime/spines.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';

const DIGIT_WIDTH = 98;
const DIGIT_GAP = -24;

/** Celebrates the player's new level, or that their VIP privileges have become active. */
export class LevelUpgradeWin extends BaseWindow {
  numLabel!: NumLabel;
  runSpine!: RuntimeSpine;

  override isBlur = true;

  /**
   * Set by show and read by start and handleClose, so show must run before both.
   */
  private isVip = false;

  override show(closed?: HandlerData, isVip = false) {
    this._cb = closed;
    this.isVip = isVip;
    if (isVip) return;
    // The number stays invisible until start fades it in together with the spine.
    this.numLabel.node.opacity = 0;
    this.numLabel.setOriginData('popup/match/{1}', DIGIT_WIDTH);
    this.numLabel.init(DIGIT_WIDTH, DIGIT_GAP);
    this.numLabel.num = GameCore.myUserData?.level;
  }

  override start() {
    const [arrival, loop] = this.isVip ? ['animation2', 'loop2'] : ['animation', 'loop'];
    playThenLoop(this.runSpine, 'UI/levelup/levelup', arrival, loop);
    if (!this.isVip) ViewUtil.fadeIn(this.numLabel.node, 0.02, 0.2);
  }

  override handleClose() {
    // Just the notice of the shown variant is cleared, so a waiting notice of the other kind
    // remains.
    if (this.isVip) UserDataMgr.vipData.vipActiveInfo = 0;
    else if (GameCore.myUserData) GameCore.myUserData.levelUpgradeInfo = undefined;
    super.handleClose();
  }
}
