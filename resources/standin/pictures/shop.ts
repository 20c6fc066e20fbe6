import { type Look, soft } from '../draw/look.ts';
import { chamfered, circle, faint, fill, glow, outline, slanted, vertical } from '../draw/paint.ts';
import { gold, ink, type Palette, palettes } from '../draw/palette.ts';
import { tag } from '../draw/words.ts';
import { below, type Families } from '../families.ts';

const { blue, crimson, orange, purple } = palettes;
const SIDE = 120;

/** What a good stands on: lit from above, with an edge in its colour. Nothing changes between its corners. */
export const ware = ([light, body, dark]: Palette, isChosen = false): Look => ({
  width: SIDE,
  height: SIDE,
  slice: 34,
  draw(context) {
    const box = chamfered(3, 3, SIDE - 6, SIDE - 6, 14);
    fill(context, box, vertical(context, 0, SIDE, faint(body, isChosen ? 0.95 : 0.62), dark, '#0a142c'));
    if (isChosen) outline(context, box, vertical(context, 0, SIDE, gold.light, gold.line), 5);
    else outline(context, box, vertical(context, 0, SIDE, light, faint(light, 0.35)), 1.8);
    outline(context, chamfered(8, 8, SIDE - 16, SIDE - 16, 11), faint(light, 0.18));
  },
});

/** Over a good that can't be bought any more. */
export const wareShade: Look = {
  width: 220,
  height: 300,
  slice: 24,
  draw: (context, width, height) => fill(context, chamfered(0, 0, width, height, 12), '#00000099'),
};

/** A seal with a jagged rim, for what must not be overlooked. */
const burst: Look = {
  width: 180,
  height: 180,
  draw(context) {
    const points = 20;
    const rim = (outer: number) => {
      const path = new Path2D();
      for (let i = 0; i < 2 * points; i++) {
        const [turn, radius] = [(i * Math.PI) / points, i % 2 ? outer * 0.88 : outer];
        path.lineTo(90 + Math.cos(turn) * radius, 90 + Math.sin(turn) * radius);
      }
      path.closePath();
      return path;
    };
    fill(context, circle(90, 94, 86), glow(context, 90, 94, 86, [0.7, `${ink}b0`], [1, `${ink}00`]));
    fill(context, rim(84), slanted(context, 20, 0, 160, 180, gold.light, gold.line, gold.deep, gold.light));
    fill(context, rim(78), glow(context, 74, 66, 110, [0, '#ff6a5c'], [0.5, '#cf2440'], [1, '#6d0c22']));
    outline(context, circle(90, 90, 62), faint(gold.light, 0.75), 2);
  },
};

/** A ribbon with notched ends for a word. */
const ribbon: Look = {
  width: 120,
  height: 40,
  slice: 19,
  draw(context) {
    const path = new Path2D('M1 2H119L108 20L119 38H1L12 20Z');
    fill(context, path, vertical(context, 0, 40, '#f0505c', '#b81f3c', '#7c1029'));
    outline(context, path, gold.line, 1.6);
  },
};

/** Pale, for dark print. */
const paper: Look = {
  width: 60,
  height: 40,
  slice: 14,
  draw(context) {
    const box = chamfered(1, 1, 58, 38, 7);
    fill(context, box, vertical(context, 0, 40, '#f4fbff', '#c3dbe9'));
    outline(context, box, '#6fa3bd', 1.4);
  },
};

/** Darkens the foot of large art, so that what stands on it can be read. */
const foot: Look = soft({
  width: 40,
  height: 200,
  draw(context) {
    context.fillStyle = vertical(context, 0, 200, '#050a1600', '#050a16d0', '#050a16f0');
    context.fillRect(0, 0, 40, 200);
  },
});
/** The same from the left. */
const side: Look = soft({
  width: 200,
  height: 40,
  draw(context) {
    context.fillStyle = slanted(context, 0, 0, 200, 0, '#050a16e0', '#050a1690', '#050a1600');
    context.fillRect(0, 0, 200, 40);
  },
});

export const shopKitPictures: Families<Look> = below('kit/shop', {
  'ware{,On}': (isChosen) => ware(blue, !!isChosen),
  pack: () => ware(purple),
  offer: () => ware(orange),
  flash: () => ware(crimson),
  hot: () => tag('热', orange, 48, 24),
  burst: () => burst,
  ribbon: () => ribbon,
  paper: () => paper,
  foot: () => foot,
  side: () => side,
});
