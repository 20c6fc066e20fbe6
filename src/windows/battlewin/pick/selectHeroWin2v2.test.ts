/*
 * Plays the window in which two partners choose their heroes side by side, each seeing what the
 * other wants. A click on the player's own side is a wish, one on the partner's side a
 * recommendation, and only the confirm button makes a choice. Tests with begin let the server run
 * the match. Those with offer lay out known heroes and send the server's notifications by hand
 * through wish, so that each step can be checked alone.
 */
import { expect, test } from 'vitest';
import { gamedef } from '#proto';
import { BattleMgr } from '#src/battle/model/battleMgr.ts';
import { dropAndResume, enterBattle, ME, passTo, passUntil } from '#src/battle/testing.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { words_ch } from '#src/shell/words.ts';
import { expectError, pass, receive, sent, server, signIn, tap, toasts, useGame } from '#src/testing.ts';
import { HeroItemComp } from '#src/ui/heroes/heroItemComp.ts';
import { artOf } from '#src/ui/testing.tsx';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import type { PartnerSide } from './partnerSide.ts';
import type { SelectHeroWin2v2 } from './selectHeroWin2v2.ts';

useGame();

const [PARTNER, FOE] = [102, 103];
const [PAIRS, PAIRS_LADDER] = [7, 6];
const COMMON = { id: 90, is_common: true };
/**
 * Heroes 2 and 5 have decks of their own, so the built tab lists just them. Hero 7, used in
 * several tests, can only play the common deck 90 and appears on the common tab.
 */
const DECKS = [COMMON, { id: 91, hero_id: 2 }, { id: 92, hero_id: 2 }, { id: 93, hero_id: 5 }];

const win = () => WinMgr.getWin(WinMgr.SELECTHEROWIN2V2) as SelectHeroWin2v2;
const listed = ({ ctrl }: PartnerSide) => ctrl.items.map(({ name }) => Number(name.slice('hero_'.length)));
const itemOf = ({ ctrl }: PartnerSide, heroId: number) =>
  ctrl.items.find(({ name }) => name === `hero_${heroId}`)?.component(HeroItemComp) as HeroItemComp;
const isDark = (item: HeroItemComp) => item.mask.node.active;
const click = (side: PartnerSide, heroId: number) => {
  // Goes straight to the node, so the card needn't be in view; the pause leaves time for the
  // server's answer.
  itemOf(side, heroId).node.emit('touchEnd');
  pass(0.3);
};
const wishes = () => sent('CReqPreSelectHero').map(({ hero_id, deck_id }) => [hero_id, deck_id]);
const choices = () => sent('CReqSelectHero').map(({ hero_id, deck_id }) => [hero_id, deck_id]);
/**
 * Speaks for the server: role src_role_id now wants this hero, or has settled on him if
 * is_confirmed is set.
 */
const wish = (src_role_id: number, hero_id: number, deck_id = 0, is_confirmed = false) =>
  receive('CNotifyPreSelectHero', { src_role_id, hero_id, deck_id, is_confirmed });

function begin(modeId = PAIRS) {
  enterBattle({ modeId });
  passTo(() => win()?.friend.ctrl.items.length);
}

/** Offers of the test's own, of which the server knows nothing. */
function offer(heroIds: number[], friendIds = heroIds, modeId = PAIRS) {
  signIn();
  server.setRobots('idle');
  begin(modeId);
  // Closes the window of the real match, so that the asks below open a fresh one.
  WinMgr.clear();
  const ask = (role_id: number, ids: number[]) => {
    const decks = DECKS.map((deck) => gamedef.Deck.create(deck));
    receive('CAskSelectHero', { role_id, wait_time: 60, heroes: ids.map((id) => ({ id })), decks });
  };
  ask(ME, heroIds);
  ask(FOE, [9]);
  // The player's offer and that of a foe have arrived, but the partner's side stays empty until
  // his own comes.
  expect(listed(win().friend)).toEqual([]);
  ask(PARTNER, friendIds);
  pass(0.5);
  expect(listed(win().friend)).toEqual(friendIds);
}

