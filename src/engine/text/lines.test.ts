/*
 * Checks where texts break into lines, first with the plain breaker and then with the one that
 * evens out a short last line. Both go through one helper, which turns the measured lines back
 * into strings.
 */
import { expect, test } from 'vitest';
import { breakBalanced, breakLines } from './lines.ts';

/** Lines of a text whose letters are 10 units high, and so wide if they are Chinese. */
function linesOf(text: string, wrapWidth?: number, breakText = breakLines): string[] {
  const style = { size: 10, color: 0, bold: false, italic: false, underline: false };
  const { lines, starts } = breakText({ text, runs: [{ end: text.length, style }] }, wrapWidth);
  // Lines count in glyphs, and `starts` turns these into places in the string; an emoji is one
  // glyph but several units.
  return lines.map((line) => text.slice(starts[line.first], starts[line.end]));
}

test.each([
  ['between Chinese characters', '天地玄黄宇宙', 40, ['天地玄黄', '宇宙']],
  ['a closing mark takes the character before it along', '天地玄黄，宇宙', 40, ['天地玄', '黄，宇宙']],
  ['an opening mark goes with what follows', '天地玄（黄）', 40, ['天地玄', '（黄）']],
  ['marks alone break anywhere', '！！！！！', 20, ['！！', '！！', '！']],
  ['at spaces, which hang out of the line', 'ab   cd 天', 20, ['ab', 'cd', '天']],
  ['a word longer than a line', '天 mmmmmm', 30, ['天', 'mm', 'mm', 'mm']],
  ['a line narrower than a character', '天地', 5, ['天', '地']],
  ['spaces at the beginning stay', '    天 \n\n 地', undefined, ['    天 ', '', ' 地']],
  ['a break at the end opens no line', '天\n', undefined, ['天']],
  ['an emoji of several signs stays whole', '天👨‍👩‍👧地', 20, ['天👨‍👩‍👧', '地']],
])('lines break: %s', (_, text, width, expected) => expect(linesOf(text, width)).toEqual(expected));

// At 50 the first text breaks into five and one; 10 is less than a third of 50, so it is laid out
// again at 49. The last case can't get narrower than its one character, which must end the search.
test.each([
  ['from the others', '天地玄黄宇宙', 50, ['天地玄黄', '宇宙']],
  ['nothing that took a further line', '天地玄黄\n宇', 50, ['天地玄黄', '宇']],
  ['nothing from a single character', '天\n\n', 50, ['天', '']],
])('a short last line gets %s', (_, text, width, expected) =>
  expect(linesOf(text, width, breakBalanced)).toEqual(expected),
);
