/*
 * Opens the deck choice in both of its modes and checks which decks are listed and what a
 * confirmation sends. Spies stand in for the two requests, so their recorded arguments are what
 * gets compared.
 */
import { expect, test, vi } from 'vitest';
import { gamedef } from '#proto';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { TableDataMgr } from '#src/data/tableDataMgr.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { nodeNamed, pass, signIn, tap, useGame } from '#src/testing.ts';
import { SelectBuildItemComp } from '#src/ui/cards/selectBuildItemComp.ts';
import { textsOf } from '#src/ui/testing.tsx';
import { WinMgr } from '#src/ui/window/winMgr.ts';

useGame();

const deck = (id: number, hero_id: number, size = 8) =>
  gamedef.Deck.create({ id, hero_id, is_common: !hero_id, cards: Array(size).fill(1) });

test("the profile is offered the heroes' full decks by hero, and a double tap sends one", () => {
  signIn();
  const request = vi.spyOn(WebSocketMgr.instance, 'ReqSetShowDeck').mockImplementation(() => {});
  UserDataMgr.deckData.clear();
  UserDataMgr.deckData.addDecks([deck(1, 0), deck(2, 5), deck(3, 2, 7), deck(4, 2)]);
  const win = WinMgr.showWin(WinMgr.SELECT_BUILD, WinMgr.None, undefined, undefined, undefined, true);
  pass(0.5);
  // Deck 1 is common and deck 3 holds 7 cards, so both drop out. Sorting by hero then puts deck 4
  // (hero 2) before deck 2 (hero 5).
  expect(win?.ctrl.items.map(({ name }) => name)).toEqual(['deck_4', 'deck_2']);
  tap('deck_2');
  tap('confirm', 0.05);
  tap('confirm');
  // Two taps, one request: the second must not send deck 2 again.
  expect(request.mock.calls).toEqual([[2]]);
});

test("in a casual match of four the common deck is announced with the opener's hero", () => {
  signIn();
  const request = vi.spyOn(WebSocketMgr.instance, 'ReqPreSelectHero').mockImplementation(() => {});
  vi.spyOn(TableDataMgr, 'is2v2normal', 'get').mockReturnValue(true);
  WinMgr.showWin(WinMgr.SELECT_BUILD, WinMgr.None, undefined, undefined, [deck(1, 0)], false, 5);
  pass(0.5);
  const row = nodeNamed('deck_1').component(SelectBuildItemComp)!;
  tap('deck_1');
  tap('confirm', 0.05);
  // Deck 1 has hero_id 0, so the 5 handed over on opening goes out in its place.
  expect(request.mock.calls).toEqual([[5, 1]]);

  // A record without a single match must give 0%, not the result of dividing by zero.
  row.heroRecord = { hero_id: 2, build_cards: [1], total_count: 0, win_count: 0 };
  expect([textsOf(row.seasonInfoNode).at(-1), row.cards.children.length]).toEqual(['0%', 1]);
});
