// How drawn cards come, turn over and show what they are worth.
import type { SkeletonData } from '#engine';
import { cardBack, thing } from '../draw/figures.ts';
import { type Palette, palettes } from '../draw/palette.ts';
import { column, faceOfLight, light, ring, spark, spot, streak, sunburst } from './lights.ts';
import { assemble, breathingEdge, burst, edged, glowing, inClips, type Move, type Part, shown } from './parts.ts';

type Back = { palette: Palette; width: number; height: number };
/** As they lie in their places. */
export const HERO_BACK: Back = { palette: palettes.blue, width: 186, height: 260 };
export const CARD_BACK: Back = { palette: palettes.gold, width: 183, height: 246 };
const backOf = ({ palette, width, height }: Back) => cardBack(palette, width, height, 'laurel-crown');

/** A back that betrays its front. */
export const glowingBack = (tint: number, palette: Palette, { width, height }: Back): SkeletonData =>
  assemble(
    { animation: 1.6 },
    glowing(tint, width * 1.9, '*', height * 1.8),
    shown(backOf({ palette, width, height })),
    edged(tint, width, height),
  );

/** The cards move by themselves: here is the light out of which they come. */
export function dealt(): SkeletonData {
  // biome-ignore format: a table of times
  const moves: Move[] = [
    { scale: [[0, 0.3], [0.24, 1], [0.7, 1.6]], opacity: [[0, 0], [0.2, 1], [0.7, 0]] },
    { scale: [[0.2, 0.4], [0.7, 3.4, 'sineOut']], opacity: [[0.19, 0], [0.2, 1], [0.7, 0]] },
  ];
  const layers = [
    { picture: spot, tint: light.gold, additive: true, width: 620, height: 620 },
    { picture: ring, tint: light.white, additive: true, width: 300, height: 300 },
  ];
  return assemble({ jieguo: 1.5 }, { layers, moves: { jieguo: moves } });
}

/** The back gathers weight and turns away in the first third; out of the same turn comes a face of light, and lands. */
export function turned(back: Back, tint: number): SkeletonData {
  const { width, height } = back;
  // biome-ignore format: a table of times
  const away: Move = {
    scaleX: [[0, 1], [0.1, 1.05], [0.3, 0, 'sineIn']],
    scaleY: [[0, 1], [0.1, 1.05], [0.3, 1.2, 'sineIn']],
    angle: [[0, 0], [0.1, -3], [0.3, 4, 'sineIn']],
    opacity: [[0, 1], [0.3, 1], [0.3, 0]],
  };
  // biome-ignore format: a table of times
  const moves: Move[] = [
    {
      scaleX: [[0.3, 0], [0.4, 1.14, 'sineOut'], [0.5, 1]],
      scaleY: [[0.3, 1.2], [0.4, 1.14], [0.5, 1]],
      opacity: [[0.28, 0], [0.3, 1], [0.4, 0.75], [0.62, 0]],
    },
    { scale: [[0.48, 0.7], [0.85, 1.7, 'sineOut']], opacity: [[0.47, 0], [0.5, 0.8], [0.85, 0]] },
  ];
  const layers = [
    { picture: faceOfLight(width, height), tint: 0xe8dcc8, additive: true, width, height },
    { picture: ring, tint, additive: true, width: 300, height: 300 },
  ];
  return assemble({ fanka: 0.9 }, shown(backOf(back), { fanka: away }), { layers, moves: { fanka: moves } });
}

export const cardEdge = (tint: number) => assemble({ animation: 2.4 }, edged(tint, 180, 246));

/** Nobody takes it for another: a crown, wings of light, and embers that rise from below. */
export function legendEdge(width: number, height: number): SkeletonData {
  const embers = Array.from({ length: 9 }, (_, i) => ((i * 0.618) % 1) * width - width / 2);
  // biome-ignore format: a table of times
  const rising = (begin: number): Move => ({
    y: [[begin, -height / 2], [begin + 1, height / 2 + 60, 'sineOut']],
    opacity: [[begin, 0], [begin + 0.15, 1], [begin + 0.7, 0.9], [begin + 1, 0]],
  });
  const wings: Part = {
    layers: [-1, 1].map((side) => ({
      picture: streak,
      tint: light.gold,
      additive: true,
      width: 170,
      height: 22,
      x: side * 62,
      y: height / 2 + 4,
      angle: side * 14,
    })),
    moves: inClips('biankuang', { opacity: [0.6, 1, 0.6] }, { opacity: [0.6, 1, 0.6] }),
  };
  // The same picture as the inner edge: another would have to be painted in the frame of the reveal.
  const { layers: rim, moves } = breathingEdge(light.red, width, height);
  return assemble(
    { biankuang: 2.4 },
    { layers: rim.map((layer) => ({ ...layer, scaleX: 1.08, scaleY: 1.06 })), moves },
    edged(light.gold, width, height),
    {
      layers: embers.map((x) => ({ picture: spark, tint: light.gold, additive: true, width: 26, height: 26, x })),
      moves: inClips('biankuang', ...embers.map((_, i) => rising(((i * 0.37) % 1) * 1.4))),
    },
    wings,
    shown(
      thing({ icon: 'queen-crown', palette: palettes.orange }, 76),
      { '*': { y: [0, 4, 0] } },
      { y: height / 2 + 14 },
    ),
  );
}

/** The moment in which the rarest show themselves: a column of light, then rays in which the card is seen. */
export function crowned(): SkeletonData {
  // biome-ignore format: a table of times
  const moves: Move[] = [
    { scaleX: [[0, 0.1], [0.25, 1.2, 'sineOut'], [0.8, 0.1]], opacity: [[0, 0], [0.1, 1], [0.4, 0.8], [0.8, 0]] },
    { angle: [0, 50], scale: [[0, 0.3], [0.4, 1, 'sineOut']], opacity: [[0, 0], [0.12, 1], [0.45, 0.5], [1.2, 0]] },
  ];
  const layers = [
    { picture: column, tint: light.gold, additive: true, width: 300, height: 1100, y: 120 },
    { picture: sunburst, tint: light.gold, additive: true, width: 900, height: 900 },
  ];
  return assemble({ chaoxiyou: 1.2 }, { layers, moves: { chaoxiyou: moves } }, burst(light.orange, 520, 'chaoxiyou'));
}
