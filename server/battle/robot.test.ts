/*
 * Lets robots play on a test table and checks which cards they use and which are left. `turnOf`
 * answers the questions of the match until the robot's turn is over and gives back his moves in
 * order.
 */
import { expect, test } from 'vitest';
import { SPELL } from './conf.ts';
import type { Role } from './state.ts';
import { cardOf, Table } from './testing.ts';

const [ATTACK, DEFENCE] = [SPELL.attackCard, SPELL.defenceCard].map((id) => cardOf(id));
const [RAGE, DESTROY, LORD_OF_WEAPONS, ARMOUR, EYE] = [100007, 100006, 200059, 100025, 100089];

/** What he plays until his turn ends, as `spell × cards paid`. */
function turnOf(table: Table, role: Role): string[] {
  const played: string[] = [];
  while (table.waited && table.match.battle.acting === role) {
    // Others may be asked during his turn, too. They answer as robots so that the match goes on,
    // but only his own moves are noted.
    const [asked] = table.waited;
    const move = table.match.robotMove(asked);
    if (asked === role.id && move.name === 'CReqUseSpell')
      played.push(`${move.fields.spell_id} × ${move.fields.cardIds.length}`);
    if (asked === role.id && move.name === 'CReqUseCard') played.push(`${move.fields.spell_id}`);
    // A refused move would leave the question open and the loop going round, so it fails here at
    // once.
    expect(table.match.request(asked, move).error).toBe(0);
  }
  return played;
}

test('a robot saves his public cards for a combo, and spends on his spell what no longer fits', () => {
  const hand = [ATTACK, ATTACK, cardOf(DESTROY), DEFENCE, DEFENCE, DEFENCE];
  const table = new Table([{ heroId: 15, hand }, { hand: [DEFENCE] }]);
  expect(turnOf(table, table.roles[0])).toEqual([
    `${SPELL.attack} × 2`,
    `${SPELL.defenceCard}`,
    `${DESTROY}`,
    `${LORD_OF_WEAPONS} × 1`,
  ]);
});

// 2 hp is within the robot's LAST_HP of 3. 20 is above it, so there the hero has to make the
// difference.
test.each([
  ['a foe who is nearly dead', 15, 2],
  ['a hero who never gets a combo', 26, 20],
])('a robot saves no card with %s', (_, heroId, hp) => {
  const table = new Table([{ heroId, hand: [cardOf(RAGE)] }, { hp }]);
  expect(turnOf(table, table.roles[0])).toEqual([`${RAGE}`]);
});

test('a robot discards first what he can never use', () => {
  const hand = [...Array<number>(5).fill(DEFENCE), cardOf(ARMOUR), cardOf(EYE)];
  const table = new Table([{ heroId: 26, hand }, {}]);
  const [robot] = table.roles;
  turnOf(table, robot);
  // `leastWanted` puts useless cards before high numbers, so none but public cards may be left.
  expect(robot.hand.cards.map((card) => card.isPublic)).toEqual(Array(6).fill(true));
});
