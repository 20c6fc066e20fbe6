/*
 * Tests the rows by playing small matches through Table instead of reading the data. A role plays
 * cards, casts skills or answers a question, `skipTo` moves on to someone's turn, and the checks
 * look at hit points, buffs, who is waited for and what the clients were told. A call returns 0
 * when it is accepted and a REFUSED code otherwise. Roles start with 20 hit points unless the test
 * says otherwise.
 */
import { expect, test } from 'vitest';
import { gameconf } from '#proto';
import { BUFF, REFUSED, SPELL } from '../conf.ts';
import type { RoleSnapshot } from '../match.ts';
import { operate, useSpell } from '../requests.ts';
import type { Card } from '../state.ts';
import { cardOf, Table } from '../testing.ts';

const { CSTClub, CSTHeart } = gameconf.CardSuitType;
/**
 * A plain 3 magic damage, so any other result shows what equipment added or took away.
 */
const FINGER = 100039;
const hand = (...spellIds: number[]) => spellIds.map((id) => cardOf(id));
/**
 * One attack card and two defence cards, made once and dealt in several tests, even to two roles
 * of one table.
 */
const BASICS = hand(SPELL.attackCard, SPELL.defenceCard, SPELL.defenceCard);

// The second puts on his equipment in his first turn; then the first plays his cards at him.
test.each<[string, number[], number[], Partial<RoleSnapshot>, Partial<RoleSnapshot>]>([
  ['rage costs a hit point', [100007], [], { hp: 19 }, { hp: 17 }],
  ['the storm grows with equipment', [100038], [100136, 100025], {}, { hp: 15 }],
  ['the eclipse destroys it first', [100051], [100136, 100020], {}, { hp: 16, equipment: [], attack: 2 }],
  ['scales soften spells', [FINGER], [100020], {}, { hp: 18 }],
  ['scales don’t soften blows', [100081], [100020], {}, { hp: 16 }],
  ['the sceptre sharpens spells', [100015, FINGER], [], { attack: 3 }, { hp: 16 }],
  ['two mirrors reflect once each', [100023, FINGER], [100023], { hp: 17 }, { hp: 14 }],
  ['a blessing counts for Ares’ wrath', [100041, 100037], [], { attack: 4 }, { hp: 16 }],
])('%s', (_, played, worn, first, second) => {
  const table = new Table([{ hand: hand(...played) }, { hand: hand(...worn) }]);
  const [a, b] = table.roles;
  // Equipment must lie before the first role acts, or the damage would be counted without it.
  table.skipTo(b);
  for (const id of worn) expect(table.play(b, id)).toBe(0);
  table.skipTo(a);
  // Tries the card on the second role first. A refusal is not 0 and so leads to a second try
  // without a target, which is what equipment needs; an accepted card stops at the first call.
  for (const id of played) expect(table.play(a, id, b) && table.play(a, id)).toBe(0);
  // Only the named fields are compared, so an empty object accepts whatever happened to that role.
  // For the storm, 3 plus two pieces of equipment makes 5, hence 15.
  expect([table.state(a), table.state(b)]).toMatchObject([first, second]);
});

test('a forbid card is asked only of its holders, and undoes the card', () => {
  const table = new Table([{ hand: hand(FINGER) }, {}, { hand: hand(SPELL.forbid) }]);
  const [a, b, c] = table.roles;
  table.play(a, FINGER, b);
  // The target holds no forbid card and is passed over, though the spell is aimed at him.
  expect(table.waited).toEqual([c.id]);
  table.play(c, SPELL.forbid);
  expect([b.hp, table.waited, table.match.battle.stack.cards]).toEqual([20, [a.id], []]);
});

