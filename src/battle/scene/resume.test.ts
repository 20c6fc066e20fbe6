/*
 * Checks that a battle survives being broken off: by a lost connection, a reload, a long time
 * without frames, or the player's leaving. A case brings the match to a chosen moment, interrupts
 * it, and lets time pass until play is possible again. It then compares a picture taken before
 * with one taken after, or checks that no message hold and no old battle are left over. Ending
 * with a new match shows that leftovers would not block it.
 */
import { expect, test, vi } from 'vitest';
import { Label, stage } from '#engine';
import { gameconf } from '#proto';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { finger, nodeNamed, pass, receive, sent, server, shownBelow, signIn, tap, useGame } from '#src/testing.ts';
import { artOf, textsOf } from '#src/ui/testing.tsx';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { BattleMgr } from '../model/battleMgr.ts';
import {
  drop,
  dropAndResume,
  enterBattle,
  FOE,
  ME,
  passUntil,
  passUntilFreePlay,
  role,
  startBattle,
} from '../testing.ts';
import { CardComp } from '../views/cards/cardComp.ts';
import { isHeld } from './testing.ts';

useGame();

const HAND = [1, 2, 3, 1025];

/**
 * Reads the hand from the card views and the rest from the model, so a difference between the two
 * shows up as well. The ids are sorted as text, 1, 1025, 2, 3, which is enough here because both
 * pictures are sorted alike.
 */
const sight = () => ({
  hand: nodeNamed('operateArea')
    .componentsBelow(CardComp)
    .map(({ cardId }) => cardId)
    .sort(),
  roles: BattleMgr.roles.map((role) => [role.hp, role.pubCardCount, role.buildCardCount, role.spellIds]),
  round: BattleMgr.gameRound,
  isActive: BattleMgr.isActive,
});

test('after a drop the same hand and the free play come back', () => {
  startBattle({ hands: [HAND, HAND] });
  server.setRobots('idle');
  pass(1);
  const before = sight();
  // Without this, two empty hands would count as equal and the test would pass for nothing.
  expect(before.hand).toHaveLength(HAND.length);
  dropAndResume();
  expect(sight()).toEqual(before);
});

test.each([
  ['the mark of his weapon', 1003, [], 'card_15_equiped'],
  ['the mark of the dirge', 1029, [FOE], 'card_40'],
  ['the duel in which he has laid his card', 38, [FOE], '打出决斗的牌'],
])('after a drop %s is there as before', (_, cardId, targets, sign) => {
  startBattle({ heroes: [1, 5], hands: [[cardId, 1], HAND] });
  server.setRobots('idle');
  // The hand was dealt as the card under test and a card 1, so the first is used and the second is
  // kept for an answer.
  const [used, kept] = role(ME).getCardsByZoneType(gameconf.CardZoneType.CZTHand);
  const shown = () => [...[ME, FOE].flatMap((id) => artOf(role(id).heroCardNode!)), ...textsOf(WinMgr.lastPopup)];
  const toTargets = targets.map((target_id) => ({ target_id }));
  WebSocketMgr.instance.ReqUseCard(used.id, used.spellId, ME, toTargets);
  pass(2);
  // In a case that opens a popup, the kept card is laid as the answer; the others skip this step.
  if (WinMgr.hasPopup) WebSocketMgr.instance.ReqOperate(ME, [kept.id]);
  pass(2);
  const before = shown();
  // Makes sure the sign was there before the drop, for otherwise the comparison below would prove
  // nothing about it.
  expect(before.join()).toContain(sign);
  dropAndResume();
  pass(1);
  expect(shown()).toEqual(before);
});

