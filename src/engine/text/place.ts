import type { ImagePiece, TextBlock, TextPiece } from './block.ts';
import type { TextLines } from './lines.ts';
import type { StyledText, TextLink } from './styled.ts';

export type TextAlign = 'left' | 'center' | 'right';
export type TextVerticalAlign = 'top' | 'middle' | 'bottom';

/** The box that a text stands in: its node. */
type Frame = { width: number; height: number; anchorX: number; anchorY: number };
/** How it stands there. */
type Setting = {
  lineHeight: number;
  align: TextAlign;
  valign: TextVerticalAlign;
  /** Only this many UTF-16 units show; the others keep their room. */
  visible: number;
};

/** Where a link can be touched; (x, y) is the lower left corner. */
export type LinkArea = { link: TextLink; x: number; y: number; width: number; height: number };

const SHARE_BEFORE = { left: 0, center: 0.5, right: 1, top: 0, middle: 0.5, bottom: 1 } as const;
// Chinese characters reach from here below the base line to a font size above that.
const DESCENT = 0.12;

/** Puts the lines of a text into a box. All places count from the box's anchor point, y up. */
export function placeText(
  text: StyledText,
  { lines, starts, widths }: TextLines,
  frame: Frame,
  { lineHeight, align, valign, visible }: Setting,
): TextBlock & { links: LinkArea[] } {
  const texts: TextPiece[] = [];
  const images: ImagePiece[] = [];
  const links: LinkArea[] = [];

  // A text that is too large shows its beginning; a single line stays in the middle whatever its height.
  const spare = frame.height - lines.length * lineHeight;
  const above = (lines.length > 1 ? Math.max(0, spare) : spare) * SHARE_BEFORE[valign];
  let bottom = frame.height * (1 - frame.anchorY) - above;
  let run = 0;
  for (const line of lines) {
    bottom -= lineHeight;
    const baseLine = bottom + (lineHeight - line.size) / 2 + line.size * DESCENT;
    let x = Math.max(0, frame.width - line.width) * SHARE_BEFORE[align] - frame.width * frame.anchorX;
    let glyph = line.first;
    while (glyph < line.end && starts[glyph + 1] <= visible) {
      while (starts[glyph] >= text.runs[run].end) run++;
      const { end, style, link, image } = text.runs[run];
      const from = starts[glyph];
      let width = 0;
      do width += widths[glyph++];
      while (glyph < line.end && starts[glyph] < end && starts[glyph + 1] <= visible);

      if (image) {
        const y = baseLine - line.size * DESCENT + image.y;
        images.push({ picture: image.picture, x: x + image.x, y, width: image.width, height: image.height });
      } else texts.push({ text: text.text.slice(from, starts[glyph]), x, y: baseLine, width, style });
      if (link) {
        const last = links.at(-1);
        if (last?.link === link && last.y === bottom) last.width += width;
        else links.push({ link, x, y: bottom, width, height: lineHeight });
      }
      x += width;
    }
  }
  return { texts, images, links };
}
