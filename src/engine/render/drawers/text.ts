/*
 * Draws a laid-out block of text, first its written pieces and then its images. A view that clips
 * is cut to its node's box, which is then its reach too; otherwise the reach is gathered from the
 * pieces and images themselves.
 */
import { type TextBlock, TextView } from '../../text/block.ts';
import { localBox } from '../../tree/space.ts';
import type { Drawer } from '../drawer.ts';
import { WHOLE } from '../quads.ts';
import { write } from '../writing.ts';

export const textDrawer: Drawer<TextView> = {
  type: TextView,
  reach: (view) => (view.clips ? localBox(view.node) : reachOf(view.block)),

  draw(view, pen) {
    const { texts, images } = view.block;
    pen.clip = view.clips ? localBox(view.node) : undefined;
    for (const piece of texts) write(pen, piece.text, piece.x, piece.y, piece.width, piece.style);
    for (const image of images) {
      const texture = pen.picture(image.picture, image.width, image.height);
      if (texture) pen.rect(texture, image, WHOLE, 0xffffffff);
    }
    pen.clip = undefined;
  },
};

/** Characters may lean out of their lines a little. */
function reachOf({ texts, images }: TextBlock) {
  // The bounds start inside out, so the first piece sets them all, and an empty block fails the
  // test at the end and has no reach.
  let left = Number.POSITIVE_INFINITY;
  let bottom = Number.POSITIVE_INFINITY;
  let right = Number.NEGATIVE_INFINITY;
  let top = Number.NEGATIVE_INFINITY;
  for (const { x, y, width, style } of texts) {
    // A piece at x 10, y 0 with width 100 and size 20 reaches from 0 to 120 across and from -10 to
    // 30 upwards.
    left = Math.min(left, x - style.size / 2);
    bottom = Math.min(bottom, y - style.size / 2);
    right = Math.max(right, x + width + style.size / 2);
    top = Math.max(top, y + style.size * 1.5);
  }
  for (const { x, y, width, height } of images) {
    left = Math.min(left, x);
    bottom = Math.min(bottom, y);
    right = Math.max(right, x + width);
    top = Math.max(top, y + height);
  }
  return left < right ? { x: left, y: bottom, width: right - left, height: top - bottom } : undefined;
}
