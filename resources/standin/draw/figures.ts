import { paintAccent, paintFigure } from './frames.ts';
import { type IconName, paintIcon } from './icon.ts';
import type { Look } from './look.ts';
import {
  type Canvas,
  chamfered,
  circle,
  diamond,
  faint,
  fill,
  glow,
  outline,
  paintShared,
  rays,
  slanted,
  vertical,
} from './paint.ts';
import { gold, type Palette } from './palette.ts';

/** Who or what is shown, in whose colours; `edge` is that of a special one, `accent` his own among his like. */
export type Subject = {
  readonly icon: IconName;
  readonly palette: Palette;
  readonly edge?: string;
  readonly accent?: Palette;
};

/** A large figure on a soft halo, without ground. */
export const figure = ({ icon, palette, edge }: Subject, width = 402, height = 560): Look => ({
  width,
  height,
  draw(context) {
    const size = Math.min(width, height) * 0.86;
    const y = height * 0.47;
    paintShared(context, `halo ${palette} ${edge}`, width, height, (shared) =>
      paintHalo(shared, width, y, palette, edge),
    );
    paintFigure(context, icon, (width - size) / 2, y - size / 2, size, palette);
  },
});

export function paintHalo(context: Canvas, width: number, y: number, [light, body]: Palette, edge = light) {
  const radius = width / 2;
  context.fillStyle = glow(
    context,
    radius,
    y,
    radius,
    [0, faint(light, 0.75)],
    [0.45, faint(body, 0.5)],
    [1, faint(body, 0)],
  );
  context.fillRect(0, y - radius, width, width);
  outline(context, circle(radius, y, radius * 0.84), faint(edge, 0.5), radius / 90);
  context.setLineDash([radius / 40, radius / 10]);
  outline(context, circle(radius, y, radius * 0.91), faint(edge, 0.4), radius / 18);
  context.setLineDash([]);
}

/** Only the upper part of a figure, in a square cell. */
export const bust = ({ icon, palette, accent }: Subject, size: number): Look => ({
  width: size,
  height: size,
  draw(context) {
    const [light, body, dark] = palette;
    const box = chamfered(2, 2, size - 4, size - 4, size / 10);
    context.save();
    context.clip(box);
    context.fillStyle = glow(context, size / 2, size * 0.42, size * 0.8, [0, light], [0.4, body], [1, dark]);
    context.fillRect(0, 0, size, size);
    if (accent) paintAccent(context, size / 2, size / 2, size * 0.46, accent);
    paintFigure(context, icon, size * 0.06, size * 0.07, size * 0.88, accent ?? palette);
    context.restore();
    outline(
      context,
      box,
      slanted(context, 0, 0, size * 0.4, size, gold.light, gold.deep, gold.line),
      Math.max(2, size / 40),
    );
  },
});

/** A round head with a golden edge. */
export const disc = ({ icon, palette }: Subject, size = 100): Look => ({
  width: size,
  height: size,
  draw(context) {
    const [light, body, dark] = palette;
    const middle = size / 2;
    const edge = Math.max(2.5, size / 28);
    fill(context, circle(middle, middle, middle - 0.5), gold.dark);
    fill(
      context,
      circle(middle, middle, middle - 1.5),
      slanted(context, 0, 0, size, size, gold.light, gold.line, gold.deep),
    );
    const field = circle(middle, middle, middle - 1.5 - edge);
    fill(context, field, glow(context, middle, size * 0.42, size * 0.6, [0, light], [0.5, body], [1, dark]));
    outline(context, field, gold.dark);
    paintFigure(context, icon, size * 0.19, size * 0.18, size * 0.62, palette);
  },
});

/** A thing by itself, without cell. */
export const thing = ({ icon, palette }: Subject, size = 96): Look => ({
  width: size,
  height: size,
  draw: (context) => paintFigure(context, icon, size * 0.06, size * 0.05, size * 0.88, palette),
});

/** Several of a thing: the more, the larger the heap. */
export const heap = ({ icon, palette }: Subject, size: number, count: number): Look => ({
  width: size,
  height: size,
  draw(context) {
    const places = [
      [0, 0.1],
      [-0.24, 0.2],
      [0.24, 0.2],
      [-0.12, -0.12],
      [0.14, -0.12],
      [0, 0.3],
    ].slice(0, count);
    const each = size * (count === 1 ? 0.82 : 0.52);
    context.fillStyle = glow(
      context,
      size / 2,
      size / 2,
      size / 2,
      [0, faint(palette[0], 0.5)],
      [1, faint(palette[1], 0)],
    );
    context.fillRect(0, 0, size, size);
    for (const [x, y] of places.sort((a, b) => a[1] - b[1])) {
      paintFigure(
        context,
        icon,
        size * (0.5 + x) - each / 2,
        size * (count === 1 ? 0.5 : 0.5 + y) - each / 2,
        each,
        palette,
      );
    }
  },
});