test('partners see what the other wants, follow each other, and begin with two heroes', () => {
  begin();
  const { own, friend, waitingView } = win();
  passTo(() => friend.heroId && own.recommendedId);
  expect(artOf(itemOf(own, own.recommendedId).node)).toContain('battle/select2v2/recommendFriend');
  // Someone whom neither partner has yet, so that the click is a real change.
  const advised = listed(friend).find((id) => id !== friend.heroId && id !== own.heroId) ?? 0;
  click(friend, advised);
  expect(artOf(friend.node)).toContain('battle/select2v2/recommend');
  passTo(() => friend.isConfirmed);
  expect(friend.heroId).toBe(advised);

  tap('commonTab');
  // The advised hero now belongs to the partner and is locked, so the player needs another.
  const other = listed(own).find((id) => id !== advised) ?? 0;
  click(own, other);
  expect([own.heroId, itemOf(own, other).preSelected]).toEqual([other, true]);
  tap('confirmHero', 0.1);
  expect(waitingView.node.active).toBe(true);
  passUntil(() => !win());
  expect([ME, PARTNER].map((id) => BattleMgr.getRoleById(id)?.hero_id)).toEqual([other, advised]);
});

test.each([
  ['a player with decks of his own', false],
  ['a beginner', true],
])('%s who says nothing until his time is up plays the hero that his window has marked', (_, isBeginner) => {
  const { deck_data } = server.world.account('normal').data;
  // With the common decks alone the window has to start from heroes without decks of their own.
  if (isBeginner) deck_data.decks = deck_data.decks.filter((deck) => deck.is_common);
  server.setRobots('idle');
  begin();
  const { heroId, deck } = win().own;
  // The window marks a hero by itself, without telling the server of a wish.
  expect([wishes(), choices(), deck?.is_common]).toEqual([[], [], isBeginner]);
  passUntil(() => BattleMgr.selfRole?.hero_id, 90);
  // The hero that the server gives at the end has to be the one marked on the screen all along.
  expect(BattleMgr.selfRole?.hero_id).toBe(heroId);
});

test('who has no hero is lent one, also when his partner has chosen', () => {
  const { data } = server.world.account('normal');
  // No heroes at all, and only the first deck is left.
  Object.assign(data, { heros: [], deck_data: { ...data.deck_data, decks: data.deck_data.decks.slice(0, 1) } });
  server.setRobots('fast');
  enterBattle({ modeId: PAIRS });
  passUntil(() => BattleMgr.selfRole?.hero_id, 90);
});

test('each click on another hero is a wish, with the deck that he would play; the server marks him', () => {
  offer([2, 5]);
  const { own } = win();
  const [first, second] = listed(own);
  // The three expected requests get no answer, so the window sees nothing but the wish sent by
  // hand further down.
  for (const _ of [second, first, second]) server.answerNext('CReqPreSelectHero', () => {});
  for (const heroId of [second, second, first, second]) click(own, heroId);
  const decks = new Map([
    [2, 91],
    [5, 93],
  ]);
  // Four clicks make three wishes: the second click falls on the hero just asked for and sends
  // nothing.
  expect(wishes()).toEqual([second, first, second].map((id) => [id, decks.get(id)]));
  wish(ME, second, decks.get(second));
  expect([own.heroId, own.deck?.id]).toEqual([second, decks.get(second)]);
  wish(ME, 7);
  // Hero 7 isn't among the offered 2 and 5, so a notification of him leaves the mark where it was.
  expect(own.heroId).toBe(second);
});

test.each([
  [PAIRS, true],
  [PAIRS_LADDER, false],
])('in mode %i the deck can be changed on the common tab: %s', (modeId, mayChange) => {
  offer([2, 5], [2, 5], modeId);
  const { own, changeBtn } = win();
  wish(ME, 2, 91);
  // On the built tab there is no change of deck, although hero 2 has two.
  expect(changeBtn.active).toBe(false);
  tap('commonTab');
  expect(changeBtn.active).toBe(mayChange);
  if (!mayChange) return;
  tap('changeDeck');
  expect(WinMgr.getWin(WinMgr.SELECT_BUILD)?.ctrl.items.map(({ name }) => name)).toEqual(['deck_90', 'deck_92']);
  tap('deck_92');
  tap('confirm');
  // Unlike in the window for one, a new deck is told to the server at once, as a wish for the same
  // hero.
  expect([own.deck?.id, wishes()]).toEqual([92, [[2, 92]]]);
  wish(ME, 5, 93);
  click(own, 2);
  // The deck picked for hero 2 is remembered while hero 5 is marked, and his next wish carries 92
  // rather than his first deck, 91.
  expect(wishes().at(-1)).toEqual([2, 92]);
});

