import type { SkeletonData } from '#engine';
import { thing } from '../draw/figures.ts';
import type { IconName } from '../draw/icon.ts';
import { pictureOf, soft } from '../draw/look.ts';
import { circle, faint, glow, outline, slanted } from '../draw/paint.ts';
import { gold, type Palette } from '../draw/palette.ts';
import { circleOfSigns, flash, ring, spark, spot, streak, sunburst } from './lights.ts';
import { assemble, type Move, type Part, shown } from './parts.ts';

/** The gate is open to so far from its middle. */
const RADIUS = 215;
const FULL_TURN = 2 * Math.PI;
const IDLE = 4;
const RUSH = 1.6;
/** When the light of the rush hides everything: the cards come behind it. */
const FLASH = 1.3;

/** Depth, darker towards the middle, in a golden ring. It grows only as it rushes by, when nobody sees its edges. */
const mouthOf = ([light, body, dark]: Palette) =>
  pictureOf(
    `light/mouth ${body}`,
    soft({
      width: 500,
      height: 500,
      draw(context) {
        const depth = glow(context, 250, 250, RADIUS, [0, '#04050c'], [0.35, dark], [0.8, body], [1, light]);
        context.fillStyle = depth;
        context.fill(circle(250, 250, RADIUS));
        outline(context, circle(250, 250, RADIUS + 9), gold.dark, 26);
        outline(
          context,
          circle(250, 250, RADIUS + 9),
          slanted(context, 40, 20, 440, 480, gold.light, gold.deep, gold.line, gold.dark, gold.line),
          20,
        );
        context.setLineDash([3, 21.44]);
        outline(context, circle(250, 250, RADIUS + 9), faint(gold.dark, 0.8), 10);
        context.setLineDash([]);
        outline(context, circle(250, 250, RADIUS - 2), faint(light, 0.9), 2);
      },
    }),
  );

const ARMS = 5;
/** Arms of light that wind into the middle. */
const vortex = pictureOf(
  'light/vortex',
  soft({
    width: 420,
    height: 420,
    draw(context) {
      context.translate(210, 210);
      for (let arm = 0; arm < ARMS; arm++) {
        const path = new Path2D();
        const at = (way: number, lag: number): [number, number] => {
          const turn = (arm / ARMS) * FULL_TURN + way * 3.9 + lag;
          return [Math.cos(turn) * 206 * (1 - way) ** 0.8, Math.sin(turn) * 206 * (1 - way) ** 0.8];
        };
        for (let way = 0; way <= 1; way += 0.04) path.lineTo(...at(way, 0));
        for (let way = 1; way >= 0; way -= 0.04) path.lineTo(...at(way, 0.5 * (1 - way) ** 0.4));
        context.fillStyle = glow(context, 0, 0, 206, [0, '#ffffff'], [0.3, '#ffffffb0'], [1, '#ffffff10']);
        context.fill(path);
      }
    },
  }),
);

type Layer = Part['layers'][number];
const light = (picture: Layer['picture'], tint: number, size: number, more: Partial<Layer> = {}): Layer => ({
  picture,
  tint,
  width: size,
  height: size,
  additive: true,
  ...more,
});

/** A layer that turns in the idle clips, and flies past the player in the rush. */
function passing(layer: Layer, turn: number, scale: number): Part {
  // biome-ignore format: a table of times
  const rush: Move = {
    scale: [[0, 1], [0.4, 0.9, 'sineInOut'], [FLASH, scale, 'sineIn'], [FLASH, 1]],
    angle: [0, turn * 2],
    opacity: [[0, 1], [FLASH - 0.25, 1], [FLASH, 0]],
  };
  return {
    layers: [layer],
    moves: {
      '*': [
        {
          angle: [
            [0, 0],
            [IDLE, turn, 'linear'],
          ],
        },
      ],
      guochang: [rush],
    },
  };
}

/** Rings out of the depth, one after the other, ever faster. */
function tunnel(tint: number): Part {
  const begins = [0.3, 0.48, 0.64, 0.78, 0.9, 1];
  // biome-ignore format: a table of times
  const rush = (begin: number, i: number): Move => ({
    scale: [[begin, 0.1], [begin + 0.55, 9, 'sineIn']],
    angle: [0, i % 2 ? 90 : -90],
    opacity: [[begin, 0], [begin + 0.12, 1], [begin + 0.4, 0.9], [begin + 0.55, 0]],
  });
  return {
    layers: begins.map((_, i) => light(i % 2 ? ring : circleOfSigns, i % 3 ? tint : 0xffffff, 300)),
    moves: { guochang: begins.map(rush) },
  };
}

