/*
 * Plays the deck editor through its buttons and cards against a simulated server, and compares
 * what the window shows with what was sent and stored. Animations and answers need game time,
 * which `pass` and the seconds given to `tap` let go by; many checks stand on purpose between two
 * such steps, while a card still burns or an answer is still due. Most tests start from
 * `openEditor`, with a full deck of eight cards.
 */
import { expect, test } from 'vitest';
import { CardDataMgr } from '#src/data/config/cardDataMgr.ts';
import { bestOwnedLook, cardsToFill, listedCards } from '#src/data/deckRules.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import {
  canPress,
  finger,
  nodeNamed,
  pass,
  receive,
  sent,
  server,
  signIn,
  tap,
  tapTwice,
  toasts,
  useGame,
} from '#src/testing.ts';
import { BuildCardComp } from '#src/ui/cards/buildCardComp.ts';
import { textsOf } from '#src/ui/testing.tsx';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { currentLadders } from '../../../server/ladder.ts';
import { add, cardsIn, cardViewsIn, MONKEY, openDecks, openEditor, remove, tapNth, windowOnTop } from './testing.ts';

useGame();

const ANY = { type: 0, tag: 0, quality: 0 };
const editor = () => WinMgr.getWin(WinMgr.EditBuildWin)!;
const row = (id: number) => CardDataMgr.GetBuildCardData(id)!;
/**
 * The first listed card without the mark of being in the deck, so adding it is a real change.
 */
const freeCard = () => cardViewsIn('owned').find((view) => !view.usedNode.active)!;

/**
 * The way of a player: a tap on the card opens its information, and the button there puts the card
 * in or takes it out. Short `seconds` leave the effect unfinished, so that it can be looked at
 * halfway.
 */
function pressButtonOf(view: BuildCardComp, seconds = 1) {
  finger.tap(view.node);
  pass(0.6);
  tap('btn', seconds);
}

test('a card burns out, another flies in, and the deck is saved once', () => {
  const { deck } = openEditor();
  const [first, ...rest] = deck.cards;
  const [burning] = cardViewsIn('places');
  const added = freeCard().cardId;
  // An unchanged full deck has nothing to save and no room to fill.
  expect([canPress('save'), canPress('fill')]).toEqual([false, false]);

  pressButtonOf(burning, 0.3);
  // The count is down to seven while the card still burns: the deck changes at once, and the
  // picture follows.
  expect([burning.img.burns, burning.img.red < 255, editor().countLabel.text]).toEqual([true, true, '7/8']);
  pass(1);
  expect([cardsIn('places'), burning.img.burns, burning.node.parent]).toEqual([rest, false, undefined]);
  // Editing works on a copy, so the store keeps the first card until a save succeeds.
  expect(UserDataMgr.deckData.getDeck(deck.id)?.cards).toEqual([first, ...rest]);

  pressButtonOf(cardViewsIn('owned').find((view) => view.cardId === added)!, 0.25);
  // A flying copy stands in for the new card, whose own view waits unseen in the eighth place,
  // index 7, until the flight is over.
  expect([cardsIn('flights'), cardViewsIn('places')[7].node.opacity]).toEqual([[added], 0]);
  pass(0.5);
  expect([cardsIn('flights'), cardViewsIn('places')[7].node.opacity]).toEqual([[], 255]);

  tapTwice('save');
  // The second tap falls into the save under way and sends nothing. After the answer the saved
  // state equals the edited one, which turns the button off again.
  expect([sent('CReqUpdateDeck').length, toasts(), canPress('save')]).toEqual([1, ['卡组保存成功!'], false]);
  tap('back');
  expect([windowOnTop(), cardsIn('cards'), deck.cards]).toEqual(['buildWin', [...rest, added], [...rest, added]]);
});

