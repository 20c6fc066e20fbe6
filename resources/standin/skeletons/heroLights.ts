// What lies on a hero's card. His art is bright, so these are painted over it: added light would only turn white.
import { type Look, pictureOf } from '../draw/look.ts';
import { chamfered, circle, faint, fill, glow, outline } from '../draw/paint.ts';
import { ink } from '../draw/palette.ts';
import { spot } from './lights.ts';
import { inClips, type Move, type Part, shown } from './parts.ts';

const [WIDTH, HEIGHT] = [191, 266];
/** Round the card, for what shines beyond it. */
const ROOM = 44;

const cardShape = (grown = 0) => chamfered(ROOM - grown, ROOM - grown, WIDTH + 2 * grown, HEIGHT + 2 * grown, 14);
const roundCard = (draw: Look['draw']): Look => ({ width: WIDTH + 2 * ROOM, height: HEIGHT + 2 * ROOM, draw });

export const heroHalo = pictureOf(
  'light/heroHalo',
  roundCard((context) => {
    context.lineJoin = 'round';
    for (let i = 1; i <= 14; i++) outline(context, cardShape(2 + i), faint('#ffffff', 0.15 - i / 105), 2 * i);
    outline(context, cardShape(3), '#ffffff', 6);
  }),
);

/** Thick towards the edge, clear in the middle. */
export const heroVeil = pictureOf(
  'light/heroVeil',
  roundCard((context, width, height) => {
    context.fillStyle = glow(context, width / 2, height / 2, 150, [0, '#ffffff50'], [0.5, '#ffffff88'], [1, '#ffffff']);
    context.fill(cardShape());
  }),
);

const corners = pictureOf(
  'light/heroCorners',
  roundCard((context, width, height) => {
    const path = new Path2D();
    for (const [x, dx] of [
      [ROOM - 16, 44],
      [width - ROOM + 16, -44],
    ]) {
      for (const [y, dy] of [
        [ROOM - 8, 44],
        [height - ROOM + 8, -44],
      ]) {
        path.moveTo(x + dx, y);
        path.lineTo(x, y);
        path.lineTo(x, y + dy);
      }
    }
    outline(context, path, ink, 12);
    outline(context, path, '#ffffff', 7);
  }),
);

const sights = pictureOf('light/sights', {
  width: 120,
  height: 120,
  draw(context) {
    const path = new Path2D('M60 3V38M60 82V117M3 60H38M82 60H117');
    path.addPath(circle(60, 60, 40));
    path.addPath(circle(60, 60, 3));
    outline(context, path, ink, 11);
    outline(context, path, '#ffffff', 6);
  },
});

/** A band of colour that beats round the card. */
export const haloed = (tint: number, clips = '*', move: Move = { opacity: [0.7, 1, 0.7] }): Part => ({
  layers: [{ picture: heroHalo, tint }],
  moves: inClips(clips, move),
});

/** Four corners that close in on the card. */
export const cornered = (tint: number, clips = '*'): Part => ({
  layers: [{ picture: corners, tint }],
  moves: inClips(clips, { scale: [1.04, 0.98, 1.04] }),
});

export const aimedAt = (tint: number, clips: string): Part => ({
  layers: [
    { picture: spot, tint: 0x05060f, y: 24, width: 260, height: 260 },
    { picture: sights, tint, y: 24, width: 88, height: 88 },
  ],
  moves: inClips(clips, {}, { angle: [0, 90], scale: [1, 1.08, 1] }),
});

/** The whole card takes a colour for a moment. */
export const flushed = (tint: number): Part => ({
  layers: [{ picture: heroVeil, tint }],
  moves: inClips('*', { opacity: [0.75, 0.45, 0.15, 0] }),
});

/** Darkens the art behind something that must stand out from it. */
export const shaded = (size: number, clips = '*'): Part => ({
  layers: [{ picture: spot, tint: 0x05060f, width: size, height: size }],
  moves: inClips(clips, { opacity: [0, 1, 1, 0] }),
});

const bolt = pictureOf('light/bolt', {
  width: 200,
  height: 500,
  draw(context) {
    const path = new Path2D('M104 12h40l-38 122 34-8-46 132 32-6-60 238 24-202-32 6 36-126-32 6z');
    context.lineJoin = 'round';
    for (let i = 1; i <= 8; i++) outline(context, path, '#4a9cff26', 3 * i);
    fill(context, path, '#ffffff');
  },
});

/** A bolt that flickers from one side to the other. */
export const lightning = (x: number, height: number): Part => ({
  layers: [-7, 9].map((lean) => ({ picture: bolt, x, width: height * 0.4, height, angle: lean - x / 25 })),
  moves: inClips('*', { opacity: [1, 1, 0.1, 1, 0.5, 0] }, { opacity: [0, 0.2, 1, 0.1, 0.8, 0] }),
});

const CRACKS = 9;
/** Breaks that run outwards from the middle. */
const cracks = (reach: number): Look =>
  roundCard((context, width, height) => {
    const path = new Path2D();
    for (let i = 0; i < CRACKS; i++) {
      path.moveTo(width / 2, height / 2);
      for (let step = 1; step * 22 <= reach; step++) {
        const turn = (i / CRACKS) * 2 * Math.PI + Math.sin(i * 7 + step * 2.4) * (0.3 / step);
        path.lineTo(width / 2 + Math.cos(turn) * step * 22, height / 2 + Math.sin(turn) * step * 22);
      }
    }
    context.clip(cardShape());
    outline(context, path, '#ffb85a70', 10);
    outline(context, path, ink, 5);
    outline(context, path, '#fff2c8', 1.5);
  });

export const cracking = (): Part[] =>
  [50, 100, 180].map((reach, i) =>
    shown(cracks(reach), {
      '*': {
        opacity: [
          [0.28 * i, 0],
          [0.28 * i + 0.04, 1],
        ],
      },
    }),
  );
