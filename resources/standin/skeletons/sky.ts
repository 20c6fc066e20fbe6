import type { SkeletonData } from '#engine';
import { evenNumbers } from '../numbers.ts';
import { light, spark } from './lights.ts';
import { assemble, type Move, type Part, turning } from './parts.ts';

const WIDTH = 1900;
const HEIGHT = 760;
const STARS = 16;

/** Comes out of the dark, and is flown through at the end. */
const passing = { animation: { opacity: [0, 1] }, exit: { scale: [1, 1.5], opacity: [1, 0] } } satisfies {
  [clip: string]: Move;
};

/** Stars that twinkle, each in its own time. */
function twinkling(): Part {
  const next = evenNumbers(41);
  const stars = Array.from({ length: STARS }, (_, i) => ({
    picture: spark,
    tint: i % 3 ? light.white : light.gold,
    x: (next() - 0.5) * WIDTH,
    y: (next() - 0.5) * HEIGHT,
    width: 16 + next() * 26,
  }));
  const beat = [0.15, 0.5, 1, 0.5, 0.15, 0.35, 0.6, 0.35];
  const rounds = stars.map((_, i) => {
    const values = [...beat.slice(i % beat.length), ...beat.slice(0, i % beat.length)];
    return { opacity: [...values, values[0]] };
  });
  const both = (move: Move) => stars.map(() => move);
  return {
    layers: stars.map((star) => ({ ...star, height: star.width, additive: true })),
    moves: { animation: both(passing.animation), loop: rounds, exit: both(passing.exit) },
  };
}

/** A great dial, so faint that it doesn't outshine what lies on it. */
function dial(): Part {
  const { layers, moves } = turning(light.blue, 820, 'loop');
  return {
    layers: layers.map((layer) => ({ ...layer, opacity: 0.2 * (layer.opacity ?? 1) })),
    moves: {
      ...moves,
      animation: layers.map(() => passing.animation),
      exit: layers.map(() => passing.exit),
    },
  };
}

/** What moves in the sky of the hero book. */
export const starrySky = (): SkeletonData => assemble({ animation: 1, loop: 6, exit: 0.5 }, dial(), twinkling());
