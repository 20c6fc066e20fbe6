import type { SkeletonData } from '#engine';
import type { Families } from '../families.ts';
import { light, spark } from './lights.ts';
import { assemble, burst, type Part, shining } from './parts.ts';

/** One round of a spark: it rises while it is seen, and sinks back unseen. */
const BRIGHTNESS = [0, 0.6, 1, 0.6, 0, 0, 0, 0];
const HEIGHTS = [0, 0.25, 0.5, 0.75, 1, 0.75, 0.5, 0.25];
/** Steps of this angle spread points evenly over a disc. */
const GOLDEN_TURN = 2.4;

/** Sparks all over an oval, each at another point of its round. */
function twinkling(count: number, width: number, height: number, size: number): Part {
  const sparks = Array.from({ length: count }, (_, i) => i);
  const from = (round: number[], start: number) => [...round, 0].map((_, at) => round[(start + at) % round.length]);
  const moves = sparks.map((i) => {
    const reach = Math.sqrt((i + 3) / (count + 3)) / 2;
    const [x, y] = [Math.cos(i * GOLDEN_TURN) * reach * width, Math.sin(i * GOLDEN_TURN) * reach * height];
    const brightness = from(BRIGHTNESS, i);
    return { x: [x], y: from(HEIGHTS, i).map((share) => y + share * size), opacity: brightness, scale: brightness };
  });
  const layers = sparks.map((i) => {
    const side = size * (1 - (i % 3) / 4);
    return { picture: spark, tint: i % 4 ? light.gold : light.white, width: side, height: side, additive: true };
  });
  return { layers, moves: { '*': moves } };
}

/** The lights in which gains are shown. */
export const rewardSkeletons: Families<SkeletonData> = {
  'UI/reward/congratulation': () => assemble({ animation: 4 }, shining(0x7a5e28, 540), twinkling(28, 700, 340, 38)),
  'UI/reward/sparks': () => assemble({ animation: 4 }, twinkling(56, 1500, 900, 60)),
  'UI/reward/burst': () => assemble({ animation: 1.3 }, burst(light.gold, 1300)),
};
