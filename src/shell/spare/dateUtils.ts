// The functions of `DateUtils` that nothing in the game calls.
import { DateUtils, readSeconds, split, twoDigits } from '../dateUtils.ts';
import { GameCore } from '../gameCore.ts';
import { atWallClock, daysBetween, wallClock } from '../localTime.ts';
import { words_ch } from '../words.ts';

const MINUTE = 60;
const HOUR = 3600;
const DAY = 86_400;

export class SpareDateUtils {
  /** The date of a table's time, with points. */
  static formatSwitchOfTime(text: string): string {
    return text.split(' ')[0].replaceAll('-', '.');
  }
  /** Today by the server's clock, and the given time. */
  static getCurrentDayStringByTimeString(time: string): string {
    return `${DateUtils.timeFormat(GameCore.serverTimeStamp, 'yyyy-MM-dd')} ${time}`;
  }

  /** Hours and minutes at UTC+8, wherever the device is. */
  static formatHoursTime(seconds: number): string {
    const wall = new Date((seconds + 8 * HOUR) * 1000);
    return `${twoDigits(wall.getUTCHours())}:${twoDigits(wall.getUTCMinutes())}`;
  }
  /** A date that shows the wall clock of UTC+8 on this device. */
  static getUTC8Date(seconds: number): Date {
    return new Date(atWallClock((seconds + 8 * HOUR) * 1000));
  }

  static isValidDateByTime(open: number | undefined, close: number | undefined, value: number): boolean {
    return !!open && !!close && open <= value && value <= close;
  }
  /** Whether a date lies between two times of its own day, both included. */
  static isDayValidDate(start: string | undefined, end: string | undefined, date: Date | undefined): boolean {
    if (!start || !end || !date) return false;
    return DateUtils.isValidDate(onDayOf(date, start), onDayOf(date, end), date.getTime() / 1000);
  }
  static isBeyondDate(text: string | undefined, seconds: number): boolean {
    return !!text && readSeconds(text) <= seconds;
  }
  static isSameDay(one: number, other: number): boolean {
    return DateUtils.getDateZero(one) === DateUtils.getDateZero(other);
  }
  /** The moment of a time on a date's own day, or 0. */
  static getCurDayTime(date: Date | undefined, time: string | undefined): number {
    return date && time ? readSeconds(onDayOf(date, time)) : 0;
  }

  /** The difference of the years alone. */
  static getAge(birth: number): number {
    const yearOf = (date: Date) => wallClock(date.getTime()).getUTCFullYear();
    return yearOf(GameCore.serverDate) - yearOf(new Date(birth * 1000));
  }

  static countdownFormatHour(duration: number): string {
    const [days, hours] = split(duration, DAY, HOUR);
    return days + words_ch.DateUtils2 + hours + words_ch.DateUtils3;
  }
  static countdownFormatOnlyHour(duration: number): string {
    return split(duration, HOUR) + words_ch.DateUtils3;
  }
  /** Days and hours, or hours and minutes when less than a day is left. */
  static countdownFormatToDayHour(duration: number, pad = false, dropZero = false, short = false): string {
    const [days, hours] = split(Math.round(duration), DAY, HOUR);
    if (!days) return SpareDateUtils.countdownFormatToHours(duration, pad, dropZero, short);
    return days + words_ch.DateUtils2 + countOf(hours, words_ch.DateUtils3, pad, dropZero);
  }
  static countdownFormatToHours(duration: number, pad = false, dropZero = false, short = false): string {
    const [hours, minutes] = split(Math.round(duration), HOUR, MINUTE);
    return (
      countOf(hours, short ? words_ch.DateUtils7 : words_ch.DateUtils3, pad, dropZero) +
      countOf(minutes, short ? '分' : words_ch.DateUtils4, pad, dropZero)
    );
  }

  /** Days from now until a date, rounded up. */
  static getLeftDay(date: Date): number {
    return daysBetween(wallClock(GameCore.serverDate.getTime()), wallClock(date.getTime()));
  }
  /** Days between two times of the tables, rounded up. */
  static getDayGap(from: string, to: string): number {
    const read = (text: string) => wallClock(DateUtils.stringFormatToDate(text).getTime());
    return daysBetween(read(from), read(to));
  }
}

const countOf = (count: number, unit: string, pad: boolean, dropZero: boolean): string =>
  dropZero && !count ? '' : (pad ? twoDigits(count) : count) + unit;

const onDayOf = (date: Date, time: string): string => `${DateUtils.dateFormat(date, 'yyyy/M/d')} ${time}`;
