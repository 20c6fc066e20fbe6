/*
 * These tests play matches through a `Table`, which seats roles with chosen hands, sends their
 * moves and collects the messages told. They check the answer codes, what each role has heard, and
 * the state afterwards. A refusal leaves the question open, so a test can try a wrong answer first
 * and then the right one in the same match.
 */
import { describe, expect, test } from 'vitest';
import { logicmsg } from '#proto';
import { BUFF, heroConf, REFUSED, SPELL } from './conf.ts';
import type { Move } from './match.ts';
import { chooseCards, operate, useCard, useSpell } from './requests.ts';
import { idsOf, type Role } from './state.ts';
import { cardOf, SWAP_ITEM, Table } from './testing.ts';

/**
 * These three can go straight into a hand. The names on the next line are spell ids, which `play`
 * takes as they are but which need `cardOf` to become cards of a hand.
 */
const [ATTACK, DEFENCE, HEAL] = [SPELL.attackCard, SPELL.defenceCard, SPELL.heal].map((id) => cardOf(id));
const [STRENGTH, DESTROY, STEAL, FINGER, SWORD, HAMMER] = [100003, 100006, 100010, 100039, 100136, 100077];
const many = (count: number, id: number) => Array<number>(count).fill(id);

describe('an attack', () => {
  test('is blocked by as many defence cards, and uses up the turn’s attack', () => {
    const table = new Table([{ hand: many(3, ATTACK) }, { hand: many(2, DEFENCE) }]);
    const [a, b] = table.roles;
    table.cast(a, SPELL.attack, b, 2);
    expect(table.names(a)).toEqual(['RemoveTimeBar', 'UseSpell', 'MoveCard', 'UpdateSpellData', 'AskOperate']);
    // One card against an attack of two is refused, and the question stays open for the full
    // answer.
    expect(table.give(b, SPELL.defenceCard, 1)).toBe(REFUSED.cardCount);
    expect(table.give(b, SPELL.defenceCard, 2)).toBe(0);
    expect(table.heard(a, 'CNotifyUpdatePKResultData')).toMatchObject([{ fields: { is_win: false } }]);
    // The attacker still has his third attack card, so it is the used-up attack of the turn that
    // refuses him, not a lack of cards.
    expect(table.cast(a, SPELL.attack, b, 1)).toBe(REFUSED.noAttackLeft);
    expect(b.hp).toBe(20);
  });

  test('that is won opens a combo of rising numbers, each of which adds to the strike', () => {
    const table = new Table([{ hand: [ATTACK, cardOf(SPELL.defenceCard, 5), cardOf(SPELL.attackCard, 9), HEAL] }, {}]);
    const [a, b] = table.roles;
    // Outside a combo a defence card can't be played on one's own turn; the same card is accepted
    // below, once the attack is won.
    expect(table.play(a, SPELL.defenceCard)).toBe(REFUSED.cardNotUsable);
    table.cast(a, SPELL.attack, b, 1);
    table.cancel(b);
    table.play(a, SPELL.defenceCard);
    table.play(a, SPELL.attackCard);
    // The combo stands at 9 by now, and the heal card doesn't rise above it.
    expect(table.play(a, SPELL.heal)).toBe(REFUSED.comboNumber);
    table.cancel(a);
    expect(table.names(b)).toEqual([
      'RemoveTimeBar',
      'UpdateRoleTag',
      'SubPhase',
      'UseSpell',
      'UpdateHp',
      'UpdateRoleTag',
      'UpdatePKResultData',
      'PhaseWait',
    ]);
    // The strike takes 4 of 20 hit points: the attack of 2 and 1 for each of the two combo cards.
    // The attack number itself stays 2, and the turn goes on with the attacker.
    expect([b.hp, table.state(a).attack, table.waited]).toEqual([16, 2, [a.id]]);
  });
});

