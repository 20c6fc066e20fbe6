/*
 * Decides which side buttons the ladder window offers for a mode, and opens the windows behind
 * them. showMode keeps the selected mode and shows the entries that suit it; click handlers read
 * that kept mode, so showMode has to run whenever the selection changes. showRules is separate and
 * marks the deck button whose decks are lacking.
 */
import { Component, type Node } from '#engine';
import { ModeDataMgr } from '#src/data/config/modeDataMgr.ts';
import { UserDataWarningType } from '#src/shell/gameEnum.ts';
import type { WarningComponent } from '#src/ui/display/warningComponent.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { rulePicturesOf } from '../battlewin/bossStudyWin.ts';
import type { SelectedMode } from './modeDataComp.ts';
import type { StartState } from './startRules.ts';

/** The buttons at the right of the ladder window, which lead to what belongs to the selected mode. */
export class LadderEntries extends Component {
  ladderDeckNode!: Node;
  ladderDeckErrorNode!: Node;
  ladderHeroNode!: Node;
  ladderTaskNode!: Node;
  taskWarning!: WarningComponent;
  normalDeckNode!: Node;
  deckErrorNode!: Node;
  help!: Node;
  bossBookNode!: Node;

  /**
   * Until showMode is called the zeros mean no mode, no ladder and no season.
   */
  private mode: SelectedMode = { modeId: 0, ladderType: 0, seasonId: 0 };

  showMode(mode: SelectedMode) {
    const { modeId, ladderType } = mode;
    this.mode = mode;
    for (const entry of [this.ladderDeckNode, this.ladderHeroNode, this.ladderTaskNode]) entry.active = !!ladderType;
    if (ladderType) this.taskWarning.setData(UserDataWarningType.ladderTotal, ladderType);
    // A ladder has its own deck entry, and an arena outside a ladder shows neither of the two.
    this.normalDeckNode.active = !ladderType && !ModeDataMgr.isArena(modeId);
    this.bossBookNode.active = ModeDataMgr.isFactionBattle(modeId);
    this.help.active = !!rulePicturesOf(modeId);
  }

  /**
   * `lacks` holds one value, so the two marks never show together.
   */
  showRules({ lacks }: StartState) {
    this.ladderDeckErrorNode.active = lacks === 'ladderDecks';
    this.deckErrorNode.active = lacks === 'commonDeck';
  }

  /**
   * This window takes the season before the ladder type, the two below take them the other way
   * round. Both are numbers, so a swap is easily overlooked.
   */
  showLadderDeck() {
    WinMgr.showWin(WinMgr.DESKWIN, WinMgr.None, this.mode.seasonId, this.mode.ladderType);
  }
  showLadderHero() {
    WinMgr.showWin(WinMgr.LadderHeroWin, WinMgr.None, this.mode.ladderType, this.mode.seasonId);
  }
  onClickTaskView() {
    WinMgr.showWin(WinMgr.LADDERTASKWIN, WinMgr.Hide, this.mode.ladderType, this.mode.seasonId);
  }
  showBuild() {
    WinMgr.showWin(WinMgr.BUILDWIN, WinMgr.Hide);
  }
  showGameRecord() {
    WinMgr.showWin(WinMgr.GAMERECORD, WinMgr.Hide, this.mode.modeId);
  }
  showPubcardBook() {
    WinMgr.showWin(WinMgr.PUBCARD_WIN, WinMgr.None, this.mode.modeId);
  }
  showBossBook() {
    WinMgr.showWin(WinMgr.BOSSPUBCARD_WIN);
  }
  onClickHelp() {
    WinMgr.showWin(WinMgr.BossStudy, WinMgr.None, this.mode.modeId);
  }
}
