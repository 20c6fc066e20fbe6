/*
 * Tests the battle pass on a server with a set date: claiming rewards, buying with its coins, and
 * the change of season. The helper signs in an ordinary player, whose pass starts at level 9 with
 * the rewards up to 6 taken, and the expected levels follow from that. Items are given directly,
 * and the clock is moved to leave the season.
 */
import { expect, test } from 'vitest';
import { cmsg, gamedef } from '#proto';
import { gain } from '../gains.ts';
import { inBag } from '../possessions.ts';
import { serverForTest, TestPlayer } from '../testing.ts';

const { ALL, COMMON } = cmsg.CReqBattlePassGetReward_GetType;
const [COIN, EXP, ADVANCE] = [10014, 10015, 10016];
/** In the shop. */
const [LEVEL, GIFT, PASS] = [60, 61, 164];

async function holder() {
  // Months count from 0, so this is noon on 10 June. The 35 days added further down lead to 15
  // July, which is in the next season.
  const server = await serverForTest({ time: new Date(2026, 5, 10, 12) });
  const player = await TestPlayer.signIn(server, 'normal');
  const { world } = server;
  const account = world.account('normal');
  const give = (Id: number, Count: number) =>
    gain(world, account, [{ Id, Count }], gamedef.ItemChangeReason.ICR_BUY, { buy_param: 1 });
  const claim = async (level: number, get_type: cmsg.CReqBattlePassGetReward_GetType) => {
    const { error_code, rewards } = await player.ask('CReqBattlePassGetReward', { level, get_type });
    // Gives the error code if there is one, otherwise the levels rewarded, so one list of
    // expectations can hold both.
    return error_code || Object.keys(rewards).map(Number);
  };
  return { server, player, world, account, give, claim };
}

test('each level gives its reward once, and the advance pass adds its own, also to what was taken before', async () => {
  const { player, claim, give } = await holder();
  // Level 7 is the first one not yet taken, the second claim finds it empty, and level 10 hasn't
  // been reached.
  expect([await claim(7, COMMON), await claim(7, COMMON), await claim(10, COMMON)]).toEqual([[7], 11007, 11006]);
  expect([await claim(9, ALL), await claim(9, ALL)]).toEqual([[8, 9], 11007]);
  give(ADVANCE, 1);
  // The ordinary part of level 1 was taken long ago, so this claim brings only what the advance
  // pass adds. Claiming all then leaves level 1 out.
  expect([await claim(1, COMMON), await claim(9, ALL)]).toEqual([[1], [2, 3, 4, 5, 6, 7, 8, 9]]);
  // The reward window is chosen by the answer.
  const names = player.names.filter((name) => /GetReward|GetItems/.test(name));
  expect(names).toEqual(['CRespBattlePassGetReward', 'CNotifyGetItems']);
});

test('the shop of the pass takes its coins, and asks for a level or the advance pass', async () => {
  const { account, player, give } = await holder();
  const buy = async (shop_id: number, price: number, count = 1) => {
    const order = { shop_id, price, count, price_type: 3, currency_type: 0, buy_param: COIN };
    return (await player.ask('CReqBuyShopItem', order)).error_code;
  };
  const coins = inBag(account.data, COIN)!.count;
  expect([await buy(56, 10, 99), await buy(59, 40), await buy(64, 100)]).toEqual([10421, 10423, 10424]);
  // None of the three refused orders has cost a coin.
  expect(inBag(account.data, COIN)!.count).toBe(coins);
  give(COIN, 200);
  // The experience and the advance pass meet the conditions that stopped the last two orders
  // above.
  give(EXP, 1000);
  give(ADVANCE, 1);
  expect([await buy(59, 40), await buy(64, 100)]).toEqual([0, 0]);
  expect((await player.hear('CNotifyGetItems')).buy_param).toBe(0);
  // 200 coins came in, and 40 and 100 were spent: 60 more than before.
  expect(inBag(account.data, COIN)!.count).toBe(coins + 60);
});

test('what serves a season is sold until its end', async () => {
  const { player, world } = await holder();
  const buy = (shop_id: number, price: number) =>
    player.ask('CReqBuyShopItem', { shop_id, price, count: 1, price_type: 1, currency_type: 1 });
  const pay = (shop_item_id: number, price: number) =>
    player.ask('CReqPayCreateOrder', { shop_item_id, price, total_price: price, count: 1 });
  const codes = async () =>
    [await buy(LEVEL, 60), await buy(GIFT, 1600), await pay(PASS, 2800)].map(({ error_code }) => error_code);
  expect(await codes()).toEqual([0, 0, 0]);
  world.clock.advance(35 * 24 * 60 * 60);
  expect(await codes()).toEqual([10422, 10422, 10422]);
});

test('a new season replaces the pass with the next sign-in, and ends its advance part', async () => {
  const { server, account, give, world } = await holder();
  give(ADVANCE, 1);
  const season = account.data.battle_pass.season_id;
  world.clock.advance(35 * 24 * 60 * 60);
  // Time alone changes nothing: the old pass stays until the player signs in again.
  expect(account.data.battle_pass).toMatchObject({ season_id: season, level: 9 });
  await TestPlayer.signIn(server, 'normal');
  expect(account.data.battle_pass).toMatchObject({ season_id: season + 1, level: 1, exp: 0, rewards: {} });
  expect([inBag(account.data, ADVANCE), inBag(account.data, COIN)?.count]).toEqual([undefined, 10]);
});
