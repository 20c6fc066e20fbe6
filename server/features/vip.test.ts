/*
 * Checks what VIP levels bring: a gift for each level, more decks, extra pieces for duplicates and
 * weekly gifts. Experience sets the level, but several benefits also need an active VIP, which the
 * tests switch on by setting active_time to the present. member builds a fresh server with one
 * player and two helpers that return just the error code of a claim.
 */
import { expect, test } from 'vitest';
import { gamedef } from '#proto';
import { gain, gainVipExp } from '../gains.ts';
import { inBag } from '../possessions.ts';
import { serverForTest, TestPlayer } from '../testing.ts';

const [FIRST_WEEKLY, SECOND_WEEKLY, THIRD_WEEKLY] = [95, 96, 97];

async function member() {
  // Months count from 0, so this is 10 June 2026, a Wednesday. The weekly test depends on that
  // day.
  const server = await serverForTest({ time: new Date(2026, 5, 10, 12) });
  const player = await TestPlayer.signIn(server, 'normal');
  const { world } = server;
  const account = world.account('normal');
  const claim = async (level: number) => (await player.ask('CReqGetVipReward', { level })).error_code;
  const weekly = async (quest_id: number) => (await player.ask('CReqQuestReward', { quest_id })).error_code;
  return { player, world, account, claim, weekly };
}

test("a level's own gift is for active members of that level, once, with the things listed as privileges", async () => {
  const { player, account, world, claim } = await member();
  // Level 2 isn't reached, which gives 10100. Level 1 is, but the VIP isn't active, which gives
  // 10102.
  expect([await claim(2), await claim(1)]).toEqual([10100, 10102]);
  account.data.vip_info.active_time = world.clock.now;
  expect(await claim(1)).toBe(0);
  const { get_items } = await player.hear('CNotifyGetItems');
  expect(get_items.map(({ Id }) => Id)).toEqual([800001, 800006, 100099, 4444449]);
  // The gift of level 1 is gone after one claim, and level 99 is out of reach.
  expect([await claim(1), await claim(99)]).toEqual([10101, 10100]);
});

test('a level brings its further decks, and more pieces for what an active member has already', async () => {
  const { account, world } = await member();
  const { data } = account;
  const [decks, hero] = [data.deck_data.max_deck_count, 300001];
  // Measures the gain as a difference in the bag, so pieces from earlier calls don't count.
  const piecesOfDuplicate = () => {
    const owned = () => inBag(data, 4444449)?.count ?? 0;
    const before = owned();
    gain(world, account, [{ Id: hero, Count: 1 }], gamedef.ItemChangeReason.ICR_BUY);
    return owned() - before;
  };
  // The first hero is a new one. It has to be owned before the helper can measure duplicates.
  gain(world, account, [{ Id: hero, Count: 1 }], gamedef.ItemChangeReason.ICR_BUY);
  const plain = piecesOfDuplicate();
  gainVipExp(world, account, 999_999);
  // The two further decks come with the level alone, while the pieces stay as before because the
  // VIP isn't active yet.
  expect([data.deck_data.max_deck_count - decks, piecesOfDuplicate()]).toEqual([2, plain]);
  data.vip_info.active_time = world.clock.now;
  // An active member gets a fifth more: 50 pieces would become 60.
  expect(piecesOfDuplicate()).toBe(plain * 1.2);
});

test('the weekly gifts of all levels reached are due once the VIP is active, and again each Monday', async () => {
  const { account, world, weekly } = await member();
  gainVipExp(world, account, 100);
  // The level is reached but the VIP isn't active, so the gift isn't due yet.
  expect(await weekly(FIRST_WEEKLY)).toBe(10451);
  account.data.vip_info.active_time = world.clock.now;
  gainVipExp(world, account, 4000);
  // 4100 experience in all is enough for the second gift but not for the third.
  expect([await weekly(FIRST_WEEKLY), await weekly(SECOND_WEEKLY), await weekly(THIRD_WEEKLY)]).toEqual([0, 0, 10451]);
  world.clock.turnDay();
  expect(await weekly(FIRST_WEEKLY)).toBe(10452);
  // One day has passed already, to Thursday. Four more lead to Monday, when the gift can be
  // claimed again, but just once.
  for (let day = 0; day < 4; day++) world.clock.turnDay();
  expect([await weekly(FIRST_WEEKLY), await weekly(FIRST_WEEKLY)]).toEqual([0, 10452]);
});
