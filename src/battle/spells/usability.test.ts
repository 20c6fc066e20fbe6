/*
 * Checks when a spell may be used, by reading `activated` against a battle state that the helpers
 * set up. The first table takes a usable spell and breaks a condition; the second starts from an
 * unusable one and supplies what it lacks. The other tests cover spells that are never offered,
 * the weights behind the hints, the turns told by worn equipment and the buttons that are lit. The
 * helpers change one shared battle, so their order within a test matters.
 */
import { expect, test, vi } from 'vitest';
import { logged } from '#src/testing.ts';
import { BattleMgr } from '../model/battleMgr.ts';
import { SpellMaps } from './spellMaps.ts';
import { buff, combo, EQUIP, give, HAND, JUDGE, record, role, set, spellOf, useTable } from './testing.ts';

useTable();

const nothing = () => {};
const endPlay = () => BattleMgr.endOperate();
/**
 * Gives a step to run later. The count is a change: `draw(2)` and then `draw(-1)` leave one public
 * card.
 */
const draw = (count: number) => () => role().updatePubCount(count);
/**
 * With at most 2 uses a turn, 1 used leaves one more and 2 used leave none.
 */
const perTurn = (used_times: number) => ({ has_use_times_limit: true, max_use_times: 2, used_times });
const perGame = (used_times_in_game: number) => ({
  has_use_times_limit_in_game: true,
  max_used_times_in_game: 1,
  used_times_in_game,
});

/**
 * The steps are functions because the rows are built when the file loads, before a test has its
 * battle.
 */
type Row = [spellId: number, why: string, usable: () => unknown, thenUnusable: () => unknown];

test.each<Row>([
  [100_003, 'outside the own play', nothing, endPlay],
  [100_037, 'with too little strength', () => set({ strength: 4 }), () => set({ strength: 3 })],
  [100_088, 'with one of two requirements', nothing, () => set({ speed: 2 })],
  [200_048, 'face down', nothing, () => set({ isFaceDown: true })],
  [200_048, 'under the soul lock', nothing, () => buff(30)],
  [200_048, 'cooling down', () => record(200_048, { used_times: 9 }), () => record(200_048, { waitTurn: 1 })],
  [200_048, 'used up for the turn', () => record(200_048, perTurn(1)), () => record(200_048, perTurn(2))],
  [200_047, 'used up for the game', () => record(200_047, perGame(0)), () => record(200_047, perGame(1))],
  [900_002, 'weakened', nothing, () => buff(72)],
  [100_078, 'weakened', nothing, () => buff(48)],
  [100_078, 'after the last attack', () => record(900_002, perTurn(1)), () => record(900_002, perTurn(2))],
  [100_078, 'weakened, once the combo ends', () => [buff(48), combo({ is_open: true })], () => combo({})],
  [100_079, 'outside a combo', () => combo({ is_open: true }), () => combo({ can_combo: true })],
  [100_009, 'beside another', () => give(100_009, JUDGE, 2), () => give(100_009, JUDGE)],
  [100_041, 'after an attack', () => record(900_002, perTurn(0)), () => record(900_002, perTurn(1))],
  [100_124, 'with one public card', draw(2), draw(-1)],
  [100_125, 'with no public card', draw(1), draw(-1)],
  [100_126, 'with one public card', draw(2), draw(-1)],
  [100_172, 'with no public card', draw(1), draw(-1)],
  [200_026, 'when no combo can follow', () => combo({ can_combo: true }), () => set({ comboData: undefined })],
  [200_040, 'when nobody is duller', () => set({ intellect: 4, isDead: true }, 2), () => set({ intellect: 4 })],
  [200_059, 'outside a combo', () => combo({ is_open: true }), () => combo({})],
  [200_068, 'by base values', () => set({ strengthBase: 4, speedBase: 4, speed: 0 }), () => set({ speedBase: 3 })],
  [200_073, 'at 6 hit points', () => set({ hp: 7 }), () => set({ hp: 6 })],
  [200_077, 'at 1 hit point', () => set({ hp: 2 }), () => set({ hp: 1 })],
  [200_081, 'at speed 1', () => set({ speed: 2 }), () => set({ speed: 1 })],
  [100_014, "below its card's requirement", () => buff(25), () => set({ speed: 3 })],
  [100_018, 'as armour under primal strength', nothing, () => buff(25)],
  [1_000_003, 'outside the own play', () => set({ isFaceDown: true }), endPlay],
])('%i is not usable %s', (spellId, _why, usable, thenUnusable) => {
  // One object is read twice, so `activated` has to follow changes made after the spell was
  // created. The second step builds on the first: strength 4 is enough for 100_037, strength 3
  // isn't.
  const spell = spellOf(spellId);
  usable();
  expect(spell.activated).toBe(true);
  thenUnusable();
  expect(spell.activated).toBe(false);
});