test("the partner's hero is locked, unless it is the player's own candidate, who then can't be confirmed", () => {
  offer([2, 5, 7]);
  tap('commonTab');
  const { own, friend } = win();
  wish(ME, 2);
  wish(PARTNER, 5, 93, true);
  expect([isDark(itemOf(own, 5)), friend.deckRow.deck?.id]).toEqual([true, 93]);
  click(own, 5);
  // Hero 5 is the partner's by now, so the click on his dark card isn't sent.
  expect(wishes()).toEqual([]);
  click(friend, 7);
  // The partner has confirmed, and there is nothing left to recommend to him.
  expect(sent('CReqSelectHeroRecommend')).toEqual([]);

  // Now the partner settles on hero 2, who is the player's own candidate at this moment.
  wish(PARTNER, 2, 91, true);
  tap('confirmHero');
  // Both can't play the same hero, so the confirm button sends nothing until the player moves on
  // to another.
  expect(choices()).toEqual([]);
  click(own, 7);
  wish(ME, 7);
  // With the player on hero 7, hero 2 is locked as the partner's. Hero 5, whom the partner has
  // given up, is free again.
  expect([isDark(itemOf(own, 2)), isDark(itemOf(own, 5))]).toEqual([true, false]);
  // The server has offered others, and refuses.
  tap('confirmHero');
  expect([choices(), toasts().at(-1)]).toEqual([[[7, 90]], expect.stringMatching(/^选将错误\d+$/)]);
  tap('confirmHero');
  // The refusal has released the request, and the second press is sent as well.
  expect(choices()).toHaveLength(2);
});

test('a wish and a recommendation are sent once, and again after a refusal', () => {
  offer([2, 5]);
  const { own, friend } = win();
  tap('commonTab');
  for (const [side, request] of [
    [own, 'CReqPreSelectHero'],
    [friend, 'CReqSelectHeroRecommend'],
  ] as const) {
    // The first request is refused and the second is left without an answer. Of three clicks the
    // first two are therefore sent, and the third is held back because the same hero is already
    // asked for.
    server.answerNext(request, 1000);
    server.answerNext(request, () => {});
    for (let clicks = 0; clicks < 3; clicks++) click(side, 5);
    expect(sent(request)).toHaveLength(2);
  }
});

test('a recommendation of a hidden hero is marked once he is listed; one for nobody is an error', () => {
  offer([2, 5, 7]);
  const { own } = win();
  receive('CNotifySelectHeroRecommend', { dest_role_id: ME, hero_id: 2 });
  expect(itemOf(own, 2).recommend).toBe(true);
  receive('CNotifySelectHeroRecommend', { dest_role_id: ME, hero_id: 7 });
  // There is one recommendation at a time: the one for hero 7 takes the mark from hero 2, even
  // though 7 isn't listed yet.
  expect(itemOf(own, 2).recommend).toBe(false);
  tap('commonTab');
  // The card of hero 7 is only made when the common tab lists him, and it has to find the
  // recommendation waiting.
  expect(itemOf(own, 7).recommend).toBe(true);
  expectError(/必须存在dest_role_id/);
  receive('CNotifySelectHeroRecommend', { hero_id: 5 });
});

test('the window closes a tick after its last second, with what lies above it, and the match still begins', () => {
  signIn();
  server.setRobots('idle');
  begin();
  tap('commonTab');
  const { num: seconds = 0 } = win().frame.digits;
  for (let i = 0; i < seconds; i++) GameCore.emit(GameCore.SECOND_TICK);
  // As many ticks as the display showed seconds end at 1, and the window is still open.
  expect(win().frame.digits.num).toBe(1);
  // Lies on top of the pick window, to see that it is closed along with it.
  WinMgr.showWin(WinMgr.SELECT_BUILD, WinMgr.None, undefined, undefined, []);
  GameCore.emit(GameCore.SECOND_TICK);
  pass(0.5);
  expect(WinMgr.hasPopup).toBe(false);
  // Everyone gets a hero, though the player has confirmed none and the robots are idle.
  passUntil(() => BattleMgr.roles.every((role) => role.hero_id), seconds + 6);
});

test('after a lost line the wishes are back, and so is a choice', () => {
  signIn();
  begin();
  server.setRobots('idle');
  // The second hero, because the first may be marked by the window itself and would prove nothing
  // about the wish.
  const [, second] = listed(win().own);
  click(win().own, second);
  const theirs = win().friend.heroId;
  dropAndResume();
  // The new window gets the wish back from the server, and below it the partner's as well.
  passTo(() => win()?.own.heroId === second);
  expect(win().friend.heroId).toBe(theirs);
  tap('confirmHero');
  dropAndResume();
  passTo(() => win()?.own.isConfirmed);
  // The confirmed hero is back too, while the title is still the one for choosing.
  expect([win().own.heroId, win().frame.titleLabel.text]).toEqual([second, words_ch.selectHero_title_select]);
});
