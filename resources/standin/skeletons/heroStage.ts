// The light in which a hero stands when a role is created, in the colour of his force.
import type { SkeletonData } from '#engine';
import type { Families } from '../families.ts';
import { evenNumbers } from '../numbers.ts';
import { circleOfSigns, column, light, ring, spark, spot, sunburst } from './lights.ts';
import { assemble, lit, type Part, shifted, steady } from './parts.ts';

/** Over the night of the hall red alone would turn pink. */
const byForce = [light.white, light.violet, light.blue, light.orange, light.gold, light.green];
const SECONDS = 12;
/** The top of the stage, seen from the hero's middle. */
const GROUND = -366;
const RISE = 760;

/** Sparks that rise from the stage, each in its own time; the last part of the way is the unseen one back. */
function embers(tint: number, count: number, size: number, seed: number): Part[] {
  const next = evenNumbers(seed);
  return Array.from({ length: count }, (_, i) => {
    // Neighbours in time are far apart.
    const x = 940 * ((((i * 5) % count) + next()) / count - 0.5);
    const reach = RISE * (0.6 + 0.4 * next());
    const sway = 24 + next() * 40;
    const move = {
      y: shifted([0, 0.14, 0.28, 0.42, 0.57, 0.71, 0.85, 1], i).map((share) => share * reach),
      x: shifted([0, sway, 0, -sway, 0, sway, 0, -sway], i),
      opacity: shifted([0, 0.9, 0.6, 1, 0.5, 0.7, 0.25, 0], i),
    };
    return lit(i % 3 ? spot : spark, i % 4 ? tint : 0xffffff, size * (0.5 + next()), move, { x, y: GROUND });
  });
}

/** Rings that leave the stage one after the other and grow thin above it. */
const risingRings = (tint: number): Part[] =>
  [0, 2, 4].map((by) =>
    lit(
      ring,
      tint,
      780,
      {
        y: shifted([0, 40, 90, 150, 220, 300], by),
        scale: shifted([1, 0.98, 0.94, 0.88, 0.8, 0.7], by),
        opacity: shifted([0, 0.8, 0.6, 0.4, 0.2, 0], by),
      },
      { y: GROUND, height: 132 },
    ),
  );

const behind = (tint: number): Part[] => [
  lit(spot, tint, 1700, { opacity: [0.5, 0.75, 0.5, 0.75, 0.5] }, { height: 1300 }),
  lit(sunburst, tint, 1500, { angle: [0, 22.5] }, { opacity: 0.55 }),
  lit(circleOfSigns, tint, 830, { angle: [0, 60] }, { opacity: 0.5 }),
  lit(spot, tint, 1240, { opacity: [0.45, 0.65, 0.45] }, { y: GROUND, height: 300 }),
  ...[-1, 1].map((side) =>
    lit(column, tint, 190, { opacity: [0.25, 0.5, 0.25] }, { x: 345 * side, y: GROUND + 330, height: 660 }),
  ),
  ...risingRings(tint),
  ...embers(tint, 16, 26, 3),
];

const auraOf = (parts: (tint: number) => Part[]) => (force: number) =>
  steady(assemble({ animation: SECONDS }, ...parts(byForce[force])));

export const heroStage: Families<SkeletonData> = {
  'kit/createRole/aura_{1-5}': auraOf(behind),
  'kit/createRole/embers_{1-5}': auraOf((tint) => embers(tint, 9, 34, 8)),
};
