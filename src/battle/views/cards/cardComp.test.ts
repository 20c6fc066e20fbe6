/*
 * Tests a single `CardComp` in a bare scene, with a pretended battle that supplies the player's
 * role. `viewOf` builds and shows a view; the tests then change the card or the view, step time
 * on, and read the art, texts, place or open window that result.
 */
import { afterEach, beforeEach, expect, it } from 'vitest';
import { host, step } from '#engine';
import { GameCore } from '#src/shell/gameCore.ts';
import { finger, pass } from '#src/testing.ts';
import { artOf, textsOf, useBareScene } from '#src/ui/testing.tsx';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { pretendBattle, sampleCard } from '../../../../dev/sampleBattle.ts';
import { BattleMgr } from '../../model/battleMgr.ts';
import type { Card } from '../../model/card.ts';
import { CardComp } from './cardComp.ts';

useBareScene();
beforeEach(pretendBattle);
afterEach(() => BattleMgr.clear());

function viewOf(card: Card | undefined, x = 0): CardComp {
  const view = ViewUtil.createCard()!.component(CardComp)!;
  view.init(card);
  view.node.x = x;
  GameCore.currentScene!.node.addChild(view.node);
  pass(0.1);
  return view;
}
/**
 * Keeps only art from base/card, without that folder, so the picture of the card itself drops out.
 */
const marksOf = ({ node }: CardComp) => artOf(node).flatMap((path) => path.match(/^base\/card\/(.*)/)?.[1] ?? []);

it.each([
  [3, 12, ['b_12', 'suit_3']],
  [1, 1, ['r_1', 'suit_1']],
  [0, 0, []],
])('marks suit %i and number %i', (suit, num, marks) => {
  expect(marksOf(viewOf(Object.assign(sampleCard(78), { suit, num })))).toEqual(marks);
});

it('shows nothing of the card before, nor follows it', () => {
  const first = Object.assign(sampleCard(37), { is_dynamic: true, suit: 1, num: 5 });
  const view = viewOf(first);
  // The last argument picks the back `card_0_2`. The old card then goes dark, which would add a
  // mask here if `init` hadn't removed its listeners.
  view.init(undefined, true, true, true);
  first.activated = false;
  pass(0.5);
  expect(artOf(view.node)).toEqual(['base/card/card_0_2']);
});

it('colours a requirement by what the own hero has', () => {
  const view = viewOf(sampleCard(37));
  // The digit is the 4 that the card asks for, not what the hero has; only the colour letter
  // changes.
  for (const [strength, digit] of [[3, 'attri_r_4'] as const, [4, 'attri_g_4'] as const]) {
    BattleMgr.selfRole!.strength = strength;
    view.updateAttriUI();
    pass(0.1);
    expect(marksOf(view)).toEqual(['attri_0', digit]);
  }
});

it('ends dark or bright by the last change, however quickly they follow', () => {
  const card = sampleCard(78);
  const view = viewOf(card);
  // Each list starts with a real change from the state the last one left. One frame between
  // changes means that a new one comes while the mask is still moving.
  for (const changes of [[false], [true], [false, true, false], [true, false, true]]) {
    for (const isUsable of changes) {
      card.activated = isUsable;
      step();
    }
    pass(0.3);
    expect(marksOf(view).includes('cardui_mask_8')).toBe(!card.activated);
    expect(view.mask.node.active).toBe(!card.activated);
  }
});

it('glides in eleven steps, its size one step ahead', () => {
  const view = viewOf(undefined);
  view.tarScale = 0.85;
  view.setLayout(100, 0);
  // The tenth step places the card by frame 9 of 10, at 90, but scales it by frame 10, which is
  // already the full 0.85. The eleventh ends the move.
  for (let i = 0; i < 10; i++) step();
  expect([view.node.x, view.node.scaleX]).toEqual([90, 0.85 * CardComp.PC_SCALE]);
  step();
  // The card stands at this target already, so the call starts no new move.
  view.setLayout(100, 0);
  expect([view.node.x, view.isMoving]).toEqual([100, false]);
});

it('writes its name down its edge only while the next card covers its foot', () => {
  // Cards are about 132 wide here (154 × 0.86). The second lies 55 from the first and covers it;
  // the third, 135 further on, leaves the second free.
  const [covered, free] = [0, 55, 190].map((x) => viewOf(sampleCard(78), x));
  expect([textsOf(covered.node), textsOf(free.node)]).toEqual([['进\n攻'], []]);
});

it.each([
  [0.25, false],
  [0.4, true],
])('on a phone, after a press of %f s its information is open: %s', (seconds, isOpen) => {
  // Must precede `viewOf`, because `init` adds the long press only on a phone.
  host.profile = 'phone';
  finger.press(viewOf(sampleCard(78)).node);
  pass(seconds);
  finger.release();
  pass(0.5);
  expect(WinMgr.isPopWin(WinMgr.CARDINFO)).toBe(isOpen);
});
