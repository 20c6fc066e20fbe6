/*
 * Pins down the text helpers by examples: filling places, writing numbers in Chinese, cutting
 * names and comparing skill values.
 */
import { expect, test } from 'vitest';
import { StringUtils } from './stringUtils.ts';

/**
 * Taken off the class, these run without `this`, so they must not rely on it.
 */
const { Format, formatName, mergeStringArrays } = StringUtils;

test.each([
  ['every place of a value', Format('{0}-{1}-{0}', 'a', 1.5), 'a-1.5-a'],
  ['values to the letter', Format('{0}{1}', '$&', '\\n'), '$&\\n'],
  ['no place in a value', Format('{0}-{1}', '{1}', 'b'), '{1}-b'],
  ['places without a value', Format('{0}/{1}', 'a'), 'a/{1}'],
  ['a single list', Format('{0}{1}', ['x', 'y']), 'xy'],
  ['two lists', Format('{0};{1}', ['x', 'y'], ['z']), 'x,y;z'],
  ['an absent text', Format(undefined, 'a'), ''],
])('Format fills %s', (_, filled, expected) => expect(filled).toBe(expected));

test('Chinese numbers', () => {
  // 0 has no digit and gives an empty text, which is also why 20 ends after the ten.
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

test('small changes to texts', () => {
  // `^` matches at the start of each line, and '$&' is put in as written.
  expect([
    StringUtils.fiterNull('anullbnull'),
    StringUtils.replace('a-b\na-c', '^a-', '$&'),
    StringUtils.getNameByPath('a/b/c'),
  ]).toEqual(['ab', '$&b\n$&c', 'c']);
});

test('the values of two skill levels stand side by side', () => {
  const arrow = " <img src='bg_jiantou' width=27 height=18/> ";
  // 1 is not below one, so it stays; 0.07 becomes 7%. 'x' has no partner and gets no arrow.
  expect(mergeStringArrays([1, 0.07, 'x'], [2, '0.5'])).toEqual([`1${arrow}2`, `7%${arrow}50%`, 'x']);
  expect(mergeStringArrays(undefined, [0])).toEqual(['0']);
});
