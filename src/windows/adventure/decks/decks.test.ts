/*
 * Checks the deck editor of a run, the page of buffs and the prompt that follows a found card.
 * prepare begins a run, gives cards through the test server and clears the windows; openDecks then
 * opens the editor for that map. What a player sees is compared with the decks in his data, which
 * change only when the server has accepted a save.
 */
import { expect, test } from 'vitest';
import { CardDataMgr } from '#src/data/config/cardDataMgr.ts';
import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { LocalDataMgr } from '#src/shell/localDataMgr.ts';
import { canPress, finger, pass, sent, server, tap, tapTwice, toasts, useGame } from '#src/testing.ts';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { textsOf } from '#src/ui/testing.tsx';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { add, cardsIn, remove, tapNth, windowOnTop } from '#src/windows/deck/testing.ts';
import { beginRun, MAP } from '../stages/testing.ts';

useGame();

/**
 * Names of the two tabs. In the data the first deck has index 0 and the second index 1.
 */
const [WAR, NORMAL] = ['战争构筑卡', '固定构筑卡'];
/**
 * Reads the data anew at each call, so the same expression can be compared before and after a
 * save.
 */
const decks = (place = 0) => UserDataMgr.wsqzData.getMapHeroes(MAP)[place].decks;

/** Begins a run that has found some cards. */
function prepare(cards: number[] = []) {
  const account = beginRun();
  // Card 1001 is given as item 6011001.
  const packs = cards.map((id) => ({ Id: 6010000 + id, Count: 1 }));
  if (packs.length) server.give('normal', packs);
  pass(1);
  // Leaves only what the test itself opens next, so that looking for the window on top gives a
  // clear answer.
  WinMgr.clear();
  return account;
}
function openDecks(cards?: number[]) {
  prepare(cards);
  WinMgr.showWin(WinMgr.WsqzBuildCardWin, WinMgr.Hide, MAP);
  pass(1);
}

test('each hero has two decks of his own, of which the second has to be full', () => {
  openDecks([1001, 1003]);
  // The war deck starts empty, and the cards found on the map are offered for it.
  expect([cardsIn('places'), cardsIn('owned')]).toEqual([[], [1001, 1003]]);
  add(1003);
  pass(1);
  // The other deck is full from the start, so one new war card is change enough to save.
  expect(canPress('save')).toBe(true);
  tap(NORMAL);
  const [first, ...rest] = decks()[1].card_ids;
  expect(cardsIn('places')).toEqual([first, ...rest]);
  remove(first);
  // One card short, the second deck blocks the save although the war deck has changed too.
  expect(canPress('save')).toBe(false);
  add(first);
  pass(1);
  // Pressing twice may send one request only.
  tapTwice('save');
  expect([sent('CReqOGExpelSetHeroDeck').length, toasts(), canPress('save')]).toEqual([1, ['构筑卡组保存成功'], false]);
  // The card that was taken out and put back now stands last. The second hero's war deck is still
  // empty, so the save has touched one hero.
  expect([decks()[0].card_ids, decks()[1].card_ids, decks(1)[0].card_ids]).toEqual([[1003], [...rest, first], []]);
});

test('filling never takes the novice card, and in the war only what the map has given', () => {
  openDecks([1001]);
  tap('fill');
  // Only one card has been found, so filling stops there and doesn't draw on the player's own.
  expect(cardsIn('places')).toEqual([1001]);
  tap(NORMAL);
  // Leaves the first card in place, so that filling has to complete a deck and not just build a
  // new one.
  for (const id of decks()[1].card_ids.slice(1)) remove(id);
  pass(1);
  tap('fill');
  const kinds = cardsIn('places').map((id) => CardDataMgr.GetBuildCardData(id)?.TemplateId);
  // The set counts different templates, so two cards of the same template would not add up to 8.
  expect([new Set(kinds).size, cardsIn('places').includes(CardDataMgr.XINSHOUJIAN)]).toEqual([8, false]);
});

