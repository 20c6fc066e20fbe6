/*
 * Paints what stands in a room: chairs, the table, lights, emblems and the small signs and badges.
 * The parts are functions of a palette or an icon where they come in several versions, and
 * constants where they do not. Within a picture the order of painting makes the depth: shadows
 * first, then bodies, then rims and inlay. The table at the end binds them to keys below kit/room,
 * where a name's place in the braces selects the palette or icon.
 */
import { paintIcon } from '../draw/icon.ts';
import { type Look, soft } from '../draw/look.ts';
import {
  type Canvas,
  chamfered,
  circle,
  diamond,
  faint,
  fill,
  glow,
  outline,
  rays,
  slanted,
  vertical,
} from '../draw/paint.ts';
import { gold, type Palette, palettes } from '../draw/palette.ts';
import { badge, sign } from '../draw/signs.ts';
import { stamp } from '../draw/words.ts';
import { below, type Families } from '../families.ts';

const { blue, crimson, violet, green } = palettes;
/**
 * The inlay turns by a full circle divided by this number, and a fifth of the marks are large.
 * Keep it a multiple of 5, or the large ones are unevenly spaced where the circle closes.
 */
const MARKS = 60;

/** A high-backed chair, seen from the table: the head goes before its back, the name on its cushion. */
const throne = ([light, body, dark]: Palette): Look => ({
  width: 196,
  height: 228,
  draw(context) {
    // One gradient laid across the whole chair serves both the back and the cushion, so their
    // metal seems lit from one place.
    const metal = slanted(context, 0, 0, 80, 228, gold.light, gold.deep, gold.line, gold.deep);
    const back = new Path2D('M28 160V72C28 36 70 30 98 6C126 30 168 36 168 72V160Z');
    const foot = new Path2D('M20 184H176L166 222H30Z');
    // The dark outlines come before the fills, which cover their inner half and leave 5 units
    // around the shape as a shadow.
    for (const part of [back, foot]) outline(context, part, '#00000050', 10);
    fill(context, foot, vertical(context, 184, 222, '#050a16', dark));
    outline(context, foot, faint(gold.line, 0.6), 1.5);

    fill(context, back, glow(context, 98, 84, 104, [0, body], [0.45, body], [1, dark]));
    context.save();
    context.clip(back);
    fill(context, rays(98, 90, 130, 18), '#ffffff18');
    context.restore();
    outline(context, back, metal, 4);
    outline(context, new Path2D('M36 160V73C36 42 73 37 98 16C123 37 160 42 160 73V160'), faint(light, 0.4), 1.2);

    // The posts stand 81 units to either side of the middle at 98.
    for (const x of [17, 179]) {
      const post = chamfered(x - 6, 108, 12, 50, 3);
      fill(context, post, slanted(context, x - 6, 0, x + 6, 0, gold.deep, gold.light, gold.dark));
      fill(context, circle(x, 102, 9), glow(context, x - 3, 99, 13, [0, '#fff6dc'], [0.5, gold.line], [1, gold.dark]));
    }
    // The cushion comes last: from 150 to 188 it hides the lower ends of the back and the posts
    // and the upper edge of the foot.
    const cushion = chamfered(3, 150, 190, 38, 10);
    fill(context, cushion, vertical(context, 150, 188, '#101c38', '#050a16'));
    outline(context, cushion, metal, 2.5);
  },
});

/** Where a head would be. */
const hollow: Look = {
  width: 104,
  height: 104,
  draw(context) {
    fill(context, circle(52, 52, 49), '#050a16b8');
    // A dash and its gap take 15.4 units, and the circle is about 307.9 long, so 20 of them close
    // without a visible joint. Another radius needs another pattern.
    context.setLineDash([9, 6.4]);
    outline(context, circle(52, 52, 49), faint(gold.line, 0.7), 2);
  },
};

const readyLight: Look = soft({
  width: 320,
  height: 320,
  draw(context) {
    const light = glow(context, 160, 160, 160, [0.35, '#31f797e0'], [0.65, '#31f79750'], [1, '#31f79700']);
    fill(context, circle(160, 160, 160), light);
    fill(context, rays(160, 160, 160, 20), glow(context, 160, 160, 160, [0.4, '#d6ffe8b0'], [1, '#d6ffe800']));
  },
});

/**
 * Expects the origin in the middle of the table and the flattening scale already set. The steps
 * add up to one full turn, so the context ends as it was turned before.
 */
