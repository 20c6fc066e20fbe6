import { SpareStringUtils } from './spare/stringUtils.ts';
import { words_ch } from './words.ts';

type Value = string | number | bigint;

export const DIGITS = [
  words_ch.StringUtils5,
  words_ch.StringUtils6,
  words_ch.StringUtils7,
  words_ch.StringUtils8,
  words_ch.StringUtils9,
  words_ch.StringUtils10,
  words_ch.StringUtils11,
  words_ch.StringUtils12,
  words_ch.StringUtils13,
];
const TEN = words_ch.StringUtils14;

/** What is seen as one character: flags, emoji with their skin tone and joined parts, letters with their accents. */
const CHARACTERS = (() => {
  const accent = '[\\u0300-\\u036f\\ufe20-\\ufe2f\\u20d0-\\u20ff]';
  const tone = '\\ud83c[\\udffb-\\udfff]';
  const emoji = '(?:\\ud83c[\\udde6-\\uddff]){2}|[\\ud800-\\udbff][\\udc00-\\udfff]';
  const dress = `[\\ufe0e\\ufe0f]?(?:${accent}|${tone})?`;
  const first = `[^\\ud800-\\udfff]${accent}?|${emoji}|[\\ud800-\\udfff]`;
  const joined = `\\u200d(?:[^\\ud800-\\udfff]|${emoji})${dress}`;
  return new RegExp(`${tone}(?=${tone})|(?:${first})${dress}(?:${joined})*`, 'g');
})();

/** Helpers for texts. Lengths and positions count UTF-16 units unless a name says otherwise. */
export class StringUtils extends SpareStringUtils {
  /**
   * Fills "{0}" and so on; a single list stands for the values. What has no value stays as written, and so does all that
   * stands in a value: a player may call himself "{1}".
   */
  static Format(text: string | undefined, ...values: (Value | readonly Value[])[]): string {
    const list = values.length === 1 && Array.isArray(values[0]) ? (values[0] as readonly Value[]) : values;
    return text?.replace(/\{(\d+)\}/g, (place, i) => String(list[i] ?? place)) ?? '';
  }

  static fiterNull(text: string): string {
    return text.replaceAll('null', '');
  }

  /** The pattern is a regular expression; the replacement is taken to the letter. */
  static replace(text: string, pattern: string, replacement: string): string {
    return text.replace(new RegExp(pattern, 'gm'), () => replacement);
  }

  static getNameByPath(path: string): string {
    return path.slice(path.lastIndexOf('/') + 1);
  }

  /** 1 to 10 in Chinese, else an empty text. */
  static digitToChinese(digit: number): string {
    return digit === 10 ? TEN : (DIGITS[digit - 1] ?? '');
  }

  /** 1 to 99 in Chinese; larger numbers stay in figures. */
  static digitNumToChinese(n: number): string {
    if (n <= 10) return StringUtils.digitToChinese(n);
    if (n > 99) return String(n);
    const tens = Math.floor(n / 10);
    return (tens > 1 ? DIGITS[tens - 1] : '') + TEN + StringUtils.digitToChinese(n % 10);
  }

  /** A name of at most so many visible characters; "..." follows what was cut. */
  static formatName(text: string, max?: number): string {
    const most = max || 9;
    const characters = text.match(CHARACTERS) ?? [];
    return characters.length > most ? `${characters.slice(0, most).join('')}...` : text;
  }

  /** The values of a skill before and after, with an arrow between them; shares of one become percentages. */
  static mergeStringArrays(before: readonly Value[] = [], after: readonly Value[] = []): string[] {
    return Array.from({ length: Math.max(before.length, after.length) }, (_, i) =>
      [before, after]
        .filter((list) => i < list.length)
        .map((list) => percentage(list[i]))
        .join(words_ch.herospirit_spell_up),
    );
  }
}

/** Rounded, as 0.07 × 100 is 7.000000000000001. */
const percentage = (value: Value): string =>
  Number(value) > 0 && Number(value) < 1 ? `${Number((Number(value) * 100).toPrecision(12))}%` : String(value);
