// For tests of the ladder window, in a file that has called `useGame()`.
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { nodeNamed, pass, shownBelow } from '#src/testing.ts';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { plain, textsOf } from '#src/ui/testing.tsx';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import type { LadderWin } from './ladderWin.ts';

/**
 * These are ids of modes, to be passed to `openLadder`; `ownRecord` takes a ladder type instead.
 */
export const [CASUAL, ARENA, FACTIONS, DUO_LADDER, DUO, SOLO_LADDER] = [3, 4, 5, 6, 7, 15];
const NOTES = ['noCommonDeck', 'deckError', 'ladderDeckError', 'punishTip'];

export const ladderWin = () => WinMgr.getWin(WinMgr.LADDERWIN) as LadderWin;
/**
 * Needs an open ladder window, as it searches the nodes shown below it.
 */
export const ladderShows = (name: string) => shownBelow(ladderWin().node).some((node) => node.name === name);

export function openLadder(modeId: number) {
  WinMgr.showWin(WinMgr.LADDERWIN, WinMgr.None, modeId);
  // Lets a second pass, so that tests find the window opened.
  pass(1);
}

export function ownRecord(ladderType = 1) {
  const record = UserDataMgr.ladderData.getLadderDataCurrentSeason(ladderType);
  // Stops the test with a clear message instead of handing on `undefined`.
  if (!record) throw new Error(`no record of ladder ${ladderType}`);
  return record;
}

/** The start button's words, whether it can be used, and all notes round it. */
export function startSight() {
  const button = nodeNamed('startMatch');
  // The texts of the condition count only while it is shown.
  const condition = ladderShows('condition') ? textsOf(nodeNamed('condition')) : [];
  return {
    says: textsOf(button).join(' '),
    usable: button.component(CommonBtn)?.interactable,
    notes: [...NOTES.filter(ladderShows), ...condition.map(plain)],
  };
}
