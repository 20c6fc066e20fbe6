/*
 * Checks the text helpers mainly at their limits: the last value on one side of a rule and the
 * first on the other. Several helpers are handed to `map` unbound, so they must work without
 * `this` and ignore the index that comes second. Base64 is compared with Node's `Buffer` as an
 * independent measure.
 */
import { expect, test } from 'vitest';
import { StringUtils } from '../stringUtils.ts';

const bytes = (...values: number[]) => new Uint8Array(values).buffer;

test('Chinese numbers', () => {
  expect([0, 1, 2, 3, 10, 11].map(StringUtils.MultipleToChinese)).toEqual(['', '单', '双', '三', '十', '']);
  expect(['零', '一', '九', '十', ''].map(StringUtils.ChineseToDigit)).toEqual([0, 1, 9, -1, -1]);
});

// 199,999 / 10,000 is 19.9999, which is cut to 19 or 19.9. Rounding would turn 99,999,999 into
// 10000万 instead of 9999万.
test.each([
  [undefined, '0', '0'],
  [-2.5, '-2.5', '-2.5'],
  [99_999, '99999', '99999'],
  [100_000, '10万', '10万'],
  [199_999, '19万', '19.9万'],
  [99_999_999, '9999万', '9999.9万'],
  [100_000_000, '1亿', '1亿'],
  [250_000_000, '2亿', '2.5亿'],
])('the amount %s is cut, not rounded', (amount, whole, withDecimal) => {
  expect([StringUtils.CurrencyFormat(amount), StringUtils.CurrencyFormatPoint1(amount)]).toEqual([whole, withDecimal]);
});

test('bytes of a name', () => {
  // Code 128 is the last that counts 1. The emoji has two UTF-16 units of 2 each, hence 4.
  expect(['', '\x80', '\x81', '神', '😀', 'a神'].map(StringUtils.GetStrByteLen)).toEqual([0, 1, 2, 2, 4, 3]);
  // Reaching the limit already cuts: "abc" comes to 3 of 3 and loses its "c". The emoji would
  // raise 1 to 5, past 4, and is dropped whole, never halved.
  expect(
    [
      ['abc', 3],
      ['ab', 3],
      ['神a灵', 5],
      ['a😀b', 4],
      ['abc', 0],
    ].map(([text, max]) => StringUtils.GetStrByMaxBytes(text as string, max as number)),
  ).toEqual(['ab...', 'ab', '神a...', 'a...', undefined]);
});

test.each([
  ['神灵_a-1·', false, false],
  ['a b', true, false],
  ['神'.repeat(20), false, true],
  ['神'.repeat(21), false, false],
  ['', false, false],
])('characters of the name "%s"', (name, isSpecial, isAllowed) => {
  expect([StringUtils.CheckHasSpecialCode(name), StringUtils.CheckIsYZH(name)]).toEqual([isSpecial, isAllowed]);
});

// Two pads of "ab" are needed to fill 3 places, so the result has 5 characters instead of 4. Only
// the first bracketed number goes.
test('small changes to texts', () => {
  expect([
    StringUtils.padLeft('7', '0', 3),
    StringUtils.padRight('7', 'ab', 4),
    StringUtils.padLeft('7', '', 3),
    StringUtils.CheckNumberAndFirstNoZero('a0b1'),
    StringUtils.CheckNumberAndFirstNoZero('0'),
    StringUtils.GetChinese('a神b灵'),
    StringUtils.GetLocalnameByNickName('神[12]灵[3]'),
  ]).toEqual(['007', '7abab', '7', '01', '', '神灵', '神灵[3]']);
});

test('base64 there and back, also in lines', () => {
  // The lengths 0 to 4 cover each kind of padding: two signs, one and none.
  for (const buffer of [bytes(), bytes(0), bytes(255, 0), bytes(1, 2, 253), bytes(9, 8, 7, 250)]) {
    const code = StringUtils.ArrayBufferToBase64(buffer);
    expect(code).toBe(Buffer.from(buffer).toString('base64'));
    if (code) expect(StringUtils.Base64ToArrayBuffer(code.replace(/(..)/g, '$1\r\n'))).toEqual(buffer);
  }
  expect(StringUtils.Base64ToArrayBuffer('')).toBeUndefined();
});
