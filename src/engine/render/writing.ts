import type { Color } from '../core/color.ts';
import { glyphAdvance, splitGlyphs } from '../text/glyphs.ts';
import type { GlyphStyle } from './glyphs.ts';
import { ink, type Pen } from './pen.ts';

export type Writing = {
  /** In units, like all that follows. */
  size: number;
  color: Color;
  bold?: boolean;
  italic?: boolean;
  underline?: boolean;
  outline?: { color: Color; width: number };
};

/** Writes one line; (x, y) is the start of its base line. */
export function write(pen: Pen, text: string, x: number, y: number, width: number, style: Writing, effects = 0) {
  const { size, color, outline } = style;
  const { density, glyphs } = pen;
  const pixels = size * density;
  const italic = !!style.italic;
  // The font has a single weight: a thin line round the characters makes them bolder.
  const boldness = style.bold ? pixels / 24 : 0;
  // All lines round characters lie behind all characters, or each would cut into the one before it.
  if (outline) {
    const stroke = Math.max(1, outline.width * 2 * density + boldness);
    writeLayer(pen, text, x, y, size, { size: pixels, italic, isFilled: false, stroke }, outline.color, effects);
  }
  writeLayer(pen, text, x, y, size, { size: pixels, italic, isFilled: true, stroke: boldness }, color, effects);
  if (style.underline) {
    const solid = glyphs.solid();
    const thickness = Math.max(1 / density, size / 16);
    const line = { x, y: y - size * 0.1 - thickness, width, height: thickness };
    pen.rect(solid.texture, line, solid, ink(color), effects);
  }
}

function writeLayer(
  pen: Pen,
  text: string,
  x: number,
  y: number,
  size: number,
  style: GlyphStyle,
  color: Color,
  effects: number,
) {
  const { density, glyphs } = pen;
  const drawn = glyphs.styled(style);
  const tint = ink(color);
  let at = x;
  for (const character of splitGlyphs(text)) {
    if (character !== ' ' && character !== '\u3000') {
      const glyph = drawn.get(character) ?? glyphs.draw(character, style);
      const left = at + glyph.left / density;
      const top = y + glyph.top / density;
      const right = left + glyph.width / density;
      const bottom = top - glyph.height / density;
      pen.quad(glyph.texture, left, bottom, right, top, glyph, glyph.colored ? 0xffffffff : tint, effects);
    }
    at += glyphAdvance(character) * size;
  }
}
