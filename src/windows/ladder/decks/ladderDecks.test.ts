/*
 * Checks which places slotsOf builds for a ladder record, then plays the deck window through taps
 * against the test server. Decks are added and replaced, a save is refused, and the screen is
 * resized while the window is open. The outcome is read from the nodes on screen, the requests
 * sent and the player's own record.
 */
import { expect, test } from 'vitest';
import { host, stage } from '#engine';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { canPress, finger, nodeNamed, pass, sent, server, signIn, tap, tapTwice, useGame } from '#src/testing.ts';
import { HeroItemComp } from '#src/ui/heroes/heroItemComp.ts';
import { LadderHeroItemComp } from '#src/ui/heroes/ladderHeroItemComp.ts';
import { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { allNamed, tapNth, windowOnTop } from '#src/windows/deck/testing.ts';
import { DUO_LADDER, openLadder, ownRecord, startSight } from '../testing.ts';
import { slotsOf } from './ladderSlots.ts';

useGame();

const DUO = 2;

test('a ladder shows its decks, the places that the rank opens, and the ranks that open the rest', () => {
  signIn();
  const record = ownRecord(DUO);
  const [deck] = record.used_decks;
  // Repeats one deck to reach the wanted count, then turns a place into 'deck', 'free' or the rank
  // that opens it.
  const sight = (rank: number, count: number, ladder_type = DUO) =>
    slotsOf({ ...record, ladder_type, rank, used_decks: Array(count).fill(deck) }).map((slot) =>
      slot.deck ? 'deck' : slot.isLocked ? slot.rank : 'free',
    );
  // At rank 1 four places are open, so the other four of eight are locked and name the ranks 4, 7,
  // 10 and 15.
  expect(sight(1, 0)).toEqual(['free', 'free', 'free', 'free', 4, 7, 10, 15]);
  expect(sight(8, 1, 3)).toEqual(['deck', 'free', 'free', 10, 15]);
  // After a fall in rank all decks stay.
  expect(sight(1, 5)).toEqual([...Array(5).fill('deck'), 4, 7, 10]);
});

test('two decks are added, one is replaced, and the start button wakes up', () => {
  signIn('rich');
  openLadder(DUO_LADDER);
  expect(startSight()).toMatchObject({
    usable: false,
    notes: ['ladderDeckError', '请在天梯卡组中配置6个卡组，才能进行比赛'],
  });

  tap('天梯卡组');
  // Four decks stand at the start. The double tap on save must send one request, so five decks go
  // with one request and six with two.
  for (const count of [5, 6]) {
    nodeNamed('list').component(ListViewCtrl)?.scrollToBottom();
    tapNth('addDeck', 0, 1);
    tapTwice('save');
    expect([allNamed('edit').length, sent('CReqLadderAddNewDeck').length]).toEqual([count, count - 4]);
  }
  expect(allNamed('addDeck')).toEqual([]);

  const before = ownRecord(DUO).used_decks.map(({ hero_id }) => hero_id);
  nodeNamed('list').component(ListViewCtrl)?.scrollToTop();
  tapNth('replace', 0, 1);
  const heads = nodeNamed('heroes').componentsBelow(LadderHeroItemComp);
  const free = heads.find(({ heroId }) => !before.includes(heroId))!.heroId;
  tap(`hero_${before[1]}`);
  // Who stands in another deck can't be chosen.
  expect(nodeNamed('chosen').componentBelow(HeroItemComp)?.heroId).toBe(before[0]);
  tap(`hero_${free}`);
  tap('save', 1);
  expect(ownRecord(DUO).used_decks.map(({ hero_id }) => hero_id)).toEqual([free, ...before.slice(1)]);

  // Closing refuses input while the panel slides out, so this quick tap on replace must not open
  // an editor over the ladder window.
  finger.tap(nodeNamed('close'));
  tapNth('replace', 0, 1);
  expect(windowOnTop()).toBe('ladderWin');
  expect(startSight()).toMatchObject({ usable: true, notes: [] });
});

test('a hero without a full deck can not be saved, and a refusal leaves the places as they were', () => {
  signIn('rich');
  openLadder(DUO_LADDER);
  tap('天梯卡组');
  server.answerNext('CReqLadderAddNewDeck', 10222);
  tapNth('addDeck', 0, 1);
  tap('save', 1);
  expect([windowOnTop(), allNamed('edit').length]).toEqual(['ladderDecksWin', 4]);

  // Cuts the player's own decks in place to at most seven cards, too few for a save.
  for (const deck of UserDataMgr.deckData.getAllDeck()) deck.cards.splice(7);
  tapNth('addDeck', 0, 1);
  expect(canPress('save')).toBe(false);
});

test('a phone that is unfolded keeps the way out of the decks on its screen', () => {
  host.profile = 'phone';
  stage.resize(852, 393);
  signIn('rich');
  openLadder(DUO_LADDER);
  tap('天梯卡组');
  stage.resize(800, 715);
  pass(0.1);
  // World x counts from the middle of the stage, so half its width is the right border.
  const { x, width } = nodeNamed('close').worldBox();
  expect(x + width).toBeLessThan(stage.world.width / 2);
});
