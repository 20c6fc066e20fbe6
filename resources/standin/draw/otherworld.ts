/*
 * Builds two backdrops from one recipe, with and without the eclipse. One pass paints from back to
 * front: sky and stars, eclipse, veils, isles, mist and a darkened rim, so the order of the steps
 * decides what covers what. The stars draw from one number source and each isle opens its own from
 * its seed, so the number of stars has no bearing on the rocks.
 */
import { evenNumbers } from '../numbers.ts';
import { type Look, soft } from './look.ts';
import { type Canvas, circle, faint, fill, glow, outline, paintCoarsely, rays, vertical } from './paint.ts';

const WIDTH = 2000;
const HEIGHT = 900;

const [TEAL, VIOLET, GOLD] = ['#5fffd8', '#b48cff', '#ffd89a'];

/** Where the sun stands behind the moon. */
const SUN = { x: WIDTH / 2, y: 300, radius: 132 };

/** Veils of light that hang in the sky, in narrow strips. */
function paintAurora(context: Canvas, color: string, y: number, height: number, phase: number) {
  const strip = 8;
  for (let x = 0; x < WIDTH; x += strip) {
    const wave = Math.sin(x / 210 + phase) * 44 + Math.sin(x / 77 + phase * 2) * 16;
    // The waves add up to something between -0.03 and 0.25. The clamp below is needed because
    // `faint` would turn -0.03 into "-8", which is no hex opacity, and the gradient would refuse
    // such a colour.
    const strength = 0.11 + 0.09 * Math.sin(x / 130 + phase * 3) + 0.05 * Math.sin(x / 31 + phase);
    const top = y + wave - height * (0.8 + 0.2 * Math.sin(x / 53 + phase));
    const foot = y + wave;
    context.fillStyle = vertical(
      context,
      top,
      foot,
      faint(color, 0),
      faint(color, Math.max(0, strength)),
      faint(color, 0),
    );
    context.fillRect(x, top, strip, foot - top);
  }
}

/** A sun that a moon covers all but its corona. */
function paintEclipse(context: Canvas) {
  const { x, y, radius } = SUN;
  fill(
    context,
    rays(x, y, 900, 26),
    glow(context, x, y, 900, [0, faint(GOLD, 0.22)], [0.5, faint(VIOLET, 0.07)], [1, faint(VIOLET, 0)]),
  );
  // The moon's edge lies at 132 / 475.2, about 0.28 of this glow. The brightest stop, at 0.22, is
  // therefore hidden once the disc is painted over it, and the corona is already fading where it
  // comes into sight.
  context.fillStyle = glow(
    context,
    x,
    y,
    radius * 3.6,
    [0.22, faint(GOLD, 0.95)],
    [0.34, faint('#ff9d7a', 0.5)],
    [0.6, faint(VIOLET, 0.2)],
    [1, faint(VIOLET, 0)],
  );
  context.fillRect(x - radius * 4, y - radius * 4, radius * 8, radius * 8);
  fill(context, circle(x, y, radius), glow(context, x - 30, y - 30, radius * 1.3, [0, '#150c2c'], [1, '#05030f']));
  outline(context, circle(x, y, radius), faint('#fff4d8', 0.9), 3);
}

