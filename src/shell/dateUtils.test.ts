/*
 * Checks how moments are read, shown and counted on devices in several time zones, then durations
 * and identity numbers, which need no zone. Each zone gets the same tests: a hook sets the
 * device's offset, and texts turn into seconds and back through it. Device and server time are
 * shared, so both are reset after each test.
 */
import { afterEach, beforeEach, describe, expect, test } from 'vitest';
import { setDevice } from '#engine';
import { DateUtils } from './dateUtils.ts';
import { GameCore } from './gameCore.ts';
import { utc, ZONES } from './testing.ts';

afterEach(() => {
  setDevice();
  GameCore.serverTimeStamp = 0;
});

describe.each(Object.entries(ZONES))('on a device in %s', (_, zoneOffset) => {
  beforeEach(() => setDevice({ zoneOffset }));
  const at = (text: string) => DateUtils.stringFormatToDate(text).getTime() / 1000;
  const show = (seconds: number) => DateUtils.timeFormat(seconds);

  test.each([
    ['yyyy/MM/dd hh:mm', '2023/10/05 08:03'],
    ['yy-M-d', '23-10-5'],
    ['MM/dd MM', '10/05 MM'],
    ['q S hhh:s', '4 0 08:9'],
  ])('the pattern %s', (pattern, expected) => {
    // Only the first run of a letter is filled, so the second `MM` stays. October gives the
    // quarter ceil(10 / 3) = 4, and `hhh` still gives two digits.
    expect(DateUtils.timeStrFormat('2023-10-05 08:03:09', pattern)).toBe(expected);
  });

  test('days begin and end by the local clock, whatever the month and the length of the day', () => {
    // New York changes its clocks on 10 March and 3 November, much of Europe on 31 March. Such a
    // day has 23 or 25 hours, so adding a fixed number of seconds to midnight would miss its end.
    for (const day of ['2024-02-29', '2024-03-10', '2024-03-31', '2024-11-03', '2024-12-31']) {
      for (const time of ['00:00:00', '12:30:00', '23:59:59']) {
        const moment = at(`${day} ${time}`);
        expect(show(moment)).toBe(`${day} ${time}`);
        expect(show(DateUtils.getDateZero(moment))).toBe(`${day} 00:00:00`);
        expect(show(moment + DateUtils.getDateZeroLeft(moment))).toBe(`${day} 23:59:59`);
      }
    }
  });

  test.each([
    ['2023-02-28 23:00', '2023-03-01 00:30', 1],
    ['2024-02-28 23:00', '2024-03-01 00:30', 2],
    ['2024-11-03 00:00', '2024-11-04 00:00', 1],
    ['2023-12-31 08:00', '2024-01-01 09:00', 1],
    ['2024-01-31 08:00', '2024-01-31 09:00', 0],
    ['2024-03-01 00:00', '2024-02-01 00:00', 0],
    ['no date', '2024-02-01 00:00', 0],
  ])('from %s to %s the calendar counts %i days', (from, to, days) => {
    // Midnights are compared, not hours: from 28 February 23:00 to 1 March 00:30 only 25.5 hours
    // pass in a leap year, yet the count is 2. A reversed pair or an unreadable date gives 0.
    expect(DateUtils.getNaturalDayGap(at(from), at(to))).toBe(days);
  });

  test('times of the tables include both ends; broken ones hold for nothing', () => {
    const [open, close] = ['2023-10-31 08:00:00', '2023-11-01 22:59:59'];
    const inside = (seconds: number) => DateUtils.isValidDate(open, close, seconds);
    expect([at(open) - 1, at(open), at(close), at(close) + 1].map(inside)).toEqual([false, true, true, false]);
    expect(DateUtils.isValidDate('', close, at(open))).toBe(false);
    expect(DateUtils.isValidDate('soon', close, at(open))).toBe(false);
  });

  test('the weeks of UTC are the same everywhere', () => {
    const weeks = ['1970-01-01T00:00', '1970-01-05T00:00', '2024-03-10T23:59:59', '2024-03-11T00:00'].map((text) => {
      GameCore.serverTimeStamp = utc(text);
      return DateUtils.getWeekFromTimeZero();
    });
    // Second 0 gives floor(2 - 4/7) = 1, and the first Monday, four days later, exactly 2. The
    // last two moments are one second apart, on either side of a Monday's midnight.
    expect(weeks).toEqual([1, 2, 2828, 2829]);
  });
});

