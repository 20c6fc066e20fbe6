/*
 * Reads spells and buff texts straight from the configuration tables through `SpellMaps`, with no
 * battle laid out.
 */
import { expect, test } from 'vitest';
import { SpellDataMgr } from '#src/data/config/spellDataMgr.ts';
import { useGame } from '#src/testing.ts';
import { Spell } from './spell.ts';
import { SpellMaps } from './spellMaps.ts';

useGame();

test('a spell tells what its rows say; one without rows has no name of its own and no tags', () => {
  expect(SpellMaps.createSpell(100_014)).toMatchObject({ spellName: '射日弓', isAttri: false });
  expect(SpellMaps.createSpell(200_101).isAttri).toBe(true);
  // Without a row `id` falls back to 0 and the name is that id as text, so the 7 asked for shows
  // up nowhere.
  expect(SpellMaps.createSpell(7)).toMatchObject({ id: 0, spellName: '0', desc: undefined, isActive: false });
});

test('requirements are named in their order', () => {
  const both = [
    { StatType: 2, Value: 4 },
    { StatType: 0, Value: 3 },
  ];
  expect(Spell.getStatReqDesc(both)).toBe('条件：速度4，力量3');
  expect(Spell.getStatReqDesc(both.slice(1), false)).toBe('力量3');
  expect(Spell.getStatReqDesc([])).toBe('条件：');
});

test.each([
  [SpellMaps.BUFF_HUDUN, '3'],
  [SpellMaps.BUFF_MRXY, '6'],
  [SpellMaps.BUFF_MWWG, '3'],
])('three stacks of buff %i read %s', (buff_id, number) => {
  const pattern = SpellDataMgr.getBuff(buff_id)?.Desc;
  // If the placeholder were missing, `replace` would change nothing and the last check could pass
  // without a number in the text.
  expect(pattern).toContain('{0}');
  const text = SpellMaps.getBuffDescFunc(buff_id)?.({ buff_id, stack: 3, caster_id: 0 });
  expect(text).toBe(pattern?.replace('{0}', number));
});
