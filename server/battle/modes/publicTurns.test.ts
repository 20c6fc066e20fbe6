/*
 * Plays the mode of shared turns, `modeId` 1, on a test `Table`: both lay a card, cards of other
 * kinds may then be used, the winner has his combo, and both draw for the next round. `duelOf`
 * deals the given hands and returns the table with helpers that answer the duel. Sending a move or
 * letting the time run out carries the battle on to its next question, so the tests compare what
 * was told, who is waited for and what the roles are left with.
 */
import { expect, test } from 'vitest';
import { gameconf, logicmsg } from '#proto';
import { rows } from '../../tables.ts';
import { BUFF, Phase, REFUSED, SPELL } from '../conf.ts';
import { cancel, operate, useCard } from '../requests.ts';
import type { Role } from '../state.ts';
import { addBuff } from '../status.ts';
import { cardOf, Table } from '../testing.ts';

const { DRTWin, DRTLose, DRTDraw } = gameconf.DuelResultType;
const { CNotifySubPhase_Type } = logicmsg;
/**
 * The first three beat each other in a circle: 100000 beats 100001, 100001 beats 100002, and
 * 100002 beats 100000.
 */
const [ASSAULT, RAID, COUNTER, STRENGTH, BAN] = [100000, 100001, 100002, 100003, 100008];

/**
 * One argument for each role, in seat order: the first hand is `me`, the second is `foe`.
 */
function duelOf(...hands: number[][]) {
  const table = new Table(
    hands.map((hand) => ({ hand })),
    { modeId: 1 },
  );
  // The answer to a duel is a pair, the number of the round and the card's id. It takes the first
  // public card, so the order of a hand in a test decides what is laid.
  const lay = (role: Role) => table.send(role, operate(role, [table.match.battle.round, role.publicCards[0].face.id]));
  // The filter is done before the first card is laid, so both are found while both are still
  // waited for. A role without public cards must not get as far as `lay`, where
  // `publicCards[0].face` would throw.
  const layAll = () => table.roles.filter(({ id }) => table.waited?.includes(id)).map(lay);
  return { table, lay, layAll, me: table.roles[0], foe: table.roles[1] };
}

// Results stand in the order of the roles, mine first. The kind decides before the number does: a
// 反击 of 13 still loses to a plain 突袭, while 4 against 5 of one kind goes to the 5.
test.each([
  ['强攻 beats a higher 突袭', [cardOf(ASSAULT)], [cardOf(RAID, 13)], [DRTWin, DRTLose]],
  ['突袭 beats a higher 反击', [cardOf(COUNTER, 13)], [cardOf(RAID)], [DRTLose, DRTWin]],
  ['反击 beats a higher 强攻', [cardOf(COUNTER)], [cardOf(ASSAULT, 13)], [DRTWin, DRTLose]],
  ['of one kind the higher wins', [cardOf(RAID, 4)], [cardOf(RAID, 5)], [DRTLose, DRTWin]],
  ['the same is a draw', [cardOf(RAID, 5)], [cardOf(RAID, 5)], [DRTDraw, DRTDraw]],
  ['a duel card beats any other', [cardOf(SPELL.heal, 13)], [cardOf(COUNTER)], [DRTLose, DRTWin]],
  ['of other cards the higher wins', [cardOf(SPELL.heal, 13)], [cardOf(STRENGTH)], [DRTWin, DRTLose]],
  ['any card beats none', [], [cardOf(SPELL.forbid)], [DRTLose, DRTWin]],
])('%s', (_, mine, his, results) => {
  const { table, layAll, me } = duelOf(mine, his);
  layAll();
  expect(table.heard(me, 'CNotifyDuelResult')).toMatchObject([
    { fields: { data: results.map((result) => ({ result })) } },
  ]);
});

// The duel of round 1 is open here. A cancel and an answer for round 2 are both the wrong phase; a
// card that isn't public fits the round but is the wrong card.
test('only a card for this duel is an answer, and it stands when the other never answers', () => {
  const { table, lay, me, foe } = duelOf([cardOf(ASSAULT), cardOf(COUNTER), 1025], [cardOf(RAID)]);
  const [[first], build] = [me.publicCards, me.hand.cards.find((card) => !card.isPublic)];
  const wrong = [cancel(me), operate(me, [2, first.face.id]), operate(me, [1, build?.face.id ?? 0])];
  expect(wrong.map((move) => table.send(me, move))).toEqual([
    REFUSED.wrongPhase,
    REFUSED.wrongPhase,
    REFUSED.wrongCard,
  ]);
  // The entries are evaluated from left to right: the first `lay` is taken, the second comes from
  // somebody no longer asked, and by then the foe alone is waited for.
  expect([lay(me), lay(me), table.waited]).toEqual([0, REFUSED.notYourTurn, [foe.id]]);
  // `timeUp` hands back what was told, and `heard` reads it from `table.told`.
  table.told = table.match.timeUp();
  expect(table.heard(me, 'CNotifyDuelResult')).toMatchObject([{ fields: { data: [{ card: first.face }, {}] } }]);
  // The last thing told is already the question for the winner's combo, which names the result and
  // the target.
  expect(table.heard(me).at(-1)).toMatchObject({ fields: { role_id: me.id, result: DRTWin, target_id: foe.id } });
});