test('lightning wanders from judge zone to judge zone until a club is turned', () => {
  const table = new Table([{ hand: hand(100009, 100009) }, {}]);
  const [a, b] = table.roles;
  table.play(a, 100009);
  // The first lightning still lies in this judge zone, so a second is refused.
  expect(table.play(a, 100009)).toBe(REFUSED.cardNotUsable);
  // A heart is no club, so the card passes on to the second role without hurting anyone.
  table.stackPile(CSTHeart);
  table.skipTo(a);
  expect([a.judge.cards.length, b.judge.cards.length]).toEqual([0, 1]);
  table.stackPile(CSTClub);
  table.skipTo(b);
  expect([a.hp, b.hp, b.judge.cards]).toEqual([20, 16, []]);
});

test('in a duel neither sees the other’s card before both lie, and the lower one is hurt', () => {
  const table = new Table([{ hand: hand(100133, SPELL.attackCard) }, { hand: [cardOf(SPELL.defenceCard, 9)] }]);
  const [a, b] = table.roles;
  table.play(a, 100133, b);
  table.give(b, SPELL.defenceCard);
  // The first player learns that the other has answered, but gets 0 in place of the card.
  expect(table.heard(a, 'CNotifyOperateResult')).toMatchObject([{ fields: { datas: [b.id, 0] } }]);
  table.give(a, SPELL.attackCard);
  expect([a.hp, b.hp, a.hand.cards, b.hand.cards]).toEqual([18, 20, [], []]);
});

test('of two who are asked at once one never answers, and the other’s answer stands', () => {
  const table = new Table([
    { hand: [cardOf(100133), cardOf(SPELL.attackCard, 5)] },
    { hand: [cardOf(SPELL.attackCard), cardOf(SPELL.defenceCard, 9)] },
  ]);
  const [a, b] = table.roles;
  table.play(a, 100133, b);
  table.give(b, SPELL.attackCard);
  table.match.timeUp();
  // The second role is hurt by 2 and still holds his 9, so the time running out did not swap the
  // card he had already given.
  expect([a.hp, b.hp, b.held(SPELL.defenceCard).length]).toEqual([20, 18, 1]);
});

test('the tide of war makes each other role pay or suffer, once a game', () => {
  const table = new Table([{ heroId: 6 }, { hand: BASICS }, { hand: BASICS }, {}]);
  const [a, b, c] = table.roles;
  table.cast(a, 200047);
  table.give(b, SPELL.defenceCard, 2);
  table.cancel(c);
  // Two cards buy the second role off. The third declines and the fourth has nothing to give, so
  // both take 3.
  expect(table.roles.map((role) => role.hp)).toEqual([20, 20, 17, 17]);
  // A new turn doesn't bring the skill back, as its limit counts for the game.
  table.skipTo(a);
  expect(table.cast(a, 200047)).toBe(REFUSED.usedUp);
});

test('a cooldown counts down, and the awakening begins, with the rounds', () => {
  const table = new Table([{ heroId: 3, hand: hand(100029) }, {}]);
  const [a, b] = table.roles;
  table.play(a, 100029);
  const rounds = [1, 2, 3, 4].map(() => {
    // The elements are evaluated from left to right, so the cast comes before the counter and the
    // hit points are read.
    const round = [table.cast(a, 100029, b), table.state(a).counters[100029].waitTurn, b.hp];
    for (const role of table.roles) role.hand.cards = [];
    table.skipTo(a);
    return round;
  });
  // The wait goes 3, 2, 1, and the fourth cast works again. It takes 5 instead of 4, since the
  // awakening adds 1 by then.
  expect(rounds).toEqual([
    [0, 3, 16],
    [REFUSED.coolingDown, 2, 16],
    [REFUSED.coolingDown, 1, 16],
    [0, 3, 11],
  ]);
});

test('the wheel of fate tells which of its options was taken', () => {
  const table = new Table([{ hand: [...BASICS, cardOf(100063)] }, {}]);
  const [a, b] = table.roles;
  table.play(a, 100063);
  table.cast(a, 100063, undefined, 2);
  // Options count from 0, so 3 is out of range. The refusal leaves the question open, and the next
  // answer is taken.
  expect(table.send(a, operate(a, [3]))).toBe(REFUSED.option);
  table.send(a, operate(a, [2]));
  expect(table.heard(b, 'CNotifyUseSpell')).toMatchObject([{ fields: { effect_index: 2 } }]);
  expect(table.state(a).attack).toBe(4);
  table.skipTo(b);
  // The bonus was given for the turn only, so attack falls from 4 back to 2.
  expect(table.state(a).attack).toBe(2);
});