test('a time that summer skips comes later, one that it repeats is the first', () => {
  setDevice({ zoneOffset: ZONES['New York'] });
  const read = (text: string) => DateUtils.stringFormatToDate(text).getTime() / 1000;
  expect(read('2024-03-10 02:30:00')).toBe(utc('2024-03-10T07:30'));
  // 01:30 comes twice that night, at 05:30 and 06:30 UTC; the earlier one counts.
  expect(read('2024-11-03 01:30:00')).toBe(utc('2024-11-03T05:30'));
});

const DAY = 86_400;
// The calls run while the table is built, before any hook. Some formats round, so 59.5 becomes a
// full minute, while others cut off, so 3661.9 ends in 1 second.
test.each([
  [DateUtils.countdownFormatToDate(59.5), '00:01:00'],
  [DateUtils.countdownFormatToDate(-5), '00:00:00'],
  [DateUtils.countdownFormatToDate(25 * 3600 + 61), '25:01:01'],
  [DateUtils.countdownFormatToDate(61, true), '00小时01分01秒'],
  [DateUtils.countdownFormatToMinutes(3661), '61分01秒'],
  [DateUtils.countdownFormatToMinutes(61, false), '01:01'],
  [DateUtils.countdownFormatSecond(DAY + 3661.9), '1天1时1分1秒'],
  [DateUtils.countdownFormatSecond(61, false), '0：0：1：1'],
  [DateUtils.countdownFormat(2400), '0小时40分'],
  [DateUtils.countdownFormat(2 * DAY), '2天0小时0分'],
  [DateUtils.timeRemainDesc(-3), '-3秒'],
  [DateUtils.timeRemainDesc(59), '59秒'],
  [DateUtils.timeRemainDesc(60), '1分0秒'],
  [DateUtils.timeRemainDesc(60, false), '1分'],
  [DateUtils.timeRemainDesc(DAY - 1), '23小时'],
  [DateUtils.timeRemainDesc(DAY), '1天'],
  [DateUtils.timeRemainDesc2(100 * 3600 + 9), '100:00:09'],
  [DateUtils.secondFormat(-1), '0秒'],
  [DateUtils.secondFormat(59_999), '59秒'],
  [DateUtils.secondFormat(60_000), '1分钟'],
  [DateUtils.secondFormat(30 * DAY * 1000), '1月'],
  [DateUtils.secondFormat(365 * DAY * 1000), '1年'],
])('a duration reads %s', (text, expected) => expect(text).toBe(expected));

test.each([
  ['11010519491231002X', true, true],
  ['11010519491231002x', false, true],
  ['110105194912310021', false, true],
  ['1101051949123100', false, true],
  ['11010519491231002X0', false, true],
  ['1101051949A231002X', false, false],
  ['11010520000229002X', false, true],
  ['11010519000229002X', false, false],
  ['11010519991301002X', false, false],
  ['11010519990132002X', false, false],
  ['110105', false, false],
])('the identity number %s', (id, hasCheck, hasBirthday) => {
  // The birthday check reads only characters 7 to 14, so a wrong length or last character can
  // still pass it. For the first number the weighted sum is 167, and 167 % 11 = 2 picks the X.
  expect([DateUtils.validateIdNumber(id), DateUtils.validateIDCardBirthday(id)]).toEqual([hasCheck, hasBirthday]);
});
