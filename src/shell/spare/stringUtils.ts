// The functions of `StringUtils` that nothing in the game calls.
import { DIGITS, StringUtils } from '../stringUtils.ts';
import { words_ch } from '../words.ts';

const BASE64 = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/';

export class SpareStringUtils {
  /** A pad of several characters may overshoot. */
  static padLeft(text: string, pad: string, length: number): string {
    return pad.repeat(padsNeeded(text, pad, length)) + text;
  }
  static padRight(text: string, pad: string, length: number): string {
    return text + pad.repeat(padsNeeded(text, pad, length));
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
    return text === '0' ? '' : SpareStringUtils.CheckNumber(text);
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
      bytes += SpareStringUtils.GetStrByteLen(character);
      if (bytes >= max) return `${taken}...`;
      taken += character;
    }
    return taken;
  }

  static ArrayBufferToString(bytes: ArrayBuffer): string {
    return Array.from(new Uint8Array(bytes), (byte) => String.fromCharCode(byte)).join('');
  }
  static StringToArrayBuffer(text: string): ArrayBuffer {
    return Uint8Array.from(text.split(''), (unit) => unit.charCodeAt(0)).buffer;
  }

  static ArrayBufferToBase64(bytes: ArrayBuffer | undefined): string {
    return bytes ? btoa(SpareStringUtils.ArrayBufferToString(bytes)) : '';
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
}

const padsNeeded = (text: string, pad: string, length: number) =>
  pad ? Math.max(0, Math.ceil((length - text.length) / pad.length)) : 0;

function shorten(amount: number | undefined, write: (n: number) => string): string {
  if (!amount) return '0';
  if (amount <= 99_999) return String(amount);
  if (amount <= 99_999_999) return write(amount / 1e4) + words_ch.StringUtils35;
  return write(amount / 1e8) + words_ch.StringUtils36;
}
