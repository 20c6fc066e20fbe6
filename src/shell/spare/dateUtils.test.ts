/*
 * Runs the date functions once for each zone in `ZONES`, so that a result which wrongly depends on
 * the device's zone fails there. A hook sets the zone before each test of that block, and tests
 * that need a current time set the server's timestamp too. Both are shared state, so they are put
 * back after every test. The duration texts stand outside the block, as they follow from their
 * arguments alone.
 */
import { afterEach, beforeEach, describe, expect, test } from 'vitest';
import { setDevice } from '#engine';
import { DateUtils } from '../dateUtils.ts';
import { GameCore } from '../gameCore.ts';
import { utc, ZONES } from '../testing.ts';

afterEach(() => {
  setDevice();
  GameCore.serverTimeStamp = 0;
});

describe.each(Object.entries(ZONES))('on a device in %s', (_, zoneOffset) => {
  beforeEach(() => setDevice({ zoneOffset }));
  // Call it only inside a test: the zone isn't set yet while the cases are collected.
  const at = (text: string) => DateUtils.stringFormatToDate(text).getTime() / 1000;

  // Over the leap day, 23:00 to 00:30 is 25.5 hours and gives 2; a year earlier it is 1.5 hours
  // and gives 1. Where clocks go back on November 3, that day lasts 25 hours but still counts 1,
  // because wall clocks are compared.
  test.each([
    ['2023-02-28 23:00', '2023-03-01 00:30', 1],
    ['2024-02-28 23:00', '2024-03-01 00:30', 2],
    ['2024-11-03 00:00', '2024-11-04 00:00', 1],
    ['2023-12-31 08:00', '2024-01-01 09:00', 2],
    ['2024-01-31 08:00', '2024-01-31 09:00', 1],
    ['2024-03-01 00:00', '2024-02-01 00:00', 0],
    ['no date', '2024-02-01 00:00', 0],
  ])('from %s to %s are %i days, rounded up', (from, to, days) => {
    expect(DateUtils.getDayGap(from, to)).toBe(days);
    // An unreadable start falls back to the end, which leaves 0 days.
    GameCore.serverTimeStamp = at(from) || at(to);
    expect(DateUtils.getLeftDay(DateUtils.stringFormatToDate(to))).toBe(days);
  });

  test('times of the tables', () => {
    const open = '2023-10-31 08:00:00';
    expect(DateUtils.isBeyondDate('2023-13-01 00:00:00', at(open))).toBe(false);
    // The moment itself already counts as beyond, one second earlier doesn't.
    expect([-1, 0].map((more) => DateUtils.isBeyondDate(open, at(open) + more))).toEqual([false, true]);
    expect(DateUtils.isSameDay(at('2024-01-31 23:59:59'), at('2024-02-01 00:00:00'))).toBe(false);
    expect(DateUtils.isSameDay(at('2024-01-31 00:00:00'), at('2024-01-31 23:59:59'))).toBe(true);
  });

  test('times of a day', () => {
    const date = DateUtils.stringFormatToDate('2024-01-31 08:00:00');
    expect(DateUtils.isDayValidDate('08:00:00', '09:00:00', date)).toBe(true);
    expect(DateUtils.isDayValidDate('08:00:01', '09:00:00', date)).toBe(false);
    expect(DateUtils.timeFormat(DateUtils.getCurDayTime(date, '23:59:59'))).toBe('2024-01-31 23:59:59');
    expect(DateUtils.getCurDayTime(date, '')).toBe(0);
  });

  test('UTC+8 is the same everywhere', () => {
    const moments = [utc('2024-03-09T15:59'), utc('2024-03-09T16:00'), utc('2024-03-09T18:30')];
    // 18:30 plus 8 hours is 02:30 on March 10, a time that some zones skip when their clocks go
    // forward.
    expect(moments.map(DateUtils.formatHoursTime)).toEqual(['23:59', '00:00', '02:30']);
    expect(DateUtils.dateFormat(DateUtils.getUTC8Date(utc('2024-06-30T16:00')), 'yyyy-MM-dd hh')).toBe('2024-07-01 00');
  });

  test('age and today follow the server', () => {
    GameCore.serverTimeStamp = at('2024-01-01 00:00:00');
    // Only the years count: 2024 - 2000 is 24, though the 23rd birthday was a second ago.
    expect(DateUtils.getAge(at('2000-12-31 23:59:59'))).toBe(24);
    expect(DateUtils.getCurrentDayStringByTimeString('08:00:00')).toBe('2024-01-01 08:00:00');
  });
});

const DAY = 86_400;
test.each([
  [DateUtils.countdownFormatToHours(3600), '1小时0分钟'],
  [DateUtils.countdownFormatToHours(3660, true, false, true), '01时01分'],
  [DateUtils.countdownFormatToHours(3600, false, true), '1小时'],
  [DateUtils.countdownFormatToDayHour(DAY + 3600, true), '1天01小时'],
  [DateUtils.countdownFormatToDayHour(DAY, false, true), '1天'],
  [DateUtils.countdownFormatToDayHour(DAY - 60), '23小时59分钟'],
  [DateUtils.countdownFormatHour(DAY - 1), '0天23小时'],
  [DateUtils.countdownFormatOnlyHour(2 * DAY), '48小时'],
  [DateUtils.formatSwitchOfTime('2023-10-15 22:59:59'), '2023.10.15'],
])('a duration reads %s', (text, expected) => expect(text).toBe(expected));
