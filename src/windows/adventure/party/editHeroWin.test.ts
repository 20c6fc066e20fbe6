/*
 * Follows the choice of heroes from an empty party to the opened map, and the ways it can stop: a
 * refusal, a hero already taken, a missing deck or map, a token that runs out. The helpers read
 * the window's cards anew at each call, because a filter replaces them. setHeroes() lists the
 * requests sent, refused ones included.
 */
import { expect, test, vi } from 'vitest';
import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';
import { WSQZDataMgr } from '#src/data/config/wsqzDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { finger, nodeNamed, pass, sent, server, signIn, tap, toasts, useGame } from '#src/testing.ts';
import { HeroItemComp } from '#src/ui/heroes/heroItemComp.ts';
import { textsOf } from '#src/ui/testing.tsx';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { beginRun, MAP } from '../stages/testing.ts';
import { fieldable } from './heroChoice.ts';

useGame();

const open = (mapId?: number) => {
  WinMgr.showWin(WinMgr.EDITHEROWIN, WinMgr.Hide, mapId);
  pass(0.5);
};
const win = () => WinMgr.getWin(WinMgr.EDITHEROWIN)!;
const cards = () => nodeNamed('editHeroWin').componentsBelow(HeroItemComp);
const chosen = () => cards().find((card) => card.selected)?.heroId;
const setHeroes = () => sent('CReqOGExpelSetHero').map(({ hero_id }) => hero_id);

test('heroes are chosen until the run has all of them, and then its map opens', () => {
  beginRun(0);
  open(MAP);
  // The land's own heroes stand first.
  const forces = cards().map(({ heroId }) => HeroDataMgr.getHeroCard(heroId)?.Force);
  const { FirstForce } = WSQZDataMgr.getLandData(1)!;
  // Holds only if the favoured heroes stand together at the front: for forces 1, 1, 3 the last 1
  // gives 1 + 1 = 2, which is their count, while 1, 3, 1 would give 3.
  expect(forces.lastIndexOf(FirstForce) + 1).toBe(forces.filter((force) => force === FirstForce).length);
  const [first, second, third] = cards().map(({ heroId }) => heroId);
  expect(chosen()).toBe(first);

  // The first try is refused, so the hero is still free and the button must stay usable.
  server.answerNext('CReqOGExpelSetHero', 1010);
  tap('save');
  expect(win().saveBtn.interactable).toBe(true);
  // The second tap comes before the answer to the first and must not send again. With the refused
  // try, that makes two requests in all.
  for (const _ of [1, 2]) tap('save', 0);
  pass(0.5);
  expect([setHeroes(), win().saveBtn.interactable]).toEqual([[first, first], false]);

  // A rebuilt list still knows who is taken.
  tap(`force_${FirstForce}`);
  const taken = cards().find(({ heroId }) => heroId === first)!;
  expect(taken.usedInLadder).toBe(true);
  finger.tap(taken.node);
  tap('save');
  // The button is off for a hero already taken, so the count is still two.
  expect(setHeroes()).toHaveLength(2);

  for (const id of [second, third]) {
    finger.tap(cards().find(({ heroId }) => heroId === id)!.node);
    tap('save');
  }
  // The third accepted hero fills the party, which closes this window and opens the map.
  expect(setHeroes()).toEqual([first, first, second, third]);
  expect([WinMgr.getWin(WinMgr.EDITHEROWIN), !!WinMgr.getWin(WinMgr.MapZoneWin)]).toEqual([undefined, true]);
});

test('a full run leads to its map at once', () => {
  beginRun();
  open(MAP);
  expect([WinMgr.getWin(WinMgr.EDITHEROWIN), !!WinMgr.getWin(WinMgr.MapZoneWin)]).toEqual([undefined, true]);
});

test('without a deck nothing is sent, and without a map nothing is chosen', () => {
  beginRun(0);
  // Without a deck onSave() stops at its message, before any request.
  UserDataMgr.deckData.clear();
  open(MAP);
  tap('save');
  expect([toasts(), setHeroes()]).toEqual([['该神灵无可用卡组，请前往备战编辑卡组'], []]);
  win().onClose();
  pass(0.5);
  open();
  expect(textsOf(nodeNamed('save'))).toEqual(['开始选牌']);
  expect(() => nodeNamed('party')).toThrow();
  tap('save');
  expect(setHeroes()).toEqual([]);
});

test('the filters narrow down whom the player can field', () => {
  signIn();
  const all = fieldable({ force: 0, attribute: 0, rarity: 0 });
  expect(all.every(({ Id }) => UserDataMgr.heroData.hasHero(Id))).toBe(true);
  const some = fieldable({ force: 3, attribute: 1, rarity: 1 });
  // MainStat counts from 0 and the filter from 1, so attribute 1 means a MainStat of 0 or none.
  expect(some).toEqual(all.filter((hero) => hero.Force === 3 && !hero.MainStat && hero.Rarity === 1));
});

test('a hero whom the gods’ token has lent is composed or recruited once it has run out', () => {
  beginRun(0);
  const [GREEK, LENT] = [1, 2];
  // This hero isn't owned, so whether he can be fielded hangs on the token alone.
  vi.spyOn(UserDataMgr.heroData, 'hasHero').mockImplementation((id) => id !== LENT);
  const token = vi.spyOn(UserDataMgr.itemData, 'hasGodsToken', 'get').mockReturnValue(true);
  open(MAP);
  tap(`force_${GREEK}`);
  finger.tap(cards().find(({ heroId }) => heroId === LENT)!.node);
  expect(() => nodeNamed('get')).toThrow();

  token.mockReturnValue(false);
  // Changing the mock tells the window nothing; this event makes it look at the token again.
  GameCore.emit(GameCore.NOTIFY_UPDATEHERO);
  expect(() => nodeNamed('save')).toThrow();
  tap('get');
  expect(textsOf(WinMgr.lastPopup).join()).toContain('是否消耗200神灵碎片合成波塞冬');
  tap('cancel');
  // Without a price for composing him, the same button leads to recruiting.
  vi.spyOn(HeroDataMgr, 'getHeroComposeItemPack').mockReturnValue(undefined);
  GameCore.emit(GameCore.NOTIFY_UPDATEHERO);
  expect(textsOf(nodeNamed('get'))).toEqual(['去招募']);
  tap('get');
  expect(WinMgr.isPopWin(WinMgr.RECRUIT)).toBe(true);
});
