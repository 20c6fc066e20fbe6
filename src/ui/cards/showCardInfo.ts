import type { Node } from '#engine';
import type { CardReference } from '#src/windows/cards/cardInfoWin.ts';
import { WinMgr } from '../window/winMgr.ts';

/** Opens a card's information, only to be read. The card flies out of this view, from the size at which it is shown. */
export function showCardInfo(card: CardReference, { x, y, parent, width, scaleX }: Node) {
  WinMgr.showWin(WinMgr.CARDINFO, WinMgr.None, card, undefined, false, { x, y }, parent, width * scaleX);
}
