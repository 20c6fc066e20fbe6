// Where spirits are called, and the light in which each of them comes.
import type { SkeletonData } from '#engine';
import { circleOfSigns, edge, light, ring, shaft, spark, spot, streak, sunburst } from './lights.ts';
import { assemble, burst, inClips, lamp, type Move, type Part } from './parts.ts';

type Layer = Part['layers'][number];
const GHOST = 0x5ff2e0;
const LOOP = 4;

/** What comes with the flash, and then goes on by itself. */
const lasting = (layer: Layer, loop: Move, from = 1.7): Part => ({
  layers: [layer],
  moves: { animation: [{ scale: [from, 1], opacity: [0, loop.opacity ? 0.4 : 1] }], loop: [loop] },
});

/** Souls that rise out of the circle, each on its own way. */
function souls(): Part {
  const count = 16;
  const layers = Array.from({ length: count }, (_, i) =>
    i % 3 ? lamp(spark, i % 2 ? GHOST : 0xffffff, 26 + (i % 4) * 8) : lamp(streak, GHOST, 130, 10, { angle: 90 }),
  );
  const rising = (_: Layer, i: number): Move => {
    const x = (((i * 0.618) % 1) - 0.5) * 520;
    const begin = ((i * 0.37) % 1) * (LOOP - 2);
    // biome-ignore format: a table of times
    return {
      x: [[begin, x], [begin + 1, x * 0.82 + 18], [begin + 2, x * 0.55]],
      y: [[begin, -250], [begin + 2, 330, 'sineIn']],
      opacity: [[begin, 0], [begin + 0.35, 1], [begin + 1.5, 0.8], [begin + 2, 0]],
    };
  };
  return { layers, moves: { loop: layers.map(rising) } };
}

/** The circle: it flares up, and then spirits can be heard in it. */
export const summoningCircle = (): SkeletonData =>
  assemble(
    { animation: 0.8, loop: LOOP },
    lasting(lamp(sunburst, GHOST, 1150), { angle: [0, 22.5, 45], opacity: [0.3, 0.45, 0.3] }, 0.5),
    lasting(lamp(spot, light.violet, 1000), { opacity: [0.35, 0.55, 0.35] }, 0.4),
    lasting(lamp(circleOfSigns, GHOST, 640), { angle: [0, 60, 120] }),
    lasting(lamp(circleOfSigns, light.violet, 440), { angle: [0, -60, -120] }, 2.2),
    lasting(lamp(ring, 0xffffff, 290), { scale: [1, 1.05, 1], opacity: [0.4, 0.8, 0.4] }, 3),
    lasting(lamp(shaft, GHOST, 260, 900, { y: 130 }), { scaleX: [1, 1.3, 1], opacity: [0.2, 0.38, 0.2] }, 0.6),
    lasting(lamp(spot, GHOST, 360), { scale: [1, 1.2, 1], opacity: [0.3, 0.5, 0.3] }, 0.2),
    souls(),
    burst(GHOST, 760),
  );

/** What stays round the finer ones, as large as their card. */
function halo(tint: number): Part {
  const [width, height] = [194, 304];
  const picture = edge(width, height);
  return {
    layers: [lamp(spot, tint, 420, 520), lamp(picture, tint, picture.width, picture.height)],
    moves: inClips('animation', { opacity: [0, 0.3, 0.75, 0.6] }, { opacity: [0, 0, 1, 1] }),
  };
}

/** A pillar that strikes down where a spirit stands. `rank` is 0 for the most common, and 3 for the rarest. */
export function spiritArrival(rank: number): SkeletonData {
  const tint = [light.green, light.blue, light.violet, light.orange][rank];
  // biome-ignore format: a table of times
  const strike: Move[] = [
    { scaleX: [[0, 0.1], [0.14, 1.1, 'sineOut'], [0.7, 0.05]], opacity: [[0, 0], [0.08, 1], [0.4, 0.8], [0.7, 0]] },
    { scaleX: [[0, 0.1], [0.14, 1, 'sineOut'], [0.5, 0.05]], opacity: [[0, 0], [0.08, 1], [0.5, 0]] },
  ];
  const pillar: Part = {
    layers: [lamp(shaft, tint, 130 + 40 * rank, 900, { y: 170 }), lamp(shaft, 0xffffff, 60, 900, { y: 170 })],
    moves: { animation: strike },
  };
  const crown: Part = {
    layers: [lamp(sunburst, tint, 760)],
    moves: { animation: [{ angle: [0, 60], scale: [0.3, 1, 1.1], opacity: [0, 1, 0.7, 0] }] },
  };
  return assemble(
    { animation: 0.8 },
    ...(rank > 1 ? [halo(tint)] : []),
    ...(rank > 2 ? [crown] : []),
    pillar,
    burst(tint, 400 + 60 * rank),
  );
}
