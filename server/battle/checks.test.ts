/*
 * Builds a four-seat table, puts one buff on one role and compares the ids that possibleTargets
 * gives seat 1 with the expected list, order included. Seat 2 wears its cloak while seats 3 and 4
 * keep a card in hand, so a guard on equipment and one on hand cards give different lists.
 */
import { expect, test } from 'vitest';
import { possibleTargets } from './checks.ts';
import { BUFF, SPELL } from './conf.ts';
import { move } from './moves.ts';
import { addBuff } from './status.ts';
import { cardOf, Table } from './testing.ts';

const [STEAL, CLOAK, RADIANCE] = [100010, 1016, 61];

// No row gives these buffs yet, but a client's filters heed them.
test.each([
  ['圣辉 keeps thieves off', RADIANCE, 2, STEAL, [103, 104]],
  ['神域 guards equipment', BUFF.sanctuary, 2, STEAL, [103, 104]],
  ['神域 guards no card of the hand', BUFF.sanctuary, 3, STEAL, [102, 103, 104]],
  ['阻碍 leaves only the neighbours', BUFF.obstructed, 1, SPELL.attack, [102, 104]],
  ['归巢 hides from everything', BUFF.withdrawn, 3, SPELL.attack, [102, 104]],
])('%s', (_, buffId, seat, spellId, targets) => {
  const holding = { hand: [cardOf(STEAL)] };
  const { roles, match } = new Table([{}, { hand: [CLOAK] }, holding, holding]);
  const [self, wearer] = roles;
  move(match.battle, wearer.hand.cards, wearer.equipment, 0);
  // Seats count from 1 but the array from 0.
  addBuff(match.battle, roles[seat - 1], { buffId, caster: self, spellId: 0, stack: 1 });
  expect(possibleTargets(match.battle, self, spellId).map(({ id }) => id)).toEqual(targets);
});
