/*
 * Celebrates a win by showing the cup that belongs to the new number of wins, with its name and a
 * shine. Everything happens in show, and an unknown mode leaves the window without content or
 * sound.
 */
import type { Label } from '#engine';
import { ModeDataMgr } from '#src/data/config/modeDataMgr.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import type { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import type { RuntimeSpine } from '#src/ui/runtime/runtimeSpine.ts';
import { playThenLoop } from '#src/ui/runtime/spines.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';

/** The cup that a win in the arena has brought. */
export class ArenaUpgradeWin extends BaseWindow {
  cup!: RuntimeImg;
  cupName!: Label;
  shine!: RuntimeSpine;

  override isBlur = true;
  override hideBanner = true;

  /** `winsBefore` is without the win that is celebrated. */
  override show(modeId: number, winsBefore = 0) {
    const arena = ModeDataMgr.getArenaDataByModeId(modeId);
    if (!arena) return;
    AudioMgr.inst.playUIOpen();
    // With 4 wins before, the picture and the name are those of cup 5.
    const wins = winsBefore + 1;
    this.cup.load(`arena_cup/${wins}`);
    this.cupName.text = ModeDataMgr.getArenaRewardByWin(arena.ArenaType, wins)?.Name;
    playThenLoop(this.shine, 'UI/arenaupgradwin/jjc_cup_shine');
  }
}
