/*
 * Composes large backdrops and the framed pictures that are pressed or read. Backdrops all go
 * through `paintLandscape`, which takes its colours either from a named scenery or from a figure's
 * palette. Tiles all go through `tileWith`, which owns clip, light, foot and frame and leaves the
 * room above the foot to a callback. Both paint from back to front, and each `Look` does its
 * painting only when its `draw` is called.
 */
import { evenNumbers } from '../numbers.ts';
import type { Subject } from './figures.ts';
import { paintFigure } from './frames.ts';
import type { IconName } from './icon.ts';
import { caption, type Look } from './look.ts';
import { type Canvas, chamfered, faint, fill, glow, outline, rays, slanted, vertical } from './paint.ts';
import { gold, type Palette } from './palette.ts';

export const WIDTH = 2000;
export const HEIGHT = 900;

type Scenery = {
  /** From the top of the sky to the horizon. */
  sky: readonly [string, string, string];
  /**
   * Without it there are no rays and no glow, and a temple takes its light from the last sky
   * colour.
   */
  halo?: string;
  ground: string;
  temple?: boolean;
  seed: number;
};
/**
 * Colours must be plain "#rrggbb", since `faint` appends the opacity to them. `satisfies` checks
 * each entry but keeps the keys, from which `SceneryName` is made.
 */
const sceneries = {
  night: { sky: ['#070d22', '#16305f', '#4b6fa8'], halo: '#ffe2a6', ground: '#060b18', temple: true, seed: 7 },
  dusk: { sky: ['#12060f', '#3a1524', '#8a4238'], halo: '#ffb87a', ground: '#12070c', seed: 11 },
  dawn: { sky: ['#171a3a', '#6a4c52', '#d9a25c'], halo: '#fff0c0', ground: '#1a1210', temple: true, seed: 5 },
  mist: { sky: ['#120c26', '#392a60', '#7f68ae'], halo: '#e6d4ff', ground: '#0c0818', seed: 17 },
  deep: { sky: ['#050a18', '#0d1d3e', '#1f3a68'], ground: '#040812', seed: 21 },
} as const satisfies Record<string, Scenery>;
type SceneryName = keyof typeof sceneries;

/** A mountain line across the picture, by halving its pieces again and again. */
function ridge(next: () => number, width: number, height: number, base: number, rise: number): Path2D {
  // Must be a power of two, so that halving the step always lands on whole indexes.
  const count = 256;
  const heights = new Array<number>(count + 1).fill(0);
  for (let step = count, range = rise; step > 1; step /= 2, range *= 0.5) {
    for (let i = step / 2; i < count; i += step) {
      // Each middle point takes the mean of two neighbours that earlier rounds have settled, plus
      // a shift that halves from round to round. With a rise of 270 and `next()` at 0.92 the first
      // one, at 128, gets 0 + 0.5 * 270 = 135. Taking 0.42 rather than 0.5 leans the line upwards.
      // Both ends stay at 0.
      heights[i] = (heights[i - step / 2] + heights[i + step / 2]) / 2 + (next() - 0.42) * range;
    }
  }
  const path = new Path2D();
  // Starts and ends at the bottom corners, so that filling closes the mountain along the lower
  // edge.
  path.moveTo(0, height);
  heights.forEach((up, i) => {
    path.lineTo((i / count) * width, base - up);
  });
  path.lineTo(width, height);
  return path;
}

function paintTemple(
  context: Canvas,
  x: number,
  y: number,
  height: number,
  [dark, lit]: readonly string[],
  halo: string,
) {
  const wall = vertical(context, y, y + height, lit, dark);
  for (const at of [-150, -90, -30, 30, 90, 150]) {
    context.fillStyle = wall;
    context.fillRect(x + at - 13, y, 26, height);
    context.fillRect(x + at - 19, y - 10, 38, 10);
    context.fillRect(x + at - 17, y + height - 8, 34, 8);
    context.fillStyle = faint(halo, 0.16);
    // A strip of light on the side that faces the middle. At -30 the column spans -43 to -17 and
    // the strip -20 to -17; at 30 it spans 17 to 20.
    context.fillRect(x + at - Math.sign(at) * 13 - (at > 0 ? 0 : 3), y, 3, height);
  }
  const roof = new Path2D();
  roof.moveTo(x - 200, y - 10);
  roof.lineTo(x, y - 96);
  roof.lineTo(x + 200, y - 10);
  roof.closePath();
  fill(context, roof, vertical(context, y - 96, y, lit, dark));
  outline(context, roof, faint(halo, 0.4), 1.5);
  context.fillStyle = dark;
  [400, 460, 530].forEach((width, i) => {
    // Each step is 15 high but only 14 below the last, so no seam shows between them.
    context.fillRect(x - width / 2, y + height + i * 14, width, 15);
  });
  context.fillStyle = faint(halo, 0.18);
  [400, 460, 530].forEach((width, i) => {
    context.fillRect(x - width / 2, y + height + i * 14, width, 1.5);
  });
}

