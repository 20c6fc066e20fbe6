/*
 * Plays scripted matches of the mode with two known kings, hidden guards and the forgotten, and
 * checks who learns which figure, who is asked what, and who wins. The figures are laid down seat
 * by seat, so each test knows who is who while the roles at the table do not. Most of the action
 * starts from one armed player whose cards kill frail ones, which sets off succession, revenge and
 * spoils in that order. Role ids begin at 101 in seat order.
 */
import { expect, test } from 'vitest';
import { BUFF, REFUSED, SPELL } from '../conf.ts';
import type { HeroChoice } from '../match.ts';
import { operate } from '../requests.ts';
import { idsOf, type Role } from '../state.ts';
import { cardOf, seatsFor, Table } from '../testing.ts';
import { regard } from './figures.ts';

const IDENTITY = 8;
/**
 * The two spells are those that `CAMPS` gives to the kings: `SHELTER` to figure 1, `PUNISH` to
 * figure 3.
 */
const [FINGER, SHELTER, PUNISH] = [100039, 200096, 200097];
/** The first holds cards that each take 3 hit points. */
const ARMED = { hand: Array(4).fill(cardOf(FINGER)) };
/**
 * Exactly what one `FINGER` takes, so a single card kills.
 */
const FRAIL = { hp: 3 };

/**
 * The list also sets the number of players, and must be a deal that `figuresFor` yields for it;
 * else `dealFigures` throws. Seats without a choice get an empty one.
 */
const tableOf = (figure: number[], ...choices: Partial<HeroChoice>[]) =>
  new Table(
    figure.map((_, i) => choices[i] ?? {}),
    { modeId: IDENTITY, figure },
  );

/**
 * Reads a resume, so it gives all that the viewer may know by now, in seat order, and not just the
 * latest news.
 */
const figuresIn = (table: Table, viewer: Role) =>
  table.match.resume(viewer.id).flatMap(({ name, fields }) => (name === 'CNotifyRoleFigure' ? fields.figure : []));

test.each([
  [5, [1, 2, 3, 4, 100]],
  [6, [1, 2, 3, 4, 100, 100]],
  [7, [1, 2, 2, 3, 4, 4, 100]],
  [8, [1, 2, 2, 3, 4, 4, 100, 100]],
])('%i players get camps of one size', (players, figures) => {
  // A single figure is a wish for the first seat only; the rest are dealt by chance.
  const dealt = seatsFor(IDENTITY, players, { figure: 4 }).map(({ figure = 0 }) => figure);
  // `sort` works in place, so the first seat has to be read before it, as the order within the
  // array ensures.
  expect([dealt[0], dealt.sort((a, b) => a - b)]).toEqual([4, figures]);
});

test("each knows his own figure and the kings', and those of the dead", () => {
  const table = tableOf([2, 1, 3, 4, 100], ARMED, {}, {}, FRAIL);
  const [guard, king, , victim] = table.roles;
  expect([figuresIn(table, guard), figuresIn(table, king)]).toEqual([
    [2, 1, 3],
    [1, 3],
  ]);
  table.play(guard, FINGER, victim);
  // The death has shown figure 4 to all, while the guard's 2 stays hidden from his own king.
  expect(figuresIn(table, king)).toEqual([1, 3, 4]);
});

test('whoever holds a heal card is asked to save the dying, or all would see who is a foe', () => {
  const healer = { hand: [cardOf(SPELL.heal)] };
  const table = tableOf([1, 2, 3, 4, 100], ARMED, healer, {}, FRAIL, healer);
  const [king, foe, , dying, loner] = table.roles;
  table.play(king, FINGER, dying);
  // `foe` belongs to the other camp and is asked all the same, because he holds a heal card.
  expect(table.waited).toEqual([foe.id]);
  table.cancel(foe);
  expect(table.waited).toEqual([loner.id]);
});

test("a king's spell goes once, and only to a hidden figure", () => {
  const table = tableOf([1, 2, 3, 4, 100], ARMED);
  const [king, guard, demon, unhurt] = table.roles;
  for (const role of [guard, demon]) table.play(king, FINGER, role);
  // The refused casts come first and don't use the spell up. `demon` is wounded like `guard`, so
  // it is his open figure that rules him out; `unhurt` is hidden but has lost nothing.
  const codes = [demon, unhurt, guard, guard].map((role) => table.cast(king, SHELTER, role));
  expect([...codes, guard.hp]).toEqual([REFUSED.target, REFUSED.target, 0, REFUSED.usedUp, 19]);
  expect(table.cast(king, PUNISH, guard)).toBe(REFUSED.noSuchSpell);
});

