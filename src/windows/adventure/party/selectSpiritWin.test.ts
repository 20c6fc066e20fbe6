/*
 * Checks which spirit the window proposes for a run, which ones can be chosen, and how it takes
 * the server's answer. Every test starts with a run just begun and three spirits that differ in
 * id, level and status.
 */
import { beforeEach, expect, test } from 'vitest';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { finger, pass, receive, sent, signIn, tap, useGame } from '#src/testing.ts';
import { ownedSpirits } from '#src/ui/spirits/ownedSpirits.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { MAP } from '../stages/testing.ts';

useGame();

const win = () => WinMgr.getWin(WinMgr.SelectSpiritWin)!;
const spirits = () => UserDataMgr.spiritData;

beforeEach(() => {
  signIn();
  WebSocketMgr.instance.ReqOGexpelStart(MAP);
  pass(0.2);
  const [first] = spirits().spirit;
  // Of one kind, so that the highest level stands first.
  spirits().clear();
  // The one of level 9 is made busy, so the best spirit is not the one to be proposed. Sorted by
  // level they stand as 9, 5, 3.
  spirits().spirit = [3, 9, 5].map((level, i) => ({ ...first, id: first.id + i, level, status: level === 9 ? 3 : 0 }));
  WinMgr.showWin(WinMgr.SelectSpiritWin, WinMgr.Hide, MAP);
  pass(0.5);
});

test('the first idle spirit is chosen, a busy one can not be, and a filter without any changes nothing', () => {
  const [busy, idle, last] = ownedSpirits();
  expect([busy.level, idle.level, last.level]).toEqual([9, 5, 3]);
  const head = () => win().head.spiritId;
  expect(head()).toBe(idle.id);
  const [first, , third] = win().listCtrl.items;
  finger.tap(first);
  expect(head()).toBe(idle.id);
  finger.tap(third);
  expect(head()).toBe(last.id);
  // Picks rarities of which the player has no spirit: the list becomes empty, yet the choice
  // stays.
  for (const rarity of [1, 2, 3, 4]) if (!ownedSpirits(rarity).length) win().rareBox.selectedValue = rarity;
  expect([head(), win().listCtrl.items]).toEqual([last.id, []]);
});

test('a refusal leaves the choice to the player; an accepted one leads on to the heroes', () => {
  // The second tap comes before any answer, so just one request may go out.
  for (const _ of [1, 2]) tap('confirm', 0);
  receive('CRespOGExpelSetHeroSpirit', { error_code: 1 });
  expect([WinMgr.isPopWin(WinMgr.SelectSpiritWin), win().confirmBtn.interactable]).toEqual([true, true]);
  expect(sent('CReqOGExpelSetHeroSpirit').length).toBe(1);
  receive('CRespOGExpelSetHeroSpirit', {});
  pass(0.5);
  expect(WinMgr.getWin(WinMgr.SelectSpiritWin)).toBeUndefined();
});
