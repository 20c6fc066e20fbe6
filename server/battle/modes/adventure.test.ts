/*
 * The first tests look at how the seats of an adventure battle are filled from its setup, and at
 * setups that are refused. The others play on a `Table`: one for the rule that the player's fall
 * decides the battle, one for the lasting effects of two heroes, in the table's usual mode.
 */
import { expect, test } from 'vitest';
import { rows } from '../../tables.ts';
import { BUFF, SPELL } from '../conf.ts';
import { cardOf, seatsFor, Table } from '../testing.ts';

const modeId = 9;
const RAGE = 100007;

test('in every battle the player has the first seat, and the second stays empty', () => {
  for (const { BattleId: stage } of rows('wsqz', 'OuterGodsExpelBattleConf')) {
    const [player, ...others] = seatsFor(modeId, 1, { stage });
    expect([player.seat, player.userId, others.every(({ seat, choice }) => seat > 2 && choice)]).toEqual([1, 1, true]);
  }
});

test.each([{ stage: 99 }, { spirit: 99 }, { potions: [RAGE] }])('%o is no battle', (setup) => {
  // The unknown stage, the unknown spirit and the potion that no run has fail with different
  // messages, which share this beginning.
  expect(() => seatsFor(modeId, 1, setup)).toThrow('there is no');
});

test.each([
  [1, [310010]],
  [49, [310011]],
  [75, [310013, 310061]],
])('at level %i a spirit brings the highest step of each spell that it has reached', (spiritLevel, spellIds) => {
  // Ids with the same thousands would form one group, but `seatsFor` returns battle spells, whose
  // order doesn't matter here, hence the sorting.
  expect(seatsFor(modeId, 1, { spirit: 1, spiritLevel })[0].spellIds?.toSorted()).toEqual(spellIds);
});

test('the ally heals the player, and the battle is lost when the player falls', () => {
  const table = new Table([{ heroId: 2, hp: 2, hand: [cardOf(RAGE)] }], { modeId, stage: 6 });
  const [player, monster, ally] = table.roles;
  table.skipTo(player);
  const healers = table.heard(player, 'CNotifyUpdateHp').map(({ fields }) => fields);
  expect(healers).toMatchObject([{ role_id: player.id, src_role_id: ally.id, change_hp: 1 }]);
  player.hp = 1;
  table.play(player, RAGE, monster);
  table.skipTo(monster);
  // The ally is still alive, so the usual rule of the last side standing would not have ended the
  // battle yet.
  expect([table.match.outcome?.winners, ally.isDead]).toEqual([[monster.id], false]);
});

test.each([
  ['poison takes a hit point at two of his turns', 100111, { hp: 17, opensCombo: true }],
  ['frost keeps him from the combo', 100108, { hp: 18, opensCombo: false }],
])('%s', (_, heroId, { hp, opensCombo }) => {
  const hand = [cardOf(SPELL.attackCard)];
  const table = new Table([{ hand }, { heroId, hand }], { firstSeat: 2 });
  const [a, b] = table.roles;
  table.cast(b, SPELL.attack, a, 1);
  table.cancel(a);
  table.skipTo(a);
  table.cast(a, SPELL.attack, b, 1);
  table.cancel(b);
  expect(!!a.combo).toBe(opensCombo);
  // Three more turns are enough for either effect to run out, so both buffs must be gone and the
  // hit points settled.
  for (let turns = 0; turns < 3; turns++) table.skipTo(a);
  expect([a.hp, a.buff(BUFF.poisoned), a.buff(BUFF.frozen)]).toEqual([hp, undefined, undefined]);
});
