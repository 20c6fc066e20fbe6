/*
 * Draws a sprite's picture into its node's box: whole, in nine slices, or as a sector round the
 * middle. Straight fills draw everything and let the pen's clip cut it, while a radial fill builds
 * its own outline and ends the drawing there. Captions come last, over the picture and within the
 * same clip. Tint and effects are worked out once and go along to whichever way is taken.
 */
import type { Texture } from 'pixi.js';
import type { Caption, Picture } from '../../assets/asset.ts';
import { greyed, parseColor, tinted } from '../../core/color.ts';
import type { Box } from '../../core/geometry.ts';
import { textWidth } from '../../text/glyphs.ts';
import { localBox } from '../../tree/space.ts';
import { Sprite, type SpriteFill } from '../../view/sprite.ts';
import type { Drawer } from '../drawer.ts';
import { ink, type Pen } from '../pen.ts';
import { Effect, WHOLE } from '../quads.ts';
import { write } from '../writing.ts';

export const spriteDrawer: Drawer<Sprite> = {
  type: Sprite,
  reach: (sprite) => sprite.picture && localBox(sprite.node),

  draw(sprite, pen) {
    const { picture, fill } = sprite;
    const box = localBox(sprite.node);
    // Sizes are divided by further on, so an empty box must not get past here.
    if (!picture || !(box.width > 0 && box.height > 0)) return;
    const { slice } = picture;
    // A sliced picture is asked for without the box's size, because its corners don't grow with
    // the box.
    const texture = slice ? pen.picture(picture) : pen.picture(picture, box.width, box.height);
    if (!texture) return;
    const color = ink(sprite.tint);
    const effects = effectsOf(sprite);
    if (fill?.kind === 'radial') return drawSector(pen, texture, box, fill, color, effects);
    pen.clip = fill && filledPart(box, fill);
    if (slice) drawSliced(pen, texture, box, picture, slice, color, effects);
    else pen.rect(texture, box, WHOLE, color, effects);
    for (const caption of picture.captions) drawCaption(pen, caption, picture, box, sprite);
    // The clip stays on the pen until it is taken off, and would cut what is drawn next.
    pen.clip = undefined;
  },
};

const effectsOf = ({ grey, burns, dissolves }: Sprite) =>
  (grey ? Effect.grey : 0) | (burns ? Effect.burn : 0) | (dissolves ? Effect.dissolve : 0);

/**
 * The start is counted from the side that the fill grows from. With width 200, start 0.1 and share
 * 0.5, left begins at x + 20 and right at x + 80, both 100 wide. Any kind but left, right and
 * bottom fills from the top.
 */
function filledPart(box: Box, { kind, start = 0, share }: SpriteFill): Box {
  const { x, y, width, height } = box;
  if (kind === 'left') return { x: x + start * width, y, width: share * width, height };
  if (kind === 'right') return { x: x + (1 - start - share) * width, y, width: share * width, height };
  if (kind === 'bottom') return { x, y: y + start * height, width, height: share * height };
  return { x, y: y + (1 - start - share) * height, width, height: share * height };
}

/** Corners keep their size unless the box is too small for them. */
function drawSliced(
  pen: Pen,
  texture: Texture,
  box: Box,
  { width, height }: Picture,
  slice: NonNullable<Picture['slice']>,
  color: number,
  effects: number,
) {
  // With 40 left and 40 right in a box 60 wide this is 0.75: both corners become 30 wide and the
  // middle column gets no width, so it is skipped below. One factor serves both directions, which
  // keeps the corners' proportions.
  const shrink = Math.min(
    1,
    box.width / Math.max(1, slice.left + slice.right),
    box.height / Math.max(1, slice.top + slice.bottom),
  );
  const xs = [0, slice.left * shrink, box.width - slice.right * shrink, box.width];
  const ys = [0, slice.top * shrink, box.height - slice.bottom * shrink, box.height];
  // Places in the picture use its own size and are not shrunk, so a smaller corner still shows all
  // of its art.
  const us = [0, slice.left / width, 1 - slice.right / width, 1];
  const vs = [0, slice.top / height, 1 - slice.bottom / height, 1];
  for (let row = 0; row < 3; row++) {
    for (let column = 0; column < 3; column++) {
      // Rows count from the top as in the picture, but y grows upwards, so a part's lower edge is
      // measured down from the top of the box.
      const part = {
        x: box.x + xs[column],
        y: box.y + box.height - ys[row + 1],
        width: xs[column + 1] - xs[column],
        height: ys[row + 1] - ys[row],
      };
      if (part.width <= 0 || part.height <= 0) continue;
      const of = { u0: us[column], v0: vs[row], u1: us[column + 1], v1: vs[row + 1] };
      pen.rect(texture, part, of, color, effects);
    }
  }
}

