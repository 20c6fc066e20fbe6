/*
 * Checks the stores of heroes, skins, build cards and decks by sending the server's messages and
 * reading UserDataMgr. Each test signs in with an account that owns no heroes, skins or build
 * cards, so the counts come from what the give helpers add. The first tests deal with marks for
 * new things and with the quests of collections, the next with looks, voices and tallies, and the
 * last with what a mode demands and how decks are kept and chosen. GameCore.isDebug is shared by
 * the tests and is put back after each one.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { storage } from '#engine';
import { gamedef } from '#proto';
import { CardDataMgr } from '#src/data/config/cardDataMgr.ts';
import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';
import { ItemDataMgr } from '#src/data/config/itemDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { LocalDataMgr } from '#src/shell/localDataMgr.ts';
import { hearEvents, receive, server, signIn, useGame } from '#src/testing.ts';

const RED_DOT = 'NOTIFY_WARNING_6';
const FULL = [1, 2, 3, 4, 5, 6, 7, 8];

/**
 * The create_time equals the hero's id, so a time read back from the store tells which hero it
 * came from. Fields in more are spread last and win over these.
 */
const giveHeroes = (ids: number[], more = {}) =>
  receive('CNotifyUpdateHeroCard', { hero: ids.map((hero_id) => ({ hero_id, create_time: hero_id, ...more })) });
const giveSkins = (ids: number[]) => receive('CNotifyUpdateSkin', { skins: ids.map((skin_id) => ({ skin_id })) });
const giveCards = (ids: number[]) =>
  receive('CNotifyUpdateBuildCard', { build_cards: ids.map((card_id) => ({ card_id, count: 1 })) });

let isDebug: boolean;
useGame();
// The account has to be emptied before the sign-in, because the sign-in is what carries its data
// to the stores.
beforeEach(() => {
  ({ isDebug } = GameCore);
  Object.assign(server.world.account('guide:2').data, { heros: [], skins: [], build_cards: [] });
  signIn('guide:2');
});
afterEach(() => void Object.assign(GameCore, { isDebug }));

test.each([
  ['heroData', 'NEW_HERO', 'NOTIFY_UPDATEHERO', giveHeroes, () => receive('CNotifyDeleteHeroCard', { hero_id: [2] })],
  ['skinData', 'NEW_SKIN', 'NOTIFY_UPDATESKIN', giveSkins, () => receive('CNotifyDeleteSkin', { skin_id: [2] })],
  [
    'buildCardData',
    'NEW_BUILDCARD',
    'NOTIFY_UPDATEBUILDCARD',
    giveCards,
    () => receive('CNotifyDeleteBuildCard', { build_card_id: [2] }),
  ],
] as const)('%s marks a gain until it has been seen or is lost', (name, key, event, give, takeSecond) => {
  // The same steps serve three stores, picked by name, so they must share updateNewGet,
  // consumeNewGet, isNewget and newGet.
  const store = UserDataMgr[name];
  const stored = () => storage.get(LocalDataMgr.getKey(key));
  const heard = hearEvents();
  give([1, 2, 3]);
  takeSecond();
  store.updateNewGet();
  store.consumeNewGet(1);
  // The gain and the loss each raise the red dot before their own event. Of 1, 2 and 3 the lost 2
  // is gone from storage, while 1 is still marked: consumeNewGet alone does not take the mark away
  // at once.
  expect([heard.names, stored(), store.isNewget(1)]).toEqual([[RED_DOT, event, RED_DOT, event], '1,3', true]);
  store.updateNewGet();
  // The first is still owned, the second is not.
  give([1, 2]);
  // After the second updateNewGet only 3 was left. Giving 1 again adds no mark because it is
  // owned, but 2 had been lost and counts as new, so it goes to the end of the list.
  expect([stored(), store.newGet]).toEqual(['3,2', [3, 2]]);
});

