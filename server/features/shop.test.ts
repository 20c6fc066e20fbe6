/*
 * Buys from the shop of a test server and checks the payment, the limits, the stock of a flash
 * sale and the times at which an item is on offer. An order repeats the price and currency that
 * the client has seen, and the server refuses it if they don't fit. customer starts a server for
 * each test, at a given time where the calendar matters, and returns the player's live data and
 * the clock.
 */
import { expect, test } from 'vitest';
import { gameconf } from '#proto';
import { rows } from '../tables.ts';
import { serverForTest, TestPlayer } from '../testing.ts';

const { CURTDiamond } = gameconf.CurrencyType;
const SLOT = { shop_id: 106, count: 1, price: 100, price_type: 1, currency_type: 1, buy_param: 5 };
/** Only an adventure has a place for it. */
const SANITY = 25;

async function customer(time?: Date) {
  const server = await serverForTest({ time });
  const player = await TestPlayer.signIn(server, 'normal');
  return { player, data: server.world.account('normal').data, clock: server.world.clock };
}

test('a slot is paid, counted and given, in that order', async () => {
  const { player, data } = await customer();
  const [diamonds, slots] = [data.user.currency[CURTDiamond], data.deck_data.max_deck_count];
  await player.ask('CReqBuyShopItem', SLOT);
  // Comparing the joined names fixes the order and also rules out any further message in between.
  expect(player.names.join(' ')).toBe(
    'CNotifyUpdateUserBaseInfo CNotifyShopItemBuyLimit CNotifyDeckMaxCount CNotifyGetItems CRespBuyShopItem',
  );
  expect((await player.hear('CNotifyGetItems')).buy_param).toBe(5);
  await player.ask('CReqBuyShopItem', { ...SLOT, count: 2, buy_param: 6 });
  // The parameter comes back for a single piece, but not for an order of two.
  expect((await player.hear('CNotifyGetItems')).buy_param).toBe(0);
  // One slot and then two, at 100 each, make 300 diamonds and three slots.
  expect([data.user.currency[CURTDiamond], data.deck_data.max_deck_count]).toEqual([diamonds - 300, slots + 3]);
  expect(data.shop_item_limits).toMatchObject([{ data: { shop_item_id: 106, buy_count: 3 }, end_time: 0 }]);
});

test('a wrong order is refused and changes nothing', async () => {
  const { player, data } = await customer();
  // Enough for one slot at 100 but not for two, which is what the last order below runs into.
  data.user.currency[CURTDiamond] = 199;
  const before = structuredClone(data);
  // Each entry spoils a correct order in its own way. 54 slots would cost 5400, yet the answer is
  // the code of the limit, so the limit is checked before the money.
  const wrong = [
    [{ shop_id: 99999 }, 10404],
    [{ shop_id: SANITY }, 11106],
    [{ shop_id: SANITY, map_id: 1 }, 11106],
    [{ count: 0 }, 10405],
    [{ count: 100 }, 10406],
    [{ price_type: 2 }, 10407],
    [{ price: 1 }, 10408],
    [{ currency_type: 2 }, 10409],
    [{ count: 54 }, 10412],
    [{ count: 2 }, 10417],
  ] as const;
  for (const [fields, code] of wrong)
    expect((await player.ask('CReqBuyShopItem', { ...SLOT, ...fields })).error_code).toBe(code);
  expect(data).toEqual(before);
});

test("a day's limit begins anew at midnight", async () => {
  const { player, clock } = await customer();
  const good = rows('shop', 'ShopItemConf').find((row) => row.ShopType === 1 && row.BuyLimitType === 1)!;
  // Buying the whole limit at once makes the very next purchase exceed it. The price is that of
  // one piece, whatever the count.
  const order = {
    shop_id: good.Id,
    count: good.BuyLimitCount,
    price: good.Price,
    price_type: 1,
    currency_type: good.CurrencyType,
  };
  const buy = async () => (await player.ask('CReqBuyShopItem', order)).error_code;
  expect([await buy(), await buy()]).toEqual([0, 10412]);
  clock.turnDay();
  expect(await buy()).toBe(0);
});

test('a purchase takes from the stock of a flash sale', async () => {
  const { player } = await customer();
  const sold = () => player.ask('CReqShopItemSellCount', { shop_item_ids: [251] });
  expect((await sold()).datas).toEqual([
    expect.objectContaining({ shop_item_id: 251, total_count: 999, sell_count: 0 }),
  ]);
  const order = { shop_id: 251, count: 1, price: 198, price_type: 1, currency_type: 1 };
  expect((await player.ask('CReqBuyShopItem', order)).error_code).toBe(0);
  expect((await sold()).datas).toMatchObject([{ sell_count: 1 }]);
});

test('an announced sale begins, ends and comes back', async () => {
  const { player, clock } = await customer(new Date(2026, 5, 10));
  const order = { shop_id: 54, count: 1, price: 66, price_type: 1, currency_type: 1 };
  const codes: number[] = [];
  // The steps add up: the orders are placed 0, 3, 19 and 32 days after the start, so they fall
  // before the sale, in it, after it and in its return.
  for (const days of [0, 3, 16, 13]) {
    clock.advance(days * 24 * 60 * 60);
    codes.push((await player.ask('CReqBuyShopItem', order)).error_code);
  }
  expect(codes).toEqual([10411, 0, 10411, 0]);
});

test('the free gift is there every day', async () => {
  const { player, clock } = await customer();
  // The gift is claimed as the reward of a quest, not bought with an order; a second claim on the
  // same day gets 10452.
  const claim = async () => (await player.ask('CReqQuestReward', { quest_id: 179 })).error_code;
  expect([await claim(), await claim()]).toEqual([0, 10452]);
  clock.turnDay();
  expect(await claim()).toBe(0);
});