function paintInlay(context: Canvas, radius: number) {
  outline(context, circle(0, 0, radius - 70), faint(gold.line, 0.5), 3);
  outline(context, circle(0, 0, radius * 0.42), faint(gold.line, 0.35), 3);
  fill(context, rays(0, 0, radius - 70, 24), '#ffffff0d');
  for (let i = 0; i < MARKS; i++) {
    const isLarge = i % 5 === 0;
    // The diamond is drawn on the x axis, so its longer half points along the radius, towards the
    // rim.
    fill(context, diamond(radius - 40, 0, isLarge ? 19 : 9, isLarge ? 10 : 4), faint(gold.line, isLarge ? 0.85 : 0.45));
    context.rotate((2 * Math.PI) / MARKS);
  }
}

/** A round table with a golden rim, seen from above a chair. Its cloth has a colour for each end. */
const table = (left: Palette, right: Palette): Look => ({
  width: 1040,
  height: 440,
  sharpest: 1.5,
  draw(context, width) {
    const radius = width / 2 - 16;
    const top = circle(0, 0, radius);
    context.translate(width / 2, 192);
    // From here on heights are in flattened units. The radius of 504 becomes 184, so the top
    // reaches from 8 to 376; the side, 76 lower, ends near 404 and the shadow, 150 lower, near
    // 431, within the 440.
    context.scale(1, 0.365);
    fill(context, circle(0, 150, radius), glow(context, 0, 150, radius, [0.8, '#000000a0'], [1, '#00000000']));
    const side = slanted(context, -radius, 0, radius, 0, '#1c0f06', gold.dark, gold.deep, gold.dark, '#1c0f06');
    fill(context, circle(0, 76, radius), side);
    // The rectangle joins the upper and the lower circle into the side wall. It sets no fillStyle
    // of its own and takes the one the fill before it left on the context.
    context.fillRect(-radius, 0, 2 * radius, 76);
    outline(context, circle(0, 76, radius - 1), faint(gold.line, 0.45), 4);

    fill(context, top, slanted(context, -radius, 0, radius, 0, left[1], left[1], '#171233', right[1], right[1]));
    // With one palette for both ends, the dark middle of the gradient is painted over by an even
    // cloth. The test compares the arrays themselves, so the very same palette object has to be
    // passed twice.
    if (left === right) fill(context, top, left[1]);
    fill(context, top, glow(context, 0, 0, radius, [0, '#050a1630'], [0.6, '#050a1680'], [1, '#050a16d0']));
    outline(context, top, slanted(context, -radius, -radius, radius, radius, gold.deep, gold.light, gold.deep), 16);
    paintInlay(context, radius);
  },
});

/** The light in which one side sits. */
export const sideLight = ([light, body]: Palette): Look =>
  soft({
    width: 760,
    height: 620,
    draw(context, width, height) {
      const middle = width / 2;
      // Light and beams are drawn as circles 760 across and flattened to 620, so they just fill
      // the look.
      context.scale(1, height / width);
      const shine = glow(context, middle, middle, middle, [0, body], [0.5, faint(body, 0.6)], [1, faint(body, 0)]);
      fill(context, circle(middle, middle, middle), shine);
      const beams = glow(context, middle, middle, middle, [0.2, faint(light, 0.3)], [1, faint(light, 0)]);
      fill(context, rays(middle, middle, middle, 22), beams);
    },
  });

const emblem = (icon: Parameters<typeof paintIcon>[1]): Look => ({
  width: 170,
  height: 170,
  draw(context) {
    fill(context, circle(85, 85, 85), glow(context, 85, 85, 85, [0, '#ffe6ae60'], [1, '#ffe6ae00']));
    // The dark copy, shifted by 2 and 6, must come first to serve as the shadow.
    paintIcon(context, icon, 22, 26, 130, '#050a16b0');
    paintIcon(context, icon, 20, 20, 130, '#fff6dc', gold.line, gold.deep);
  },
});

/**
 * In the order of the names in the seat key: plain, blue, red.
 */
const sides = [violet, blue, crimson];

/** The furniture of a room. */
export const roomPictures: Families<Look> = below('kit/room', {
  'seat_{plain,blue,red}': (side) => throne(sides[side]),
  hollow: () => hollow,
  speaker: () => sign('megaphone'),
  host: () => sign('crown', 60, '#ffc046'),
  ready: () => stamp('已准备', green, 156, 52),
  readyLight: () => readyLight,
  table: () => table(violet, violet),
  tableOfSides: () => table(blue, crimson),
  'emblem_{duel,teams,forces,figures}': (n) =>
    emblem((['crossed-swords', 'crossed-axes', 'tower-flag', 'duality-mask'] as const)[n]),
  '{setting,cards,bosses,record,help}': (n) =>
    badge((['cog', 'card-random', 'daemon-skull', 'scroll-unfurled', 'rule-book'] as const)[n], 84),
});