test('permanent heroes fill their book and complete its quest, which only developers are shown', () => {
  const { heroData, questData } = UserDataMgr;
  const [BOOK, QUEST] = [2, 302];
  // The four values are the heroes owned, the time at which the book was filled, the progress of
  // its quest, and whether that quest waits for its reward.
  const book = () => [
    HeroDataMgr.getCollectionheroOwnCount(BOOK),
    heroData.getBookActiveTime(BOOK),
    questData.getQuestConditonProgress(QUEST),
    heroData.collectionHasCompleteQuest(BOOK),
  ];
  giveHeroes([1, 2]);
  expect(book()).toEqual([2, 0, 2, false]);
  // A hero with an expire_time fills the book, which takes his create_time of 7 as its own, but he
  // does not move the quest on: that stays at 2 until he comes for good.
  giveHeroes([7], { expire_time: GameCore.serverTimeStamp + 60 });
  expect(book()).toEqual([3, 7, 2, false]);
  giveHeroes([7]);
  expect(book()).toEqual([3, 7, 3, true]);

  // The loop's own isDebug hides the outer variable, which keeps the old value for afterEach.
  for (const isDebug of [false, true]) {
    GameCore.isDebug = isDebug;
    expect([heroData.hasHeroQuest, heroData.heroHasCollectionCompleteQuest(7)]).toEqual([isDebug, isDebug]);
  }
  receive('CNotifyRemoveQuest', { quests: [QUEST] });
  receive('CNotifyUpdateRewardedQuestData', { datas: { quest_id: QUEST } });
  // Getting a hero again runs the quest check once more. It must not bring back a quest that has
  // been rewarded, even though the progress is still 3.
  giveHeroes([7]);
  expect(book()).toEqual([3, 7, 3, false]);
});

test('skins complete the quests of their book until the rewards are taken', () => {
  const { skinData } = UserDataMgr;
  const { SkinIds = [], QuestIds = [] } = HeroDataMgr.skinCollections[0];
  giveSkins(SkinIds);
  // The ids are spread into an array so that they can be compared with the configured list, order
  // included.
  expect([[...skinData.collectionCompleteQuestIds], skinData.skinHasCompleteQuest(SkinIds[0])]).toEqual([
    QuestIds,
    true,
  ]);
  // As with heroes, two messages settle a quest: one removes it and the other records it as
  // rewarded.
  receive('CNotifyRemoveQuest', { quests: QuestIds });
  for (const quest_id of QuestIds) receive('CNotifyUpdateRewardedQuestData', { datas: { quest_id } });
  expect(skinData.hasCollectionQuest).toBe(false);
});

test.each([
  // The hero, the skin put on him, the one that is shown, the one that speaks
  [11, 0, 11, 11],
  [11, 1101, 1101, 1101],
  [1, 101, 101, 1],
])('hero %i in skin %i looks like %i and speaks like %i', (hero, skin_id, look, voice) => {
  const { heroData, skinData } = UserDataMgr;
  // A hero's origin skin has the id of the hero himself, and it is not owned before he is.
  expect([skinData.isOwnSkin(hero), skinData.skinIsUsing(hero)]).toEqual([false, false]);
  giveHeroes([hero], { skin_id });
  expect([heroData.getHeroSkinId(hero), heroData.getDubHeroId(hero)]).toEqual([look, voice]);
  // With true as the second argument the skin he wears is left out of account, and both calls give
  // the plain hero id.
  expect([heroData.getHeroSkinId(hero, true), heroData.getDubHeroId(hero, true)]).toEqual([hero, hero]);
  expect(HeroDataMgr.getStartDubByHeroId(hero)?.Name).toBe(`${voice}_start`);
  expect([skinData.isOwnSkin(hero), skinData.skinIsUsing(look)]).toEqual([true, true]);
  // A skin_id of 0 stands for the origin skin, so that one is in use only when no other has been
  // put on.
  expect(skinData.skinIsUsing(hero)).toBe(!skin_id);
});

test('the profile counts by rarity and quality; origin skins only in the total', () => {
  const { heroCards } = HeroDataMgr;
  giveHeroes([1, 2].map((rarity) => heroCards.find((hero) => hero.Rarity === rarity)?.Id ?? 0));
  giveSkins([1, 101, 402, 102]);
  giveCards(CardDataMgr.getExclusiveBuildcard(7)?.slice(0, 1) ?? []);
  // Key 0 holds the total and the other keys the parts. For skins the parts add up to 3 against a
  // total of 4, because skin 1 is an origin skin.
  expect(UserDataMgr.heroData.getHeroCountByrare()).toEqual({ 0: 2, 1: 1, 2: 1 });
  expect(UserDataMgr.skinData.getSkinCountByquality()).toEqual({ 0: 4, 2: 1, 3: 0, 4: 0, 5: 2, 6: 0, 7: 0 });
  expect(UserDataMgr.buildCardData.getBuildCardCountByquality()).toEqual({ 0: 1, 1: 0, 2: 0, 3: 0, 4: 0, 5: 1 });
});

