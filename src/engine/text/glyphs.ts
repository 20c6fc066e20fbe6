import { ADVANCES } from './advances.ts';

// Characters beyond this code, and those that the font lacks, are as wide as the font's size.
const TABLE_END = 0x2300;
const advances = new Uint16Array(TABLE_END).fill(1000);
for (const [first, ...widths] of ADVANCES) advances.set(widths, first);
for (const invisible of [0x0d, 0x200b, 0x200c, 0x200d, 0x200e, 0x200f, 0x2060]) advances[invisible] = 0;

/** Signs that are drawn together with their neighbours: accents, parts of emoji, letters of joining scripts. */
const JOINING = /\p{M}|\u200d|[\u{10000}-\u{10ffff}]/u;
const segmenter = new Intl.Segmenter('zh', { granularity: 'grapheme' });

/** What is drawn as one each, in the order of the text. */
export const splitGlyphs = (text: string): string[] =>
  JOINING.test(text) ? Array.from(segmenter.segment(text), (s) => s.segment) : [...text];

/** How far a glyph moves the pen, in font sizes: the same on the page, whose font the table was made from. */
export function glyphAdvance(glyph: string): number {
  const code = glyph.charCodeAt(0);
  return code < TABLE_END ? advances[code] / 1000 : 1;
}

/** The width of a text on a single line. */
export function textWidth(text: string, size: number): number {
  let width = 0;
  for (const glyph of splitGlyphs(text)) width += glyphAdvance(glyph);
  return width * size;
}
