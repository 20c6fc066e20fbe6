/*
 * Checks how lent things end, once with the player online and once while he is away. Both tests
 * start from the same standing clock and move it by days, so whatever falls due runs inside the
 * advance. The first compares the order of the resulting messages; the second looks at the data
 * told at the next sign-in. Both also read the server's own record.
 */
import { expect, test } from 'vitest';
import type { cmsg } from '#proto';
import { ladderOf } from './ladder.ts';
import { serverForTest, TestPlayer } from './testing.ts';

const [ZEUS, ZEUS_ON_TRIAL, MONKEY, GOLDEN_SKIN, TITLE] = [1, 310_001, 14, 1404, 1];
const [SILVER_BORDER, TIMED_BORDER] = [100_077, 901_103];
const LADDER_OF_PAIRS = 2;
const DAY = 86_400;

/**
 * The data returned are the live record of the account, so a test can change them directly and
 * sees later changes made by the server.
 */
async function arrive() {
  const server = await serverForTest({ seed: 1, timeStands: true });
  const player = await TestPlayer.signIn(server, 'normal');
  return { server, player, data: server.world.account('normal').data };
}

test('what was lent leaves a player before his eyes, after all that he did with it', async () => {
  const { server, player, data } = await arrive();
  const [{ cards }] = data.deck_data.decks;
  const [card] = cards;
  const expire_time = server.world.clock.now + 3 * DAY;
  // Writing the field makes no appointment with the clock. The card and the skin go when another
  // end falls due, since that sweep takes every record whose time is over.
  Object.assign(data.build_cards.find(({ card_id }) => card_id === card)!, { expire_time });
  Object.assign(data.skins.find(({ skin_id }) => skin_id === GOLDEN_SKIN)!, { expire_time });
  server.give('normal', [{ Id: TIMED_BORDER, Count: 1 }]);
  await player.ask('CReqUseItem', { item_id: TIMED_BORDER, count: 1 });
  await player.ask('CReqSetTitle', { title_id: TITLE });
  await player.ask('CReqSetHeroSkin', { hero_id: MONKEY, skin_id: GOLDEN_SKIN });
  const { ladder_type, season_id, used_decks } = ladderOf(data, LADDER_OF_PAIRS)!;
  const request = { ladder_type, season_id, src_hero_id: used_decks[0].hero_id, deck: { hero_id: ZEUS, cards } };
  const climb = async () => (await player.ask('CReqLadderEditDeck', request)).error_code;
  expect(await climb()).toBe(0);

  const before = player.heard.length;
  // One advance covers two ends. Each runs at its own time, first the sweep after three days and
  // later the border's, which is why base info and deleted items appear twice below.
  server.world.clock.advance(7 * DAY);
  await player.catchUp();
  const news = player.heard.slice(before).map(({ name, message }) => [name.replace('CNotify', ''), message] as const);
  const ends = news.filter(([name]) => /Delete|LadderRemove|UpdateHeroCard|UpdateDeck|BaseInfo/.test(name));
  // Of the decks, which are told one by one, the first is enough.
  expect(ends.filter(([name], i) => name !== ends[i - 1]?.[0])).toMatchObject([
    ['UpdateUserBaseInfo', { user_info: { title_id: 0 } }],
    ['DeleteTitle', { title_id: [TITLE] }],
    ['UpdateHeroCard', { hero: [{ hero_id: MONKEY, skin_id: 0 }] }],
    ['UpdateDeck', { decks: [{ cards: cards.slice(1) }] }],
    ['LadderRemoveDeck', { ladder_type, season_id, hero_ids: expect.arrayContaining([ZEUS]) }],
    ['DeleteHeroCard', { hero_id: [ZEUS] }],
    ['DeleteSkin', { skin_id: [GOLDEN_SKIN] }],
    ['DeleteBuildCard', { build_card_id: [card] }],
    ['DeleteItem', { item_id: [ZEUS_ON_TRIAL] }],
    ['UpdateUserBaseInfo', { user_info: { avatar_data: { head_border_item_id: SILVER_BORDER } } }],
    ['DeleteItem', { item_id: [TIMED_BORDER] }],
  ]);
  // Decks that held the lent card are now one card short. Taking one of the old length, and a hero
  // still on the ladder as the source, leaves the missing hero as the reason for the refusal.
  const [full] = data.deck_data.decks.filter((deck) => deck.cards.length === cards.length);
  const left = ladderOf(data, LADDER_OF_PAIRS)!.used_decks[0].hero_id;
  Object.assign(request, { src_hero_id: left, deck: { hero_id: ZEUS, cards: full.cards } });
  expect(await climb()).toBe(10701);
});

test('whoever was away finds it gone, and can make the hero his own', async () => {
  const { server, player, data } = await arrive();
  player.close();
  // The server notices the closed connection a little later. Without this wait the time could pass
  // while the session is still there.
  await expect.poll(() => server.world.account('normal').session).toBeUndefined();
  // Exactly three days suffice, because a record is over as soon as its time equals the present.
  server.world.clock.advance(3 * DAY);
  const back = await TestPlayer.signIn(server, 'normal');
  const { heros } = back.heard.find(({ name }) => name === 'CNotifyUserData')!.message as cmsg.CNotifyUserData;
  expect(heros.some(({ hero_id }) => hero_id === ZEUS)).toBe(false);
  expect((await back.ask('CReqComposeHeroCard', { hero_id: ZEUS })).error_code).toBe(0);
  // Zero means without end: both the appointments and the sweep pass over such a record.
  expect(data.heros.find(({ hero_id }) => hero_id === ZEUS)?.expire_time).toBe(0);
});