test('the save state changes at once, and cards added during a burn end up in their places', () => {
  const { deck } = openEditor();
  const [a, b, ...rest] = deck.cards;
  const added = freeCard().cardId;
  const positions = () => cardViewsIn('places').map(({ node }) => [node.x, node.y, node.opacity]);
  // Taken before any change, as the measure for where eight cards must stand when every effect is
  // over.
  const atRest = positions();
  remove(a);
  expect(canPress('save')).toBe(true);
  pass(0.1);
  // Still within the burn of `a`, so the places have to close up and take new cards at the same
  // time.
  add(added);
  remove(b);
  pass(0.1);
  add(a);
  pass(1);
  expect([cardsIn('places'), positions()]).toEqual([[...rest, added, a], atRest]);
  remove(added);
  add(b);
  // The deck now holds the six others, then `a` and `b`: the same eight as at the start.
  expect(canPress('save'), 'the same cards in another order').toBe(false);
});

test('a tap takes out a card that the table lacks', () => {
  const { deck } = openEditor();
  const rest = deck.cards.slice(1);
  // A recommendation is taken over unchecked, which makes it a way to get an id without a table
  // row into the deck.
  GameCore.emit(GameCore.NOTIFY_RECOMMEND_CARD, [999999, ...rest]);
  finger.tap(cardViewsIn('places')[0].node);
  pass(1);
  // No information window has opened: the tap itself took the card out, which leaves seven and
  // room to fill.
  expect([windowOnTop(), cardsIn('places'), canPress('fill')]).toEqual(['editBuildWin', rest, true]);
});

test('a refused save can be repeated, and what changes before the answer is still unsaved', () => {
  const { deck } = openEditor();
  const [a, b, ...rest] = deck.cards;
  remove(a);
  // Any code other than 0 counts as a refusal; the draft then keeps its old saved state, and the
  // button stays on.
  server.answerNext('CReqUpdateDeck', 10160);
  tap('save', 1);
  expect([toasts().at(-1), canPress('save'), cardsIn('places')]).toEqual(['卡组保存失败请重试!', true, [b, ...rest]]);
  // No time passes after this tap, so `b` goes out while the answer is still due. The save carried
  // `b`, and the store gets the cards that were sent, not those on screen.
  finger.tap(nodeNamed('save'));
  remove(b);
  pass(1);
  expect([toasts().at(-1), canPress('save')]).toEqual(['卡组保存成功!', true]);
  expect(UserDataMgr.deckData.getDeck(deck.id)?.cards).toEqual([b, ...rest]);
});

// Swapped means eight cards with one exchanged, short means seven. The last number counts the
// update requests: in the last two rows it is the save made before leaving, and there "confirm"
// means to go on editing.
test.each([
  ['swapped', '您未保存构筑卡组', 'confirm', 'buildWin', 1],
  ['swapped', '您未保存构筑卡组', 'cancel', 'buildWin', 0],
  ['short', '是否确定保存', 'confirm', 'buildWin', 1],
  ['short', '是否确定保存', 'close', 'buildWin', 0],
  ['short and saved', '是否要退出', 'confirm', 'editBuildWin', 1],
  ['short and saved', '是否要退出', 'cancel', 'buildWin', 1],
])('leaving a deck that is %s asks "%s"; %s leads to %s', (state, question, button, window, saves) => {
  const { deck } = openEditor();
  const other = freeCard().cardId;
  remove(deck.cards[0]);
  if (state === 'swapped') add(other);
  if (state === 'short and saved') tap('save');
  tap('back');
  expect(textsOf(WinMgr.lastPopup).join()).toContain(question);
  tap(button, 1);
  expect([windowOnTop(), sent('CReqUpdateDeck').length]).toEqual([window, saves]);
});

