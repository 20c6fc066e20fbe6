/*
 * Shows the entrances of the adventure scene and keeps the treasury's state current on one of
 * them. `onTick` works out that state anew each second from the stored data, and once more when
 * the window is enabled. The campaign opens only for a player who has a spirit, and closing leads
 * back to the lobby.
 */
import type { Label } from '#engine';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { DateUtils } from '#src/shell/dateUtils.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import type { ModeSpine } from '#src/windows/lobby/modeSpine.ts';

/** Leads from the adventure's scene to the campaign, to the spirits and to what they do. */
export class AdventureWin extends BaseWindow {
  wsqzSpine!: ModeSpine;
  yldSpine!: ModeSpine;
  ylyzSpine!: ModeSpine;
  bkSpine!: ModeSpine;
  /** How long the treasury goes on filling. */
  bkStatuText!: Label;
  /** Says that it is full. */
  bkComplete!: Label;

  override isFullScreen = true;
  override hideBanner = true;
  override black = 'popup/bg/bg/spriteFrame';

  override show() {
    AudioMgr.inst.playUIEffect('ui_match');
    GameCore.on(GameCore.SECOND_TICK, this.onTick, this);
  }
  override start() {
    for (const spine of [this.wsqzSpine, this.yldSpine]) spine.playButtonEff(false);
    for (const spine of [this.ylyzSpine, this.bkSpine]) spine.playButtonEff(true);
  }
  override onEnable() {
    super.onEnable();
    // Ticks are skipped while the window is hidden, so the text is brought up to date here instead
    // of at the next second.
    this.onTick();
  }

  clickWsqz() {
    if (UserDataMgr.spiritData.spiritCount) WinMgr.showWin(WinMgr.LandWin, WinMgr.Hide);
    else GameCore.addActionInfo(words_ch.wsqz_nospirit_prompt);
  }
  clickHeroSpirit() {
    WinMgr.showWin(WinMgr.HeroSpiritListWin, WinMgr.Hide);
  }
  /** Both are locked. */
  clickYuanzheng() {}
  clickBaoku() {}

  override onClose(withSound?: unknown) {
    super.onClose(withSound);
    GameCore.gotoLobby();
  }

  private onTick() {
    if (!this.node.activeInTree) return;
    const treasury = UserDataMgr.spiritData.treasuryData;
    // Without treasury data or a spirit in it there is no guard, and both texts are emptied.
    const isGuarded = !!treasury?.spirit_id;
    const isFull = isGuarded && treasury.is_reach_reward_accum_time;
    this.bkStatuText.node.active = isGuarded;
    this.bkComplete.text = isFull ? words_ch.treasuryGuardTimeup : '';
    this.bkStatuText.text = '';
    if (!isGuarded || isFull) return;
    // The time since the last collection is taken off the maximum: 3600 with 600 passed leaves
    // 3000. Should 4000 have passed, the result is -400 and is shown as 0.
    const left = treasury.max_reward_accum_time - (GameCore.serverTimeStamp - treasury.last_get_reward_time);
    const time = DateUtils.timeRemainDesc2(Math.max(0, left));
    this.bkStatuText.text = StringUtils.Format(words_ch.treasuryGuardCountdown_label, time);
  }
}
