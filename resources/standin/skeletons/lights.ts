import { type Color, parseColor } from '#src/engine/core/color.ts';
import { type Look, pictureOf, soft } from '../draw/look.ts';
import { chamfered, circle, glow, outline, rays, slanted } from '../draw/paint.ts';

/** The colours that lights are tinted with. */
export const light = {
  gold: 0xffc95a,
  blue: 0x5aa8ff,
  violet: 0xb47aff,
  green: 0x4df09a,
  red: 0xff5a4a,
  white: 0xdfeaff,
  orange: 0xff9a3c,
};
/** The light of something painted in "#rrggbb". */
export const tintOf = (color: string): Color => parseColor(color) ?? light.white;

// White, so that each figure tints them; added to what lies behind, they become its light.

/** Shown as large as the screen, it would take longer to paint than a frame lasts. */
const square = (size: number, draw: Look['draw'], sharpest = 2) => soft({ width: size, height: size, draw }, sharpest);

/** A soft spot. */
export const spot = pictureOf(
  'light/spot',
  square(
    200,
    (context) => {
      context.fillStyle = glow(
        context,
        100,
        100,
        100,
        [0, '#ffffff'],
        [0.25, '#ffffff99'],
        [0.6, '#ffffff2a'],
        [1, '#ffffff00'],
      );
      context.fillRect(0, 0, 200, 200);
    },
    1,
  ),
);

export const ring = pictureOf(
  'light/ring',
  square(200, (context) => {
    for (const [width, color] of [
      [18, '#ffffff18'],
      [10, '#ffffff30'],
      [4, '#ffffffff'],
    ] as const) {
      outline(context, circle(100, 100, 88), color, width);
    }
  }),
);

/** A ring of runes and marks, made to turn. */
export const circleOfSigns = pictureOf(
  'light/circle',
  square(400, (context) => {
    outline(context, circle(200, 200, 190), '#ffffffe0', 3);
    outline(context, circle(200, 200, 150), '#ffffffa0', 2);
    context.setLineDash([4, 16]);
    outline(context, circle(200, 200, 171), '#ffffffd0', 22);
    context.setLineDash([]);
    for (const turn of [0, 60]) {
      context.save();
      context.translate(200, 200);
      context.rotate((turn * Math.PI) / 180);
      const triangle = new Path2D();
      for (let i = 0; i < 3; i++)
        triangle.lineTo(150 * Math.sin((i * 2 * Math.PI) / 3), -150 * Math.cos((i * 2 * Math.PI) / 3));
      triangle.closePath();
      outline(context, triangle, '#ffffff90', 2);
      context.restore();
    }
  }),
);

const drawRays: Look['draw'] = (context) => {
  context.fillStyle = glow(context, 300, 300, 300, [0, '#ffffffd0'], [0.5, '#ffffff50'], [1, '#ffffff00']);
  context.fill(rays(300, 300, 300, 16));
};
export const sunburst = pictureOf('light/rays', square(600, drawRays, 1));
/** The same for a moment, in which nobody sees how coarse it is. */
export const flash = pictureOf('light/flash', square(600, drawRays, 0.5));

/** A star of four points. */
export const spark = pictureOf(
  'light/spark',
  square(60, (context) => {
    const star = new Path2D();
    star.moveTo(30, 0);
    star.quadraticCurveTo(32, 28, 60, 30);
    star.quadraticCurveTo(32, 32, 30, 60);
    star.quadraticCurveTo(28, 32, 0, 30);
    star.quadraticCurveTo(28, 28, 30, 0);
    context.fillStyle = glow(context, 30, 30, 30, [0, '#ffffff'], [1, '#ffffff80']);
    context.fill(star);
  }),
);

/** A blade of light, from left to right. */
export const streak = pictureOf('light/streak', {
  width: 400,
  height: 40,
  draw(context) {
    const blade = new Path2D();
    blade.moveTo(0, 20);
    blade.quadraticCurveTo(200, 2, 400, 20);
    blade.quadraticCurveTo(200, 38, 0, 20);
    context.fillStyle = slanted(context, 0, 0, 400, 0, '#ffffff00', '#ffffffc0', '#ffffff', '#ffffffc0', '#ffffff00');
    context.fill(blade);
  },
});

/** A leaning band, as light runs over metal. */
export const sheen = pictureOf('light/sheen', {
  width: 200,
  height: 300,
  draw(context) {
    context.transform(1, 0, -0.3, 1, 90, 0);
    context.fillStyle = slanted(context, 0, 0, 110, 0, '#ffffff00', '#ffffff60', '#ffffffc0', '#ffffff60', '#ffffff00');
    context.fillRect(0, 0, 110, 300);
  },
});

const upright = (foot: string) =>
  soft(
    {
      width: 160,
      height: 500,
      draw(context, width, height) {
        context.fillStyle = slanted(
          context,
          0,
          0,
          width,
          0,
          '#ffffff00',
          '#ffffff70',
          '#ffffffe0',
          '#ffffff70',
          '#ffffff00',
        );
        context.fillRect(0, 0, width, height);
        context.globalCompositeOperation = 'destination-in';
        context.fillStyle = slanted(context, 0, 0, 0, height, '#ffffff00', '#ffffff', '#ffffff', foot);
        context.fillRect(0, 0, width, height);
      },
    },
    0.5,
  );
/** A column that stands on the ground. */
export const column = pictureOf('light/column', upright('#ffffff30'));
/** A column that hangs in the air. */
export const shaft = pictureOf('light/shaft', upright('#ffffff00'));

const edges = new Map<string, ReturnType<typeof pictureOf>>();
/** Light along the edge of a box. */
export function edge(width: number, height: number) {
  const name = `light/edge ${width} ${height}`;
  const known = edges.get(name);
  if (known) return known;
  const room = 14;
  const look: Look = {
    width: width + 2 * room,
    height: height + 2 * room,
    draw(context) {
      const box = chamfered(room, room, width, height, Math.min(width, height) / 14);
      for (const [thick, color] of [
        [26, '#ffffff12'],
        [16, '#ffffff26'],
        [8, '#ffffff50'],
        [3, '#ffffff'],
      ] as const) {
        outline(context, box, color, thick);
      }
    },
  };
  const picture = pictureOf(name, look);
  edges.set(name, picture);
  return picture;
}

const faces = new Map<string, ReturnType<typeof pictureOf>>();
/** A card that is all light. */
export function faceOfLight(width: number, height: number) {
  const name = `light/face ${width} ${height}`;
  const draw: Look['draw'] = (context) => {
    context.fillStyle = slanted(context, 0, 0, width, height, '#ffffff', '#fff2cc', '#ffffff');
    context.fill(chamfered(1, 1, width - 2, height - 2, width / 14));
  };
  const known = faces.get(name) ?? pictureOf(name, { width, height, draw });
  faces.set(name, known);
  return known;
}