/** Where a ray from the middle leaves the box; turns count counter-clockwise from the top. */
function edgeAt(turn: number, { width, height }: Box) {
  const x = -Math.sin(turn * 2 * Math.PI);
  const y = Math.cos(turn * 2 * Math.PI);
  // The nearer side ends the ray. Straight up, x is 0 and its quotient infinite, so the height
  // decides.
  const reach = Math.min(width / 2 / Math.abs(x), height / 2 / Math.abs(y));
  return { x: x * reach, y: y * reach };
}

function drawSector(
  pen: Pen,
  texture: Texture,
  box: Box,
  { start = 0, share }: SpriteFill,
  color: number,
  effects: number,
) {
  if (share <= 0) return;
  const end = start + Math.min(1, share);
  // The turn from the top to the upper left corner, 0.125 for a square; the other three follow by
  // symmetry.
  const corner = Math.atan2(box.width, box.height) / (2 * Math.PI);
  const corners = [corner, 0.5 - corner, 0.5 + corner, 1 - corner];
  // Corners inside the sector must be on the rim, or the line between its ends would cut them off.
  // The copies a turn earlier and later serve sectors that pass the top: in a square, start 0.75
  // and share 0.5 end at 1.25 and take in 0.875 and 1.125.
  const between = corners.flatMap((turn) => [turn - 1, turn, turn + 1]).filter((turn) => turn > start && turn < end);
  const rim = [start, ...between.sort((a, b) => a - b), end].map((turn) => edgeAt(turn, box));
  const at = ({ x, y }: { x: number; y: number }) => [
    box.x + box.width / 2 + x,
    box.y + box.height / 2 + y,
    0.5 + x / box.width,
    0.5 - y / box.height,
  ];
  const middle = at({ x: 0, y: 0 });
  // Each piece is a triangle written as a quad that returns to the middle.
  for (let i = 1; i < rim.length; i++) {
    pen.shape(texture, [...middle, ...at(rim[i - 1]), ...at(rim[i]), ...middle], color, effects);
  }
}

/** What real art has painted in takes the sprite's colours too. */
function drawCaption(pen: Pen, caption: Caption, picture: Picture, box: Box, sprite: Sprite) {
  const { tint, burns, dissolves, grey } = sprite;
  const scale = Math.min(box.width / picture.width, box.height / picture.height);
  const width = textWidth(caption.text, 1);
  // The width was measured at size 1, so the quotient is the largest size that fits. With size 30,
  // width 5 and at most 100 it gives 20, and 10 at scale 0.5.
  const size = Math.min(caption.size, (caption.maxWidth ?? Number.POSITIVE_INFINITY) / width) * scale;
  const colorOf = (text: string | undefined, otherwise: number) => {
    const color = tinted(parseColor(text ?? '') ?? otherwise, tint);
    return grey ? greyed(color) : color;
  };
  const x = box.x + box.width / 2 + caption.x * scale - (width * size) / 2;
  // The middle of a Chinese character lies so high above the base line.
  const y = box.y + box.height / 2 + caption.y * scale - size * 0.38;
  // Either setting is enough for an outline: without a colour it starts from black, without a
  // width it is 1 before scaling.
  const outline = (caption.outline || caption.outlineWidth) && {
    color: colorOf(caption.outline, 0),
    width: (caption.outlineWidth ?? 1) * scale,
  };
  // While it goes, red is no colour any more, so none but the sprite's own can be used.
  const style =
    burns || dissolves
      ? { size, color: tint }
      : { size, color: colorOf(caption.color, 0xffffff), outline: outline || undefined };
  write(pen, caption.text, x, y, width * size, style, effectsOf(sprite));
}