test('a shield takes what it can, and the apple saves once', () => {
  const table = new Table([{ hp: 1, hand: [...BASICS, ...hand(100172, 100036)] }, { hand: hand(100081, 100081) }]);
  const [a, b] = table.roles;
  table.play(a, 100036);
  table.play(a, 100172);
  table.skipTo(b);
  expect(table.state(a).buffs).toMatchObject([
    { buffId: BUFF.apple, stack: 3 },
    { buffId: BUFF.physicalShield, stack: 3 },
  ]);
  // The blow deals 4 and the shield absorbs 3. The last point takes the only hit point, and the
  // apple then heals up to 3.
  table.play(b, 100081, a);
  expect(table.heard(a, 'CNotifyUpdateHp')).toMatchObject([
    { fields: { change_hp: -1 } },
    { fields: { cur_hp: 3, spell_id: 800014 } },
  ]);
  expect(table.state(a)).toMatchObject({ buffs: [], equipment: [] });
});

test('the feather cloak stands for one defence card', () => {
  const table = new Table([{ hand: hand(100021) }, { hand: BASICS }]);
  const [a, b] = table.roles;
  table.play(a, 100021);
  table.skipTo(b);
  table.cast(b, SPELL.attack, a, 1);
  expect(table.heard(b, 'CNotifyOperateResult')).toMatchObject([{ fields: { opt_type: 1, datas: [1] } }]);
  // The attack is over without an answer from the target: the attacker is waited for again and his
  // combo is gone.
  expect([table.waited, b.combo]).toEqual([[b.id], undefined]);
});

test('with 逆守为攻 defence cards join an attack, but make none', () => {
  const table = new Table([{ hand: [...BASICS, cardOf(100052)] }, { hand: BASICS }]);
  const [a, b] = table.roles;
  table.play(a, 100052);
  const attack = (...cards: Card[]) => table.send(a, useSpell(a, SPELL.attack, cards, [b]));
  expect(attack(...a.held(SPELL.defenceCard))).toBe(REFUSED.wrongCard);
  // The same defence cards are accepted once the attack card is among them, and the target is
  // asked to answer.
  expect([attack(...a.publicCards), table.waited]).toEqual([0, [b.id]]);
});

test('a curse lasts through its victim’s next turn', () => {
  const table = new Table([{ heroId: 3 }, { hand: BASICS }]);
  const [a, b] = table.roles;
  table.cast(a, 200007, b);
  table.skipTo(b);
  // The curse takes attacks to minus infinity, and the count shown stops at 0.
  expect(table.state(b).counters[SPELL.attack]).toMatchObject({ max_use_times: 0 });
  expect(table.cast(b, SPELL.attack, a, 1)).toBe(REFUSED.noAttackLeft);
  table.skipTo(b);
  expect(table.cast(b, SPELL.attack, a, 1)).toBe(0);
});

test('the war god’s wound cannot be played, and burns when it heals', () => {
  const table = new Table([{ hand: hand(100136, 100049, 100007, 100184) }, {}]);
  const [a, b] = table.roles;
  // The blessing needs a weapon, so the sword has to come first.
  table.play(a, 100136);
  table.play(a, 100049);
  table.play(a, 100007, b);
  expect(table.state(a).counters[SPELL.attack]).toMatchObject({ max_use_times: 2 });
  expect(table.play(a, SPELL.wound)).toBe(REFUSED.cardNotUsable);
  table.play(a, 100184);
  // Rage had cost one point. One wound heals 2, but 19 only rises to 20, and the wound leaves the
  // game instead of being discarded.
  expect([a.hp, table.match.battle.removed.cards.length]).toEqual([20, 1]);
});