test('a card whose trial ends leaves the list and the deck, which the player can fill again', () => {
  const { data, deck } = openEditor();
  const [lent, ...others] = deck.cards;
  const { expire_time } = data.heros.find((hero) => hero.expire_time)!;
  // Gives the first card the end of a hero's trial, which the three days on the server's clock
  // then pass.
  Object.assign(data.build_cards.find(({ card_id }) => card_id === lent)!, { expire_time });
  server.world.clock.advance(3 * 86_400);
  pass(0.5);
  expect([cardsIn('places'), cardsIn('owned').includes(lent)]).toEqual([others, false]);
  // Seven cards are left, yet there is nothing to save: the stored deck has lost the card as well.
  expect([canPress('save'), canPress('fill')]).toEqual([false, true]);
  tap('fill');
  tap('save');
  expect(deck.cards).toHaveLength(8);
});

test('the list follows its three filters, and says when nothing is left', () => {
  openEditor(MONKEY, 'rich');
  const qualities = cardsIn('owned').map((id) => row(id).Quality);
  // Best quality first.
  expect(qualities).toEqual(qualities.toSorted().reverse());
  expect(cardsIn('owned')).not.toContain(CardDataMgr.XINSHOUJIAN);
  tap('type_8');
  editor().owned.tagBox.selectedValue = 3;
  editor().owned.qualityBox.selectedValue = 2;
  const found = cardsIn('owned').map((id) => [
    CardDataMgr.getTmplDataBy(id)?.Type,
    row(id).Tags?.includes(3),
    row(id).Quality,
  ]);
  // Each card found becomes one string, and equal ones fall together. An empty list would fail
  // here too, as its set has no entry.
  expect(new Set(found.map(String))).toEqual(new Set(['8,true,2']));

  const weapons = UserDataMgr.buildCardData.buildCardIds.filter((id) => CardDataMgr.getTmplDataBy(id)?.Type === 5);
  // Takes every owned card of type 5 away, so that the filter chosen next finds none.
  receive('CNotifyDeleteBuildCard', { build_card_id: weapons });
  tap('type_5');
  expect(textsOf(nodeNamed('noFlag'))).toEqual(['没有符合条件的构筑卡']);
});

test("twins exclude each other, and another hero's exclusive card can be saved", () => {
  const { deck } = openEditor(MONKEY, 'rich');
  const dynamic = CardDataMgr.BuildCards.find((card) => card.IsDynamic)!.Id;
  const plain = CardDataMgr.getRelativeBuildCard(dynamic);
  const exclusive = CardDataMgr.BuildCards.find((card) => card.ExclusiveHeroId && card.ExclusiveHeroId !== MONKEY)!.Id;
  // Two ids are one card here, with moving and with still art, and the moving one is preferred
  // where both are owned.
  expect(bestOwnedLook(plain)).toBe(dynamic);
  GameCore.emit(GameCore.NOTIFY_RECOMMEND_CARD, [dynamic, exclusive]);
  const used = nodeNamed('owned')
    .componentsBelow(BuildCardComp)
    .filter((view) => view.usedNode.active);
  // The deck holds just the moving twin, but both are marked as used.
  expect(used.map((view) => view.cardId)).toEqual(expect.arrayContaining([plain, dynamic]));
  // Naming the still twin takes out the moving one that is in the deck.
  remove(plain);
  expect(cardsIn('places'), 'moving art goes at once').toEqual([exclusive]);
  tap('fill');
  tap('save');
  // Filling adds behind the cards that are there, so the exclusive card keeps the first place.
  expect([deck.cards.length, deck.cards[0], canPress('fill')]).toEqual([8, exclusive, false]);
});

test("filling takes each kind once and never the tutorial's sword, which is listed only up to its guide", () => {
  signIn('guide:2');
  const dynamic = CardDataMgr.BuildCards.find((card) => card.IsDynamic)!.Id;
  const owned = [dynamic, CardDataMgr.getRelativeBuildCard(dynamic), CardDataMgr.XINSHOUJIAN];
  // Leaves the account with exactly three cards: the twins and the sword.
  UserDataMgr.buildCardData.clear();
  receive('CNotifyUpdateBuildCard', { build_cards: owned.map((card_id) => ({ card_id })) });
  // One card is the whole result: the twins share a template, and the sword is passed over.
  expect(cardsToFill([]).map((id) => row(id).TemplateId)).toEqual([row(dynamic).TemplateId]);
  expect(listedCards(ANY)).toContain(CardDataMgr.XINSHOUJIAN);
  UserDataMgr.instance.guideData.initGuide(3);
  expect(listedCards(ANY)).not.toContain(CardDataMgr.XINSHOUJIAN);
});

