import { GameCore } from './gameCore.ts';
import { atWallClock, daysBetween, midnight, wallClock } from './localTime.ts';
import { SpareDateUtils } from './spare/dateUtils.ts';
import { StringUtils } from './stringUtils.ts';
import { words_ch } from './words.ts';

const MINUTE = 60;
const HOUR = 3600;
const DAY = 86_400;

/** Of the tables: year, month, day and often a time, with one or two digits each. */
const WRITTEN_TIME = /^(\d{4})\/(\d\d?)\/(\d\d?)(?: +(\d\d?):(\d\d?)(?::(\d\d?))?)?$/;

// ISO 7064 MOD 11-2, as GB 11643-1999 has it.
const ID_WEIGHTS = [7, 9, 10, 5, 8, 4, 2, 1, 6, 3, 7, 9, 10, 5, 8, 4, 2];

/**
 * Helpers for dates and durations. Moments and durations are numbers of seconds, unless a name says otherwise; days and
 * hours are those of the device.
 */
export class DateUtils extends SpareDateUtils {
  /** Fills the first run of each letter: y, M, d, h, m, s, the quarter q and the milliseconds S. */
  static dateFormat(date: Date, pattern = 'yyyy-MM-dd'): string {
    const wall = wallClock(date.getTime());
    if (Number.isNaN(wall.getTime())) return '';
    const month = wall.getUTCMonth() + 1;
    const fields = {
      M: month,
      d: wall.getUTCDate(),
      h: wall.getUTCHours(),
      m: wall.getUTCMinutes(),
      s: wall.getUTCSeconds(),
      q: Math.ceil(month / 3),
    };
    const year = String(wall.getUTCFullYear()).padStart(4, '0');
    let text = pattern.replace(/y{1,4}/, (run) => year.slice(-run.length));
    for (const [letter, value] of Object.entries(fields))
      text = text.replace(new RegExp(`${letter}+`), (run) => (run.length > 1 ? twoDigits(value) : String(value)));
    return text.replace('S', String(wall.getUTCMilliseconds()));
  }
  static timeFormat(seconds: number, pattern = 'yyyy-MM-dd hh:mm:ss'): string {
    return DateUtils.dateFormat(new Date(seconds * 1000), pattern);
  }
  static timeStrFormat(text: string, pattern = 'yyyy-MM-dd hh:mm:ss'): string {
    return DateUtils.dateFormat(DateUtils.stringFormatToDate(text), pattern);
  }
  static formatDateStringYMD(date: Date): string {
    return DateUtils.dateFormat(date, 'yyyy/MM/dd');
  }
  static formatDateStringFull(seconds: number): string {
    return DateUtils.timeFormat(seconds, 'yyyy/MM/dd hh:mm');
  }

  /** Reads a time of the tables, "2023-10-15 22:59:59". No comparison holds with the invalid date of any other text. */
  static stringFormatToDate(text: string): Date {
    const found = WRITTEN_TIME.exec(StringUtils.replace(text, '-', '/').trim());
    if (!found) return new Date(Number.NaN);
    const [year, month, day, hours, minutes, seconds] = found.slice(1).map((digits) => Number(digits ?? 0));
    const isTime = month >= 1 && month <= 12 && day >= 1 && day <= 31 && hours <= 24 && minutes < 60 && seconds < 60;
    return new Date(isTime ? atWallClock(Date.UTC(year, month - 1, day, hours, minutes, seconds)) : Number.NaN);
  }

  /** Whether a moment lies between two times of the tables, both included. */
  static isValidDate(open: string | undefined, close: string | undefined, seconds: number): boolean {
    return !!open && !!close && readSeconds(open) <= seconds && seconds <= readSeconds(close);
  }

  /** The largest unit that has passed whole; takes milliseconds. */
  static secondFormat(milliseconds: number): string {
    const seconds = Math.max(0, milliseconds / 1000);
    const units: [number, string][] = [
      [365 * DAY, words_ch.DateUtils],
      [30 * DAY, words_ch.DateUtils1],
      [DAY, words_ch.DateUtils2],
      [HOUR, words_ch.DateUtils3],
      [MINUTE, words_ch.DateUtils4],
    ];
    const [size, name] = units.find(([length]) => seconds >= length) ?? [1, words_ch.DateUtils5];
    return Math.floor(seconds / size) + name;
  }