// Each row gives the expected code and builds a sender with his move. The two are separate because
// the role named in a move can differ from the one who sends it.
test.each<[string, number, (a: Role, b: Role) => [Role, Move]]>([
  ['out of turn', REFUSED.notYourTurn, (a, b) => [b, useCard(b, b.hand.cards[0], [a])]],
  ['in another’s name', REFUSED.notNow, (a, b) => [a, useCard(b, a.hand.cards[0], [b])]],
  ['another’s card', REFUSED.notInHand, (a, b) => [a, useCard(a, b.hand.cards[0], [b])]],
  ['no target', REFUSED.targetCount, (a) => [a, useCard(a, a.held(STRENGTH)[0])]],
  ['attacking oneself', REFUSED.target, (a) => [a, useSpell(a, SPELL.attack, a.held(SPELL.attackCard), [a])]],
  [
    'one card twice',
    REFUSED.cardCount,
    (a, b) => [a, useSpell(a, SPELL.attack, [a.hand.cards[0], a.hand.cards[0]], [b])],
  ],
  ['the wrong kind of card', REFUSED.wrongCard, (a, b) => [a, useSpell(a, SPELL.attack, a.held(STRENGTH), [b])]],
  ['too little intellect', REFUSED.tooWeak, (a, b) => [a, useCard(a, a.held(FINGER)[0], [b])]],
  ['turning up who lies face up', REFUSED.target, (a, b) => [a, useCard(a, a.held(100089)[0], [b])]],
  ['a spell that he lacks', REFUSED.noSuchSpell, (a, b) => [a, useSpell(a, 200006, [], [b])]],
  ['an answer to no question', REFUSED.wrongPhase, (a) => [a, operate(a, [1])]],
])('%s is refused and changes nothing', (_, code, request) => {
  // Both hold the same cards, so that a row can also use those of the second role. An intellect of
  // 1 is what makes FINGER too hard to play.
  const hand = [ATTACK, ...[STRENGTH, FINGER, 100089].map((id) => cardOf(id))];
  const table = new Table([{ hand, stats: { strength: 1, intellect: 1, speed: 1 } }, { hand }]);
  const [a, b] = table.roles;
  // `waiting` is compared too, so the repeated question must keep its id and its end.
  const before = [table.match.snapshot(), table.match.waiting];
  const [sender, move] = request(a, b);
  // The clock moves on before the request, so the repeated question must show the time left: 18 of
  // 30 seconds.
  table.time = 12;
  expect(table.send(sender, move)).toBe(code);
  expect([table.match.snapshot(), table.match.waiting]).toEqual(before);
  const repeated = [
    { name: 'CNotifyRemoveTimeBar' },
    { to: [a.id], name: 'CNotifyPhaseWait', fields: { wait_time: 18 } },
  ];
  // Only the role that is being asked gets his question again. A refused sender who isn't asked
  // hears nothing.
  expect(table.told).toMatchObject(sender === a ? repeated : []);
});

test('a turn ends with the draw, up to ten public cards, and a discard that cannot be declined', () => {
  const table = new Table([{ hand: many(9, DEFENCE), deck: [cardOf(SWORD)] }, {}]);
  const [a, b] = table.roles;
  // A cancel from the role that isn't waited for is answered with 0 and doesn't end the other's
  // turn.
  expect(table.cancel(b)).toBe(0);
  table.cancel(a);
  // The nine public cards rise to ten, and the only card of the deck is drawn as well, which makes
  // eleven in hand.
  expect(table.state(a)).toMatchObject({ publicCount: 10, buildCount: 1, buildPileCount: 0 });
  expect(table.heard(a, 'CNotifyUseSpell')).toMatchObject([{ fields: { spell_id: 10004, datas: [a.id, 10] } }]);
  expect(table.cancel(a)).toBe(REFUSED.mustDiscard);
  table.give(a, SPELL.defenceCard, 2);
  // Eleven cards must come down to six, so five have to go. Two are given, three are still owed,
  // and the time-up then chooses those.
  expect(table.heard(a, 'CNotifyPhaseWait')).toMatchObject([{ fields: { discard_count: 3 } }]);
  table.match.timeUp();
  expect([a.hand.cards.length, table.waited]).toEqual([6, [b.id]]);
});

