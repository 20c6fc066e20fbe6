import { GameCore } from '#src/shell/gameCore.ts';
import { enterLobby, finger, nodeNamed, pass, shownBelow, tap } from '#src/testing.ts';
import { BuildCardComp } from '#src/ui/cards/buildCardComp.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';

/** He has three recommendations; `normal` lacks a card of the second. */
export const MONKEY = 14;

/** Signs in and opens the deck window on a hero; gives the account as the server has it. */
export function openDecks(heroId = MONKEY, account = 'normal') {
  const held = enterLobby(account);
  WinMgr.showWin(WinMgr.BUILDWIN, WinMgr.None, heroId);
  pass(0.5);
  return held;
}

export const allNamed = (name: string) => shownBelow(GameCore.popupLayer!).filter((node) => node.name === name);

export function tapNth(name: string, index: number, seconds = 0.5) {
  finger.tap(allNamed(name).at(index)!);
  pass(seconds);
}

/** In the order in which a player reads them. */
export const cardViewsIn = (name: string) =>
  nodeNamed(name)
    .componentsBelow(BuildCardComp)
    .sort((a, b) => b.node.y - a.node.y || a.node.x - b.node.x);
export const cardsIn = (name: string) => cardViewsIn(name).map((view) => view.cardId);

export const windowOnTop = () => WinMgr.lastPopup?.name;

/** Opens the deck window and, from there, the editor on a hero's first deck. */
export function openEditor(heroId = MONKEY, account = 'normal') {
  const held = openDecks(heroId, account);
  tap('edit');
  return { ...held, deck: held.data.deck_data.decks.find((deck) => deck.hero_id === heroId)! };
}

/** As the button of a card's information does. */
export const add = (id: number) => GameCore.emit(GameCore.BUILD_UPDATE_CARD, id, true, [2.5, { x: 0, y: 86 }]);
export const remove = (id: number) => GameCore.emit(GameCore.BUILD_UPDATE_CARD, id, false);