/** Sparks that are drawn into the gate; in the rush they fly out of it. */
function drawnIn(tint: number): Part {
  const ways = Array.from({ length: 14 }, (_, i) => ((i * 0.618) % 1) * FULL_TURN);
  const idle = (way: number, i: number): Move => {
    const [x, y, far] = [Math.cos(way), Math.sin(way), 420 + (i % 3) * 50];
    const [begin, end] = [((i * 0.37) % 1) * (IDLE - 1.6), ((i * 0.37) % 1) * (IDLE - 1.6) + 1.6];
    // biome-ignore format: a table of times
    return {
      x: [[begin, x * far], [end, x * 60, 'sineIn']],
      y: [[begin, y * far], [end, y * 60, 'sineIn']],
      opacity: [[begin, 0], [begin + 0.4, 0.9], [end - 0.2, 0.8], [end, 0]],
      scale: [[begin, 1], [end, 0.3]],
    };
  };
  const rush = (way: number, i: number): Move => {
    const [x, y] = [Math.cos(way), Math.sin(way)];
    const [begin, end] = [0.25 + (i % 7) * 0.1, 0.75 + (i % 7) * 0.1];
    // biome-ignore format: a table of times
    return {
      x: [[begin, x * 30], [end, x * 1100, 'sineIn']],
      y: [[begin, y * 30], [end, y * 1100, 'sineIn']],
      opacity: [[begin, 0], [begin + 0.05, 1], [end - 0.05, 1], [end, 0]],
      scale: [[begin, 0.4], [end, 3, 'sineIn']],
    };
  };
  return {
    layers: ways.map((way, i) =>
      i % 2 ? light(spark, 0xffffff, 34) : light(streak, tint, 110, { height: 12, angle: (way * 180) / Math.PI }),
    ),
    moves: { '*': ways.map(idle), guochang: ways.map(rush) },
  };
}

/** Lies behind the gate, and stays behind the cards. */
function shine(tint: number): Part {
  // biome-ignore format: a table of times
  const rush: Move[] = [
    { scale: [[0, 1], [FLASH, 2.4, 'sineIn'], [RUSH, 1]], opacity: [[0, 0.5], [0.9, 1], [RUSH, 0.5]] },
    { scale: [[0, 1], [0.4, 0.7], [FLASH, 2], [RUSH, 1]], opacity: [[0, 0.6], [FLASH, 1], [RUSH, 0.5]] },
  ];
  return {
    layers: [light(sunburst, tint, 1100), light(spot, tint, 1000)],
    moves: {
      '*': [{ angle: [0, 22.5, 45], opacity: [0.45, 0.65, 0.45] }, { opacity: [0.5, 0.75, 0.5] }],
      guochang: rush,
    },
  };
}

/** At the end of the rush all is light. */
function dazzle(): Part {
  // biome-ignore format: a table of times
  const rush: Move[] = [
    { angle: [0, 60], scale: [[0.7, 0.2], [FLASH, 1.2, 'sineIn']], opacity: [[0.7, 0], [FLASH, 1], [RUSH, 0]] },
    { scale: [[0.9, 0.1], [FLASH, 1, 'sineIn']], opacity: [[0.9, 0], [FLASH - 0.05, 1], [FLASH + 0.04, 1], [RUSH, 0]] },
  ];
  return { layers: [light(flash, 0xffffff, 2400), light(spot, 0xffffff, 3600)], moves: { guochang: rush } };
}

/** Where heroes and cards are called: it waits, then the player rushes through it. */
export function gate(tint: number, palette: Palette, icon?: IconName): SkeletonData {
  // biome-ignore format: a table of times
  const passingSign: Move = {
    scale: [[0, 1], [0.4, 0.85], [1.1, 6, 'sineIn'], [1.1, 1]],
    opacity: [[0, 1], [0.7, 1], [1.1, 0]],
  };
  const sign = icon && shown(thing({ icon, palette }, 230), { '*': { y: [0, 12, 0] }, guochang: passingSign });
  return assemble(
    { daiji: IDLE, loop: IDLE, guochang: RUSH },
    shine(tint),
    passing(light(circleOfSigns, tint, 680), -60, 5),
    passing({ picture: mouthOf(palette), width: 500, height: 500 }, 0, 8),
    passing(light(vortex, tint, 2 * RADIUS - 6), 72, 8),
    passing(light(vortex, 0xffffff, RADIUS * 1.3, { opacity: 0.7 }), 144, 8),
    ...(sign ? [sign] : []),
    drawnIn(tint),
    tunnel(tint),
    dazzle(),
  );
}
