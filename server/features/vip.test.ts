import { expect, test } from 'vitest';
import { gainVipExp } from '../gains.ts';
import { serverForTest, TestPlayer } from '../testing.ts';

const [FIRST_WEEKLY, SECOND_WEEKLY, THIRD_WEEKLY] = [95, 96, 97];

async function member() {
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
  expect([await claim(2), await claim(1)]).toEqual([10100, 10102]);
  account.data.vip_info.active_time = world.clock.now;
  expect(await claim(1)).toBe(0);
  const { get_items } = await player.hear('CNotifyGetItems');
  expect(get_items.map(({ Id }) => Id)).toEqual([800001, 800006, 100099, 4444449]);
  expect([await claim(1), await claim(99)]).toEqual([10101, 10100]);
});

test('the weekly gifts of all levels reached are due once the VIP is active, and again each Monday', async () => {
  const { account, world, weekly } = await member();
  gainVipExp(world, account, 100);
  expect(await weekly(FIRST_WEEKLY)).toBe(10451);
  account.data.vip_info.active_time = world.clock.now;
  gainVipExp(world, account, 4000);
  expect([await weekly(FIRST_WEEKLY), await weekly(SECOND_WEEKLY), await weekly(THIRD_WEEKLY)]).toEqual([0, 0, 10451]);
  world.clock.turnDay();
  expect(await weekly(FIRST_WEEKLY)).toBe(10452);
  for (let day = 0; day < 4; day++) world.clock.turnDay();
  expect([await weekly(FIRST_WEEKLY), await weekly(FIRST_WEEKLY)]).toEqual([0, 10452]);
});
