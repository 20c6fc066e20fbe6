import { paintFigure } from './frames.ts';
import { type IconName, paintIcon } from './icon.ts';
import type { Look } from './look.ts';
import { circle, diamond, faint, fill, glow, outline, rays, slanted, vertical } from './paint.ts';
import { gold, ink, type Palette } from './palette.ts';

type Point = readonly [x: number, y: number];

function polygon(...points: Point[]): Path2D {
  const path = new Path2D();
  for (const [x, y] of points) path.lineTo(x, y);
  path.closePath();
  return path;
}

/** A star of five points, cut like a jewel; one that isn't lit is an empty setting. */
export const cutStar = (size: number, isLit: boolean): Look => ({
  width: size,
  height: size,
  draw(context) {
    const middle: Point = [size / 2, size * 0.53];
    const corners = Array.from({ length: 10 }, (_, i): Point => {
      const [reach, turn] = [size * (i % 2 ? 0.22 : 0.45), (i * Math.PI) / 5];
      return [middle[0] + reach * Math.sin(turn), middle[1] - reach * Math.cos(turn)];
    });
    const shape = polygon(...corners);
    const facets = isLit ? ['#fff3b8', '#f2a62a'] : ['#1a2748', '#0a1226'];
    context.lineJoin = 'round';
    if (isLit)
      fill(
        context,
        circle(size / 2, size / 2, size / 2),
        glow(context, ...middle, size * 0.47, [0.4, '#ffc94dc0'], [1, '#ffc94d00']),
      );
    outline(context, shape, isLit ? gold.dark : ink, size / 13);
    for (const [i, corner] of corners.entries())
      fill(context, polygon(middle, corner, corners[(i + 1) % 10]), facets[(i + 1) % 2]);
    outline(context, shape, isLit ? gold.light : faint(gold.line, 0.75), size / 40);
  },
});

/** The outline of a hanging cloth with a pointed end, so far inside its box. */
export function clothShape(width: number, height: number, inset: number): Path2D {
  const [left, right, top, tip] = [14 + inset, width - 14 - inset, 12 + inset, height - 6 - inset * 1.1];
  const hem = tip - (right - left) * 0.16;
  return polygon([left, top], [right, top], [right, hem], [width / 2, tip], [left, hem]);
}

/** A long cloth with a golden hem, on its pole. */
export const pennant = ([light, body, dark]: Palette, width: number, height: number): Look => ({
  width,
  height,
  draw(context) {
    const cloth = clothShape(width, height, 0);
    outline(context, cloth, '#00000050', 10);
    fill(context, cloth, vertical(context, 0, height, dark, body, dark));
    fill(
      context,
      cloth,
      slanted(
        context,
        0,
        0,
        width,
        0,
        '#000000a0',
        '#00000010',
        '#00000038',
        '#ffffff0a',
        '#00000038',
        '#00000010',
        '#000000a0',
      ),
    );
    context.save();
    context.clip(clothShape(width, height, 18));
    const weave = new Path2D();
    for (let x = (width / 2) % 44; x < width; x += 44)
      for (let y = 0; y < height; y += 64) weave.addPath(diamond(x, y, 22, 32));
    outline(context, weave, faint(light, 0.06));
    context.restore();
    const golden = vertical(context, 0, height, gold.deep, gold.light, gold.line, gold.deep);
    outline(context, cloth, golden, 2);
    outline(context, clothShape(width, height, 11), golden, 3);
    outline(context, clothShape(width, height, 18), faint(gold.line, 0.3));
    fill(
      context,
      diamond(width / 2, height - 18, 10, 14),
      vertical(context, height - 32, height - 4, '#ffffff', gold.line),
    );
    const pole = new Path2D();
    pole.roundRect(8, 5, width - 16, 12, 5);
    for (const x of [10, width - 10]) pole.addPath(diamond(x, 11, 10, 11));
    fill(context, pole, vertical(context, 0, 22, gold.light, gold.line, gold.dark));
  },
});

function shieldShape(scale: number): Path2D {
  const path = new Path2D();
  const at = (...numbers: number[]) => numbers.map((value) => value * scale) as [number, number, number, number];
  path.moveTo(0, -122 * scale);
  path.quadraticCurveTo(...at(48, -92, 102, -92));
  path.quadraticCurveTo(...at(118, 66, 0, 130));
  path.quadraticCurveTo(...at(-118, 66, -102, -92));
  path.quadraticCurveTo(...at(-48, -92, 0, -122));
  path.closePath();
  return path;
}

/** The shield of a rank, with laurels round its sign. */
export const crest = (icon: IconName, palette: Palette, rim: Palette): Look => ({
  width: 240,
  height: 280,
  draw(context) {
    const [light, body, dark] = palette;
    context.translate(120, 136);
    context.lineJoin = 'round';
    outline(context, shieldShape(1), faint(ink, 0.85), 9);
    fill(context, shieldShape(1), slanted(context, -100, -120, 80, 130, '#ffffff', rim[0], rim[1], rim[0], rim[1]));
    outline(context, shieldShape(0.93), faint(rim[2], 0.45), 1.5);
    const field = shieldShape(0.85);
    fill(context, field, glow(context, 0, -14, 135, [0, body], [0.5, body], [1, dark]));
    context.save();
    context.clip(field);
    fill(context, rays(0, -6, 160, 18), faint(light, 0.16));
    context.fillStyle = '#00000026';
    context.fillRect(0, -140, 120, 280);
    context.restore();
    outline(context, field, rim[2], 3);
    paintIcon(context, 'laurels', -84, -76, 168, faint(dark, 0.5));
    paintFigure(context, icon, -60, -66, 120, rim);
  },
});

/** Blades of metal that fan out to the right of the box's middle. */
export const bladeWing = ([light, body, dark]: Palette, blades: number): Look => ({
  width: 560,
  height: 400,
  draw(context) {
    context.translate(280 + 40, 200 + 36);
    context.lineJoin = 'round';
    for (let i = blades - 1; i >= 0; i--) {
      const length = 150 + blades * 13 - i * 17;
      context.save();
      context.rotate(((-40 - blades * 2 + i * 12.5) * Math.PI) / 180);
      const [root, upper, tip, lower]: Point[] = [
        [0, 0],
        [length * 0.66, -20],
        [length, -8],
        [length * 0.72, 17],
      ];
      outline(context, polygon(root, upper, tip, lower), faint(ink, 0.85), 5);
      fill(context, polygon(root, upper, tip), slanted(context, 0, 0, length, 0, body, light, '#ffffff'));
      fill(context, polygon(root, tip, lower), slanted(context, 0, 0, length, 0, dark, body, light));
      context.restore();
    }
  },
});
