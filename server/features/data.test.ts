/*
 * Signs players in and checks what they are told before they ask for more: which messages come, in
 * which order, and whether the user data leaves out a field that the client will need. Both tests
 * read the batches from the messages heard.
 */
import { expect, test } from 'vitest';
import { cmsg } from '#proto';
import { serverForTest, TestPlayer } from '../testing.ts';

test('the data come whole, and everything after them in its order', async () => {
  const server = await serverForTest({ time: new Date('2026-02-01 20:00') });
  const player = await TestPlayer.signIn(server, 'normal');
  // After the time and the two batches come the features' own messages, in the order in which the
  // features are run.
  expect(player.names).toEqual([
    'CRespServerTime',
    'CNotifyUserData',
    'CNotifyUserData',
    'CNotifyReconnectInfo',
    'CNotifyMailNew',
    'CNotifyFriendData',
    'CNotifyRecruitFreeData',
    'CNotifyUpdateUserCounter',
    'CNotifyShopItemBuyRecordUpdate',
    'CNotifyPersonalShopUpdate',
    'CNotifyPersonalShopUpdate',
    'CNotifyGuildData',
  ]);
  const batches = player.heard.filter(({ name }) => name === 'CNotifyUserData');
  const [first, last] = batches.map(({ message }) => message as cmsg.CNotifyUserData);
  // Sorted because the batches have an order of their own. A type told twice would fail the
  // comparison as well.
  const types = [...first.data_types, ...last.data_types].sort((a, b) => a - b);
  // No field carries type 19.
  expect(types).toEqual(Array.from({ length: 25 }, (_, i) => i + 1).filter((type) => type !== 19));
  expect([first.is_finished, last.is_finished]).toEqual([false, true]);
  expect([first.user?.level, first.heros.length, last.quests.length]).toEqual([
    30,
    21,
    server.world.account('normal').data.quests.length,
  ]);
  expect(last.ladder_hero_daily_quest_data.map((data) => data.ladder_type)).toEqual([1, 2, 3]);
  expect((await player.ask('CReqWorkshopUserData', { data_type: 1 })).base_info?.activity_id).toBe(1);
});

test.each(['anna', 'normal', 'rich'])('%s has every record that later messages only change', async (name) => {
  const player = await TestPlayer.signIn(await serverForTest(), name);
  const batches = player.heard.filter(({ name }) => name === 'CNotifyUserData').map(({ message }) => message);
  // A field that is present but undefined counts as not told.
  const told = batches.flatMap((batch) => Object.entries(batch)).filter(([, value]) => value !== undefined);
  // The empty message supplies the field names, so a field added to it is reported here until some
  // batch fills it.
  const missing = Object.keys(cmsg.CNotifyUserData.create()).filter((field) => !told.some(([name]) => name === field));
  // These two have to be bought.
  expect(missing).toEqual(['month_card', 'week_card']);
});
