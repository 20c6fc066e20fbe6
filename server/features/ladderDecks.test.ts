/*
 * Tests replacing a deck on a ladder and adding one where the rank has opened a place. Both work
 * on the used_decks array of the server's own account data, so they see at once what a request has
 * changed. Valid requests are built from the player's first deck and the season's heroes, then
 * spoiled one field at a time.
 */
import { expect, test } from 'vitest';
import { currentLadders, ladderOf } from '../ladder.ts';
import { rows } from '../tables.ts';
import { serverForTest, TestPlayer } from '../testing.ts';

test('a ladder deck is replaced only by a full one of a hero that may stand there', async () => {
  const server = await serverForTest();
  const player = await TestPlayer.signIn(server, 'normal');
  const { data } = server.world.account('normal');
  const { deck_data } = data;
  const [{ ladder_type, season_id, used_decks }] = currentLadders(data);
  const { cards } = deck_data.decks[0];
  const { hero_id } = used_decks[0];
  // A second deck with hero 99, so that moving the first deck to him must be refused as a double.
  used_decks.push({ ...used_decks[0], hero_id: 99 });
  const request = { ladder_type, season_id, src_hero_id: hero_id, deck: { hero_id, cards } };
  // Each case replaces one field of a valid request, so the expected code can only come from that
  // field.
  const wrong = [
    [{ season_id: 999 }, 10826],
    [{ src_hero_id: 999 }, 10841],
    [{ deck: { hero_id, cards: cards.slice(1) } }, 10161],
    [{ deck: { hero_id: 99, cards } }, 10221],
    [{ deck: { hero_id: 999, cards } }, 10842],
  ] as const;
  for (const [fields, code] of wrong)
    expect((await player.ask('CReqLadderEditDeck', { ...request, ...fields })).error_code).toBe(code);
  // The unspoiled request passes after all the refusals, and the answer repeats its fields.
  expect(await player.ask('CReqLadderEditDeck', request)).toMatchObject({ error_code: 0, ...request });
  expect(used_decks[0].cards).toEqual(cards);
});

test('a place that the rank has opened takes one more deck', async () => {
  const server = await serverForTest();
  const player = await TestPlayer.signIn(server, 'rich');
  const { data } = server.world.account('rich');
  const { deck_data } = data;
  const ladder = ladderOf(data, 2)!;
  const { ladder_type, season_id, used_decks } = ladder;
  // Rank 7 opens more places than the four decks take; the rest of the test depends on this gap.
  expect([ladder.rank, used_decks.length]).toEqual([7, 4]);
  const { cards } = deck_data.decks[0];
  const season = rows('mode', 'LadderSeasonConf').find((row) => row.LadderType === 2 && row.SeasonId === season_id);
  // Heroes whom the season admits and who have no deck on this ladder yet.
  const free = season!.Hero!.filter((id) => !used_decks.some(({ hero_id }) => hero_id === id));
  const add = async (hero_id: number, of = cards) =>
    (await player.ask('CReqLadderAddNewDeck', { ladder_type, season_id, deck: { hero_id, cards: of } })).error_code;

  // A deck one card short is refused and must not use up a place.
  expect(await add(free[0], cards.slice(1))).toBe(10161);
  expect(await add(used_decks[0].hero_id)).toBe(10221);
  // Two places are free, so the decks grow from 4 to 6 and the third request finds no room.
  expect([await add(free[0]), await add(free[1]), await add(free[2])]).toEqual([0, 0, 10222]);
  expect(used_decks.map(({ hero_id }) => hero_id).slice(-2)).toEqual(free.slice(0, 2));
});