/** Sky, halo, mountains and mist: what matters lies in the middle. */
function paintLandscape(context: Canvas, width: number, height: number, { sky, halo, ground, temple, seed }: Scenery) {
  // One source serves the stars and then the three ridges. Another number of stars, or another
  // order of these steps, would therefore change the mountains of every scenery.
  const next = evenNumbers(seed);
  const [x, y] = [width / 2, height * 0.42];
  context.fillStyle = vertical(context, 0, height * 0.85, ...sky);
  context.fillRect(0, 0, width, height);
  for (let i = 0; i < 170; i++) {
    context.fillStyle = faint('#ffffff', 0.15 + next() * 0.7);
    const size = 0.8 + next() ** 3 * 2;
    context.fillRect(next() * width, next() * height * 0.55, size, size);
  }
  if (halo) {
    const light = glow(
      context,
      x,
      y,
      width / 2,
      [0, faint(halo, 0.12)],
      [0.6, faint(halo, 0.035)],
      [1, faint(halo, 0)],
    );
    fill(context, rays(x, y, width / 2, 18), light);
    const radius = height * 0.62;
    context.fillStyle = glow(
      context,
      x,
      y,
      radius,
      [0, faint(halo, 0.95)],
      [0.13, faint(halo, 0.62)],
      [0.4, faint(halo, 0.2)],
      [1, faint(halo, 0)],
    );
    context.fillRect(x - radius, y - radius, radius * 2, radius * 2);
  }
  // The farthest ridge is translucent, so the halo shines through it. The next two stand lower and
  // are opaque, which gives the depth.
  fill(
    context,
    ridge(next, width, height, height * 0.64, height * 0.3),
    vertical(context, height * 0.4, height * 0.85, faint(sky[2], 0.75), faint(sky[2], 0.25)),
  );
  fill(
    context,
    ridge(next, width, height, height * 0.74, height * 0.27),
    vertical(context, height * 0.5, height * 0.95, sky[1], sky[0]),
  );
  // Stands between the second and the third ridge. At a height of 900 its columns end at 666, the
  // base line of the ridge behind, and the mist and the front ridge come after it to veil its
  // steps.
  if (temple) paintTemple(context, x, height * 0.5, height * 0.24, [sky[0], sky[1]], halo ?? sky[2]);
  paintMist(context, x, height * 0.8, width * 0.62, 60, sky[2]);
  fill(
    context,
    ridge(next, width, height, height * 0.88, height * 0.1),
    vertical(context, height * 0.8, height, ground, '#02040b'),
  );
  context.fillStyle = glow(
    context,
    x,
    height * 0.45,
    width * 0.62,
    [0.3, '#02040b00'],
    [0.6, '#02040b40'],
    [1, '#02040bd8'],
  );
  context.fillRect(0, 0, width, height);
}

function paintMist(context: Canvas, x: number, y: number, reach: number, depth: number, color: string) {
  context.save();
  context.translate(x, y);
  // A radial gradient is round, so the space is flattened instead: with a reach of 1240 and a
  // depth of 60 the circle becomes a low, wide ellipse. Restoring keeps this from bending what
  // follows.
  context.scale(1, depth / reach);
  context.fillStyle = glow(
    context,
    0,
    0,
    reach,
    [0, faint(color, 0.5)],
    [0.6, faint(color, 0.2)],
    [1, faint(color, 0)],
  );
  context.fillRect(-reach, -reach, reach * 2, reach * 2);
  context.restore();
}

/** A whole backdrop. */
export const scene = (name: SceneryName, width = WIDTH, height = HEIGHT): Look => ({
  width,
  height,
  draw(context) {
    // The landscape has parts of fixed size, such as temple and mist, so it is laid out 2000 wide
    // and scaled. For 1000 by 600 the scale is 0.5 and the layout 2000 by 1200: the proportions
    // across stay, only the height differs.
    context.scale(width / WIDTH, width / WIDTH);
    paintLandscape(context, WIDTH, (height / width) * WIDTH, sceneries[name]);
  },
});

/** A backdrop in the colours of a figure, which stands large in its middle. */
export const sceneOf = ({ palette, icon }: { palette: Palette; icon?: IconName }, seed: number): Look => ({
  width: WIDTH,
  height: HEIGHT,
  draw(context) {
    const [light, body, dark] = palette;
    // The palette is turned round for the sky: dark above, body at the horizon, and light for the
    // halo behind the figure.
    paintLandscape(context, WIDTH, HEIGHT, { sky: ['#060a16', dark, body], halo: light, ground: '#050810', seed });
    if (icon) paintFigure(context, icon, WIDTH / 2 - 390, HEIGHT / 2 - 400, 780, palette);
  },
});

/**
 * The width limits the foot of tall tiles: 300 by 200 gives 56 from the height, 200 by 600 gives
 * 72 from the width.
 */
