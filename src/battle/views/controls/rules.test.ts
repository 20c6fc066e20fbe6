/*
 * Checks the rules by which the own hand is laid out, judged playable and hinted, and whether a
 * question can be cancelled. A case puts cards into the hand with `hold`, changes the table
 * through buffs, attributes, combo data or the opponent's card count, and then asks the view rules
 * directly, without drawing anything.
 */
import { expect, test } from 'vitest';
import { BattleMgr } from '../../model/battleMgr.ts';
import { SpellMaps } from '../../spells/spellMaps.ts';
import { ask, buff, combo, give, HAND, role, set, useTable } from '../../spells/testing.ts';
import { rowSlots } from '../cards/rowSlots.ts';
import { isPlayable } from './activation.ts';
import { currentFace } from './barFace.ts';
import { hintedCards } from './hints.ts';

useTable();

const [ATTACK, DEFENCE, HEAL, DESTROY, DRAW, BLESSING, BOW] = [100078, 100079, 100012, 100006, 100011, 100041, 100014];
/**
 * Returns the card it gives to the hand, so a case can pass it straight to `isPlayable`.
 */
const hold = (spellId: number, num = 0) => give(spellId, HAND, 1, { num });
/**
 * Hints are compared by card number alone, so the cards held within one case need different
 * numbers.
 */
const hinted = () => hintedCards(role().getCardsByZoneType(HAND), role()).map(({ num }) => num);

// Eight cards of 154 need 1232, more than 1000. The outer centres then lie at ±(1000 - 154) / 2 =
// ±423, and the step is 846 / 7 ≈ 120.9, which puts the second card at -302.
test('cards touch while they fit, and then overlap just enough', () => {
  expect(rowSlots(1, 154, 1000)).toEqual([0]);
  expect(rowSlots(3, 154, 1000)).toEqual([-154, 0, 154]);
  const eight = rowSlots(8, 154, 1000).map(Math.round);
  expect([eight[0], eight[1], eight[7]]).toEqual([-423, -302, 423]);
});

// After a 7 a higher number goes on, and so does a card numbered 0; another 7 needs `no_limit`.
// The bow stays playable in each case, even where no combo is possible.
test.each([
  [{ can_combo: true, card_num: 7 }, [0, 8]],
  [{ can_combo: true, card_num: 7, no_limit: true }, [0, 7, 8]],
  [{ can_combo: false }, []],
])('the combo %o goes on with %o', (data, numbers) => {
  const cards = [0, 7, 8].map((num) => hold(DEFENCE, num));
  combo({ is_open: true, ...data });
  expect(cards.filter(isPlayable).map(({ num }) => num)).toEqual(numbers);
  expect(isPlayable(hold(BOW))).toBe(true);
});

// The attributes are the same in all three cases, so the buff alone makes the difference.
test.each([
  ['nothing', 0, [true, true, true]],
  ['silence', SpellMaps.BUFF_SILIENCE, [true, false, false]],
  ['a ban of skills', SpellMaps.BUFF_PFZY, [true, true, false]],
])('what %s leaves of a public card, equipment and a skill', (_, buffId, usable) => {
  set({ strength: 9, intellect: 9, speed: 9 });
  if (buffId) buff(buffId);
  expect([DRAW, BOW, BLESSING].map((id) => isPlayable(hold(id)))).toEqual(usable);
});

// Attacks are hinted from the lowest number up, whatever their order in the hand, and more of them
// the more cards the opponent has: of three attacks one against 0 cards, two against 2, three
// against 4. A lone attack is hinted against 3 cards but no longer against 4.
test.each([
  [[5], 3, [5]],
  [[5], 4, []],
  [[9, 2, 5], 0, [2]],
  [[9, 2, 5], 2, [2, 5]],
  [[9, 2, 5], 4, [2, 5, 9]],
])('of the attacks %o against %i cards the hint is %o', (numbers, opponentCards, hint) => {
  for (const num of numbers) hold(ATTACK, num);
  role(2).updatePubCount(opponentCards);
  expect(hinted()).toEqual(hint);
});

// The attack does not step in while the weightier card lacks a target: the first list is empty
// although both are in the hand.
test('a weightier card is hinted before the attack; without a target nothing is', () => {
  hold(ATTACK, 1);
  hold(DESTROY, 2);
  expect(hinted()).toEqual([]);
  role(2).updatePubCount(1);
  expect(hinted()).toEqual([2]);
  BattleMgr.isActive = false;
  expect(hinted()).toEqual([]);
});

test('no card is hinted that silence forbids', () => {
  hold(BOW, 3);
  expect(hinted()).toEqual([3]);
  buff(SpellMaps.BUFF_SILIENCE);
  expect(hinted()).toEqual([]);
});

// The first shield is still in place when role 2 gets one, so it is the other's shield that makes
// the card worth a hint.
test('nobody is told to break his own shield', () => {
  hold(SpellMaps.POJIASHU, 3);
  buff(SpellMaps.BUFF_HUDUN);
  expect(hinted()).toEqual([]);
  buff(SpellMaps.BUFF_HUDUN, 2);
  expect(hinted()).toEqual([3]);
});

// The 3 is below the combo's 6 and drops out. Of 8 and 10 the heal would be lower, but it is
// passed over until hp has fallen to 9.
test('in a combo the lowest card that fits is hinted, a heal only for the hurt', () => {
  hold(ATTACK, 10);
  hold(HEAL, 8);
  hold(ATTACK, 3);
  combo({ is_open: true, can_combo: true, card_num: 6 });
  expect(hinted()).toEqual([10]);
  set({ hp: 9 });
  expect(hinted()).toEqual([8]);
});

// The same operation runs throughout; only `isActive` changes between the two checks.
test('what a question has forbidden can be taken back in free play', () => {
  const spell = Object.assign(ask(200_048), { canCancel: false });
  BattleMgr.startSpellOperate(spell);
  const canCancel = () => currentFace().buttons?.cancel;
  expect(canCancel()).toBe(false);
  BattleMgr.isActive = true;
  expect(canCancel()).toBe(true);
});
