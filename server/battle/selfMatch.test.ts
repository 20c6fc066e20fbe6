import { expect, test } from 'vitest';
import { rows } from '../tables.ts';
import { templateConf } from './conf.ts';
import type { Told } from './match.ts';
import { Referee } from './referee.ts';
import { ROWS } from './rows/index.ts';
import { idsOf } from './state.ts';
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

const [PUBLIC_TURNS, PLAIN, SERIES] = [1, 3, 16];

/** Of plain tables every fourth has two sides, every fifth five who stand alone. */
function robotsTable(seed: number, modeId: number) {
  const random = seeded(seed);
  const plain = seed % 4 ? Array.from({ length: seed % 5 ? 2 : 5 }, () => undefined) : [1, 1, 2, 2];
  const sides = modeId === PLAIN ? plain : [undefined, undefined];
  const seats = sides.map((side, i) => ({ seat: i + 1, userId: i + 1, side }));
  const match = new Referee({ modeId, gameId: 1, seats, random, now: () => 0 });
  match.begin();
  return { match, battle: match.battle, random };
}

/** With random heroes and decks. */
function startGame(match: Referee): Told[] {
  const { battle } = match;
  for (const { id } of match.roles) {
    const deck = battle
      .shuffled(buildCards)
      .slice(0, 8)
      .map((card) => card.Id);
    const heroId = battle.pick(heroes.filter(({ Id }) => match.offers(id, Id))).Id;
    match.setHero(id, { heroId, deck, maySwap: true });
  }
  return match.start();
}

const cardsIn = (fields: unknown) =>
  [...JSON.stringify(fields).matchAll(/"id":(\d+),"template_id"/g)].map(([, id]) => Number(id));

/** Of two roles: the messages, and those of a resume, that tell one what the other has drawn, holds or has laid unseen. */
function leaks(match: Referee, told: Told[]): Told[] {
  const { duel, pile, roles } = match.battle;
  return roles.flatMap((viewer) => {
    const [other] = roles.filter((role) => role !== viewer);
    const laid = duel.isShown ? undefined : duel.laid.get(other);
    const shown = duel.isShown ? [...duel.laid.values()] : [];
    const open = [...shown, ...roles.flatMap((role) => role.combo?.cards ?? [])];
    const secret = idsOf([...other.hand.cards, ...(laid ? [laid] : [])].filter((card) => !open.includes(card)));
    const isLeak = (one: Told) => {
      if (laid && cardsIn(one.fields).includes(laid.face.id)) return true;
      const data = one.name === 'CNotifyMoveCard' ? one.fields.data : undefined;
      const isDrawn =
        data?.to_zone_id === other.hand.id && [pile.id, other.buildPile.id].includes(data.from_zone_id ?? 0);
      return (isDrawn || data?.src_role_id === other.id) && !!data?.cards?.length;
    };
    return [
      ...told.filter((one) => one.to.includes(viewer.id) && isLeak(one)),
      ...match.resume(viewer.id).filter(({ fields }) => cardsIn(fields).some((id) => secret.includes(id))),
    ];
  });
}

test('robots play whole matches without a refusal, a lost card or a leak, and reach every row', {
  timeout: 120_000,
}, () => {
  const reached = new Set<number>();
  for (let seed = 1; seed <= 200; seed++) {
    const modeId = seed <= 150 ? PLAIN : seed % 4 ? PUBLIC_TURNS : SERIES;
    const { match, battle, random } = robotsTable(seed, modeId);
    for (let moves = 0; !match.outcome; moves++) {
      const roleId = match.waiting && battle.pick(match.waiting.roleIds);
      const move = roleId && random() >= 0.03 ? match.robotMove(roleId) : undefined;
      const unasked = () => ({ error: 0, told: battle.hasStarted ? match.timeUp() : startGame(match) });
      const { error, told } = roleId && move ? match.request(roleId, move) : unasked();
      if (error || moves > 5000) expect.fail(`seed ${seed}, move ${moves}: ${error} for ${JSON.stringify(move)}`);
      const zones = [...battle.sharedZones, ...battle.roles.flatMap((role) => role.zones)];
      const cards = zones.flatMap((zone) => zone.cards.map((card) => (card.zone === zone ? card : undefined)));
      const isWhole = cards.length === battle.cardsMade && new Set(cards).size === cards.length && cards.every(Boolean);
      if (!isWhole) expect.fail(`seed ${seed}: a card is lost or doubled after ${JSON.stringify(move)}`);
      if (modeId !== PLAIN) expect(leaks(match, told), `seed ${seed}`).toEqual([]);
    }
    for (const id of match.rowsRun) reached.add(id);
  }
  expect(Object.keys(ROWS).filter((id) => !reached.has(Number(id)))).toEqual([]);
});
