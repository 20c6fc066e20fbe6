/*
 * Checks which roles and cards the spells' filters allow and when a selection is complete, on a
 * small battle set up by helpers. Two tables cover the single rules: a row names the rule and the
 * spell, changes the battle, and lists the ids that must remain. The separate tests after them
 * cover rules that depend on who is asking, on the card's zone or on several steps in a row. Roles
 * are numbered 1 to 5, with the player as 1.
 */
import { expect, test } from 'vitest';
import { logicmsg } from '#proto';
import { SpellDataMgr } from '#src/data/config/spellDataMgr.ts';
import { BattleMgr } from '../model/battleMgr.ts';
import { Spell } from './spell.ts';
import {
  allowedCards,
  allowedRoles,
  ask,
  buff,
  combo,
  EQUIP,
  give,
  HAND,
  MODE,
  role,
  select,
  set,
  setTable,
  spellOf,
  useTable,
} from './testing.ts';

useTable();

/** Some rows of "spell_filter" belong to spells that the table of spells lacks. */
const withFilters = (SpellId: number) =>
  SpellDataMgr.getSpellData(SpellId)
    ? role().getSpell(SpellId)
    : new Spell({ SpellId, Name: '', SpellType: 1, TagData: new Set() }, 1);

/**
 * Roles 2 and 3 wear something and role 4 holds a public card, while 1 and 5 stay empty-handed, so
 * a filter that asks for cards has somebody to leave out.
 */
const armRoles = () => {
  give(100_077, EQUIP, 2);
  give(100_018, EQUIP, 3);
  give(100_078, HAND, 4);
};

// Arrangements may return anything, as the result is ignored. In the hammer row both 2 and 3 have
// the same buff, yet only 2 drops out, because the buff protects one particular card. In the last
// two rows the neighbours of 1 are 2 and 5; once 2 is dead, 3 takes its place.
test.each<[string, number, () => unknown, number[]]>([
  ['neither the dead nor who has flown home', 100_003, () => [set({ isDead: true }, 2), buff(85, 3)], [1, 4, 5]],
  ['others only', 100_007, () => {}, [2, 3, 4, 5]],
  ['oneself', 100_011, () => {}, [1]],
  ['the team', 100_173, () => setTable(MODE.twoOnTwo), [1, 2]],
  ['enemies', 100_168, () => setTable(MODE.twoOnTwo), [3, 4, 5]],
  ['equipment or a public card', 100_006, armRoles, [2, 3, 4]],
  ['the hammer is safe, other equipment is not', 100_006, () => [armRoles(), buff(22, 2), buff(22, 3)], [3, 4]],
  ['all equipment is safe, the hand is not', 100_010, () => [armRoles(), buff(64, 3), buff(64, 4)], [2, 4]],
  ['also from the heroes', 200_098, () => [armRoles(), buff(64, 3)], [2, 4]],
  ['but not from other spells', 100_051, () => [armRoles(), buff(64, 3)], [2, 3]],
  ['the blessed are not seen', 100_006, () => [armRoles(), buff(61, 4)], [2, 3]],
  ['a treasure', 100_056, () => [armRoles(), give(100_028, EQUIP, 5)], [5]],
  ['a hand means its public cards', 200_009, () => [armRoles(), role(5).updateBuildCount(1)], [4]],
  ['some strength', 100_062, () => [set({ strength: 0 }, 2), set({ strength: 1 }, 3)], [3, 4, 5]],
  ['a buff', 100_169, () => buff(26, 3), [3]],
  ['a tag of the hero', 100_162, () => set({ hero_id: 100_103 }, 4), [4]],
  ['one hero', 100_161, () => set({ hero_id: 211_001 }, 4), [4]],
  ['face down', 100_092, () => set({ isFaceDown: true }, 3), [3]],
  ['a physical shield', 100_123, () => [buff(36, 2), buff(26, 3)], [2]],
  ['the mark of earth', 200_066, () => buff(53, 5), [5]],
  ['hurt and of unknown identity', 200_096, () => [set({ hp: 9 }, 2), set({ hp: 9, figure: 2 }, 3)], [2]],
  ['anybody else may be attacked', 900_002, () => {}, [2, 3, 4, 5]],
  ['obstructed, only neighbours', 900_002, () => buff(77), [2, 5]],
  ['and past the dead', 900_002, () => [buff(77), set({ isDead: true }, 2)], [3, 5]],
])('roles: %s (%i)', (_rule, spellId, arrange, allowed) => {
  arrange();
  expect(allowedRoles(withFilters(spellId))).toEqual(allowed);
});

