/*
 * Buys goods as a signed-in test client and compares the answers, the notifications and the
 * account's data. Each test gets a server of its own from `payer`, whose `buy` places an order,
 * moves the clock past the payment delay and waits for the messages. A test that needs an order
 * still unpaid asks for it directly and leaves the clock alone.
 */
import { expect, test } from 'vitest';
import { gameconf } from '#proto';
import { rows } from '../tables.ts';
import { serverForTest, TestPlayer } from '../testing.ts';

const { CURTDiamond } = gameconf.CurrencyType;
/**
 * Must not be shorter than the delay in payment.ts, or `buy` would return before the goods are
 * there.
 */
const SECONDS_TO_PAY = 1.5;
const order = (shop_item_id: number, price: number) => ({
  shop_item_id,
  count: 1,
  price,
  total_price: price,
  pay_channel: 2,
});
const priceOf = (id: number) => rows('shop', 'ShopItemConf').find((row) => row.Id === id)?.SpecialPrice ?? 0;
const SIXTY_DIAMONDS = order(202, 600);

async function payer(time?: Date) {
  const server = await serverForTest({ timeStands: true, time });
  const player = await TestPlayer.signIn(server, 'normal');
  const { clock } = server.world;
  // The code returned is the order's own answer. The clock moves on after a refusal too.
  const buy = async (what: ReturnType<typeof order>) => {
    const { error_code } = await player.ask('CReqPayCreateOrder', what);
    clock.advance(SECONDS_TO_PAY);
    await player.catchUp();
    return error_code;
  };
  return { server, player, clock, data: server.world.account('normal').data, buy };
}

test('a payment gives its present once, and activates the VIP at last', async () => {
  const { player, data, clock, buy } = await payer();
  const before = data.user.currency[CURTDiamond];
  expect(await buy(SIXTY_DIAMONDS)).toBe(0);
  expect(player.names.filter((name) => !name.includes('Quest'))).toEqual([
    'CRespPayCreateOrder',
    'CNotifyUpdateUserBaseInfo',
    'CNotifyUpdateUserBaseInfo',
    'CNotifyGetItems',
    'CNotifyShopItemBuyRecordUpdate',
    'CNotifyUpdateVipLevelInfo',
  ]);
  // The experience equals the sum paid, 600 for a price of 600.
  expect(await player.hear('CNotifyUpdateVipLevelInfo')).toMatchObject({ exp: 600, active_time: clock.now });
  expect(await buy(SIXTY_DIAMONDS)).toBe(0);
  expect(await player.hear('CNotifyShopItemBuyRecordUpdate')).toMatchObject({
    data: [{ shop_item_id: 202, buy_count: 2 }],
  });
  // Two purchases of 60 and one first-time present of 60 make 180 diamonds, while the spending is
  // 600 + 600.
  expect(data.user).toMatchObject({
    currency: { [CURTDiamond]: before + 3 * 60 },
    pay_record: { monthly_consumption: 1200 },
  });
});

test.each([
  ["a gods' token", order(241, 3000)],
  ['an advance pass', order(164, 2800)],
])('nobody pays for %s that he has', async (_, what) => {
  const { buy } = await payer();
  expect([await buy(what), await buy(what)]).toEqual([0, 10414]);
});

test('an order is held against the goods, and waits for the one before', async () => {
  const { player, data, buy } = await payer(new Date('2034-06-05T12:00'));
  // A copy, since payments change `data` in place and it would otherwise be compared with itself.
  const before = structuredClone(data);
  const refused = [
    [order(201, 1), 10411],
    [order(202, 1), 10408],
    [{ ...SIXTY_DIAMONDS, total_price: 1 }, 10408],
    [order(106, 100), 10407],
    [order(231, 600), 10411],
  ] as const;
  for (const [what, code] of refused) expect(await buy(what)).toBe(code);
  expect(data).toEqual(before);

  // The clock stands after this order, so the next one meets it unpaid and gets 10403. That
  // refused `buy` still advances the clock, which settles the first order and clears the way for
  // the special pack.
  await player.ask('CReqPayCreateOrder', SIXTY_DIAMONDS);
  expect(await buy(SIXTY_DIAMONDS)).toBe(10403);
  // A special pack at its special price, once.
  expect([await buy(order(211, 600)), await buy(order(211, 600))]).toEqual([0, 10412]);
});

test('a payment while the line is down is there after the next sign-in', async () => {
  const { server, player, clock } = await payer();
  await player.ask('CReqPayCreateOrder', SIXTY_DIAMONDS);
  player.close();
  await player.until(() => player.isClosed);
  clock.advance(SECONDS_TO_PAY);
  const again = await TestPlayer.signIn(server, 'normal');
  // Nothing was asked for here: the record comes with the sign-in, summed from the payments kept
  // in the account.
  const heard = again.heard.find(({ name }) => name === 'CNotifyShopItemBuyRecordUpdate');
  expect(heard?.message).toMatchObject({ data: [{ shop_item_id: 202, buy_count: 1 }] });
});

test('each day has an offer of its own, and each month its own spending', async () => {
  // The last day of May, so that a single midnight ends both the day and the month.
  const { server, player, clock, data, buy } = await payer(new Date('2034-05-31T12:00'));
  const offered = () => server.world.account('normal').personalShops[0].shop_items;
  const [today] = Object.keys(offered()).map(Number);
  expect(await buy(order(today, priceOf(today)))).toBe(0);
  expect(await player.hear('CNotifyPersonalShopUpdateShopItemInfo')).toMatchObject({
    shop_type: 7,
    shop_items: { [today]: { left_count: 0, total_count: 1 } },
  });
  expect(data.user.pay_record?.monthly_consumption).toBe(priceOf(today));

  clock.turnDay();
  expect(offered()).not.toHaveProperty(`${today}`);
  expect(Object.values(offered())).toMatchObject([{ left_count: 1, total_count: 1 }]);
  expect(data.user.pay_record?.monthly_consumption).toBe(0);
});