// Cancelling leaves the strength at 5 and using the card makes it 7. Whichever answer is given,
// the foe is asked next, for he won the duel and his combo follows.
test.each([
  ['uses it', 7],
  ['cancels', 5],
  ['takes the option that cancels', 5],
])('who laid another card and %s', (what, strength) => {
  const { table, layAll, me, foe } = duelOf([cardOf(STRENGTH)], [cardOf(RAID)]);
  const [card] = me.publicCards;
  layAll();
  expect(table.heard(me).at(-1)).toMatchObject({ name: 'CAskChooseUseCard', fields: { cards: [card.face] } });
  // The third case has no key in the object, so it falls through to option 0, which the mode reads
  // as a refusal just like a cancel.
  const answer = { 'uses it': useCard(me, card, [me]), cancels: cancel(me) }[what] ?? operate(me, [0]);
  expect([table.send(me, answer), table.state(me).strength, table.waited]).toEqual([0, strength, [foe.id]]);
});

// Without the buff the closing blow takes 3 of the foe's 20. With it the combo can still be
// played, but the hit points stay at 20.
test.each([
  ['strikes with his combo', false, 17],
  ['has no blow if he may not attack', true, 20],
])('the winner %s; then both draw', (_, isWeak, hp) => {
  const { table, layAll, me, foe } = duelOf([cardOf(ASSAULT), cardOf(COUNTER)], [cardOf(RAID)]);
  // It has to be laid before the duel is answered, since the last answer runs straight on into the
  // winner's combo.
  if (isWeak) addBuff(table.match.battle, me, { buffId: BUFF.weak, caster: foe, spellId: 0, stack: 1 });
  layAll();
  expect([table.play(me, COUNTER), table.cancel(me)]).toEqual([0, 0]);
  expect([foe.hp, me.publicCards.length, foe.publicCards.length, table.waited?.length]).toEqual([hp, 2, 2, 2]);
});

// The end of round 1 passes over the curse, as it was laid by the other role during that round. In
// round 2 it counts among the earlier buffs, so the end of that turn takes it off.
test('a curse from a combo lasts through the next turn', () => {
  const { table, layAll, me, foe } = duelOf([cardOf(ASSAULT), cardOf(BAN)], [cardOf(RAID)]);
  layAll();
  table.play(me, BAN, foe);
  // It moves the battle forward and can't go back, so rounds must be asked for in rising order.
  const isCursedIn = (round: number) => {
    while (table.match.battle.round < round) table.match.timeUp();
    return !!foe.buff(BUFF.noSkillCards);
  };
  expect([isCursedIn(2), isCursedIn(3)]).toEqual([true, false]);
});

test('a winner who has neither combo nor attack deals no blow', () => {
  const { table, layAll, me, foe } = duelOf([cardOf(ASSAULT)], [cardOf(RAID)]);
  // The weak winner of the test above still had his combo, so it takes the second buff as well to
  // leave him with neither.
  for (const buffId of [BUFF.weak, BUFF.frozen])
    addBuff(table.match.battle, me, { buffId, caster: foe, spellId: 0, stack: 1 });
  layAll();
  // No answer follows the two laid cards, yet round 2 has begun: the winner was not asked
  // anything.
  expect([table.match.battle.round, foe.hp]).toEqual([2, 20]);
});

test('a resume marks who has had his combo until the next duel', () => {
  // The foe lays one of his 8 cards and draws 2, which makes 9. That is more than he may keep, so
  // the question what to discard holds the battle in the end phase, before the next duel clears
  // `comboOf`.
  const { table, layAll, me, foe } = duelOf([cardOf(RAID)], [cardOf(ASSAULT), ...Array(7).fill(cardOf(BAN))]);
  layAll();
  table.cancel(foe);
  expect([table.match.battle.phase, table.waited]).toEqual([Phase.end, [foe.id]]);
  table.told = table.match.resume(me.id);
  // A combo that is over is told as begun and ended, so that the client coming back marks him as
  // having had it.
  expect(table.heard(me, 'CNotifySubPhase')).toMatchObject([
    { fields: { role_id: foe.id, type: CNotifySubPhase_Type.BEGIN } },
    { fields: { role_id: foe.id, type: CNotifySubPhase_Type.END } },
  ]);
});

test('战神祝福 would cost a wound for nothing, so it is not dealt', () => {
  const deck = [100049, 100039, 100049].map((spellId) => cardOf(spellId));
  const [{ hand, buildPile }] = new Table([{ deck, hand: undefined }, {}], { modeId: 1 }).roles;
  // Hand and build pile are taken together, so it doesn't matter which of them a dealt card went
  // to. Of the three in the deck just 100039 is left.
  const dealt = [...hand.cards, ...buildPile.cards].filter((card) => !card.isPublic);
  expect(dealt.map(({ spellId }) => spellId)).toEqual([100039]);
});

test('a hero whose spell takes only attack and defence cards is not offered', () => {
  const { table, me } = duelOf([], []);
  const heroes = rows('heroes', 'HeroCardConf');
  // A hero on offer yields an empty list and a refused one his name, so this lists the refused. A
  // new hero whose spell can't be paid for here would show up in it.
  expect(heroes.flatMap(({ Id, Name }) => (table.match.offers(me.id, Id) ? [] : Name))).toEqual(['孙悟空']);
});
