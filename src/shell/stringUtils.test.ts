import { expect, test } from 'vitest';
import { StringUtils } from './stringUtils.ts';

const { Format, formatName, mergeStringArrays } = StringUtils;
const bytes = (...values: number[]) => new Uint8Array(values).buffer;

test.each([
  ['every place of a value', Format('{0}-{1}-{0}', 'a', 1.5), 'a-1.5-a'],
  ['values to the letter', Format('{0}{1}', '$&', '\\n'), '$&\\n'],
  ['a value that names a later one', Format('{0}-{1}', '{1}', 'b'), 'b-b'],
  ['places without a value', Format('{0}/{1}', 'a'), 'a/{1}'],
  ['a single list', Format('{0}{1}', ['x', 'y']), 'xy'],
  ['two lists', Format('{0};{1}', ['x', 'y'], ['z']), 'x,y;z'],
  ['an absent text', Format(undefined, 'a'), ''],
])('Format fills %s', (_, filled, expected) => expect(filled).toBe(expected));

test('Chinese numbers', () => {
  expect([0, 1, 10, 11, 20, 21, 99, 100].map(StringUtils.digitNumToChinese)).toEqual([
    '',
    '一',
    '十',
    '十一',
    '二十',
    '二十一',
    '九十九',
    '100',
  ]);
  expect([0, 1, 2, 3, 10, 11].map(StringUtils.MultipleToChinese)).toEqual(['', '单', '双', '三', '十', '']);
  expect(['零', '一', '九', '十', ''].map(StringUtils.ChineseToDigit)).toEqual([0, 1, 9, -1, -1]);
});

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

test('names are cut between visible characters', () => {
  expect([formatName('abcdefghi'), formatName('abcdefghij'), formatName('天地玄黄宇', 4)]).toEqual([
    'abcdefghi',
    'abcdefghi...',
    '天地玄黄...',
  ]);
  // A flag, a hand with its skin tone, a family, an accent.
  expect(formatName('🇨🇳👍🏽👨‍👩‍👧e\u0301xy', 4)).toBe('🇨🇳👍🏽👨‍👩‍👧e\u0301...');
});

test('bytes of a name', () => {
  expect(['', '\x80', '\x81', '神', '😀', 'a神'].map(StringUtils.GetStrByteLen)).toEqual([0, 1, 2, 2, 4, 3]);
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

test('small changes to texts', () => {
  expect([
    StringUtils.fiterNull('anullbnull'),
    StringUtils.replace('a-b\na-c', '^a-', '$&'),
    StringUtils.padLeft('7', '0', 3),
    StringUtils.padRight('7', 'ab', 4),
    StringUtils.padLeft('7', '', 3),
    StringUtils.getNameByPath('a/b/c'),
    StringUtils.CheckNumberAndFirstNoZero('a0b1'),
    StringUtils.CheckNumberAndFirstNoZero('0'),
    StringUtils.GetChinese('a神b灵'),
    StringUtils.GetLocalnameByNickName('神[12]灵[3]'),
  ]).toEqual(['ab', '$&b\n$&c', '007', '7abab', '7', 'c', '01', '', '神灵', '神灵[3]']);
});

test('base64 there and back, also in lines', () => {
  for (const buffer of [bytes(), bytes(0), bytes(255, 0), bytes(1, 2, 253), bytes(9, 8, 7, 250)]) {
    const code = StringUtils.ArrayBufferToBase64(buffer);
    expect(code).toBe(Buffer.from(buffer).toString('base64'));
    if (code) expect(StringUtils.Base64ToArrayBuffer(code.replace(/(..)/g, '$1\r\n'))).toEqual(buffer);
  }
  expect(StringUtils.Base64ToArrayBuffer('')).toBeUndefined();
});

test('the values of two skill levels stand side by side', () => {
  const arrow = " <img src='bg_jiantou' width=27 height=18/> ";
  expect(mergeStringArrays([1, 0.07, 'x'], [2, '0.5'])).toEqual([`1${arrow}2`, `7%${arrow}50%`, 'x']);
  expect(mergeStringArrays(undefined, [0])).toEqual(['0']);
});