/**
 * These ids follow the order of the six `give` calls in `deal`. Another card given earlier, or a
 * changed order, would shift them.
 */
const [ATTACK, DEFENCE, DUEL, HEAL, BUILD, WORN] = [101, 102, 103, 104, 105, 106];
/**
 * Suits and numbers are picked for the rows below: attack and duel have the red suits 1 and 2, and
 * attack 5 and defence 6 lie on either side of the combo limit.
 */
const deal = () => {
  give(100_078, HAND, 1, { suit: 1, num: 5 });
  give(100_079, HAND, 1, { suit: 3, num: 6 });
  give(100_000, HAND, 1, { suit: 2, num: 2 });
  give(100_012, HAND, 1, { suit: 4, num: 9 });
  give(100_037);
  give(100_014, EQUIP);
};

// In a combo at 5 the attack card fails, since 5 > 5 is false, and the defence card passes with 6.
// At 9 neither would pass, so the next two rows prove that `no_limit` and a closed combo each lift
// the rule.
test.each<[string, number, () => unknown, number[]]>([
  ['public cards', 200_002, () => {}, [ATTACK, DEFENCE, DUEL, HEAL]],
  ['red suits', 200_061, () => {}, [ATTACK, DUEL]],
  ['the hand', 1_000_002, () => {}, [ATTACK, DEFENCE, DUEL, HEAL, BUILD]],
  ['a higher number', 200_098, () => combo({ can_combo: true, card_num: 5 }), [DEFENCE]],
  ['any, without limit', 200_098, () => combo({ can_combo: true, card_num: 9, no_limit: true }), [ATTACK, DEFENCE]],
  ['any, outside a combo', 200_098, () => combo({ card_num: 9 }), [ATTACK, DEFENCE]],
  ['attack cards', 900_002, () => {}, [ATTACK]],
  ['defence turned to attack', 900_002, () => buff(108), [ATTACK, DEFENCE]],
  ['defence cards', 900_002, () => ask(900_002, [1]), [DEFENCE]],
  ['none for who casts', 200_047, () => {}, []],
  ['basic cards for who is asked', 200_047, () => ask(200_047), [ATTACK, DEFENCE, DUEL]],
  ['public cards for a duel', 100_133, () => ask(100_133), [ATTACK, DEFENCE, DUEL, HEAL]],
  ['turns by role', 200_026, () => {}, [DEFENCE]],
  ['public turns', 200_026, () => setTable(MODE.publicTurns), [DUEL]],
  ['turns by role', 200_086, () => {}, [ATTACK, DEFENCE]],
  ['public turns', 200_086, () => setTable(MODE.publicTurns), [DUEL]],
  ['no row, no rule', 200_040, () => {}, [ATTACK, DEFENCE, DUEL, HEAL, BUILD, WORN]],
])('cards: %s (%i)', (_rule, spellId, arrange, allowed) => {
  arrange();
  // Dealt after the arrangement, which works because the filters look at the cards only when
  // `allowedCards` runs.
  deal();
  expect(allowedCards(role().getSpell(spellId))).toEqual(allowed);
});

