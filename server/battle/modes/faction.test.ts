/*
 * Plays short scripted matches of the mode in which heroes begin face down, checking both the
 * state and the messages that a given player hears. A table is built from hero choices, the first
 * role answers the question that opens his turn, and then cards, spells and requests are sent one
 * by one. A request returns 0 when it is accepted and a `REFUSED` code otherwise. Steps depend on
 * those before them, since they all change the one table.
 */
import { expect, test } from 'vitest';
import { rows } from '../../tables.ts';
import { BUFF, heroConf, REFUSED, SPELL } from '../conf.ts';
import { reveal } from '../faceDown.ts';
import type { HeroChoice } from '../match.ts';
import { faceUp, prepare } from '../requests.ts';
import { cardOf, seatsFor, Table } from '../testing.ts';

const FACTIONS = 5;
const [ZEUS, POSEIDON, ATHENA, ODIN, FREYA, LOKI, NINE_TAILS, CHANG_E, HORUS] = [1, 2, 4, 8, 9, 11, 13, 16, 20];
/**
 * `LOVE` has to be a trigger spell of `FREYA`: `prepareSpell` refuses what the role's own hero
 * doesn't have.
 */
const [FINGER, CHAOS, LOVE] = [100039, 100092, 200085];
const hand = (...spellIds: number[]) => spellIds.map((id) => cardOf(id));

/** The first has declined to turn face up, and plays. */
function tableOf(...choices: Partial<HeroChoice>[]) {
  const table = new Table(choices, { modeId: FACTIONS });
  // `turnBegins` asks a role who lies face down before he may play. Until this answer the table
  // would still wait for it.
  table.cancel(table.roles[0]);
  return table;
}

test.each([5, 6, 7])('%i players have all four forces, as level as can be, and a boss of the table', (players) => {
  const seats = seatsFor(FACTIONS, players);
  const sizes = [1, 2, 3, 4].map((force) => seats.filter(({ side }) => side === force).length);
  // None of these numbers divides by four, so the difference is exactly 1: five players give 2, 1,
  // 1, 1 and seven give 2, 2, 2, 1.
  expect(Math.max(...sizes) - Math.min(...sizes)).toBe(1);
  // `dealForces` appends the boss after the players, so his index equals their number.
  const { isBoss, choice } = seats[players];
  expect([isBoss, rows('mode', 'FactionBattleConf')[0].Boss?.map((boss) => boss.HeroId)]).toEqual([
    true,
    expect.arrayContaining([choice?.heroId]),
  ]);
});

test('the others hear the very same, whichever hero lies face down', () => {
  const heardWith = (heroId: number, strength: number) => {
    // The stats differ between the runs as well (1 in the first, 4 in the others), so a message
    // that gave them away would break the equality.
    const stats = { strength, intellect: strength, speed: strength };
    const table = new Table(
      [
        { heroId: ZEUS, hand: hand(FINGER, 100003) },
        { heroId, stats, hp: undefined },
      ],
      {
        modeId: FACTIONS,
      },
    );
    const [a, b] = table.roles;
    const steps = [
      () => table.cancel(a),
      () => table.send(b, prepare(b, LOVE, true)),
      () => table.play(a, FINGER, b),
      () => table.play(a, 100003, b),
      () => table.skipTo(b),
    ];
    const heard = table.heard(a);
    for (const step of steps) {
      step();
      heard.push(...table.heard(a));
    }
    // The resume is compared too, since a player who comes back must not learn more than one who
    // stayed.
    return [...heard, ...table.match.resume(a.id)];
  };
  const first = heardWith(FREYA, 1);
  // Makes sure that the lists do tell of hit points; equal lists without them would prove little.
  expect(first).toContainEqual(expect.objectContaining({ fields: expect.objectContaining({ cur_hp: 3, mark: 1 }) }));
  // Spells that would change the maximum, the hand limit, a shield, and one that has no row.
  for (const heroId of [ODIN, CHANG_E, HORUS, 200001]) expect(heardWith(heroId, 4)).toEqual(first);
});

test('a hero’s spells rest until he turns face up; then his battle begins', () => {
  const table = tableOf({ heroId: HORUS, hand: hand(FINGER) }, { heroId: ZEUS });
  const [a, b] = table.roles;
  // Face down, even his own spell counts as one he doesn't have, and the shield he brings is not
  // there yet.
  expect([table.cast(a, 200077, b), a.buffs]).toEqual([REFUSED.noSuchSpell, []]);
  table.send(a, faceUp(a));
  expect(table.names(b).slice(1, 5)).toEqual(['UseSpell', 'SetHero', 'SetSpell', 'UpdateRoleTags']);
  expect([a.buff(BUFF.physicalShield)?.stack, table.cast(a, 200077, b)]).toEqual([3, 0]);
  // He is up already, so a second request comes in the wrong phase; `b` still lies face down but
  // it isn't his turn.
  expect(table.send(a, faceUp(a))).toBe(REFUSED.wrongPhase);
  expect(table.send(b, faceUp(b))).toBe(REFUSED.notYourTurn);
});

test('a maximum that falls with the face-up takes the hit points along', () => {
  const table = tableOf({ heroId: ODIN, hp: undefined }, { heroId: ZEUS });
  const [a] = table.roles;
  table.send(a, faceUp(a));
  // The maximum ends one below the hero's table value. Had the hit points stayed, they would now
  // be one above it.
  const lowered = heroConf(ODIN).Hp - 1;
  expect(table.state(a)).toMatchObject({ hp: lowered, maxHp: lowered });
});

