/*
 * Takes one deck through its whole life and then provokes the refusals, comparing codes, messages
 * and the account's stored data. The limits are tested with a rich account, whose VIP level adds
 * slots.
 */
import { expect, test } from 'vitest';
import { rows } from '../tables.ts';
import { serverForTest, TestPlayer } from '../testing.ts';

const COMMON = 1;

test('a deck is made, changed, renamed, shown and removed', async () => {
  const server = await serverForTest();
  const player = await TestPlayer.signIn(server, 'normal');
  // These are the server's own objects, so later changes show in them without being read again.
  const { deck_data, user } = server.world.account('normal').data;
  const { cards } = deck_data.decks[0];
  const told = async () => (await player.hear('CNotifyUpdateDeck')).decks;

  await player.ask('CReqCreateDeck', { name: '卡组1', hero_id: 1 });
  expect(player.names).toEqual(['CNotifyUpdateDeck', 'CRespCreateDeck']);
  const [{ id: deck_id }] = await told();
  await player.ask('CReqUpdateDeck', { deck_id, hero_id: 2, cards });
  await player.ask('CReqChangeDeckName', { deck_id, name: '雷霆' });
  // Renaming keeps the hero and the cards set just before.
  expect(await told()).toMatchObject([{ id: deck_id, name: '雷霆', hero_id: 2, cards, is_common: false }]);
  expect(await player.ask('CReqSetShowDeck', { deck_id })).toMatchObject({ error_code: 0, deck_id });
  expect(user.show_deck_data).toMatchObject({ hero: 2, build_cards: cards });
  await player.ask('CReqRemoveDeck', { deck_id });
  expect((await player.hear('CNotifyRemoveDeck')).deck_id).toBe(deck_id);
  // The deck is gone, so a second removal finds nothing.
  expect((await player.ask('CReqRemoveDeck', { deck_id })).error_code).toBe(10150);
});

test('decks that break a rule are refused', async () => {
  const player = await TestPlayer.signIn(await serverForTest(), 'rich');
  const all = rows('cards', 'BuildCardConf');
  // Any dynamic card will do: the cards that share its template are the ones that can't be
  // together in a deck.
  const twin = all.find((card) => card.IsDynamic);
  const ids = (cards: typeof all) => cards.map((card) => card.Id);
  const wrongCards: [cards: number[], code: number][] = [
    [ids(all.slice(0, 9)), 10161],
    [[7], 10162],
    [ids(all.filter((card) => card.TemplateId === twin?.TemplateId)), 10163],
  ];
  for (const [cards, code] of wrongCards)
    expect((await player.ask('CReqUpdateDeck', { deck_id: COMMON, cards })).error_code).toBe(code);
  // The common deck belongs to no hero and can't be given one.
  expect((await player.ask('CReqUpdateDeck', { deck_id: COMMON, hero_id: 1 })).error_code).toBe(10200);
  expect((await player.ask('CReqRemoveDeck', { deck_id: COMMON })).error_code).toBe(10166);

  // Seven slots are free, two of them by the VIP level, and every hero has one deck of the five that he may have.
  const codes = [];
  // Hero 0 doesn't exist. Hero 1 has one deck already, so four more fill his five and the next
  // gets 10165. Hero 2 then takes the last three of the seven slots, and his fourth attempt gets
  // 10151.
  for (const hero_id of [0, 1, 1, 1, 1, 1, 2, 2, 2, 2])
    codes.push((await player.ask('CReqCreateDeck', { name: '卡组', hero_id })).error_code);
  expect(codes).toEqual([10700, 0, 0, 0, 0, 10165, 0, 0, 0, 10151]);
});