test("a drop during the heroes' entry leaves no hold behind", () => {
  enterBattle({ heroes: [2, 5], firstSeat: 1, noSwap: true, hands: [HAND, HAND] });
  server.setRobots('idle');
  // The drop has to fall while messages are held, so the test waits for the hold instead of a
  // fixed time.
  passUntil(isHeld, 1);
  dropAndResume();
  passUntilFreePlay(2);
  expect(sight().hand).toHaveLength(HAND.length);
  // Four cards are in the hand, but pubCardCount is 3 on both sides: it does not cover the whole
  // hand, which is pubCardCount and buildCardCount together.
  expect([ME, FOE].map((id) => BattleMgr.getRoleById(id)?.pubCardCount)).toEqual([3, 3]);
});

test.each([0.5, 1.49])('a drop %s s after the game is over leads to the lobby, and the next match runs', (seconds) => {
  startBattle();
  server.endBattle('normal');
  pass(seconds);
  drop();
  passUntil(() => stage.scene?.name === 'lobbyscene' && !WebSocketMgr.instance.IsReconnect, 10);
  // Still logged in, no battle left, and no hold that would stop the messages of the next match.
  expect([GameCore.isLogin, BattleMgr.instance, isHeld()]).toEqual([true, undefined, false]);
  startBattle();
});

test('a page that has drawn no frame for a minute catches up', () => {
  startBattle({ hp: [50, 50] });
  // Moves the timers on by 60 seconds in one go, without pass, so the work of that minute is
  // waiting when frames run again.
  vi.advanceTimersByTime(60_000);
  passUntilFreePlay(40);
  pass(1);
  const { pubCardCount = 0, buildCardCount = 0 } = BattleMgr.selfRole ?? {};
  // A round above 1 shows that the match went on meanwhile; the views must then agree with the
  // counts in the model.
  expect(BattleMgr.gameRound).toBeGreaterThan(1);
  expect(sight().hand).toHaveLength(pubCardCount + buildCardCount);
});

test('after a drop the question for the hero comes back, and the match begins', () => {
  // The spy counts the calls and still lets the real window open.
  const asked = vi.spyOn(WinMgr, 'openSelectHero');
  enterBattle({ firstSeat: 1, noSwap: true });
  passUntil(() => asked.mock.calls.length, 2);
  dropAndResume();
  // One call from before the drop and one from the resumed match.
  expect(asked).toHaveBeenCalledTimes(2);
  passUntilFreePlay(90);
  expect([WinMgr.hasPopup, BattleMgr.roles.every((role) => role.hero_id)]).toEqual([false, true]);
});

test('a reload in mid-turn brings the same hand back', () => {
  startBattle({ hands: [HAND, HAND] });
  pass(1);
  const before = sight();
  // Closing the connection and logging out stand in for the reload; signing in then has to rebuild
  // the battle from what the server sends.
  WebSocketMgr.instance.Close();
  GameCore.onLogout();
  pass(0.5);
  signIn();
  passUntilFreePlay(3);
  pass(0.5);
  expect(sight()).toEqual(before);
});

test.each([
  ['in his turn', '逃跑', () => startBattle()],
  ["during the heroes' entry", '逃跑', () => enterBattle({ heroes: [2, 5] })],
  ['when he is dead', '离开', () => startBattle() && receive('CNotifyDead', { role_id: ME })],
])('the player leaves through the settings %s, and the next match runs', (_, caption, begin) => {
  begin();
  tap('settingBtn', 0.3);
  tap('quit', 0.3);
  // The same caption may stand on several nodes, so the last one shown is tapped.
  finger.tap(shownBelow(stage.world).findLast((node) => node.component(Label)?.text === caption)!);
  passUntil(() => stage.scene?.name === 'lobbyscene' && !GameCore.isLoadingScene, 3);
  expect([sent('CReqTableLeave').length, BattleMgr.instance, isHeld()]).toEqual([1, undefined, false]);
  enterBattle({ heroes: [2, 5], firstSeat: 1, noSwap: true });
  // The new match starts at round 0, so nothing of the old one's count was carried over.
  expect(BattleMgr.gameRound).toBe(0);
  passUntilFreePlay();
});
