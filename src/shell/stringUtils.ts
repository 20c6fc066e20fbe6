import { words_ch } from './words.ts';

type Value = string | number | bigint;

const DIGITS = [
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

const BASE64 = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/';

/** Helpers for texts. Lengths and positions count UTF-16 units unless a name says otherwise. */
export class StringUtils {
  /** Fills "{0}" and so on, to the letter; a single list stands for the values. What has no value stays as written. */
  static Format(text: string | undefined, ...values: (Value | readonly Value[])[]): string {
    const list = values.length === 1 && Array.isArray(values[0]) ? (values[0] as readonly Value[]) : values;
    return list.reduce<string>((filled, value, i) => filled.replaceAll(`{${i}}`, () => String(value)), text ?? '');
  }
  /** The same for texts that name players: a "{1}" in a name stays a part of it. */
  static FormatOnce(text: string, ...values: Value[]): string {
    return text.replace(/\{(\d+)\}/g, (place, i) => String(values[i] ?? place));
  }

  static fiterNull(text: string): string {
    return text.replaceAll('null', '');
  }

  /** The pattern is a regular expression; the replacement is taken to the letter. */
  static replace(text: string, pattern: string, replacement: string): string {
    return text.replace(new RegExp(pattern, 'gm'), () => replacement);
  }

  /** A pad of several characters may overshoot. */
  static padLeft(text: string, pad: string, length: number): string {
    return pad.repeat(padsNeeded(text, pad, length)) + text;
  }
  static padRight(text: string, pad: string, length: number): string {
    return text + pad.repeat(padsNeeded(text, pad, length));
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

  /** 0 to 9, or -1 for any other text. */
  static ChineseToDigit(text: string): number {
    return text === words_ch.StringUtils24 ? 0 : DIGITS.indexOf(text) + 1 || -1;
  }

  /** "Single", "double", then 3 to 10. */
  static MultipleToChinese(n: number): string {
    if (n === 1) return words_ch.StringUtils25;
    return n === 2 ? words_ch.StringUtils26 : StringUtils.digitToChinese(n);
  }

  /** Large amounts in whole 10,000s or 100,000,000s. */
  static CurrencyFormat(amount: number | undefined): string {
    return shorten(amount, (n) => String(Math.trunc(n)));
  }
  /** The same with one decimal, cut off. */
  static CurrencyFormatPoint1(amount: number | undefined): string {
    return shorten(amount, (n) => String(n).replace(/(\.\d)\d+/, '$1'));
  }

  static CheckHasSpecialCode(text: string | undefined): boolean {
    return /[^\u4e00-\u9fa5A-Za-z0-9_\-·]/.test(text ?? '');
  }

  /** Whether a name has 1 to 20 characters, all of them Chinese, Latin letters, digits or "_". */
  static CheckIsYZH(text: string | undefined): boolean {
    return /^[\u4e00-\ufa29\ue7c7-\ue7f3\w]{1,20}$/.test(text ?? '');
  }

  /** The digits alone. */
  static CheckNumber(text: string | undefined): string {
    return (text ?? '').replace(/[^0-9]/g, '');
  }
  static CheckNumberAndFirstNoZero(text: string | undefined): string {
    return text === '0' ? '' : StringUtils.CheckNumber(text);
  }

  static isNullString(text: string): boolean {
    return !text.trim();
  }

  /** The Chinese characters alone. */
  static GetChinese(text: string | undefined): string {
    return (text ?? '').replace(/[^\u4e00-\u9fa5]/g, '');
  }

  /** A name without the number that it carries in square brackets. */
  static GetLocalnameByNickName(name: string): string {
    return name.replace(/\[\d+\]/, '');
  }

  /** Chinese characters and other wide ones count 2. */
  static GetStrByteLen(text: string | undefined): number {
    let length = 0;
    for (const unit of (text ?? '').split('')) length += unit.charCodeAt(0) <= 128 ? 1 : 2;
    return length;
  }

  /** A text that is shorter than so many bytes, or its beginning and "...". */
  static GetStrByMaxBytes(text: string | undefined, max: number): string | undefined {
    if (text === undefined || max <= 0) return undefined;
    let bytes = 0;
    let taken = '';
    for (const character of text) {
      bytes += StringUtils.GetStrByteLen(character);
      if (bytes >= max) return `${taken}...`;
      taken += character;
    }
    return taken;
  }

  /** A name of at most so many visible characters; "..." follows what was cut. */
  static formatName(text: string, max?: number): string {
    const most = max || 9;
    const characters = text.match(CHARACTERS) ?? [];
    return characters.length > most ? `${characters.slice(0, most).join('')}...` : text;
  }

  static ArrayBufferToString(bytes: ArrayBuffer): string {
    return Array.from(new Uint8Array(bytes), (byte) => String.fromCharCode(byte)).join('');
  }
  static StringToArrayBuffer(text: string): ArrayBuffer {
    return Uint8Array.from(text.split(''), (unit) => unit.charCodeAt(0)).buffer;
  }

  static ArrayBufferToBase64(bytes: ArrayBuffer | undefined): string {
    return bytes ? btoa(StringUtils.ArrayBufferToString(bytes)) : '';
  }
  /** Line breaks are skipped, and characters that don't belong there count 0. */
  static Base64ToArrayBuffer(text: string | undefined): ArrayBuffer | undefined {
    if (!text) return undefined;
    const code = text.replace(/[\r\n]/g, '');
    const padding = code.endsWith('==') ? 2 : code.endsWith('=') ? 1 : 0;
    const bytes = new Uint8Array(Math.max(0, Math.floor(code.length * 0.75) - padding));
    const value = (at: number) => Math.max(0, BASE64.indexOf(code.charAt(at)));
    for (let at = 0, to = 0; to < bytes.length; at += 4) {
      const group = (value(at) << 18) | (value(at + 1) << 12) | (value(at + 2) << 6) | value(at + 3);
      for (const shift of [16, 8, 0]) if (to < bytes.length) bytes[to++] = group >> shift;
    }
    return bytes.buffer;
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

const padsNeeded = (text: string, pad: string, length: number) =>
  pad ? Math.max(0, Math.ceil((length - text.length) / pad.length)) : 0;

function shorten(amount: number | undefined, write: (n: number) => string): string {
  if (!amount) return '0';
  if (amount <= 99_999) return String(amount);
  if (amount <= 99_999_999) return write(amount / 1e4) + words_ch.StringUtils35;
  return write(amount / 1e8) + words_ch.StringUtils36;
}

/** Rounded, as 0.07 × 100 is 7.000000000000001. */
const percentage = (value: Value): string =>
  Number(value) > 0 && Number(value) < 1 ? `${Number((Number(value) * 100).toPrecision(12))}%` : String(value);
