/*
 * Turns taps on the lobby into windows or other scenes. Most handlers go through open, which first
 * clears the queue of waiting pop-ups and folds the book menu, then hands path, flag and arguments
 * to WinMgr. The ways to play clear the queue at once too, but show their window only from the
 * callback of the click animation. LobbyScene extends this class and shares its queue and its
 * menu.
 */
import type { Node } from '#engine';
import { gameconf } from '#proto';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { ModeFilterType } from '#src/shell/gameEnum.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { showVipPage } from '#src/ui/goods/offerRecharge.ts';
import { SceneBase } from '#src/ui/scene/sceneBase.ts';
import type { ArgumentsOf } from '#src/ui/window/windowTypes.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import type { EntryQueue } from './entryQueue.ts';
import type { ModeSpine } from './modeSpine.ts';

const ARENA_MODE = 4;
const NO_PASS_SEASON = 11005;

/** The lobby's buttons, each of which leads somewhere. */
export class LobbyDoors extends SceneBase {
  entry!: EntryQueue;

  matchLadderNode!: ModeSpine;
  matchNode!: ModeSpine;
  jjcNode!: ModeSpine;
  /** For developers: both books behind one button. */
  bookMenu!: Node;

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
    // Without a season only a message shows, and the waiting pop-ups stay in the queue, since open
    // is not reached.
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
    // showVipPage does not pass through open, so the queue has to be cleared here.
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
    // The guild data chooses the window, so the path is read anew at each tap.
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
    // Clears the queue without moveOn, which would also fold the menu: the toggle below would then
    // find it closed each time and could never close it.
    this.entry.clear();
    this.bookMenu.active = !this.bookMenu.active;
  }

  showNormal() {
    // Runs before the animation, not in its callback, or a waiting pop-up could appear while the
    // click still plays.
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

  /**
   * The type of the further arguments follows from the path, so a window that takes a mode or a
   * category is checked at the call.
   */
  private open<Path extends string>(path: Path, flag: number, ...args: ArgumentsOf<Path>) {
    this.moveOn();
    WinMgr.showWin(path, flag, ...args);
  }
  /** The player has chosen something: no pop-up is to come in between. */
  private moveOn() {
    this.entry.clear();
    this.foldBookMenu();
  }
  protected foldBookMenu() {
    this.bookMenu.active = false;
  }
}