test('a hand is shown only to its side, and a stolen card only to both sides', () => {
  const table = new Table([{ hand: [cardOf(STEAL)] }, {}, { hand: [HEAL] }, {}, {}], {
    modeId: 7,
    seats: [{}, {}, {}, {}, { side: 3 }],
  });
  const [a, , c] = table.roles;
  // The comma keeps an id from matching a longer one that begins with the same digits. The
  // `template_id` right after it shows that the card's face was told, not merely its id.
  const stolen = `"id":${c.hand.cards[0].face.id},`;
  const knowing = () => table.roles.map((role) => JSON.stringify(table.heard(role)).includes(`${stolen}"template_id"`));
  expect(knowing()).toEqual([false, false, true, true, false]);
  table.play(a, STEAL, c);
  // What a resume tells is added to the messages, so it may not give the card away either.
  table.told.push(...table.roles.flatMap((role) => table.match.resume(role.id)));
  expect(knowing()).toEqual([false, false, true, true, false]);
  // The hand is hidden from the thief, so he may say how many cards he takes but not which.
  expect(table.send(a, chooseCards(a, [{ zone_id: c.hand.id, cards: idsOf(c.hand.cards) }]))).toBe(REFUSED.wrongCard);
  table.send(a, chooseCards(a, [{ zone_id: c.hand.id, card_count: 1 }]));
  // Now the thief's side knows the card as well, while the fifth role, on a side of his own, still
  // doesn't.
  expect(knowing()).toEqual([true, true, true, true, false]);
});

test('a dying role is helped as long as his side wants to; then he dies, and the last side wins', () => {
  // The attacker holds a heal card too, yet is never asked to help, as he is on the other side.
  const table = new Table([{ hand: [...many(3, cardOf(FINGER)), HEAL] }, { hp: 2, hand: [HEAL, HEAL] }]);
  const [a, b] = table.roles;
  table.play(a, FINGER, b);
  expect(table.heard(a, 'CAskDyingHelp')).toMatchObject([{ fields: { wait_role_id: b.id, is_first: true } }]);
  table.play(b, SPELL.heal, b);
  // FINGER takes 3, from 2 to -1, and the heal gives 4, which makes 3. That ends the plea,
  // although a second heal card is left.
  expect([b.hp, table.waited]).toEqual([3, [a.id]]);
  table.play(a, FINGER, b);
  table.cancel(b);
  expect([table.waited, b.hand.cards]).toEqual([undefined, []]);
  expect(table.match.outcome).toMatchObject({
    winners: [a.id],
    statistics: { [a.id]: { 0: 1, 1: 6 }, [b.id]: { 2: 4 } },
  });
});

test('after thirty rounds, and some shuffles of the pile, the side with more hit points wins', () => {
  const table = new Table([{ hp: 5 }, { hp: 6 }]);
  // Nobody ever answers, so each question is settled by its time-up until none is open.
  while (table.waited) table.match.timeUp();
  expect(table.match.outcome).toMatchObject({ winners: [table.roles[1].id], rounds: 30 });
  expect(table.roles[1].hand.cards).toHaveLength(6);
});

test('a new piece of equipment replaces the old one, with its numbers and its guard', () => {
  const table = new Table([
    { hand: [HAMMER, SWORD].map((id) => cardOf(id)), heroId: 7 },
    { hand: many(2, cardOf(DESTROY)) },
  ]);
  const [a, b] = table.roles;
  table.play(a, HAMMER);
  expect(table.state(a)).toMatchObject({ attack: 4, buffs: [{ buffId: BUFF.hammer }] });
  table.skipTo(b);
  table.play(b, DESTROY, a);
  // Only the hand is offered for the choice: the hammer keeps the equipment zone out of it.
  expect(table.heard(b, 'CAskChooseCard')).toMatchObject([{ fields: { datas: [{ zone_id: a.hand.id }] } }]);
  table.skipTo(a);
  table.play(a, SWORD);
  // The attack falls from 4 to 3 and the buff is gone, so the hammer's share has left with it
  // instead of adding up.
  expect(table.state(a)).toMatchObject({ attack: 3, buffs: [], equipment: [expect.any(Number)] });
});