/** A rock that floats, with what is left of a temple. `x` and `y` are the middle of its ground. */
function paintIsle(context: Canvas, x: number, y: number, width: number, seed: number, color: string) {
  const next = evenNumbers(seed);
  const half = width / 2;
  const depth = width * 0.42;
  const rock = new Path2D();
  rock.moveTo(x - half, y);
  const pieces = 14;
  for (let i = 1; i < pieces; i++) {
    // `way` runs from -6/7 to 6/7, and the rock can hang lowest at 0. For a width of 190 `depth`
    // is 79.8; in the middle, with `next()` at 0.5, the point lies 79.8 * 0.8 + 8, about 72, below
    // the ground.
    const way = (i / pieces) * 2 - 1;
    rock.lineTo(x + way * half, y + depth * (1 - Math.abs(way) ** 1.4) * (0.55 + next() * 0.5) + 8);
  }
  rock.lineTo(x + half, y);
  rock.quadraticCurveTo(x, y - width * 0.05, x - half, y);
  context.fillStyle = glow(context, x, y + depth * 0.5, width * 0.7, [0, faint(color, 0.16)], [1, faint(color, 0)]);
  context.fillRect(x - width, y - width, width * 2, width * 2);

  const columns = Math.max(3, Math.round(width / 36));
  for (let i = 0; i < columns; i++) {
    const at = x + ((i + 0.5) / columns - 0.5) * width * 0.7;
    const high = width * (0.1 + next() * 0.2);
    const thick = width * 0.022 + 1.5;
    context.fillStyle = vertical(context, y - high, y, faint(color, 0.9), '#0c2230');
    context.fillRect(at - thick / 2, y - high, thick, high);
    context.fillRect(at - thick, y - high, thick * 2, thick * 0.5);
  }
  // Comes after the columns, so that the slightly arched ground covers their feet, which end flat
  // at `y`.
  fill(context, rock, vertical(context, y - 10, y + depth, '#1d4a58', '#0a1c2c', '#050a18'));
  const edge = new Path2D();
  edge.moveTo(x - half, y);
  edge.quadraticCurveTo(x, y - width * 0.05, x + half, y);
  outline(context, edge, faint(color, 0.85), 2.5);
}

/**
 * Middle, ground height, width and seed. The seed shapes rock and columns and also picks the
 * colour: odd is teal, even is violet. The last two isles reach past the sides of the picture.
 */
const ISLES = [
  [250, 250, 190, 3],
  [1760, 210, 230, 8],
  [560, 160, 90, 5],
  [1450, 130, 80, 9],
  [95, 520, 260, 12],
  [1925, 500, 280, 17],
] as const;

/** Beyond the gods' world: isles over an abyss, below veils of light. */
const scenery = (hasEclipse: boolean): Look =>
  soft(
    {
      width: WIDTH,
      height: HEIGHT,
      draw(context) {
        const next = evenNumbers(29);
        context.fillStyle = vertical(context, 0, HEIGHT, '#03040f', '#10123a', '#0b3a4e', '#06202c', '#02060e');
        context.fillRect(0, 0, WIDTH, HEIGHT);
        for (let i = 0; i < 240; i++) {
          context.fillStyle = faint(i % 5 ? '#ffffff' : TEAL, 0.2 + next() * 0.7);
          // The cube favours small stars: 0.5 gives 1.2, and only numbers near 1 come close to
          // 3.3.
          const size = 0.9 + next() ** 3 * 2.4;
          context.fillRect(next() * WIDTH, next() * HEIGHT * 0.7, size, size);
        }
        if (hasEclipse) paintEclipse(context);
        const paintVeils = (small: Canvas) => {
          paintAurora(small, TEAL, 420, 330, 0.4);
          paintAurora(small, VIOLET, 330, 280, 2.1);
          paintAurora(small, TEAL, 560, 260, 4);
        };
        // The veils go to a canvas of 400 by 180 but keep their full coordinates, and stretching
        // it softens the seams between strips.
        paintCoarsely(context, WIDTH, HEIGHT, paintVeils, 5);
        for (const [x, y, width, seed] of ISLES) paintIsle(context, x, y, width, seed, seed % 2 ? TEAL : VIOLET);
        // The abyss, with mist over it.
        context.fillStyle = vertical(context, 600, HEIGHT, faint(TEAL, 0), faint(TEAL, 0.13), '#02060e00', '#02060ee0');
        context.fillRect(0, 600, WIDTH, 300);
        context.fillStyle = glow(context, WIDTH / 2, 420, 1250, [0.45, '#02040b00'], [1, '#02040bd0']);
        context.fillRect(0, 0, WIDTH, HEIGHT);
      },
    },
    0.7,
  );

export const otherworld = scenery(true);
/** The same without its sun, for what shines itself. */
export const ghostlySky = scenery(false);
