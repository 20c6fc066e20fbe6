import { glyphAdvance, splitGlyphs } from './glyphs.ts';
import type { StyledText } from './styled.ts';

/** Glyphs from `first` up to, but without, `end`; `size` is that of its largest letters. */
export type TextLine = { first: number; end: number; width: number; size: number };

export type TextLines = {
  lines: readonly TextLine[];
  /** Of the widest line. */
  width: number;
  /** Where each glyph begins in the text, and where the text ends. */
  starts: readonly number[];
  /** How wide each glyph is. */
  widths: readonly number[];
};

const SPACES = ' \t\u3000';
const NEVER_FIRST = new Set('，。、；：！？…—～·）》〉】」』〕〗”’,.;:!?)]}%％°℃々ー');
const NEVER_LAST = new Set('（《〈【「『〔〖“‘([{');
// What measured exactly one line must fit into a box of that width, whatever was added and subtracted in between.
const TOLERANCE = 0.01;

const isSpace = (glyph: string) => SPACES.includes(glyph);
/** Letters and digits that make up words, other than Chinese characters and signs. */
const isWord = (glyph: string) => glyph.charCodeAt(0) < 0x2000 && !isSpace(glyph);

function canBreakBetween(before: string, after: string): boolean {
  if (isSpace(after) || NEVER_FIRST.has(after) || NEVER_LAST.has(before)) return false;
  return !(isWord(before) && isWord(after));
}

/** Measures a text and breaks it into lines, at the latest at `wrapWidth`. Each break ends a line, so an empty text has none. */
export function breakLines({ text, runs }: StyledText, wrapWidth = Number.POSITIVE_INFINITY): TextLines {
  const glyphs = splitGlyphs(text);
  const starts = [0];
  const widths: number[] = [];
  const sizes: number[] = [];
  let run = 0;
  for (const glyph of glyphs) {
    const at = starts[widths.length];
    while (at >= runs[run].end) run++;
    const { style, image } = runs[run];
    sizes.push(style.size);
    widths.push(image ? image.width : glyph === '\n' ? 0 : glyphAdvance(glyph) * style.size);
    starts.push(at + glyph.length);
  }

  const lines: TextLine[] = [];
  const close = (first: number, past: number, wrapped: boolean) => {
    let end = past;
    let width = 0;
    let size = 0;
    for (let i = first; i < past; i++) {
      width += widths[i];
      size = Math.max(size, sizes[i]);
    }
    // Spaces at the edge hang out of the line.
    while (end > first && isSpace(glyphs[end - 1]) && (wrapped || width > wrapWidth + TOLERANCE))
      width -= widths[--end];
    lines.push({ first, end, width, size });
  };

  let first = 0;
  let width = 0;
  let breakAt = 0;
  for (let i = 0; i < glyphs.length; i++) {
    if (glyphs[i] === '\n') {
      close(first, i, false);
      first = breakAt = i + 1;
      width = 0;
      continue;
    }
    if (i > first && canBreakBetween(glyphs[i - 1], glyphs[i])) breakAt = i;
    width += widths[i];
    if (width <= wrapWidth + TOLERANCE || i === first || isSpace(glyphs[i])) continue;
    // Without a fitting place the line ends right here, in the middle of a word.
    const next = breakAt > first ? breakAt : i;
    close(first, next, true);
    first = breakAt = next;
    width = 0;
    i = next - 1;
  }
  // A break at the very end opens no further line.
  if (first < glyphs.length) close(first, glyphs.length, false);
  return { lines, starts, widths, width: lines.reduce((widest, line) => Math.max(widest, line.width), 0) };
}
