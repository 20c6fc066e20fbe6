/*
 * Checks that a card keeps its spell, its face and its change events in step with what is set on
 * it. Each test makes its own card through Card.create, after useGame has been called once for
 * them all.
 */
import { expect, test, vi } from 'vitest';
import { gameconf, logicmsg } from '#proto';
import { useGame } from '#src/testing.ts';
import { Card } from './card.ts';

useGame();

const HEAL = 13;
const BOW = 14;
const zoneOf = (owner: number) => logicmsg.CardZone.create({ id: owner, owner });

test('a spell acts for the role in whose zone its card lies', () => {
  const card = Card.create(7, BOW);
  card.zone = zoneOf(3);
  expect(card.spell).toBeUndefined();
  card.initSpell();
  const { spell } = card;
  expect(spell).toMatchObject({ id: 100_014, roleId: 3, cardId: 7 });
  card.zone = zoneOf(5);
  // Taking the zone away leaves the spell with its last owner, so the 5 set just before is still
  // expected below.
  card.zone = undefined;
  expect(card.spell).toBe(spell);
  expect(spell?.roleId).toBe(5);
});

test('another template replaces the whole face, and ends the old spell', () => {
  const card = Card.create(7, BOW, true);
  const old = card.spell;
  expect(card).toMatchObject({ isEquip: true, requirements: [{ StatType: 2, Value: 4 }], streakColor: undefined });
  card.updateData(7, HEAL);
  expect(card).toMatchObject({ name: '治疗', type: gameconf.CardType.CTEnhance, isEquip: false, requirements: [] });
  expect([card.spell?.id, old?.id]).toEqual([100_012, 0]);
  card.updateData(7, 99_999);
  expect([card.name, card.descTmpl, card.spell?.confData]).toEqual(['', undefined, undefined]);
});

test.each([
  ['selected', true],
  ['activated', false],
] as const)('only a change of %s is told', (state, other) => {
  const card = Card.create(7, BOW);
  const heard = vi.fn();
  card.on(`${state}Changed`, heard);
  // For "selected" this sets false, true, true: the first equals the initial value and the last
  // repeats, so one event remains.
  for (const value of [!other, other, other]) card[state] = value;
  expect(heard).toHaveBeenCalledOnce();
});
