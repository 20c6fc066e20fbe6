import { Component } from '#engine';
import { UserConfMgr } from '#src/data/config/userConfMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { HandlerData } from '#src/shell/handlerData.ts';
import { LocalDataMgr } from '#src/shell/localDataMgr.ts';
import { TaskQueueHand } from '#src/shell/taskQueue.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import type { FunctionButtons } from './functionButtons.ts';

/** The lower, the sooner. */
const PRIORITY = { guild: 0, animation: 0, level: 1, unlock: 100, gift: 1000, bottomBar: 9999 };
/** The light of an unlocking is seen before the next window covers it. */
const FLIGHT_SECONDS = 0.5;

const isLevelUpDue = () => !!GameCore.myUserData?.levelUpgradeInfo;
const isGuildJoinDue = () => UserDataMgr.guildData.isJoin;
function isGiftDue() {
  const gift = UserDataMgr.activityData.hasTiggerGift;
  // Its window stores the gift that it has shown.
  return gift > 0 && gift !== LocalDataMgr.getStorageValue(LocalDataMgr.Tigger_Gift);
}

/** What has happened while the player was away from the lobby, shown one thing after the other. */
export class EntryQueue extends Component {
  functions!: FunctionButtons;

  private readonly tasks = new TaskQueueHand();
  /** Ends the task of an unlocking whose light is on its way. */
  private afterFlight: (() => void) | undefined;

  get isIdle(): boolean {
    return this.tasks.getCurTaskFinsh() && !this.tasks.getTaskLength();
  }
  clear() {
    this.tasks.clearTask();
    this.afterFlight = undefined;
  }
  override onDisable() {
    this.clear();
  }

  /** Queues all that is due now, and the scene's return animation if there is one. They begin with the next step. */
  run(playAnimation?: () => void) {
    if (this.isIdle) this.functions.catchUp();
    this.queueWindow(isGiftDue, WinMgr.ACTIVITYTIGGER, WinMgr.Hide, PRIORITY.gift);
    if (UserDataMgr.instance.guideData.isFinishAll) this.queueUnlocks();
    this.queueWindow(isLevelUpDue, WinMgr.levelUpgradeWin, WinMgr.None, PRIORITY.level);
    this.queueWindow(isGuildJoinDue, WinMgr.GuildJoinWin, WinMgr.None, PRIORITY.guild);
    this.queueStep(() => this.functions.arrangeBottomBar(), PRIORITY.bottomBar);
    if (playAnimation) this.queueStep(() => this.scheduleOnce(playAnimation), PRIORITY.animation);
    this.scheduleOnce(this.begin);
  }

  /**
   * Each window that closes brings a run of its own. It must neither cut an unlocking's flight short, nor open a window
   * over the one that has followed in the meantime.
   */
  private begin() {
    const isShowing = WinMgr.hasPopup && !this.tasks.getCurTaskFinsh();
    if (!this.afterFlight && !isShowing) this.tasks.AutoExecuteNextTask();
  }

  private queueUnlocks() {
    const player = UserDataMgr.instance;
    for (const id of UserConfMgr.getFuncIds()) {
      const { LevelOpen = 0, isPopWin } = UserConfMgr.getFunctionOpenById(id) ?? {};
      if (LevelOpen > (GameCore.myUserData?.level ?? 0) || player.checkIsFunctionOpen(id)) continue;
      player.openFuncByType(id);
      if (isPopWin) this.tasks.pushTask((done) => this.announceUnlock(id, done), PRIORITY.unlock);
      else this.queueStep(() => this.functions.functionBtnOpen(id), PRIORITY.unlock);
    }
  }

  private announceUnlock(id: number, done: () => void) {
    const closed = () => {
      // A scene that ends closes its windows too.
      if (!GameCore.currentScene) return;
      this.functions.functionBtnOpen(id);
      this.afterFlight = done;
      this.scheduleOnce(this.endFlight, FLIGHT_SECONDS);
    };
    WinMgr.showWin(WinMgr.levelFuncOpenWin, WinMgr.Hide, new HandlerData(closed), id);
  }

  private endFlight() {
    const done = this.afterFlight;
    this.afterFlight = undefined;
    done?.();
  }

  /** The queue goes on when that window has closed. */
  private queueWindow(isDue: () => boolean, path: string, flag: number, priority: number) {
    if (!isDue()) return;
    this.tasks.pushTask((done) => {
      // A scene that ends closes its windows too, and has no queue any more.
      const closed = new HandlerData(() => GameCore.currentScene && done());
      // Asked again at its turn: two runs may have queued it, and it is shown once.
      if (!isDue() || !WinMgr.showWin(path, flag, closed)) done();
    }, priority);
  }
  /** The queue goes on at once. */
  private queueStep(step: () => void, priority: number) {
    this.tasks.pushTask((done) => {
      step();
      done();
    }, priority);
  }
}