test('the first public cards are swapped once, for the right item, while the other still thinks', () => {
  const table = new Table([
    { hand: undefined, maySwap: true },
    { hand: undefined, maySwap: true },
  ]);
  const [a, b] = table.roles;
  const { hand } = table.state(a);
  expect(table.send(a, operate(a, [1]))).toBe(REFUSED.noSwap);
  expect(table.send(a, operate(a, [SWAP_ITEM]))).toBe(0);
  // He has already given his answer, so he is no longer waited for, though the question is still
  // open for the other.
  expect(table.send(a, operate(a, [SWAP_ITEM]))).toBe(REFUSED.notYourTurn);
  expect(table.state(a).hand.filter((id) => !hand.includes(id))).toHaveLength(4);
  expect([table.waited, table.match.snapshot().pileCount]).toEqual([[b.id], 96]);
});

test('a resume tells each zone once, the open combo, and last the question with the time left', () => {
  const table = new Table([{ hand: [ATTACK], heroId: 20 }, {}]);
  const [a, b] = table.roles;
  table.cast(a, SPELL.attack, b, 1);
  table.cancel(b);
  table.time = 10;
  // The earlier messages are replaced, so the checks below see the resume alone. None of it may be
  // addressed to the other role.
  table.told = table.match.resume(a.id);
  expect(table.heard(b)).toEqual([]);
  expect(table.heard(a, 'CNotifyCardZoneInfo')).toHaveLength(12);
  expect(table.heard(a, 'CNotifyRoleBuffEffect')).toMatchObject([
    { fields: { buff_id: BUFF.physicalShield, stack: 3 } },
  ]);
  // The order counts: the combo comes before the question, which stands last with 20 of its 30
  // seconds left at time 10.
  expect(table.told.slice(-3)).toMatchObject([
    { fields: { data: { combo_data: { is_open: true } } } },
    { name: 'CNotifySubPhase' },
    { name: 'CNotifyPhaseWait', fields: { wait_time: 20 } },
  ]);
});

test('debug commands fetch cards and change the hero, and refuse ids that name nothing', () => {
  const table = new Table([{ heroId: 26 }, {}]);
  const [a] = table.roles;
  const { GET_CARD, SET_HERO } = logicmsg.CReqDebugCommand_CMDType;
  const debug = (id: number, ...params: number[]) =>
    table.match.debug(a.id, logicmsg.CReqDebugCommand.create({ id, params, dest_id: a.id })).error;
  // The first id exists and the second doesn't, and the whole command is refused. Had 1025 been
  // handed out here, the counts at the end would be higher than one of each kind.
  expect([debug(GET_CARD, 1025, 7777), debug(SET_HERO, 7777)]).toEqual([REFUSED.wrongCard, REFUSED.noSuchHero]);
  expect([debug(GET_CARD, 1025, HEAL), debug(SET_HERO, 3)]).toEqual([0, 0]);
  const { Hp: hp, Atk: attack } = heroConf(3);
  expect(table.state(a)).toMatchObject({ heroId: 3, hp, attack, buffs: [], publicCount: 1, buildCount: 1 });
});

test('a trigger takes no cards, and no role of the other side', () => {
  const table = new Table([{ hand: [cardOf(FINGER)] }, { heroId: 9, hand: [ATTACK] }]);
  const [a, b] = table.roles;
  table.play(a, FINGER, b);
  // All three moves answer the same question: the two refusals leave it open for the third.
  const answers = [useSpell(b, 200085, b.hand.cards, [b]), useSpell(b, 200085, [], [a]), useSpell(b, 200085, [], [b])];
  expect(answers.map((move) => table.send(b, move))).toEqual([REFUSED.cardCount, REFUSED.target, 0]);
});
