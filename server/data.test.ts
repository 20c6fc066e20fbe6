/*
 * Signs a player in to a test server and checks what he hears: the exact order of message names,
 * how the user data are spread over two batches, and a few sizes in them. Because the whole list
 * of names is compared, a notice added to or moved within the sign-in sequence fails here.
 */
import { expect, test } from 'vitest';
import type { cmsg } from '#proto';
import { rows } from './tables.ts';
import { serverForTest, TestPlayer } from './testing.ts';

test('the data come whole, and everything after them in its order', async () => {
  const server = await serverForTest({ time: new Date('2026-02-01 20:00') });
  const player = await TestPlayer.signIn(server, 'normal');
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
  // Sorted and compared as a list, so a type told twice fails as well as a missing one: 25 numbers
  // without 19 leave 24.
  const types = [...first.data_types, ...last.data_types].sort((a, b) => a - b);
  // No field carries type 19.
  expect(types).toEqual(Array.from({ length: 25 }, (_, i) => i + 1).filter((type) => type !== 19));
  expect([first.is_finished, last.is_finished]).toEqual([false, true]);
  expect([first.user?.level, first.heros.length, last.quests.length]).toEqual([
    30,
    21,
    rows('quest', 'QuestConf').length,
  ]);
  expect(last.ladder_hero_daily_quest_data.map((data) => data.ladder_type)).toEqual([1, 2, 3]);
  expect((await player.ask('CReqWorkshopUserData', { data_type: 1 })).base_info?.activity_id).toBe(1);
});
