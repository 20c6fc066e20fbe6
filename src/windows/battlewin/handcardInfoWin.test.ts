/*
 * Drives the window with the partner's hand against a test server, from the layout of its row to
 * the wishes sent from it. `lookAt` starts a battle with a given hand for the partner and opens
 * the window; the tests then tap, feed in server messages or let time pass before they read the
 * result. The last test turns the direction round: the partner asks, and the player's own hand
 * shows the mark.
 */
import { expect, test } from 'vitest';
import { stage } from '#engine';
import { logicmsg } from '#proto';
import { BattleMgr } from '#src/battle/model/battleMgr.ts';
import { dropAndResume, ME, FOE as PARTNER, startBattle } from '#src/battle/testing.ts';
import { CardComp } from '#src/battle/views/cards/cardComp.ts';
import { OperateArea } from '#src/battle/views/controls/operateArea.ts';
import { nodeNamed, pass, receive, sent, server, tap, useGame } from '#src/testing.ts';
import { artOf, textsOf } from '#src/ui/testing.tsx';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { cardOf } from '../../../server/battle/testing.ts';
import type { HandcardInfoWin } from './handcardInfoWin.ts';

useGame();

const PAIRS = 7;
const [STRENGTH, DESTROY, HEAL] = [100003, 100006, 100012].map((id) => cardOf(id));

/** The window over a battle beside a partner with these cards. */
function lookAt(...hand: number[]) {
  server.setRobots('idle');
  // Hands go by seat: the first is the player's, the second the partner's.
  const battle = startBattle({ modeId: PAIRS, heroes: [2, 5, 8, 12], hands: [[], hand, [], []] });
  const win = WinMgr.showWin(WinMgr.HANDCARDINFOWIN, WinMgr.None, PARTNER) as HandcardInfoWin;
  pass(0.5);
  return { battle, win, held: () => win.cardContainer.children.length };
}

test.each([
  ['one card is in the middle', 1, [0]],
  ['a few stand side by side', 3, [-123, 0, 123]],
  ['too many fill the room from edge to edge', 12, [-444, 445]],
])('%s', (_, count, places) => {
  const { win } = lookAt(...Array(count).fill(HEAL));
  pass(1);
  // `Math.round` takes halves upward, so a symmetric row that ends at -444.5 and 444.5 reads as
  // -444 and 445.
  const xs = win.cardContainer.children.map(({ x }) => Math.round(x));
  expect(count > 3 ? [xs[0], xs.at(-1)] : xs).toEqual(places);
});

test('an attribute card is asked for once a tap, and withdrawn', () => {
  const { battle, held } = lookAt(STRENGTH, DESTROY);
  const wishes = () => sent('CReqSetNeedCard').map(({ is_cancel }) => is_cancel);
  const state = () => [wishes(), textsOf(nodeNamed('commonBtn')).join(), BattleMgr.selfRole?.requestCardIds.length];
  expect([held(), ...state()]).toEqual([2, [], '需要', 0]);
  tap('commonBtn', 0);
  // The first tap's request is still open here, so this one is swallowed. Had it counted, a second
  // wish with `is_cancel` true would follow.
  tap('commonBtn');
  expect(state()).toEqual([[false], '取消', 1]);
  tap('commonBtn');
  expect(state()).toEqual([[false, true], '需要', 0]);
  expect(battle.match.snapshot().roles[ME].neededCardIds).toEqual([]);
});

test("the partner's hand stays current, and a refused look leaves it empty", () => {
  const { battle, held } = lookAt(STRENGTH, HEAL);
  const [id] = battle.match.snapshot().roles[PARTNER].hand;
  const move = (from_zone_id: number, to_zone_id: number) => {
    // The client is told of a move that the match never made, so the server still holds both
    // cards. Leaving drops one view without a new look; arriving sends a second look, whose answer
    // shows two again.
    receive('CNotifyMoveCard', { data: { type: 2, from_zone_id, to_zone_id, cards: [{ id }], total_card_count: 1 } });
    pass(0.5);
    return [held(), sent('CReqLookHandCard').length];
  };
  const [hand, discard] = [24, 2];
  expect(move(hand, discard)).toEqual([1, 1]);
  expect(move(discard, hand)).toEqual([2, 2]);
  receive('CRespLookHandCard', { error_code: 900102 });
  pass(0.5);
  expect(held()).toBe(0);
  tap('close');
  expect(WinMgr.hasPopup).toBe(false);
});

test('what the partner asks for is marked in the own hand, also after a lost line', () => {
  server.setRobots('idle');
  const battle = startBattle({ modeId: PAIRS, heroes: [2, 5, 8, 12], hands: [[STRENGTH, HEAL], [], [], []] });
  const marked = () =>
    stage.world
      .componentBelow(OperateArea)
      ?.cardComps.flatMap(({ node }) =>
        artOf(node).includes('base/card/bg_tishi') ? node.component(CardComp)?.card?.name : [],
      );
  const strength = BattleMgr.selfRole!.getCardsByZoneType(4).find(({ name }) => name === '力量')!;
  const fields = logicmsg.CReqSetNeedCard.create({ src_role_id: PARTNER, dest_role_id: ME, card_id: strength.id });
  battle.match.request(PARTNER, { name: 'CReqSetNeedCard', fields });
  // After this the mark can only come from the state that is restored on resuming.
  dropAndResume();
  expect(marked()).toEqual(['力量']);
  // No card ids come with this SET, so the list becomes empty and the mark goes.
  receive('CNotifyUpdateNeedCard', { role_id: PARTNER, update_type: logicmsg.CNotifyUpdateNeedCard_UpdateType.SET });
  pass(1);
  expect(marked()).toEqual([]);
});