  static countdownFormat(duration: number): string {
    const [days, hours, minutes] = split(duration, DAY, HOUR, MINUTE);
    return `${days ? days + words_ch.day : ''}${hours}${words_ch.hour}${minutes}${words_ch.minute}`;
  }
  static countdownFormatSecond(duration: number, withUnits = true): string {
    const [days, hours, minutes, seconds] = split(duration, DAY, HOUR, MINUTE, 1);
    if (!withUnits) return [days, hours, minutes, seconds].join('：');
    return `${days}${words_ch.DateUtils2}${hours}${words_ch.DateUtils7}${minutes}分${seconds}${words_ch.DateUtils5}`;
  }
  static countdownFormatToDate(duration: number, withUnits = false): string {
    const [hours, minutes, seconds] = split(Math.round(duration), HOUR, MINUTE, 1).map(twoDigits);
    if (!withUnits) return `${hours}:${minutes}:${seconds}`;
    return `${hours}${words_ch.DateUtils3}${minutes}分${seconds}${words_ch.DateUtils5}`;
  }
  static countdownFormatToMinutes(duration: number, withUnits = true): string {
    const [minutes, seconds] = split(Math.round(duration), MINUTE, 1).map(twoDigits);
    return withUnits ? `${minutes}分${seconds}${words_ch.DateUtils5}` : `${minutes}:${seconds}`;
  }

  /** The largest unit of what is left; minutes with their seconds. */
  static timeRemainDesc(duration: number, withSeconds = true): string {
    if (duration < MINUTE) return StringUtils.Format(words_ch.X_SECOND, duration);
    if (duration >= DAY) return StringUtils.Format(words_ch.X_DAY, Math.floor(duration / DAY));
    if (duration >= HOUR) return StringUtils.Format(words_ch.X_HOUR, Math.floor(duration / HOUR));
    const [minutes, seconds] = split(duration, MINUTE, 1);
    const rest = withSeconds ? StringUtils.Format(words_ch.X_SECOND, seconds) : '';
    return StringUtils.Format(words_ch.X_MINUTE, minutes) + rest;
  }
  static timeRemainDesc2(duration: number): string {
    return StringUtils.Format(words_ch.timeRemain_desc, split(duration, HOUR, MINUTE, 1).map(twoDigits));
  }

  /** The midnight that began the day of a moment. */
  static getDateZero(seconds: number): number {
    return atWallClock(midnightOf(seconds)) / 1000;
  }
  /** What is left until 23:59:59. */
  static getDateZeroLeft(seconds: number): number {
    return atWallClock(midnightOf(seconds) + (DAY - 1) * 1000) / 1000 - seconds;
  }

  /** How many days of the calendar lie between two moments. */
  static getNaturalDayGap(from: number, to: number): number {
    return daysBetween(midnightOf(from), midnightOf(to));
  }

  /** The number of the server's week: they begin on Monday at 0:00 UTC, and the first one ended in January 1970. */
  static getWeekFromTimeZero(): number {
    return Math.floor(2 + (GameCore.serverTimeStamp - 4 * DAY) / (7 * DAY));
  }

  /** Whether the birth date inside an identity number exists. */
  static validateIDCardBirthday(id: string): boolean {
    const [, year, month, day] = /^.{6}(\d{4})(\d\d)(\d\d)/.exec(id)?.map(Number) ?? [];
    const date = new Date(Date.UTC(year, month - 1, day));
    return year >= 100 && date.getUTCMonth() === month - 1 && date.getUTCDate() === day;
  }
  /** Whether an identity number has its 18 characters and the right last one. */
  static validateIdNumber(id: string): boolean {
    if (!/^\d{17}[\dX]$/.test(id)) return false;
    const sum = ID_WEIGHTS.reduce((total, weight, i) => total + weight * Number(id[i]), 0);
    return id[17] === '10X98765432'[sum % 11];
  }
}

export const twoDigits = (n: number): string => String(n).padStart(2, '0');

/** How often each unit fits into what the larger ones leave. */
export function split(duration: number, ...units: number[]): number[] {
  let rest = Math.max(0, duration);
  return units.map((unit) => {
    const count = Math.floor(rest / unit);
    rest -= count * unit;
    return count;
  });
}

/** The moment of a text, in seconds. */
export const readSeconds = (text: string): number => DateUtils.stringFormatToDate(text).getTime() / 1000;
/** As the wall clock shows it. */
const midnightOf = (seconds: number): number => midnight(wallClock(seconds * 1000).getTime());