test.each<[number, string, number, () => unknown]>([
  [100_049, 'a weapon', HAND, () => give(100_014, EQUIP)],
  [100_144, 'a shield', HAND, () => buff(26)],
  [100_184, 'a wound', HAND, () => give(100_185)],
  [100_028, 'a third public card', EQUIP, draw(1)],
])('%i needs %s', (spellId, _what, zone, provide) => {
  const spell = spellOf(spellId, zone);
  // The same start for each row, so that `provide` makes the difference: 100_028 goes from two
  // public cards to three.
  draw(2)();
  give(100_018, EQUIP);
  expect(spell.activated).toBe(false);
  provide();
  expect(spell.activated).toBe(true);
});

test('wounds, passive spells, worn passive equipment and banned cards are never offered', () => {
  const banned = give(100_003, HAND, 1, { banRemain: 1 }).spell;
  const spells = [spellOf(100_185), spellOf(200_024), spellOf(100_014, EQUIP), banned];
  // A card without a spell would give undefined here, which doesn't equal false, so it can't pass
  // unnoticed.
  expect(spells.map((spell) => spell?.activated)).toEqual([false, false, false, false]);
});

test('equipment whose card is unknown says so, and is not offered', () => {
  // No card has the id 999. The spell is made all the same, but logs that id and can't be used.
  expect(SpellMaps.createSpell(100_014, 1, 999).activated).toBe(false);
  expect(logged).toContain('equipcard not exist:999');
});

test('a face-down hero may be revealed for a trigger that needs it', () => {
  // Without the own play 1_000_003 is unusable, as the first table shows; here the waiting trigger
  // spell allows it.
  endPlay();
  BattleMgr.startTriggerSpell(Object.assign(spellOf(200_085), { needFaceupWhenTrigger: true }));
  expect(spellOf(1_000_003).activated).toBe(true);
});

test('the hints name a weapon only if it is better than the worn one', () => {
  const worn = spellOf(100_014, EQUIP);
  const weights = [worn, ...[100_015, 100_016, 100_077, 100_018].map((id) => spellOf(id))];
  // Only the sign is compared: a weight above 0 makes a hint. The worn piece itself gets none.
  expect(weights.map(({ operateWeight }) => operateWeight > 0)).toEqual([false, false, false, true, true]);
});

test('worn equipment tells its cooldown and the turns that it has left', () => {
  const worn = [100_029, 100_023, 100_059, 100_036, 100_014].map((id) => spellOf(id, EQUIP));
  const turnsLeft = () => worn.map((spell) => spell.existRemainTurn);
  expect(turnsLeft()).toEqual([-1, 0, 0, 0, -1]);
  // All get the same numbers except that 100_059 has no turn limit, and so stays at 0. 100_023
  // then tells the 3 of its record, but 100_036 the 4 of the buff's stack; the two at -1 stay
  // there.
  for (const { id } of worn) record(id, { waitTurn: 2, equip_has_max_turn: id !== 100_059, equip_left_turn: 3 });
  buff(17, 1, { stack: 4 });
  expect(turnsLeft()).toEqual([-1, 3, 0, 4, -1]);
  expect(worn.map(({ cd }) => cd)).toEqual([2, 0, 0, 0, 0]);
});

test('buttons: fury is lit below intellect 3; an awakening from round 3, and it stands last', () => {
  role().initHeroSpell([200_101, 200_047, 200_024, 200_048]);
  const [awakening, , fury] = role().spells;
  expect(role().spells.map(({ sortIndex }) => sortIndex)).toEqual([3, 2, 1, 0]);

  const heard = vi.fn();
  BattleMgr.onSpellIcon(fury.id, heard, {});
  // Both limits are crossed together: intellect 2 with round 3 lights everything, intellect 3 with
  // round 2 nothing. So one flag serves for the icon last told to the listener, for fury and for
  // the awakening.
  for (const [intellect, round, isLit] of [[2, 3, true] as const, [3, 2, false] as const]) {
    set({ intellect }).executeAttriChanged();
    BattleMgr.gameRound = round;
    expect([heard.mock.lastCall?.[0], fury.isEffecting(), awakening.isEffecting()]).toEqual([isLit, isLit, isLit]);
  }
});
