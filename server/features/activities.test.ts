/*
 * Drives the card and gift requests as a client would, then checks both the messages heard and the
 * account's data. The clock stands still and moves only when a test tells it to, so times can be
 * compared to the second. Each call of `customer` makes a server of its own, and nothing carries
 * over from one test to the next.
 */
import { expect, test } from 'vitest';
import { gameconf } from '#proto';
import type { GameServer } from '../gameServer.ts';
import { rows } from '../tables.ts';
import { serverForTest, TestPlayer } from '../testing.ts';

const { CURTDiamond, CURTGold } = gameconf.CurrencyType;
const DAY = 24 * 60 * 60;
const MONTH_CARD = { shop_id: 105, count: 1, price: 280, price_type: 1, currency_type: 1 };
const WEEK_CARD = { ...MONTH_CARD, shop_id: 104, price: 60 };
const EXP = 10001;
const DUEL = 3;
const seconds = (date: string) => new Date(date).getTime() / 1000;

async function customer(name: string) {
  const server = await serverForTest({ timeStands: true, time: new Date('2034-06-05T12:00') });
  const player = await TestPlayer.signIn(server, name);
  return { server, player, account: server.world.account(name), clock: server.world.clock };
}

test('a card gives something each day until its last midnight, and goes on when it is bought again', async () => {
  const { player, account, clock } = await customer('normal');
  const { data } = account;
  const take = async () => (await player.ask('CReqGetWeekCardReward')).error_code;
  expect([await take(), (await player.ask('CReqGetMonthCardReward')).error_code]).toEqual([11010, 11012]);

  const gold = data.user.currency[CURTGold];
  await player.ask('CReqBuyShopItem', WEEK_CARD);
  expect(player.names.join(' ')).toBe(
    'CNotifyUpdateUserBaseInfo CNotifyUpdateUserBaseInfo CNotifyWeekCardUpdate CNotifyGetItems CRespBuyShopItem',
  );
  // The day of purchase counts as the first: bought at noon on 5 June, a card for seven days ends
  // at 00:00 on 12 June, six and a half days later.
  expect(data.week_card).toMatchObject({ active_time: clock.now, expire_time: seconds('2034-06-12T00:00') });
  expect([await take(), await take()]).toEqual([0, 11011]);
  // The gold was read before the purchase, so this covers what the purchase gave and one daily
  // reward; the refused second take added nothing.
  expect(data.user.currency[CURTGold]).toBe(gold + 600 + 60);

  await player.ask('CReqBuyShopItem', WEEK_CARD);
  await player.ask('CReqBuyShopItem', MONTH_CARD);
  // The second card adds its seven days to the old end, 12 June, and not to the present day.
  expect(data.week_card).toMatchObject({ expire_time: seconds('2034-06-19T00:00') });
  expect(data.month_card).toMatchObject({ expire_time: seconds('2034-07-05T00:00') });

  // From noon on 5 June this leads to noon on 18 June, half a day before the week card ends. The
  // turn of the day then reaches 19 June, while the month card runs until 5 July.
  clock.advance(13 * DAY);
  expect(await take()).toBe(0);
  clock.turnDay();
  await player.catchUp();
  expect(player.heard.at(-1)).toMatchObject({
    name: 'CNotifyWeekCardUpdate',
    message: { week_card: { active_time: 0 } },
  });
  expect([await take(), data.month_card?.active_time !== 0]).toEqual([11010, true]);
});

test('a level brings its gift, which is sold once and for a day', async () => {
  const { player, account, clock } = await customer('rich');
  const [first, second] = rows('shop', 'ShopItemConf').filter(({ ShopType }) => ShopType === 8);
  const buy = async ({ Id, SpecialPrice: price = 0 }: typeof first) => {
    const order = { shop_item_id: Id, count: 1, price, total_price: price, pay_channel: 2 };
    const { error_code } = await player.ask('CReqPayCreateOrder', order);
    clock.advance(2);
    await player.catchUp();
    return error_code;
  };
  const diamonds = account.data.user.currency[CURTDiamond];
  // The refused purchase is tried first, so that the 300 diamonds below can only come from the
  // other.
  expect([await buy(second), await buy(first)]).toEqual([10411, 0]);
  expect(account.data.user.currency[CURTDiamond]).toBe(diamonds + 300);
  expect(await player.hear('CNotifyPersonalShopUpdateShopItemInfo')).toMatchObject({
    shop_type: 8,
    shop_items: { [first.Id]: { left_count: 0 } },
  });
  expect(await buy(first)).toBe(10412);
});

test.each([
  ['a thing', (server: GameServer) => server.give('normal', [{ Id: EXP, Count: 1 }])],
  [
    'a match',
    (server: GameServer) => {
      server.startBattle('normal', DUEL);
      server.endBattle('normal');
    },
  ],
])('whoever rises over a level by %s is offered its gift', async (_, rise) => {
  const { server, player, account, clock } = await customer('normal');
  // So close to level 15 that a single item or one duel carries him over.
  Object.assign(account.data.user, { level: 14, exp: 7149 });
  rise(server);
  await player.catchUp();
  expect(player.heard.findLast(({ name }) => name === 'CNotifyPersonalShopUpdate')?.message).toMatchObject({
    shop: { shop_type: 8, shop_items: { 178: { left_count: 1, end_time: clock.now + DAY } } },
  });
});
