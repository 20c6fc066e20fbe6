/*
 * Tests how parts of a spell are added, filled and removed, using rows of the real configuration.
 * `newSpell` builds a sentence with all four parts and open parameters, and each test changes it
 * step by step.
 */
import { expect, test } from 'vitest';
import { client } from '#proto';
import { spellIsComplete } from '#src/data/workshop/localDesign.ts';
import { WorkShopSpellType } from '#src/shell/gameEnum.ts';
import workshop from '../../../../resources/config/workshop.json';
import { addPart, removePart, setParameter } from './spellParts.ts';

const { event, condition, action } = workshop;
/**
 * The cast hides that `find` may return undefined, so an id used here must exist in the
 * configuration.
 */
const optionOf = (OptionType: number) =>
  [...event, ...condition, ...action].find((row) => row.OptionType === OptionType) as (typeof action)[number];
const [ATTACKED, LOSE_HEALTH, JUDGE, HEAL, DRAW] = [10308, 20301, 3060219, 3020109, 3030112];
const [SUIT, HEALTH, AMOUNT, FOLLOW_UP] = [18, 7, 11, 23];

/** "After damage, lose … health, judge, if it is … do the following: heal …", with nothing chosen. */
function newSpell(client_spell_type = WorkShopSpellType.Trigger) {
  const spell = { name: '', intro: '', client_spell_type, ecaData: client.WorkShopECAData.create() };
  for (const id of [ATTACKED, LOSE_HEALTH, JUDGE]) addPart(spell, optionOf(id), false);
  // Comes after the action has been added, because `addPart` drops a follow-up that has no action
  // to belong to.
  addPart(spell, optionOf(HEAL), true);
  return spell;
}

test('a spell is complete with its last parameter, and again incomplete without its event unless it is active', () => {
  const spell = newSpell();
  const { condition, action, child_action } = spell.ecaData;
  const choices = [
    [condition, HEALTH, 2],
    [action, SUIT, 1],
    [child_action, AMOUNT, 3],
  ] as const;
  // Expecting false before each of the three choices proves that none of them can be spared.
  for (const [part, id, value] of choices) {
    expect(spellIsComplete(spell)).toBe(false);
    setParameter(part, id, value);
  }
  expect(spellIsComplete(spell)).toBe(true);
  removePart(spell, spell.ecaData.event);
  expect(spellIsComplete(spell)).toBe(false);
  // The copy shares its parts with the spell, which has lost its event; the type alone makes the
  // difference.
  expect(spellIsComplete({ ...spell, client_spell_type: WorkShopSpellType.ActiveLimit })).toBe(true);
});

test('an action knows its follow-up, and takes it along', () => {
  const spell = newSpell();
  const followUp = () => spell.ecaData.action?.params.find(({ id }) => id === FOLLOW_UP)?.value;
  expect(followUp()).toBe(HEAL);
  addPart(spell, optionOf(DRAW), true);
  // Replacing the follow-up must change both the part and the parameter in the action that points
  // to it.
  expect([followUp(), spell.ecaData.child_action?.optionId]).toEqual([DRAW, DRAW]);
  removePart(spell, spell.ecaData.child_action);
  // Removal sets the parameter to 0 and keeps its entry, hence 0 and not undefined.
  expect([followUp(), spell.ecaData.child_action]).toEqual([0, undefined]);
  addPart(spell, optionOf(HEAL), true);
  removePart(spell, spell.ecaData.action);
  expect(spell.ecaData.child_action).toBeUndefined();
});