// The columns are the way out, the answer, the window then expected on top and the number of saves
// sent. Confirming saves once in both cases. Cancelling saves nothing, and keeps the editor open
// only when another hero was tapped.
test.each([
  ['another hero', 'cancel', 'wsqzbuildcardWin', 0],
  ['another hero', 'confirm', undefined, 1],
  ['the way back', 'cancel', undefined, 0],
  ['the way back', 'confirm', undefined, 1],
])('with unsaved cards %s asks; %s leads on', (way, answer, window, saves) => {
  openDecks([1001]);
  add(1001);
  pass(1);
  if (way === 'another hero') tapNth('head', 1);
  else tap('back');
  // The question names the first hero, whose cards are unsaved, and not the one that was tapped.
  const name = HeroDataMgr.getHeroCard(UserDataMgr.wsqzData.getMapHeroIds(MAP)[0])?.Name;
  expect(textsOf(WinMgr.lastPopup).join()).toContain(`神灵${name}的构筑卡组已修改，是否保存？`);
  tap(answer, 1);
  expect([windowOnTop(), sent('CReqOGExpelSetHeroDeck').length]).toEqual([window, saves]);
  // Where the editor stays, the unsaved card is still in its place.
  if (window) expect(cardsIn('places')).toEqual([1001]);
});

test('a refused save can be repeated', () => {
  openDecks([1001]);
  add(1001);
  // The refusal holds for the next request alone, so the second save below goes through.
  server.answerNext('CReqOGExpelSetHeroDeck', 10162);
  tap('save', 1);
  // After a refusal the stored deck is unchanged, so the cards still count as changed and the
  // button stays usable.
  expect([canPress('save'), decks()[0].card_ids]).toEqual([true, []]);
  tap('save', 1);
  expect(decks()[0].card_ids).toEqual([1001]);
});

test('the buffs of the run have a page', () => {
  openDecks();
  tap('type_5');
  expect(textsOf(WinMgr.lastPopup)).toContain('战争构筑卡可以在地图中获得');
  tap('局内增益');
  expect(textsOf(WinMgr.lastPopup).join()).toContain('还可生效10次');
  UserDataMgr.wsqzData.getMapInfo(MAP)!.active_info!.spell = [];
  // Leaving the page and coming back makes it read the emptied list of buffs.
  tap(WAR);
  tap('局内增益');
  expect(textsOf(WinMgr.lastPopup)).toContain('暂无增益');
});

test('a found card goes into the war decks that lack it, once the server says so', () => {
  const { data } = prepare([1001]);
  const heroes = data.og_expel_map_infos[0].active_info!.heroes;
  const ids = heroes.map((hero) => hero.base_data!.hero_id);
  // Gives the card to the first hero beforehand, so that only the others lack it. His second deck
  // is sent along as it was, as a request carries both.
  WebSocketMgr.instance.ReqOGExpelSetDeck(MAP, ids[0], { 0: { card_ids: [1001] }, 1: heroes[0].decks[1] });
  pass(0.2);
  const prompt = () => {
    WinMgr.showWin(WinMgr.WsqzCardPromptWin, WinMgr.Hide, MAP, 1001);
    pass(0.5);
  };
  prompt();
  // Pressed without letting time pass, so the next check sees the decks before the server's
  // answer.
  finger.tap(WinMgr.lastPopup!.componentsBelow(CommonBtn).find(({ node }) => node.name === 'confirm')!.node);
  expect(decks(1)[0].card_ids).toEqual([]);
  pass(1);
  // The first request is the one made above for the first hero; the rest must go to the heroes who
  // lacked the card, in their order.
  expect(
    sent('CReqOGExpelSetHeroDeck')
      .slice(1)
      .map(({ hero_id }) => hero_id),
  ).toEqual(ids.slice(1));
  expect([0, 1, 2].map((place) => decks(place)[0].card_ids)).toEqual([[1001], [1001], [1001]]);

  // Now that every war deck has the card, the same prompt offers to edit the decks, and confirming
  // opens the editor.
  prompt();
  expect(textsOf(WinMgr.lastPopup)).toContain('编辑卡组');
  tap('confirm', 1);
  expect(windowOnTop()).toBe('wsqzbuildcardWin');
});

test('a card that is put off leaves a red dot until the decks have been seen', () => {
  prepare([1001]);
  WinMgr.showWin(WinMgr.WsqzCardPromptWin, WinMgr.Hide, MAP, 1001);
  pass(0.5);
  tap('本次登录不在提示');
  tap('cancel', 1);
  const { wsqzData } = UserDataMgr;
  // Putting the card off sets the red dot, and the ticked box is stored as 1.
  expect([wsqzData.newBuildRed, LocalDataMgr.getStorageValue(LocalDataMgr.WSQZ_NEWDESK_TIPS)]).toEqual([true, 1]);
  WinMgr.showWin(WinMgr.WsqzBuildCardWin, WinMgr.Hide, MAP);
  pass(1);
  tap('back', 1);
  // Opening the editor and leaving it is enough to clear the dot, with no card added.
  expect(wsqzData.newBuildRed).toBe(false);
});