test("a mode asks for so many heroes, or so many of each force, or the gods' token", () => {
  const [BY_FORCE, BY_COUNT] = [5, 6];
  const verdicts = () => [BY_FORCE, BY_COUNT].map((mode) => UserDataMgr.heroData.hasEnoughHeroInmode(mode));
  const yes = { result: true, prompt: '' };
  const no = (prompt: RegExp) => ({ result: false, prompt: expect.stringMatching(prompt) });
  // Without heroes both modes refuse, each with its own prompt. Only the stable words are matched,
  // so the number in the second may change with the configuration.
  expect(verdicts()).toEqual([no(/^每个阵营.*>4个/), no(/^至少拥有.*>\d+个/)]);
  receive('CNotifyUpdateItem', { items: [{ item_id: ItemDataMgr.GODSTOKENFREE, count: 1 }] });
  expect(verdicts()).toEqual([yes, yes]);
  receive('CNotifyDeleteItem', { item_id: [ItemDataMgr.GODSTOKENFREE] });

  const ofForce = (force: number) => HeroDataMgr.heroCards.filter((hero) => hero.Force === force).map(({ Id }) => Id);
  // Up to five heroes of forces 1 to 3 and three of force 4 are enough in number, yet the mode by
  // force still refuses because of force 4.
  giveHeroes([1, 2, 3].flatMap((force) => ofForce(force).slice(0, 5)));
  giveHeroes(ofForce(4).slice(0, 3));
  expect(verdicts()).toEqual([no(/^每个阵营/), yes]);
  // Three of these are owned already, so this adds just the fourth.
  giveHeroes(ofForce(4).slice(0, 4));
  expect(verdicts()).toEqual([yes, yes]);
});

test('an edited deck stays the same object; no deck is listed twice, or after its removal', () => {
  const { deckData } = UserDataMgr;
  const idsOf = (hero: number) => deckData.getHeroDeck(hero).map((deck) => deck.id);
  const heard = hearEvents();
  receive('CNotifyUpdateDeck', { decks: [{ id: 20, hero_id: 5, create_time: 9 }] });
  const held = deckData.getDeck(20);
  receive('CNotifyUpdateDeck', { decks: [{ id: 20, hero_id: 6, name: '雷', cards: [1] }] });
  // The second message has no create_time, and the 9 of the first survives. The object fetched
  // before the edit shows the new values, so a screen may hold on to a deck.
  expect(held).toMatchObject({ hero_id: 6, name: '雷', cards: [1], create_time: 9 });
  // Deck 1 is the common deck, listed last for any hero asked here. With false it is left out, and
  // a hero without decks of his own gives undefined, not an empty list.
  expect([idsOf(5), idsOf(6), deckData.getHeroDeck(5, false)]).toEqual([[1], [20, 1], undefined]);

  receive('CNotifyUpdateDeck', { decks: [20, 21].map((id) => ({ id, hero_id: 6 })) });
  // Deck 20 came a second time and is still listed once. The count is 2 because the common deck is
  // not part of it.
  expect([idsOf(6), idsOf(0), deckData.getHeroDeckCount(6)]).toEqual([[20, 21, 1], [1], 2]);
  receive('CNotifyRemoveDeck', { deck_id: 20 });
  for (const max_deck_count of [2, 2]) receive('CNotifyDeckMaxCount', { max_deck_count });
  expect([idsOf(6), deckData.hasEmptyDeck]).toEqual([[21, 1], false]);
  // The flag is true only for a single deck that was not known before. The limit was sent twice
  // with the same value but is announced once.
  expect(heard.calls).toMatchObject([
    ['NOTIFY_UPDATE_DECK', [held], true],
    ['NOTIFY_UPDATE_DECK', [held], false],
    ['NOTIFY_UPDATE_DECK', [{ id: 20 }, { id: 21 }], false],
    ['REMOVE_DECK', 20],
    ['Notify_DECK_MAXCOUNT'],
  ]);
});

test('a hero plays with his newest full deck, else with the common one', () => {
  const presentAfter = ([id, create_time, size]: number[]) => {
    UserDataMgr.deckData.addDeck(gamedef.Deck.create({ id, create_time, hero_id: 5, cards: FULL.slice(0, size) }));
    return UserDataMgr.deckData.getPresentDeck(5)?.id;
  };
  const decks = [
    [20, 9, 7],
    [21, 5, 8],
    [22, 4, 8],
    [23, 5, 8],
  ];
  // The decks pile up in the store from row to row. Deck 20 is the newest but has 7 cards, so the
  // common deck 1 is played; 21 is full and takes over; 22 is older and changes nothing; 23 is as
  // old as 21, and the one added later wins.
  expect(decks.map(presentAfter)).toEqual([1, 21, 21, 23]);
});