test('a selection is complete within both bounds, which follow who is asking', () => {
  deal();
  const completeWith = (spellId: number, cards: number, roles: number) => {
    // The same id is repeated because the number of cards is what counts; an attack card is used
    // so that spell 900_002 has one to lead.
    select(Array(cards).fill(ATTACK), Array(roles).fill(2));
    return withFilters(spellId).selectComplete;
  };
  // Both ends count: 2 and 8 roles pass, 1 and 9 don't.
  expect([1, 2, 8, 9].map((roles) => completeWith(200_058, 0, roles))).toEqual([false, true, true, false]);
  expect([0, 1].map((cards) => completeWith(200_040, cards, 0))).toEqual([true, false]);
  expect([0, 1, 12].map((cards) => completeWith(900_002, cards, 1))).toEqual([false, true, true]);
  // The player is the one asked from here on, also for spells 200_048 and 200_075, until
  // `isActive` is set again below.
  ask(900_002, [2]);
  expect([1, 2, 3].map((cards) => completeWith(900_002, cards, 0))).toEqual([false, true, false]);
  expect([0, 1, 9].map((cards) => completeWith(200_048, cards, 0))).toEqual([false, true, true]);
  expect(completeWith(200_075, 1, 0)).toBe(true);
  // Back in the own play the attack takes three cards again, though the ask had wanted exactly
  // two, and spell 200_075 no longer accepts one.
  BattleMgr.isActive = true;
  expect([completeWith(900_002, 3, 1), completeWith(200_075, 1, 0)]).toEqual([true, false]);
});

test('defence cards join an attack, but make none', () => {
  deal();
  // With this buff the filter lets defence cards in, so the first selection can fail only for want
  // of an attack card.
  buff(108);
  const isEnough = (cards: number[]) => {
    select(cards, [2]);
    return role().getSpell(900_002).selectComplete;
  };
  expect([isEnough([DEFENCE]), isEnough([DEFENCE, ATTACK])]).toEqual([false, true]);
});

test('defence cards are chosen ahead only when there are enough', () => {
  deal();
  // In the own play nothing is chosen ahead, whatever the hand holds.
  expect(role().getSpell(900_002).enableAutoSelectCard).toBe(false);
  // The hand has one defence card: enough for an ask of 1, too few for 2.
  expect([1, 2].map((needed) => ask(900_002, [needed]).enableAutoSelectCard)).toEqual([true, false]);
});

test('equipment has targets only once it is worn', () => {
  expect([HAND, EQUIP].map((zone) => allowedRoles(spellOf(100_028, zone)))).toEqual([[], [2, 3, 4, 5]]);
});

// The same spell object is triggered twice, so the second, empty list has to wipe out the first
// and open the choice to everybody.
test("a trigger's targets hold for that trigger alone", () => {
  const spell = spellOf(200_085);
  const allowedBy = (targetIds: number[]) => {
    spell.parseTriggerData(logicmsg.CNotifyTriggerSpell_Data.create({ targetIds }));
    return allowedRoles(spell);
  };
  expect([allowedBy([1, 4]), allowedBy([])]).toEqual([
    [1, 4],
    [1, 2, 3, 4, 5],
  ]);
});

test('a reward is given away card by card, and nobody gets more than his share', () => {
  deal();
  const spell = ask(10_011, [4, 2, 4, ATTACK, DEFENCE, DUEL, HEAL]);
  // Both calls send the same shares: role 2 has two cards and role 3 one, which leaves HEAL. Only
  // the leading number differs.
  const tell = (datas: number[]) => {
    const assign_card_result = [
      { role_id: 2, cards: [ATTACK, DEFENCE] },
      { role_id: 3, cards: [DUEL] },
    ];
    spell.parseOperateResult(logicmsg.CNotifyOperateResult.create({ datas, assign_card_result }));
  };
  BattleMgr.startSpellOperate(spell);
  // Four cards are open, but no role can be picked until a card is selected.
  expect([allowedCards(spell).length, allowedRoles(spell), spell.cardFilter?.targetCntMax]).toEqual([4, [], 2]);

  // Selected beforehand to prove that the result clears the selection. With one card left, the
  // maximum falls from 2 to 1.
  select([DUEL], [3]);
  tell([0]);
  expect([allowedCards(spell), BattleMgr.selectedCardIds, spell.cardFilter?.targetCntMax]).toEqual([[HEAL], [], 1]);
  select([HEAL]);
  // Role 2 has its full share of two and is out, while role 3 with one card may still receive.
  expect(allowedRoles(spell)).toEqual([3, 4, 5]);

  // This result ends the operation, so the manager must let go of the spell.
  tell([1]);
  expect(BattleMgr.lastOperateSpell).toBeUndefined();
});
