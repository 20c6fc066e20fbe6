/*
 * Asks for players' cards and profiles over a test connection and holds the two against each
 * other, then follows titles as they are worn, run out and are earned. The title tests compare the
 * client's messages with the account's data on the server, and stop the clock so that only
 * `advance` can make a title expire.
 */
import { expect, test } from 'vitest';
import { scriptedPeople } from '../people/people.ts';
import { serverForTest, TestPlayer } from '../testing.ts';

const total = (counts: Record<number, number>) => Object.values(counts).reduce((sum, count) => sum + count, 0);

test('the card and the profile of each player tell the same, and neither tells of a past season as the present', async () => {
  const server = await serverForTest({ time: new Date(2026, 5, 10) });
  const player = await TestPlayer.signIn(server, 'normal');
  const scripted = scriptedPeople(server.world.clock.now).map(({ data }) => data.user.user_id);
  // One real account and up to thirty scripted people, since both kinds must be answered alike.
  const ids = [server.world.account('rich').data.user.user_id, ...scripted.slice(0, 30)];
  for (const user_id of ids) {
    const { info: card } = await player.ask('CReqUserSimpleInfo', { user_id });
    const { info: detail } = await player.ask('CReqUserDetailInfo', { user_id });
    if (!card || !detail) throw new Error(`nothing is known of ${user_id}`);
    const { nickname, level, avatar_data, title_id, show_deck_data } = detail.info ?? {};
    expect(card).toMatchObject({ user_id, nickname, level, avatar_data, show_title: { id: title_id } });
    const { hero_count, skin_count, build_card_count } = card;
    const collections = [detail.hero_collection, detail.skin_collection, detail.build_card_collection];
    // The card gives bare numbers where the profile gives maps of counts, so the maps are summed
    // first.
    expect(collections.map(total)).toEqual([hero_count, skin_count, build_card_count]);
    // A title of 0 means none is worn; the list [0] lets that case pass.
    expect(title_id ? detail.titles.map(({ id }) => id) : [0]).toContain(title_id);
    // The set has to be as large as the list, so the eight cards are all different.
    expect([show_deck_data?.build_cards.length, new Set(show_deck_data?.build_cards).size]).toEqual([8, 8]);
    // Season 2 is the present one on the date above. The profile lists six ladders, past ones
    // included, but the card may show just those of this season.
    const present = detail.ladder_datas.filter(({ season_id }) => season_id === 2);
    const ranks = present.map(({ ladder_type, season_id, rank }) => ({ ladder_type, season_id, rank }));
    expect([detail.ladder_datas.length, card.ladder_info]).toMatchObject([6, ranks]);
  }
  const { info: rich } = await player.ask('CReqUserDetailInfo', { user_id: ids[0] });
  // The asker is another player, so what is private has to come back empty.
  const secrets = [
    rich?.info?.currency,
    rich?.info?.age,
    rich?.info?.pay_record,
    rich?.ladder_datas.at(-1)?.used_decks,
  ];
  expect(secrets).toEqual([{}, 0, undefined, []]);
  expect((await player.ask('CReqUserDetailInfo', { user_id: 7 })).error_code).toBe(1014);
});

test('only an owned title can be worn, and one that runs out is taken off', async () => {
  const server = await serverForTest({ timeStands: true });
  const player = await TestPlayer.signIn(server, 'normal');
  const { user, title } = server.world.account('normal').data;
  const lent = title.find(({ expire_time }) => expire_time)?.id ?? 0;
  expect((await player.ask('CReqSetTitle', { title_id: 90005 })).error_code).toBe(10801);
  expect(await player.ask('CReqSetTitle', { title_id: lent })).toMatchObject({ error_code: 0, title_id: lent });
  expect(user.title_id).toBe(lent);
  // Exactly the half hour for which the title was lent at the account's start.
  server.world.clock.advance(30 * 60);
  expect((await player.hear('CNotifyDeleteTitle')).title_id).toEqual([lent]);
  expect([user.title_id, title.some(({ id }) => id === lent)]).toEqual([0, false]);
});

test('a title that a level earns comes with the level, once', async () => {
  const server = await serverForTest({ timeStands: true });
  const player = await TestPlayer.signIn(server, 'guide:9');
  const titles = () => server.world.account('guide:9').data.title.map(({ id }) => id);
  expect(titles()).not.toContain(3);
  server.give('guide:9', [{ Id: 10001, Count: 650 }]);
  expect((await player.hear('CNotifyUpdateTitle')).title).toMatchObject([{ id: 3, expire_time: 0 }]);
  // More of the same item must not add the title a second time.
  server.give('guide:9', [{ Id: 10001, Count: 650 }]);
  expect(titles().filter((id) => id === 3)).toHaveLength(1);
});
