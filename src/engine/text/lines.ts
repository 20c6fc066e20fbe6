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
  const count = glyphs.length;
  // Lists that grow take several times the room, and there is one of each for every text on the screen.
  const starts = new Array<number>(count + 1).fill(0);
  const widths = new Array<number>(count);
  const sizes = new Array<number>(count);
  let run = 0;
  for (let i = 0; i < count; i++) {
    const glyph = glyphs[i];
    while (starts[i] >= runs[run].end) run++;
    const { style, image } = runs[run];
    sizes[i] = style.size;
    widths[i] = image ? image.width : glyph === '\n' ? 0 : glyphAdvance(glyph) * style.size;
    starts[i + 1] = starts[i] + glyph.length;
  }

  const lines: TextLine[] = [];
  let widest = 0;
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
    widest = Math.max(widest, width);
  };

  let first = 0;
  let width = 0;
  for (let i = 0; i < count; i++) {
    if (glyphs[i] === '\n') {
      close(first, i, false);
      first = i + 1;
      width = 0;
      continue;
    }
    width += widths[i];
    if (width <= wrapWidth + TOLERANCE || i === first || isSpace(glyphs[i])) continue;
    let next = i;
    while (next > first && !canBreakBetween(glyphs[next - 1], glyphs[next])) next--;
    // Without a fitting place the line ends right here, in the middle of a word.
    if (next === first) next = i;
    close(first, next, true);
    first = next;
    width = 0;
    i = next - 1;
  }
  // A break at the very end opens no further line.
  if (first < count) close(first, count, false);
  return { lines, starts, widths, width: widest };
}

const endsShort = ({ lines, width }: TextLines) => (lines.at(-1)?.width ?? 0) < width / 3;

/** Where the last line would hold only a sign or two: in narrower lines, unless that takes one more. */
export function breakBalanced(text: StyledText, wrapWidth?: number): TextLines {
  const usual = breakLines(text, wrapWidth);
  let laid = usual;
  while (endsShort(laid)) {
    const narrower = breakLines(text, laid.width - 1);
    if (narrower.lines.length > usual.lines.length || narrower.width >= laid.width) return usual;
    laid = narrower;
  }
  return laid;
}
