import type { Node } from '#engine';
import { gameconf } from '#proto';
import { ModeDataMgr } from '#src/data/config/modeDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { TableDataMgr } from '#src/data/tableDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { GuideIndexedId, ModeFilterType } from '#src/shell/gameEnum.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { SceneBase } from '#src/shell/scene/sceneBase.ts';
import { ViewUtil } from '#src/shell/view/viewUtil.ts';
import { showVipPage } from '#src/ui/goods/offerRecharge.ts';
import type { ArgumentsOf } from '#src/ui/window/windowTypes.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import type { EntryQueue } from './entryQueue.ts';
import type { FunctionButtons } from './functionButtons.ts';
import type { LobbyHeader } from './lobbyHeader.ts';
import type { ModeSpine } from './modeSpine.ts';

const ARENA_MODE = 4;
const NO_PASS_SEASON = 11005;

/** Where a player stands between games: it receives them, and its buttons lead to all the rest. */
export class LobbyScene extends SceneBase {
  header!: LobbyHeader;
  functions!: FunctionButtons;
  entry!: EntryQueue;

  matchLadderNode!: ModeSpine;
  matchNode!: ModeSpine;
  jjcNode!: ModeSpine;
  /** For developers: both books behind one button. */
  bookMenu!: Node;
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

  // ---- arriving and coming back ----

  override onLoad() {
    super.onLoad();
    this.functions.init();
    this.updateBannerView();
    GameCore.clearActionInfo();
  }

  override start() {
    super.start();
    // Left by a trial that never began, it would lead the next match into the workshop.
    if (!TableDataMgr.instance.isInTable) TableDataMgr.instance.lastGameData = undefined;
    this.foldBookMenu();
    GameCore.on(GameCore.NOTIFY_LOBBYSCENEBASE, this.foldBookMenu, this);
    GameCore.on(GameCore.NOTIFY_BACK_LOBBYSCENE, this.updatePopWin, this);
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

  private joinTutorial() {
    const guide = UserDataMgr.instance.guideData;
    // Without a player the progress says "unfinished" too.
    if (!GameCore.isLogin || guide.isFinishAll) return;
    if (!guide.currentIndexedId) guide.gotoNext();
    const { match4_1, match7_1, eb3_1, eb6_1, recruitcard1, recruithero1, end } = GuideIndexedId;
    for (const step of [match4_1, match7_1]) guide.checkAndAddGuide(this.matchBtnNode, step);
    for (const step of [eb3_1, eb6_1]) guide.checkAndAddGuide(this.editBtnNode, step);
    for (const step of [recruitcard1, recruithero1]) guide.checkAndAddGuide(this.recruitNode, step);
    guide.checkAndAddGuide(this.guideBook, end);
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

  // ---- buttons ----

  showUser() {
    this.open(WinMgr.USER, WinMgr.None);
  }
  showSignin() {
    this.open(WinMgr.SIGNIN, WinMgr.None);
  }
  showDailyQuest() {
    this.open(WinMgr.QUEST, WinMgr.None);
  }
  showBattlePass() {
    if (UserDataMgr.bpData.currentSeasonData) this.open(WinMgr.BATTLEPASS, WinMgr.None);
    else GameCore.showErrorMsg(NO_PASS_SEASON);
  }
  showShop() {
    this.open(WinMgr.SHOP, WinMgr.None);
  }
  showBag() {
    this.open(WinMgr.BAG, WinMgr.None);
  }
  showRank() {
    this.open(WinMgr.RANK, WinMgr.None);
  }
  showBuild() {
    this.open(WinMgr.BUILDWIN, WinMgr.None);
  }
  showBook() {
    this.open(WinMgr.BOOKWIN, WinMgr.None);
  }
  showIllustratedBook() {
    this.open(WinMgr.ILLUSTRATEDBOOK, WinMgr.None);
  }
  showSocial() {
    this.open(WinMgr.SOCIAL, WinMgr.None);
  }
  showChat() {
    this.open(WinMgr.CHAT, WinMgr.None);
  }
  showMail() {
    this.open(WinMgr.MAIL, WinMgr.Hide);
  }
  showSetting() {
    this.open(WinMgr.SETTING, WinMgr.Hide);
  }
  onClickAnnounce() {
    this.open(WinMgr.AnnounceWin, WinMgr.Hide);
  }
  showVipCtrl() {
    this.moveOn();
    showVipPage();
  }
  showActivity() {
    this.open(WinMgr.ACTIVITYCENTER, WinMgr.Hide);
  }
  showFirstActivity() {
    this.open(WinMgr.ACTIVITYFIRSTCHARGE, WinMgr.Hide);
  }
  showSevenActivity() {
    this.open(WinMgr.ACTIVITYSEVENSHOP, WinMgr.Hide);
  }
  showTiggerActivity() {
    this.open(WinMgr.ACTIVITYTIGGER, WinMgr.Hide);
  }
  showGuild() {
    this.open(UserDataMgr.guildData.entryWindow, WinMgr.None);
  }
  showRecruit() {
    const { RCTBuildCard, RCTHero } = gameconf.RecruitCategoryType;
    this.open(
      WinMgr.RECRUIT,
      WinMgr.Hide,
      UserDataMgr.instance.guideData.currentIsRecruitCard ? RCTBuildCard : RCTHero,
    );
  }
  // These two let the waiting pop-ups come.
  clickZSL() {
    WinMgr.showWin(WinMgr.ZSLWin, WinMgr.None);
  }
  showBaoDian() {
    WinMgr.showWin(WinMgr.GUIDEBOOK, WinMgr.None);
  }
  onClickMenu() {
    AudioMgr.inst.playClick();
    if (!GameCore.isDebug) return this.showIllustratedBook();
    this.entry.clear();
    this.bookMenu.active = !this.bookMenu.active;
  }

  showNormal() {
    this.moveOn();
    this.matchNode.playClick(() => WinMgr.showWin(WinMgr.MODESELECTWIN, WinMgr.None, ModeFilterType.COMMMON));
  }
  showLadder() {
    this.moveOn();
    this.matchLadderNode.playClick(() => WinMgr.showWin(WinMgr.MODESELECTWIN, WinMgr.None, ModeFilterType.LADDER));
  }
  showJJC() {
    this.moveOn();
    this.jjcNode.playClick(() => WinMgr.showWin(WinMgr.LADDERWIN, WinMgr.None, ARENA_MODE));
  }
  showPve() {
    this.moveOn();
    GameCore.gotoAdventure();
  }
  clickWorkShop() {
    this.moveOn();
    GameCore.gotoWorkShop();
  }

  private open<Path extends string>(path: Path, flag: number, ...args: ArgumentsOf<Path>) {
    this.moveOn();
    WinMgr.showWin(path, flag, ...args);
  }
  /** The player has chosen something: no pop-up is to come in between. */
  private moveOn() {
    this.entry.clear();
    this.foldBookMenu();
  }
  private foldBookMenu() {
    this.bookMenu.active = false;
  }
}