const footOf = (width: number, height: number) => Math.min(height * 0.28, width * 0.36);

/** A picture to press: ways to play, lands. Its name belongs on the dark foot. */
export const tile = ({ icon, palette }: Subject, width: number, height: number, foot = footOf(width, height)): Look =>
  tileWith(
    (context, room) => {
      // The smaller limit wins, so the figure fits both ways. For 300 by 200 the room is 144 and
      // the size min(216, 120.96) = 120.96.
      const size = Math.min(width * 0.72, room * 0.84);
      paintFigure(context, icon, (width - size) / 2, (room - size) / 2 + 2, size, palette);
    },
    palette,
    width,
    height,
    foot,
  );

/** The same with anything else above its foot: `paint` is told the height of that room. */
export const tileWith = (
  paint: (context: Canvas, room: number) => void,
  [light, body, dark]: Palette,
  width: number,
  height: number,
  foot: number,
): Look => ({
  width,
  height,
  draw(context) {
    const corner = Math.max(10, width / 22);
    const box = chamfered(2, 2, width - 4, height - 4, corner);
    const room = height - foot;
    context.save();
    context.clip(box);
    context.fillStyle = slanted(context, 0, 0, width * 0.5, height, body, dark);
    context.fillRect(0, 0, width, height);
    context.fillStyle = glow(
      context,
      width / 2,
      room * 0.48,
      width * 0.8,
      [0, faint(light, 0.6)],
      [0.5, faint(body, 0.35)],
      [1, faint(body, 0)],
    );
    context.fillRect(0, 0, width, height);
    fill(context, rays(width / 2, room * 0.48, height, 18), '#ffffff12');
    // Runs inside the clip and before the foot, so whatever `paint` lets hang too low is covered
    // by the foot and cut at the frame.
    paint(context, room);
    if (foot) {
      context.fillStyle = vertical(context, room, height, '#0a1224d8', '#050a16f0');
      context.fillRect(0, room, width, foot);
      context.fillStyle = slanted(context, 0, 0, width, 0, faint(gold.line, 0), gold.line, faint(gold.line, 0));
      context.fillRect(0, room, width, 1.5);
    }
    context.restore();
    // Only after the clip is gone, which would cut off the outer half of the line. The box is
    // inset by 2 to leave room for that half.
    outline(context, box, vertical(context, 0, height, gold.light, gold.line, gold.deep), 2.5);
    outline(context, chamfered(9, 9, width - 18, height - 18, corner - 3), '#ffffff2e');
  },
});

/** A tile with its name; without one it has no foot. */
export function namedTile(name: string, subject: Subject, width: number, height: number): Look {
  // Still needed for the caption when the name is empty and the tile itself gets a foot of 0. For
  // 300 by 200 the caption's offset is 28 - 100 + 4 = -68: the 72 from the tile's middle to the
  // foot's middle, less 4, with the sign turned.
  const foot = footOf(width, height);
  return {
    ...tile(subject, width, height, name ? foot : 0),
    captions: caption(name, foot / 2 - height / 2 + 4, Math.min(foot * 0.42, 44), {
      color: '#ffe9b8',
      maxWidth: width * 0.84,
    }),
  };
}

/** A piece of news: its figure on the left, two lines on the right. */
export const poster = ({ icon, palette }: Subject, title: string, line: string): Look => ({
  width: 420,
  height: 150,
  captions: [
    ...caption(title, 18, 38, { x: 76, color: '#ffe9b8', maxWidth: 230 }),
    ...caption(line, -30, 20, { x: 76, color: palette[0], maxWidth: 230 }),
  ],
  draw(context, width, height) {
    const [light, body, dark] = palette;
    const box = chamfered(2, 2, width - 4, height - 4, 12);
    // The middle of the figure, shared by glow and rays; 56 below is half of its 112.
    const [x, y] = [90, height / 2];
    context.save();
    context.clip(box);
    fill(context, box, slanted(context, 0, 0, width, 0, body, dark, '#0a1224'));
    fill(context, box, glow(context, x, y, 130, [0, faint(light, 0.55)], [1, faint(light, 0)]));
    fill(context, rays(x, y, width, 18), glow(context, x, y, 300, [0, '#ffffff26'], [1, '#ffffff00']));
    paintFigure(context, icon, x - 56, y - 56, 112, palette);
    // Runs from 180 to 392, so its middle is 286, which is the picture's middle of 210 plus the 76
    // given to both captions.
    context.fillStyle = slanted(context, 180, 0, 392, 0, faint(gold.line, 0), gold.line, faint(gold.line, 0));
    context.fillRect(180, 86, 212, 1.2);
    context.restore();
    outline(context, box, vertical(context, 0, height, gold.light, gold.line, gold.deep), 2.5);
    outline(context, chamfered(9, 9, width - 18, height - 18, 9), '#ffffff2e');
  },
});
