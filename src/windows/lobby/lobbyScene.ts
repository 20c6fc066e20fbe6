import { clock, InputBlocker, type InputEvent, type Node } from '#engine';
import { ModeDataMgr } from '#src/data/config/modeDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { TableDataMgr } from '#src/data/tableDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { GuideIndexedId, ModeFilterType } from '#src/shell/gameEnum.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import type { FunctionButtons } from './functionButtons.ts';
import { LobbyDoors } from './lobbyDoors.ts';
import type { LobbyHeader } from './lobbyHeader.ts';

const TOUCH = ['touchStart', 'touchMove', 'touchEnd'];
/** Seconds within which the tutorial's next step shows. */
const LONGEST_GAP = 3;

/** Where a player stands between games: how it receives them, and what waits for them there. */
export class LobbyScene extends LobbyDoors {
  header!: LobbyHeader;
  functions!: FunctionButtons;
  friendNode!: Node;

  // What the tutorial points at.
  matchBtnNode!: Node;
  editBtnNode!: Node;
  recruitNode!: Node;
  guideBook!: Node;

  protected override _bgMusicName = 'lobby';

  /** Off while the windows of a game that has just ended are open. */
  private isNeedPopUpWin = false;
  private isPlayBackAnimtion = true;
  /** The touch under way began between two steps of the tutorial. */
  private isTooQuick = false;
  /** The clock's step at the first such touch since the last step of the tutorial. */
  private gapSince: number | undefined;

  // ---- arriving and coming back ----

  override onLoad() {
    super.onLoad();
    this.functions.init();
    this.updateBannerView();
    GameCore.clearActionInfo();
    for (const type of TOUCH) this.node.on(type, this.keepToTutorial, this, true);
  }

  override start() {
    super.start();
    // Left by a trial that never began, it would lead the next match into the workshop.
    if (!TableDataMgr.instance.isInTable) TableDataMgr.instance.lastGameData = undefined;
    this.foldBookMenu();
    GameCore.on(GameCore.NOTIFY_LOBBYSCENEBASE, this.foldBookMenu, this);
    GameCore.on(GameCore.NOTIFY_BACK_LOBBYSCENE, this.updatePopWin, this);
    // The server may not have heard of the last step that was taken before the line was lost.
    GameCore.onDataRestored(this.joinTutorial, this);
    const reopened = [this.reopenLadder(), this.reopenRoom()];
    this.isNeedPopUpWin = !reopened.includes(true);
    this.joinTutorial();
    // On a desktop the friends are part of the chat.
    this.friendNode.active = GameCore.isNative;
    this.addChat();
    this.updatePopWin();
  }

  override backScene(full = true) {
    this.isNeedPopUpWin = true;
    this.isPlayBackAnimtion = full;
    // No animation follows where the last window to close was a dialog below a full-screen one.
    this.functions.resumeModes();
    this.updatePopWin();
    // Not yet: the tap that has closed the window may also end its step.
    this.scheduleOnce(this.leadOn);
  }
  override playAnimation() {
    super.playAnimation();
    if (this.entry.isIdle) this.functions.playModes();
  }
  override stopAnimtion() {
    this.functions.stopModes();
  }
  override updateVisibility(mask?: number) {
    super.updateVisibility(mask);
    // Behind a dialog that has outlived the window above the lobby, no entrance brings them back.
    if (!mask && WinMgr.hasPopup) this.functions.resumeModes();
  }

  private addChat() {
    const view = GameCore.isNative ? 'prefabs/win/social/mobie/chatView' : 'prefabs/win/social/pc/chatviewPC';
    const chat = ViewUtil.createPrefabNode(view);
    if (chat) this._social?.insertChild(chat, 0);
  }

  private reopenLadder(): boolean {
    const modeId = GameCore.lastMatchModeId;
    const isOpen = !!ModeDataMgr.getModeByid(modeId) && !!WinMgr.showWin(WinMgr.LADDERWIN, WinMgr.None, modeId);
    // Only that window takes the wish to play again: left standing, it would start a search some other time.
    if (!isOpen) GameCore.autoMatch = false;
    return isOpen;
  }

  private reopenRoom(): boolean {
    const { tableInfo, isFromGameExit } = TableDataMgr.instance;
    if (!tableInfo || !isFromGameExit) return false;
    WinMgr.showWin(WinMgr.MODESELECTWIN, WinMgr.None, ModeFilterType.COMMMON);
    return !!WinMgr.showWin(WinMgr.TABLE, WinMgr.Hide);
  }

  // Without a player the progress says "unfinished" too.
  private get isInTutorial(): boolean {
    return GameCore.isLogin && !UserDataMgr.instance.guideData.isFinishAll;
  }

  private joinTutorial() {
    if (!this.isInTutorial) return;
    const guide = UserDataMgr.instance.guideData;
    guide.beginInLobby();
    const { match4_1, match7_1, eb3_1, eb6_1, recruitcard1, recruithero1, end } = GuideIndexedId;
    for (const step of [match4_1, match7_1]) guide.checkAndAddGuide(this.matchBtnNode, step);
    for (const step of [eb3_1, eb6_1]) guide.checkAndAddGuide(this.editBtnNode, step);
    for (const step of [recruitcard1, recruithero1]) guide.checkAndAddGuide(this.recruitNode, step);
    guide.checkAndAddGuide(this.guideBook, end);
  }

  /**
   * Until the next step shows, one tap too many would open a window in which nothing leads on. If none shows, for whatever
   * reason, the lobby is free.
   */
  private keepToTutorial(event: InputEvent) {
    if (event.type === 'touchStart') {
      const guide = this.node.child('guide');
      const isLed = WinMgr.hasPopup || (guide?.active && guide.component(InputBlocker)?.enabled);
      this.gapSince = this.isInTutorial && !isLed ? (this.gapSince ?? clock.step) : undefined;
      this.isTooQuick = this.gapSince !== undefined && clock.since(this.gapSince) < LONGEST_GAP;
    }
    if (this.isTooQuick) event.stopImmediate();
  }

  private leadOn() {
    if (GameCore.isLogin && !WinMgr.hasPopup) UserDataMgr.instance.guideData.beginInLobby();
  }

  private updatePopWin() {
    this.header.updateVipActive();
    if (!this.isNeedPopUpWin) return;
    this.entry.run(this.isPlayBackAnimtion ? () => this.playAnimation() : undefined);
    this.scheduleOnce(this.returnToRoom);
  }

  /** A link may have led from there into the adventure. Without the window nobody could leave his room. */
  private returnToRoom() {
    if (!WinMgr.hasPopup && TableDataMgr.instance.isInRoom) WinMgr.showWin(WinMgr.TABLE, WinMgr.Hide);
  }
}