test.each([
  ['guide:2', 3000, 4001],
  ['guide:5', 6000, 7001],
])('the tutorial leads %s through the editor and on to the match', (account, guide, next) => {
  const { data } = signIn(account);
  pass(3);
  // Notes the guide's step after each tap. From 3000 these are 3002, 3003, 3004 and 3005, and
  // leaving the editor jumps to 4001.
  const steps = ['备战', 'edit', 'fill', 'save', 'back'].map((name) => {
    tap(name, 3);
    return UserDataMgr.instance.guideData.currentIndexedId;
  });
  expect(steps).toEqual([guide + 2, guide + 3, guide + 4, guide + 5, next]);
  // Filling took every card the account has, and leaving asked no question, as a tutorial under
  // way closes the editor without one.
  expect([WinMgr.hasPopup, data.deck_data.decks[0].cards.length]).toEqual([false, data.build_cards.length]);
});

test('a recommendation replaces the cards, and needs no slot', () => {
  const { data } = openEditor();
  // The limit now equals the number of decks, so a new one would have no slot.
  receive('CNotifyDeckMaxCount', { max_deck_count: data.deck_data.decks.length });
  tap('recommend', 1.5);
  tapNth('use', 0, 1);
  // The cards went into the deck being edited: it counts as changed, and no deck was created.
  expect([windowOnTop(), canPress('save'), sent('CReqCreateDeck')]).toEqual(['editBuildWin', true, []]);
  expect(cardsIn('places')).toEqual(CardDataMgr.getHeroRecommendDecks(MONKEY)?.[0].CardIds);
});

test('unsaved cards outlive a drop that took their save, and can be saved then', () => {
  const { deck, session } = openEditor();
  const [first, ...rest] = deck.cards;
  remove(first);
  session?.drop();
  // The connection is gone already, so this save gets no answer. It must not block the one after
  // the reconnect.
  finger.tap(nodeNamed('save'));
  pass(7);
  // The edited seven cards are still on screen, while the saved deck has its eight.
  expect([cardsIn('places'), cardsIn('owned').length > 0, deck.cards.length]).toEqual([rest, true, 8]);
  tap('save');
  expect([deck.cards, canPress('save')]).toEqual([rest, false]);
});

test('a ladder deck is saved only when it is full, which closes the editor', () => {
  const [onServer] = currentLadders(openDecks().data);
  const ladder = UserDataMgr.ladderData.getLadderData(onServer.season_id, onServer.ladder_type)!;
  const [first, ...rest] = ladder.used_decks[0].cards;
  const open = () => {
    // Opened by hand, since a ladder's deck comes in through the last two arguments instead of the
    // first.
    WinMgr.showWin(WinMgr.EditBuildWin, WinMgr.Hide, undefined, ladder, ladder.used_decks[0]);
    pass(0.5);
    remove(first);
  };
  open();
  expect([editor().deckLabel.text, canPress('save')]).toEqual(['天梯卡组', false]);
  // Seven cards can't be saved on a ladder, so leaving asks nothing and drops the change. The next
  // opening starts from the full deck again.
  tap('back');
  expect(windowOnTop()).toBe('buildWin');

  open();
  const added = listedCards(ANY).find((id) => id !== first && !rest.includes(id))!;
  add(added);
  tapTwice('save');
  // The first tap closes the editor at once, and the second sends nothing more.
  expect([windowOnTop(), sent('CReqLadderEditDeck').length]).toEqual(['buildWin', 1]);
  for (const { used_decks } of [ladder, onServer]) expect(used_decks[0].cards).toEqual([...rest, added]);
});