test('the forgotten are asked in turn for a fallen king, and nobody can tell who is', () => {
  const table = tableOf([1, 3, 100, 100, 2, 4], ARMED, FRAIL);
  const [god, demon, silent, heir, godGuard, avenger] = table.roles;
  table.play(god, FINGER, demon);
  const waitedFor = (role: Role) =>
    table.heard(role, 'CAskOperate').map(({ fields }) => 'wait_role' in fields && fields.wait_role);
  // All four hidden roles seem to be waited for. `silent`, who is really asked, sees himself among
  // them; `heir` isn't asked yet, and finds only the three others.
  expect([god, silent, heir].map(waitedFor)).toEqual([
    [[103, 104, 105, 106]],
    [[103, 104, 105, 106]],
    [[103, 105, 106]],
  ]);
  expect(table.send(godGuard, operate(godGuard, []))).toBe(REFUSED.notYourTurn);
  // `silent` lets his time run out, which counts as declining, and the question passes to `heir`.
  // The messages go into `told`, where `heard` looks for them.
  table.told = table.match.timeUp();
  expect(table.heard(god, 'CNotifyRemoveTimeBar')).toMatchObject([{ fields: { role_id: [103, 104, 105, 106] } }]);
  table.send(heir, operate(heir, []));
  // The second 3 is the heir, and the 4 is the avenger, whom `beginRevenge` unveils. The god's
  // guard remains hidden.
  expect([heir.side, heir.spellIds.at(-1), figuresIn(table, god)]).toEqual([demon.side, PUNISH, [1, 3, 3, 4]]);
  expect([!!avenger.buff(BUFF.revenge), table.state(avenger).attack, godGuard.buffs]).toEqual([true, 3, []]);
});

test('a person is asked to inherit before a robot who sits ahead of him', () => {
  const figure = [1, 3, 100, 100, 2, 4];
  const table = new Table([ARMED, FRAIL, {}, {}, {}, {}], {
    modeId: IDENTITY,
    figure,
    seats: [{}, {}, {}, { isPerson: true }],
  });
  const [god, demon, , person] = table.roles;
  table.play(god, FINGER, demon);
  // 103 sits ahead but is a robot, so 104 comes first.
  expect(table.waited).toEqual([person.id]);
});

test('the spoils go to others, two at most to each, and the rest may be kept', () => {
  const table = tableOf([1, 3, 100, 2, 4], ARMED, FRAIL);
  const [god, demon, forgotten, guard] = table.roles;
  table.play(god, FINGER, demon);
  table.cancel(forgotten);
  const [a, b, c] = idsOf(god.publicCards);
  const [own] = idsOf(god.held(FINGER));
  const give = (ids: number[], to: Role) => table.send(god, operate(god, ids, to));
  const { target, wrongCard, cardCount } = REFUSED;
  // In turn: to himself, to a dead role, a card that isn't among the spoils, and three cards at
  // once.
  const wrong = [give([a], god), give([a], demon), give([own], guard), give([a, b, c], guard)];
  expect(wrong).toEqual([target, target, wrongCard, cardCount]);
  // `a` can't be given twice, and `b` with `c` would bring the guard to three. `b` alone makes it
  // two, which is allowed.
  expect([give([a], guard), give([a], forgotten), give([b, c], guard), give([b], guard)]).toEqual([
    0,
    wrongCard,
    cardCount,
    0,
  ]);
  table.cancel(god);
  expect([idsOf(guard.hand.cards), god.publicCards.length]).toEqual([[a, b], 2]);
  expect(table.names(god).at(-1)).toBe('PhaseWait');
});

test.each([
  ['a camp wins with its dead', [2, 1, 3, 4, 100], [101, 102]],
  ['a forgotten one wins alone', [100, 2, 4, 1, 3], [101]],
])('%s, and the end shows every figure', (_, figures, winners) => {
  const table = tableOf(figures, ARMED, FRAIL, FRAIL, FRAIL, FRAIL);
  const [first, ...others] = table.roles;
  for (const victim of others) {
    table.play(first, FINGER, victim);
    // Each death may bring questions about succession or spoils. Time runs out on them until the
    // first can play again, or until nobody is waited for because the match is over.
    while (table.waited && table.names(first).at(-1) !== 'PhaseWait') table.told = table.match.timeUp();
  }
  expect([table.match.outcome?.winners, figuresIn(table, others[0])]).toEqual([winners, figures]);
});

test("a robot judges hidden figures by their holders' deeds, not by what they are", () => {
  const table = tableOf([2, 1, 3, 4, 100], ARMED);
  const [traitor, god, demon, ...hidden] = table.roles;
  const seenBy = (self: Role) => [traitor, ...hidden].map((role) => regard(table.match.battle, self, role));
  // All three are hidden and have harmed nobody, and the god knows an open foe in the demon, so
  // nobody has to be suspected.
  expect(seenBy(god)).toEqual(['neither', 'neither', 'neither']);
  table.play(traitor, FINGER, god);
  // The god's own guard did 3 harm to him: that counts +3 for the god and -3 for the demon, so
  // both misjudge him.
  expect([seenBy(god)[0], seenBy(demon)[0]]).toEqual(['foe', 'friend']);
});

test('in the first two rounds robots let off a foe who has been hit hard', () => {
  const table = tableOf([1, 3, 2, 4, 100], ARMED);
  const [god, demon, guard] = table.roles;
  const after = (act: () => unknown) => {
    act();
    return regard(table.match.battle, guard, demon);
  };
  const [hit, nextRound] = [() => table.play(god, FINGER, demon), () => table.skipTo(god)];
  // Harm of 3 is below the mercy limit of 5, and 6 is above it. Mercy holds through round 2 and
  // ends in round 3. The acts share one table, so their order matters.
  expect([hit, hit, nextRound, nextRound].map(after)).toEqual(['foe', 'neither', 'neither', 'foe']);
});
