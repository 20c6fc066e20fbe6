/*
 * Plays the monthly sign-in through a test client against a server whose clock the tests move
 * themselves. Each test takes its own player at a chosen date, sends sign-ins and claims, and
 * compares error codes, items and the stored count of days in a row.
 */
import { expect, test } from 'vitest';
import { gameconf, gamedef } from '#proto';
import { serverForTest, TestPlayer } from '../testing.ts';

const { SIGN_IN_TYPE_MAKE_UP: MAKE_UP, SIGN_IN_TYPE_SIGN: SIGN } = gamedef.SignInType;
const { CURTGold } = gameconf.CurrencyType;
const CARD = 4888889;

/**
 * The times carry no zone and are read as local ones, which suits the calendar, as it takes its
 * days and months from local time too.
 */
async function player(name: string, time: string) {
  const server = await serverForTest({ timeStands: true, time: new Date(time) });
  const client = await TestPlayer.signIn(server, name);
  const { data } = server.world.account(name);
  const sign = async (day: number, sign_in_type = SIGN) =>
    (await client.ask('CReqSignIn', { day, sign_in_type })).error_code;
  const claim = async (sign_in_count: number) =>
    (await client.ask('CReqSignInCountReward', { sign_in_count })).error_code;
  const cards = () => data.items.find(({ item_id }) => item_id === CARD)?.count ?? 0;
  return { server, client, data, sign, claim, cards };
}

test('a day is signed once, and missed ones are made up for, the first for nothing', async () => {
  const { client, data, sign, claim, cards } = await player('normal', '2026-06-06T12:00');
  expect([data.sign_data.consecutive_sign_in_days, cards()]).toEqual([2, 1]);
  // Days 1 and 2 are signed beforehand. Day 3 cannot be made up for while today's sign-in is open,
  // and day 4 would leave a gap.
  expect([await sign(3, MAKE_UP), await sign(4), await sign(3)]).toEqual([10502, 10501, 0]);
  expect(client.names).toEqual(expect.arrayContaining(['CNotifyUpdateDaySignInData', 'CNotifyGetItems']));
  expect([await sign(4), await claim(4)]).toEqual([10500, 10504]);
  // The first make-up leaves the card in the bag, the second takes it.
  expect([await sign(4, MAKE_UP), cards(), await sign(5, MAKE_UP), cards()]).toEqual([0, 1, 0, 0]);
  expect(await sign(6, MAKE_UP)).toBe(10503);
  // Five days are signed by now, so the last refusal is for a count that has no reward.
  expect([await claim(4), await claim(4), await claim(5)]).toEqual([0, 10505, 10504]);
});

test('a new month begins with an empty calendar of its own length, and the days in a row go on', async () => {
  const { server, client, data, sign } = await player('normal', '2026-06-30T23:30');
  expect(await sign(3)).toBe(0);
  server.world.clock.turnDay();
  expect(data.sign_data.sign_data?.day_sign_in_datas).toEqual({});
  expect(await client.ask('CReqSignInList')).toMatchObject({ month: 7, datas: { length: 31 } });
  // Day 4 would have followed in June, but July starts at 1. The row counts two days from before,
  // 30 June and 1 July.
  expect([await sign(4), await sign(1), data.sign_data.consecutive_sign_in_days]).toEqual([10501, 0, 4]);
});

test('after a missed day the days in a row begin anew, also for who comes back', async () => {
  const { server, client, data, sign } = await player('normal', '2026-06-10T12:00');
  const days = [data.sign_data.consecutive_sign_in_days];
  // On 11 June the last sign-in is that of 9 June, so the row is broken.
  server.world.clock.turnDay();
  days.push(data.sign_data.consecutive_sign_in_days);
  await sign(3);
  days.push(data.sign_data.consecutive_sign_in_days);
  client.close();
  server.world.clock.advance(3 * 24 * 60 * 60);
  await TestPlayer.signIn(server, 'normal');
  expect([...days, data.sign_data.consecutive_sign_in_days]).toEqual([2, 0, 1, 0]);
});

// The level is the same in both cases; only a set start time brings the 100 on top.
test.each([
  [0, 500],
  [1, 600],
])('a VIP of level 4 who has been active since %i gets %i gold for his first day', async (active_time, gold) => {
  const { data, sign } = await player('fresh', '2026-06-06T12:00');
  Object.assign(data.vip_info, { level: 4, active_time });
  const before = data.user.currency[CURTGold] ?? 0;
  expect([await sign(1), data.user.currency[CURTGold] - before]).toEqual([0, gold]);
});
