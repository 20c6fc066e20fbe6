import { expect, test } from 'vitest';
import { rows } from '../tables.ts';
import { templateConf } from './conf.ts';
import { Referee } from './referee.ts';
import { ROWS } from './rows/index.ts';
import { seeded } from './testing.ts';

const heroes = rows('heroes', 'HeroCardConf').filter((row) => !row.HideInBook);
const buildCards = rows('cards', 'BuildCardConf');

test('every spell that a player can get has a row', () => {
  const NEED_FACE_DOWN_TARGETS = [100089, 100091, 100092];
  const spells = [
    ...heroes.flatMap((hero) => [...(hero.SpellIds ?? []), hero.MainStatSpellId ?? 0]),
    ...[...rows('cards', 'Card'), ...buildCards].map((card) => templateConf(card.TemplateId).SpellId),
  ];
  expect(spells.filter((id) => !ROWS[id]).sort()).toEqual(NEED_FACE_DOWN_TARGETS);
});

/** Robots with random heroes and decks; every fourth table has two sides, every fifth five who stand alone. */
function robotsTable(seed: number) {
  const random = seeded(seed);
  const sides = seed % 4 ? Array.from({ length: seed % 5 ? 2 : 5 }, () => undefined) : [1, 1, 2, 2];
  const seats = sides.map((side, i) => ({ seat: i + 1, userId: i + 1, side }));
  const match = new Referee({ modeId: 3, gameId: 1, seats, random, now: () => 0 });
  const { battle } = match;
  match.begin();
  for (const { id } of match.roles) {
    const deck = battle
      .shuffled(buildCards)
      .slice(0, 8)
      .map((card) => card.Id);
    match.setHero(id, { heroId: battle.pick(heroes).Id, deck, maySwap: true });
  }
  match.start();
  return { match, battle, random };
}

test('robots play whole matches without a refusal or a lost card, and reach every row', { timeout: 120_000 }, () => {
  const reached = new Set<number>();
  for (let seed = 1; seed <= 150; seed++) {
    const { match, battle, random } = robotsTable(seed);
    for (let moves = 0; match.waiting; moves++) {
      const [roleId] = match.waiting.roleIds;
      const move = match.robotMove(roleId);
      const error = random() < 0.03 ? void match.timeUp() : match.request(roleId, move).error;
      if (error || moves > 5000) expect.fail(`seed ${seed}, move ${moves}: ${error} for ${JSON.stringify(move)}`);
      const zones = [...battle.sharedZones, ...battle.roles.flatMap((role) => role.zones)];
      const cards = zones.flatMap((zone) => zone.cards.map((card) => (card.zone === zone ? card : undefined)));
      const isWhole = cards.length === battle.cardsMade && new Set(cards).size === cards.length && cards.every(Boolean);
      if (!isWhole) expect.fail(`seed ${seed}: a card is lost or doubled after ${JSON.stringify(move)}`);
    }
    expect(match.outcome, `seed ${seed}`).toBeDefined();
    for (const id of match.rowsRun) reached.add(id);
  }
  expect(Object.keys(ROWS).filter((id) => !reached.has(Number(id)))).toEqual([]);
});