test('only a prepared trigger is offered, and declining it keeps the secret', () => {
  const table = tableOf({ heroId: ZEUS, hand: hand(FINGER, FINGER, FINGER) }, { heroId: FREYA });
  const [a, b] = table.roles;
  table.play(a, FINGER, b);
  // With nothing prepared the card resolves without a question to `b`, so the table waits for `a`
  // again.
  expect(table.waited).toEqual([a.id]);
  expect(table.send(b, prepare(b, 200086))).toBe(REFUSED.noSuchSpell);
  table.send(b, prepare(b, LOVE));
  table.play(a, FINGER, b);
  expect(table.heard(b, 'CNotifyTriggerSpell')).toMatchObject([{ fields: { datas: [{ spell_id: LOVE, mark: 2 }] } }]);
  // `a` hears of the question, as he has to wait, but with empty `datas`: which spell it is stays
  // with `b`.
  expect(table.heard(a, 'CNotifyTriggerSpell')).toMatchObject([{ fields: { datas: [] } }]);
  table.cancel(b);
  // Withdraws the preparation, so the third card is played without a pause, just like the first.
  table.send(b, prepare(b, LOVE, true));
  table.play(a, FINGER, b);
  expect([table.waited, b.isFaceDown]).toEqual([[a.id], true]);
  reveal(table.match.battle, b);
  // `prepareSpell` returns before it changes anything once the role is face up: the request is
  // accepted and the set stays empty.
  expect([table.send(b, prepare(b, LOVE)), b.preparedSpellIds.size], 'too late, but no fault of his').toEqual([0, 0]);
});

test('the dying turn face up in time for their own spells', () => {
  const table = tableOf({ heroId: ZEUS, hand: hand(FINGER) }, { heroId: NINE_TAILS, hp: 2 });
  const [a, b] = table.roles;
  table.play(a, FINGER, b);
  // The card takes 3 of his 2 hit points. Ending with 7 shows that he was turned up before death
  // was settled, and that his spell counted.
  expect(table.state(b)).toMatchObject({ isFaceDown: false, hp: 7 });
});

test('Athena may judge whoever lies face down, since her client takes his intellect for 0', () => {
  const stats = { strength: 1, intellect: 1, speed: 1 };
  const table = tableOf({ heroId: ATHENA, stats, hand: hand(FINGER) }, { heroId: LOKI });
  const [a] = table.roles;
  table.send(a, faceUp(a));
  expect(table.cast(a, 200040)).toBe(0);
});

test.each([
  ['declines', 2, 16],
  ['has too few cards', 1, 16],
])('the target of the chaotic choice who %s is hurt', (_, cards, hp) => {
  const held = Array<number>(cards).fill(cardOf(SPELL.attackCard));
  const table = tableOf({ heroId: ZEUS, hand: hand(CHAOS) }, { heroId: LOKI, hand: held });
  const [a, b] = table.roles;
  table.play(a, CHAOS, b);
  table.cancel(b);
  // Both rows end alike: the target keeps all his cards and pays with hit points.
  expect([b.hp, b.publicCards.length]).toEqual([hp, cards]);
});

test('the last force wins with its dead and without the boss, and all heroes are shown', () => {
  const table = tableOf(
    { heroId: ZEUS, hand: hand(FINGER, FINGER) },
    { heroId: POSEIDON, hp: 1 },
    { heroId: LOKI, hp: 1 },
    { heroId: ATHENA },
  );
  const [a, b, c, d] = table.roles;
  table.play(a, FINGER, b);
  // `heroSet` takes each side from the hero, so `a`, `b` and `d` share a force. The first card
  // killed a partner; this one kills the only foe besides the boss, which ends the match.
  table.play(a, FINGER, c);
  expect(table.match.outcome?.winners).toEqual([a.id, b.id, d.id]);
  // `LOKI` comes first because dying turned him up; `ends` then reveals the rest in seat order.
  // `POSEIDON` is missing, having been shown when he died a move earlier.
  expect(table.heard(b, 'CNotifySetHero').map(({ fields }) => fields)).toMatchObject(
    [LOKI, ZEUS, ATHENA].map((hero_conf_id) => ({ hero_conf_id })),
  );
});

test('a robot spares his force where it is shown, and can’t tell it where it is hidden', () => {
  const targetWith = (shown: number[]) => {
    const table = tableOf({ heroId: ZEUS, hand: hand(FINGER) }, { heroId: POSEIDON, hp: 16 }, { heroId: LOKI });
    const [a] = table.roles;
    // In round 1 `regard` calls strangers 'neither'; from round 2 they are foes unless an open foe
    // is known.
    table.match.battle.round = 2;
    for (const i of shown) table.roles[i].isFaceDown = false;
    const { fields } = table.match.robotMove(a.id);
    return 'targets' in fields && fields.targets[0].target_id;
  };
  // With nobody shown both are foes, and 102 is chosen. With 102 shown as a friend, 103 is left.
  // With 103 shown as a foe, the hidden 102 becomes 'neither' and is spared.
  expect([targetWith([]), targetWith([1]), targetWith([2])]).toEqual([102, 103, 103]);
});

test('a boss whose build cards are gone has them anew in his turn', () => {
  const table = tableOf({ heroId: ZEUS }, { heroId: LOKI });
  const boss = table.roles[2];
  boss.buildPile.cards = [];
  table.skipTo(boss);
  // Only the number is compared, since `renewBuildPile` shuffles the cards.
  const count = heroConf(boss.choice?.heroId ?? 0).BuildCards?.reduce((sum, { Count }) => sum + Count, 0);
  expect(boss.buildPile.cards).toHaveLength(count ?? 0);
});
