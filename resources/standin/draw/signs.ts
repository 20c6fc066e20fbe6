/*
 * Makes the small marks of the interface, each as a `Look` that works out its shape from the size
 * it is given. Most follow one pattern: a path inset far enough for its line, then fill and
 * outline in an order that decides which half of the line stays visible. Colours that pass through
 * `faint` must be plain "#rrggbb".
 */
import { type IconName, paintIcon } from './icon.ts';
import type { Look } from './look.ts';
import { circle, diamond, faint, fill, outline, vertical } from './paint.ts';
import { gold, ink, type Palette } from './palette.ts';

/** A small sign of one colour. A dark line keeps it legible on any ground. */
export const sign = (icon: IconName, size = 48, color: string = gold.line, height = size): Look => ({
  width: size,
  height,
  draw(context) {
    const side = Math.min(size, height);
    const [x, y] = [(size - side) / 2 + side * 0.05, (height - side) / 2 + side * 0.04];
    // The dark copy lies 0.03 of the side lower and is painted first, so it shows beneath the
    // sign. At 48 the sign is 43.2 wide, with 2.4 free on either side.
    paintIcon(context, icon, x, y + side * 0.03, side * 0.9, `${ink}b0`);
    paintIcon(context, icon, x, y, side * 0.9, '#ffffff', color, color);
  },
});

/** A small round badge, with a sign on it or room for a word. */
export const badge = (
  icon: IconName | undefined,
  size: number,
  color: string = gold.line,
  ground = '#0c1933',
): Look => ({
  width: size,
  height: size,
  draw(context) {
    const middle = size / 2;
    const field = circle(middle, middle, middle - 1.5);
    fill(context, field, faint(ground, 0.92));
    outline(context, field, vertical(context, 0, size, gold.light, gold.deep), Math.max(1.2, size / 42));
    if (size > 60) outline(context, circle(middle, middle, middle - size / 11), faint(gold.line, 0.3));
    // A square of this side stays inside the round field: at a size of 100 its corners are 43.8
    // from the middle, and the field's radius is 48.5.
    const side = size * 0.62;
    if (icon) paintIcon(context, icon, middle - side / 2, middle - side / 2, side, gold.light, color, color);
  },
});

/** Stars and lights of a row: lit or spent. */
export const pip = (size: number, isLit: boolean): Look => ({
  width: size,
  height: size,
  draw(context) {
    // The 1 left free holds the tips of the outline.
    const field = diamond(size / 2, size / 2, size / 2 - 1);
    fill(context, field, isLit ? vertical(context, 0, size, '#ffffff', '#ffd76a', gold.deep) : '#0a1530');
    outline(context, field, isLit ? gold.light : faint(gold.line, 0.55));
  },
});

/** The dot of new things. */
export const redDot = (size = 20): Look => ({
  width: size,
  height: size,
  draw(context) {
    fill(context, circle(size / 2, size / 2, size / 2 - 0.5), '#ffffff');
    // Leaves a white ring: at 20 the radii are 9.5 and 8.
    fill(context, circle(size / 2, size / 2, size * 0.4), vertical(context, 0, size, '#ff7a92', '#e0204e'));
  },
});

/** Adds somebody or something. */
export const plus = (size: number, color: string = gold.line): Look => ({
  width: size,
  height: size,
  draw(context) {
    const [thick, long] = [size / 6, size * 0.7];
    const path = new Path2D();
    path.roundRect((size - thick) / 2, (size - long) / 2, thick, long, thick / 3);
    path.roundRect((size - long) / 2, (size - thick) / 2, long, thick, thick / 3);
    // The line comes before the fill, which then hides its inner half and the edges where the two
    // bars cross. At 48 it is 3 wide, and 1.5 stays visible.
    outline(context, path, faint(ink, 0.8), size / 16);
    fill(context, path, vertical(context, 0, size, '#ffffff', color));
  },
});

/** An arrow to the right, up or down, in its box. */
export const arrow = (width: number, height: number, turn: number, color: string = gold.line): Look => ({
  width,
  height,
  draw(context) {
    // The path always points right and is then turned, so a quarter turn must swap the sides to
    // fit the box. With 20 by 40 and a turn of 90 the arrow is drawn 40 long and 20 high, and ends
    // up pointing down; -90 points up and 180 left.
    const [long, high] = turn % 180 ? [height, width] : [width, height];
    context.translate(width / 2, height / 2);
    context.rotate((turn * Math.PI) / 180);
    const path = new Path2D();
    path.moveTo(long / 2 - 1, 0);
    path.lineTo(0, -high / 2 + 1);
    path.lineTo(0, -high / 6);
    path.lineTo(1 - long / 2, -high / 6);
    path.lineTo(1 - long / 2, high / 6);
    path.lineTo(0, high / 6);
    path.lineTo(0, high / 2 - 1);
    path.closePath();
    outline(context, path, faint(ink, 0.8), 2);
    fill(context, path, color);
  },
});

/** An empty round field in a golden rim, for a number to stand on. */
export const roundel = ([light, body, dark]: Palette, size: number): Look => ({
  width: size,
  height: size,
  draw(context) {
    const middle = size / 2;
    const field = circle(middle, middle, middle - 6);
    fill(context, field, vertical(context, 0, size, body, dark, dark));
    // The line of 9 reaches from 10.5 to 1.5 inside the box. The ring after it needs a size of at
    // least 40, since a circle can't have a negative radius.
    outline(context, field, vertical(context, 0, size, gold.light, gold.line, gold.deep), 9);
    outline(context, circle(middle, middle, middle - 20), faint(light, 0.5), 2);
  },
});
