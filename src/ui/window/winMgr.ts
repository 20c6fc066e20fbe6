import type { Node } from '#engine';
import type { ShowItemData } from '#src/data/player/showItemData.ts';
import type { DuelCardWin } from '#src/windows/battlewin/duelCardWin.ts';
import type { ConfirmButtonData } from './confirmButtonData.ts';
import { queueGain, showGain } from './gainChain.ts';
import { UNNAMED_WINDOWS } from './windowPaths.ts';
import { WindowStack } from './windowStack.ts';
import type { ArgumentsOf } from './windowTypes.ts';

/** What `showWin` takes for the window of that name. */
type For<Name extends keyof typeof WindowStack> = ArgumentsOf<(typeof WindowStack)[Name]>;

/** Opens, stacks, queues and closes every window. Here stand the windows that have an opener of their own. */
export class WinMgr extends WindowStack {
  /** Asks a question, in rich text; gives the dialog's node. */
  static showConfirm(...args: ArgumentsOf<typeof UNNAMED_WINDOWS.confirm>): Node | undefined {
    return WinMgr.openDialog(UNNAMED_WINDOWS.confirm, 'confirmWin', args);
  }
  /** Shows an agreement; gives the dialog's node. */
  static showPrivacy(
    content: string,
    confirm?: ConfirmButtonData,
    cancel?: ConfirmButtonData,
    showClose = true,
    title = '',
  ): Node | undefined {
    return WinMgr.openDialog(UNNAMED_WINDOWS.privacy, 'privacysWin', [content, confirm, cancel, showClose, title]);
  }
  /** Presents what the player has gained. */
  static showGetItemWin(gain: ShowItemData) {
    showGain(gain);
  }
  /** The same, in windows of its own; without `reset` they wait for those that were queued before. */
  static initGetItemShow(gain: ShowItemData, reset = true) {
    queueGain(gain, reset);
  }

  // ---- windows that don't open on top of themselves ----

  static showBattleinfoNatvie(...args: For<'BattlingInfoWin'>) {
    showUnlessOnTop(WinMgr.BattlingInfoWin, args);
  }
  static showBeInvite(...args: For<'TALBEBEINVITE'>) {
    showUnlessOnTop(WinMgr.TALBEBEINVITE, args);
  }
  static showTableSearch(...args: For<'TALBESEARCH'>) {
    showUnlessOnTop(WinMgr.TALBESEARCH, args);
  }
  static showChatWin() {
    showUnlessOnTop(WinMgr.CHAT, []);
  }
  static showFriendWinPC(...args: For<'FRIEND_WIN_PC'>) {
    showUnlessOnTop(WinMgr.FRIEND_WIN_PC, args);
  }
  static showTrumpetWinPC() {
    showUnlessOnTop(WinMgr.TRUMPETWIN, []);
  }

  // ---- the choices of a battle ----

  static openSelectHero(...args: For<'SELECTHEROWIN'>) {
    showAlone(WinMgr.SELECTHEROWIN, args);
  }
  /** One window for both kings: the question to the second sets its countdown anew. */
  static showFigureInfo(...args: For<'FIGUREINFOWIN'>) {
    const open = WinMgr.getWin(WinMgr.FIGUREINFOWIN);
    if (open) open.countFrom(args[0]);
    else WinMgr.showWin(WinMgr.FIGUREINFOWIN, WinMgr.Hide, ...args);
  }
  // What lies above one of these, such as the choice of a deck, mustn't cost the player the window.
  static openSelecBest1V1(...args: For<'SELECTHEROWIN1V1'>) {
    if (!WinMgr.getWin(WinMgr.SELECTHEROWIN1V1)) showAlone(WinMgr.SELECTHEROWIN1V1, args);
  }
  static openSelectHero2V2(...args: For<'SELECTHEROWIN2V2'>) {
    if (WinMgr.getWin(WinMgr.SELECTHEROWIN2V2) || WinMgr.getWin(WinMgr.SELECTHEROWINBest2V2)) return;
    showAlone(WinMgr.SELECTHEROWIN2V2, args);
  }
  static openSelectHeroBest2V2(...args: For<'SELECTHEROWINBest2V2'>) {
    if (!WinMgr.getWin(WinMgr.SELECTHEROWINBest2V2)) showAlone(WinMgr.SELECTHEROWINBest2V2, args);
  }
  static openSelectCard(...[first, second, third = 0]: For<'Battle_selectCardWin'>) {
    showAlone(WinMgr.Battle_selectCardWin, [first, second, third]);
  }
  /**
   * After a refusal the same duel is asked again: its window stays as it is. The card is chosen in the own hand, which
   * nothing may cover.
   */
  static showDuelCard(...args: For<'duelCardWin'>) {
    const open = WinMgr.getWin(WinMgr.duelCardWin);
    if (!open || open.isDecided) showAlone(WinMgr.duelCardWin, args);
  }
  static updateDuelCardWin(...args: Parameters<DuelCardWin['updateInfo']>) {
    WinMgr.getWin(WinMgr.duelCardWin)?.updateInfo(...args);
  }
}

function showUnlessOnTop(path: string, args: unknown[]) {
  if (!WinMgr.isPopWin(path)) WinMgr.showWin(path, WinMgr.None, ...args);
}

function showAlone(path: string, args: unknown[]) {
  WinMgr.clear();
  WinMgr.showWin(path, WinMgr.None, ...args);
}
