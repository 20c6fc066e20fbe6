import type { Node } from '#engine';
import type { gameconf } from '#proto';
import type { CardReference } from '#src/windows/cards/cardInfoWin.ts';
import { WinMgr } from '../window/winMgr.ts';

/**
 * Opens a card's information. The card flies out of this view, from the size at which it is shown. With the cards of a
 * deck that is being edited, a button adds it to them or takes it out; with the arena that offers the card, it picks it.
 */
export function showCardInfo(
  card: CardReference,
  { x, y, parent, width, scaleX }: Node,
  deck?: readonly number[],
  isEdited = !!deck,
  arenaType?: gameconf.GameArenaType,
) {
  WinMgr.showWin(WinMgr.CARDINFO, WinMgr.None, card, deck, isEdited, { x, y }, parent, width * scaleX, arenaType);
}
