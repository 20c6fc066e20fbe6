import { type Caption, type Drawing, Picture, textWidth } from '#engine';
import { write } from './paint.ts';
import { gold, ink } from './palette.ts';

/** What a stand-in looks like. `slice` is the width of the corners that keep their size when it is stretched. */
export type Look = {
  readonly width: number;
  readonly height: number;
  readonly draw: Drawing;
  readonly slice?: number;
  readonly captions?: readonly Caption[];
  readonly sharpest?: number;
};

/** The picture that sprites and moving figures show. */
export function pictureOf(path: string, { width, height, draw, slice, captions = [], sharpest }: Look): Picture {
  const picture = new Picture(path, { draw }, width, height);
  if (slice) picture.slice = { left: slice, right: slice, top: slice, bottom: slice };
  if (sharpest) picture.sharpest = sharpest;
  picture.captions = captions;
  return picture;
}

/** A look without sharp edges, which is stretched instead of painted larger. */
export const soft = (look: Look, sharpest = 1): Look => ({ ...look, sharpest });

export const mirrored = (look: Look): Look => ({
  ...look,
  draw(context, width, height) {
    context.translate(width, 0);
    context.scale(-1, 1);
    look.draw(context, width, height);
  },
});

/** A line that the real art has painted in; y goes up from the middle. */
export const caption = (text: string, y: number, size: number, more: Partial<Caption> = {}): Caption[] =>
  text
    ? [{ text, x: 0, y, size, color: '#fff4d8', outline: ink, outlineWidth: Math.max(1.3, size * 0.07), ...more }]
    : [];

/** A look that paints its captions too: for figures that move, which have no labels. */
export const withText = (look: Look): Look => ({
  ...look,
  captions: [],
  draw(context, width, height) {
    context.save();
    look.draw(context, width, height);
    context.restore();
    for (const { text, x, y, size, color = gold.light, outlineWidth = 0, maxWidth } of look.captions ?? []) {
      const fitting = maxWidth ? Math.min(size, maxWidth / textWidth(text, 1)) : size;
      write(context, text, width / 2 + x, height / 2 - y, fitting, color, outlineWidth);
    }
  },
});

/** A frame with its word. */
export const labelled = (look: Look, text: string, size: number, more: Partial<Caption> = {}): Look => ({
  ...look,
  slice: undefined,
  captions: caption(text, 0, size, { maxWidth: look.width * 0.86, ...more }),
});