/** A medal with rays behind its figure. */
export const medal = ({ icon, palette }: Subject, size: number): Look => ({
  width: size,
  height: size,
  draw(context) {
    const [light, body, dark] = palette;
    const middle = size / 2;
    const shine = glow(context, middle, middle, middle, [0.7, faint(light, 0.8)], [1, faint(light, 0)]);
    fill(context, rays(middle, middle, middle, 20), shine);
    fill(context, circle(middle, middle, middle * 0.78), slanted(context, 0, 0, size, size, light, body, light, body));
    const field = circle(middle, middle, middle * 0.68);
    fill(context, field, glow(context, middle, middle * 0.9, middle * 0.8, [0, body], [1, dark]));
    outline(context, field, dark, size / 60);
    paintFigure(context, icon, size * 0.26, size * 0.25, size * 0.48, palette);
  },
});

/** The back of a card: a woven diamond field round an emblem. */
export const cardBack = (palette: Palette, width = 154, height = 210, icon: IconName = 'yin-yang'): Look => ({
  width,
  height,
  draw: (context) =>
    paintShared(context, `back ${palette} ${icon}`, width, height, (shared) => {
      const [light, body, dark] = palette;
      const edge = width / 24;
      const inner = chamfered(edge, edge, width - 2 * edge, height - 2 * edge, edge * 1.4);
      fill(shared, chamfered(0.5, 0.5, width - 1, height - 1, edge * 1.9), '#05080f');
      fill(
        shared,
        chamfered(1.5, 1.5, width - 3, height - 3, edge * 1.8),
        slanted(shared, 0, 0, width * 0.4, height, gold.light, gold.deep, gold.line, gold.dark),
      );
      shared.save();
      shared.clip(inner);
      shared.fillStyle = glow(shared, width / 2, height / 2, height * 0.6, [0, body], [1, dark]);
      shared.fillRect(0, 0, width, height);
      const mesh = new Path2D();
      for (let x = -height; x < width + height; x += width / 9) {
        mesh.moveTo(x, 0);
        mesh.lineTo(x + height, height);
        mesh.moveTo(x, 0);
        mesh.lineTo(x - height, height);
      }
      outline(shared, mesh, faint(light, 0.14));
      shared.restore();
      const frame = chamfered(edge * 2, edge * 2, width - 4 * edge, height - 4 * edge, edge * 1.4);
      outline(shared, frame, faint(gold.line, 0.6));
      const heart = diamond(width / 2, height / 2, width * 0.36, width * 0.46);
      fill(shared, heart, dark);
      outline(shared, heart, gold.line, width / 80);
      outline(shared, diamond(width / 2, height / 2, width * 0.32, width * 0.41), faint(gold.line, 0.35));
      const size = width * 0.34;
      paintIcon(shared, icon, (width - size) / 2, (height - size) / 2, size, gold.light, gold.line, gold.deep);
    }),
});

/** Speech with its tail on the left. */
export const bubble = ([light, body, dark]: Palette): Look => ({
  width: 90,
  height: 60,
  slice: 28,
  draw(context) {
    const path = new Path2D();
    path.roundRect(11, 2, 77, 56, 14);
    const tail = new Path2D();
    tail.moveTo(12, 16);
    tail.lineTo(2, 21);
    tail.lineTo(12, 28);
    outline(context, path, faint(light, 0.75), 3);
    outline(context, tail, faint(light, 0.75), 3);
    fill(context, path, vertical(context, 0, 60, body, dark));
    fill(context, tail, body);
  },
});

/** A guild's flag: cloth with a pointed end below its pole, and a small charge at its end. */
export const banner = ([light, body, dark]: Palette, charge?: IconName, width = 200, height = 260): Look => ({
  width,
  height,
  draw(context) {
    const cloth = new Path2D();
    cloth.moveTo(22, 16);
    cloth.lineTo(width - 22, 16);
    cloth.lineTo(width - 22, height - 48);
    cloth.lineTo(width / 2, height - 6);
    cloth.lineTo(22, height - 48);
    cloth.closePath();
    fill(context, cloth, slanted(context, 22, 0, width - 22, 0, dark, body, light, body, dark));
    context.save();
    context.clip(cloth);
    context.fillStyle = vertical(context, 0, height, '#00000000', '#00000088');
    context.fillRect(0, 0, width, height);
    context.translate(width / 2, (height - 22) / 2);
    context.scale(0.88, 0.9);
    context.translate(-width / 2, -(height - 22) / 2);
    outline(context, cloth, faint(light, 0.7), 3);
    context.restore();
    if (charge) paintIcon(context, charge, width / 2 - 16, height - 62, 32, faint(light, 0.9), faint(body, 0.9));
    const pole = new Path2D();
    pole.roundRect(6, 8, width - 12, 11, 5);
    fill(context, pole, vertical(context, 8, 19, gold.light, gold.deep, gold.dark));
    for (const x of [8, width - 8])
      fill(context, circle(x, 13.5, 7.5), glow(context, x - 2, 11, 9, [0, gold.light], [1, gold.deep]));
  },
});
