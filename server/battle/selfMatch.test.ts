/*
 * Plays whole matches between robots on many tables and checks the rules from outside, after a
 * first test that each obtainable spell has a row. For every match `playMatch` seats the roles,
 * gives them heroes and decks, and then feeds the referee one robot move after another until there
 * is an outcome. What the calls tell goes through `check`, which looks for leaks and miscounted
 * cards; resumes have a check of their own. The rows that ran are gathered over all matches, and
 * the test fails if one was never reached.
 */
import { expect, test } from 'vitest';
import { seeded } from '../seeded.ts';
import { rows } from '../tables.ts';
import { templateConf } from './conf.ts';
import type { Told } from './match.ts';
import { Referee } from './referee.ts';
import { ROWS } from './rows/index.ts';
import { leaksIn, leaksInResume } from './secrets.ts';
import { AGAINST_THE_HIDDEN, adventureOf, monsters, newMonster, seatsFor } from './testing.ts';

const heroes = rows('heroes', 'HeroCardConf').filter((row) => !row.HideInBook);
const buildCards = rows('cards', 'BuildCardConf');

test('every spell that a player can get or meet has a row', () => {
  const spells = [
    ...heroes.flatMap((hero) => [...(hero.SpellIds ?? []), hero.MainStatSpellId ?? 0]),
    ...monsters.flatMap((monster) => monster.SpellIds ?? []),
    ...rows('herospirit', 'HeroSpiritSpellConf').flatMap((row) => row.GameSpellId ?? []),
    ...[...rows('cards', 'Card'), ...buildCards].map((card) => templateConf(card.TemplateId).SpellId),
  ];
  // A hero without a main stat spell adds 0 to the list, so `ROWS` needs an entry 0 if there is
  // such a hero.
  expect(spells.filter((id) => !ROWS[id])).toEqual([]);
});

/** Mode, players, and how many matches. Five who stand alone are no mode's, but try the rules hardest. */
const TABLES = [
  [1, 2, 35],
  [3, 2, 80],
  [16, 2, 12],
  [3, 5, 15],
  [7, 4, 30],
  [8, 5, 10],
  [8, 6, 10],
  [8, 7, 10],
  [8, 8, 10],
  [5, 5, 10],
  [5, 6, 6],
  [11, 7, 8],
  [9, 1, 150],
];

/** Robots with random heroes and decks play a match, and now and then one lets his time run out or resumes. */
function playMatch(modeId: number, players: number, seed: number): Referee {
  // The referee and this test draw from the same generator, so one more draw anywhere changes the
  // rest of the match. The seed in a failure's text is what replays it.
  const random = seeded(seed);
  const seats = seatsFor(modeId, players, adventureOf(seed), seed);
  const match = new Referee({ modeId, gameId: 1, seats, random, now: () => 0 });
  const { battle } = match;
  const fail = (fault: string) => expect.fail(`mode ${modeId}, ${players} players, seed ${seed}: ${fault}`);
  const check = (told: Told[]) => {
    for (const leak of leaksIn(battle, told)) fail(leak);
    const zones = [...battle.sharedZones, ...battle.roles.flatMap((role) => role.zones)];
    // A card whose own `zone` disagrees with the zone that lists it becomes undefined and fails
    // `every`. The length finds lost cards, and the set finds one that lies in two zones.
    const cards = zones.flatMap((zone) => zone.cards.map((card) => (card.zone === zone ? card : undefined)));
    const isWhole = cards.length === battle.cardsMade && new Set(cards).size === cards.length && cards.every(Boolean);
    if (!isWhole) fail('a card is lost or doubled');
  };
  const startGame = () => {
    for (const [i, { id }] of match.roles.entries()) {
      const deck = battle
        .shuffled(buildCards)
        .slice(0, 8)
        .map((card) => card.Id);
      if (seats[i].isFaceDown) deck.push(...AGAINST_THE_HIDDEN);
      const offered = heroes.filter((hero) => match.offers(id, hero.Id));
      check(match.setHero(id, seats[i].choice ?? { heroId: battle.pick(offered).Id, deck, maySwap: true }));
    }
    check(match.start());
  };

  check(match.begin());
  for (let moves = 0; !match.outcome; moves++) {
    if (moves > 10_000) fail('it never ends');
    // Asked on each pass, not once before the loop, so that heroes are set again whenever a match
    // is back in the state before its start.
    if (!battle.hasStarted) startGame();
    if (modeId === 9 && random() < 0.02) check(match.debug(101, newMonster(battle)).told);
    const roleId = battle.pick(match.waiting?.roleIds ?? fail('nobody is waited for'));
    if (battle.role(roleId)?.isDead) fail(`the dead ${roleId} is waited for`);
    const viewer = random() < 0.3 && battle.pick(match.roles);
    if (viewer) for (const leak of leaksInResume(battle, viewer, match.resume(viewer.id))) fail(leak);
    const move = match.robotMove(roleId);
    const { error, told } = random() < 0.03 ? { error: 0, told: match.timeUp() } : match.request(roleId, move);
    // Robots may propose only what the server accepts, so any refusal is a failure.
    if (error) fail(`${error} for ${JSON.stringify(move)}`);
    check(told);
  }
  return match;
}

test('robots play whole matches without a refusal, a leak or a lost card, and reach every row', {
  timeout: 180_000,
}, () => {
  const reached = new Set<number>();
  let seed = 0;
  // The seed runs on across the tables, from 1 to 386 in all, so another number of matches in one
  // entry shifts the seeds of those below it.
  for (const [modeId, players, matches] of TABLES)
    for (let i = 0; i < matches; i++) for (const id of playMatch(modeId, players, ++seed).rowsRun) reached.add(id);
  expect(Object.keys(ROWS).filter((id) => !reached.has(Number(id)))).toEqual([]);
});
