/*
 * Tests using, wearing and selling things from the bag, through the requests a client sends. Each
 * test signs a player in on a fresh server and checks both the answers and the notices that arrive
 * with them. Amounts and error codes are written out, so a change in the game's tables can make
 * these tests fail.
 */
import { expect, test } from 'vitest';
import { gameconf } from '#proto';
import { serverForTest, TestPlayer } from '../testing.ts';

const [GIFT, CHEST, SHELL, SPEAKER, GOLD] = [700002, 700001, 10071, 10011, 100099];
const [HEAD, BORDER, OTHER_BORDER, TIMED_BORDER] = [900001, 800001, 800002, 800102];

async function newPlayer(account = 'normal') {
  // The seed fixes what chests and gifts yield, and with time standing still nothing runs out
  // unless a test moves the clock.
  const server = await serverForTest({ seed: 1, timeStands: true });
  return { server, player: await TestPlayer.signIn(server, account) };
}

test('a gift gives all that it shows, a chest one of it, a sale its returns', async () => {
  const { player } = await newPlayer();
  expect(await player.ask('CReqUseItem', { item_id: GIFT, count: 1 })).toMatchObject({
    error_code: 0,
    item_id: GIFT,
    count: 1,
  });
  // The order matters: the item is taken before the gain is told, and the answer comes last.
  expect(player.names).toEqual(['CNotifyUpdateItem', 'CNotifyUpdateUserBaseInfo', 'CNotifyGetItems', 'CRespUseItem']);
  // The second entry leaves its id open and checks only the count.
  expect(await player.hear('CNotifyGetItems')).toMatchObject({
    change_reason: 4,
    get_items: [{ Id: GOLD, Count: 1000 }, { Count: 1 }, { Id: SPEAKER, Count: 5 }],
  });

  await player.ask('CReqUseItem', { item_id: CHEST, count: 10 });
  // All ten chests are used up, so the bag reports a deletion instead of a new count.
  expect((await player.hear('CNotifyDeleteItem')).item_id).toEqual([CHEST]);
  const { get_items } = await player.hear('CNotifyGetItems');
  expect(get_items).toHaveLength(10);
  // The least and most that each possible item may bring. An id outside this table would make the
  // test fail as well.
  const ranges: Record<number, number[]> = { [GOLD]: [500, 1000], 4444449: [10, 20], 4666669: [1, 2], 10017: [2, 2] };
  expect(get_items.filter(({ Id, Count }) => Count < ranges[Id][0] || Count > ranges[Id][1])).toEqual([]);
  // Without this, a server that gave the least amount every time would pass.
  expect(get_items.some(({ Id, Count }) => Count > ranges[Id][0])).toBe(true);

  await player.ask('CReqSellItem', { item_id: SHELL, count: 4 });
  // Four of ten are sold, which leaves 6 and brings 4 times 300 gold.
  expect((await player.hear('CNotifyUpdateItem')).items).toMatchObject([{ item_id: SHELL, count: 6 }]);
  expect(await player.hear('CNotifyGetItems')).toMatchObject({
    change_reason: 5,
    get_items: [{ Id: GOLD, Count: 1200 }],
  });
});

test('heads and borders are put on and off, and not used up', async () => {
  const { player } = await newPlayer('rich');
  await player.ask('CReqUseItem', { item_id: HEAD, count: 1 });
  const { user_info } = await player.hear('CNotifyUpdateUserBaseInfo');
  // The border has to survive a change of head, as both lie in the same avatar data.
  expect(user_info?.avatar_data).toMatchObject({ head_item_id: HEAD, head_border_item_id: 100077 });

  await player.ask('CReqUseItem', { item_id: BORDER, count: 1 });
  await player.ask('CReqUseItem', { item_id: OTHER_BORDER, count: 1 });
  // Both borders come in one notice, the old one first, and their counts stay at 10 because
  // wearing uses nothing up.
  expect((await player.hear('CNotifyUpdateItem')).items).toMatchObject([
    { item_id: BORDER, in_use: false, count: 10 },
    { item_id: OTHER_BORDER, in_use: true, count: 10 },
  ]);
  await player.ask('CReqCancelInUsedItem', { item_type: gameconf.ItemType.ITGameBorder });
  expect((await player.hear('CNotifyUpdateItem')).items).toMatchObject([{ item_id: OTHER_BORDER, in_use: false }]);
});

test('what cannot be used or sold is refused, and nothing changes', async () => {
  const { server, player } = await newPlayer('rich');
  // Four days on, the timed border has run out and is refused below like a thing the player
  // doesn't hold.
  server.world.clock.advance(4 * 86400);
  await player.catchUp();
  const cases = [
    ['CReqUseItem', 5, 1, 10351],
    ['CReqUseItem', GIFT, 0, 1001],
    ['CReqUseItem', SPEAKER, 1, 10353],
    ['CReqUseItem', HEAD, 2, 10354],
    ['CReqUseItem', TIMED_BORDER, 1, 10351],
    ['CReqSellItem', SHELL, 11, 10351],
    ['CReqSellItem', SPEAKER, 1, 10356],
  ] as const;
  for (const [request, item_id, count, code] of cases) {
    expect((await player.ask(request, { item_id, count })).error_code).toBe(code);
    // The answer is the only message, so no notice of a changed bag went out.
    expect(player.names).toHaveLength(1);
  }
});
