// The lights of the ready window and the versus screen.
import type { SkeletonData } from '#engine';
import { pictureOf, soft } from '../draw/look.ts';
import { circle, fill, outline } from '../draw/paint.ts';
import type { Families } from '../families.ts';
import { SEAM_LEAN } from '../pictures/matching.ts';
import { circleOfSigns, light, ring, spark, spot, streak } from './lights.ts';
import { assemble, burst, lit, shifted, shining, steady } from './parts.ts';

/**
 * The sweep is clear for the first 70 percent of the circle and brightens over the last 108
 * degrees, up to the edge at the right. Turned by a negative angle, which is clockwise, that
 * bright edge leads and the tail follows.
 */
const beam = pictureOf(
  'light/beam',
  soft({
    width: 256,
    height: 256,
    draw(context) {
      const tail = context.createConicGradient(0, 128, 128);
      tail.addColorStop(0.7, '#ffffff00');
      tail.addColorStop(1, '#ffffffb0');
      fill(context, circle(128, 128, 128), tail);
    },
  }),
);

/**
 * The corners lie about 196 from the middle of the picture, so it turns without wobbling. Two of
 * them, 60 degrees apart, make a star; after a turn of 60 each stands where the other began, and
 * the loop closes unseen.
 */
const triangle = pictureOf('light/triangle', {
  width: 400,
  height: 400,
  sharpest: 2,
  draw: (context) => outline(context, new Path2D('M200 4L370 298H30Z'), '#ffffff', 1.5),
});

/** Lights that run along the band, away from the dial. */
const runners = [120, -70, 20, -130, 75, -20].flatMap((y, i) =>
  [-1, 1].map((side) => {
    // Six values shifted by `i * 5` give each of the six rows its own start: row 1 begins at 1000,
    // row 2 at 850. Position and opacity must shift together, because the jump from 1000 back to
    // 250 is hidden only by the zeros at both ends.
    const x = shifted([250, 400, 550, 700, 850, 1000], i * 5).map((far) => far * side);
    const opacity = shifted([0, 0.9, 0.8, 0.6, 0, 0], i * 5);
    return lit(streak, light.blue, 360, { x, opacity }, { y: y * side, height: 26 });
  }),
);

/** Sparks that fly from where the sides meet. */
const sparks = Array.from({ length: 14 }, (_, i) => {
  // The reach is 340, 400 or 460, by `i % 3`. The step from 1 back to 0 falls between two zero
  // opacities, so no spark is seen flying home.
  const way = (share: number) => shifted([0, 0.4, 0.7, 0.9, 1], i).map((step) => step * share * (340 + 60 * (i % 3)));
  // 2.4 radians are about 137.5 degrees, which scatters the sparks round the circle without lining
  // them up.
  const turn = i * 2.4;
  const move = { x: way(Math.cos(turn)), y: way(Math.sin(turn)), opacity: shifted([0, 1, 1, 0, 0], i) };
  return lit(spark, light.gold, 44 + 14 * (i % 3), move);
});

/**
 * `steady` replaces the easing set by `assemble`, which would slow the turning and flying at each
 * key. Lights made with `lit` move in every clip of their figure, while `burst` by default shows
 * only in `animation`: the ready ring flashes there and not in its `loop`.
 */
export const matchingSkeletons: Families<SkeletonData> = {
  'UI/matchReady/pipei_line': () => steady(assemble({ animation: 4 }, ...runners)),
  'UI/matchReady/ring_tringle': () =>
    steady(
      assemble(
        { animation: 4 },
        lit(spot, light.blue, 1000, { opacity: [0.4, 0.7, 0.4] }),
        lit(triangle, light.gold, 720, { angle: [0, 60] }, { opacity: 0.7 }),
        lit(triangle, light.gold, 720, { angle: [60, 120] }, { opacity: 0.7 }),
      ),
    ),
  'UI/matchReady/matchingNode/ring_loop': () =>
    steady(
      assemble(
        { animation: 4 },
        lit(circleOfSigns, light.blue, 470, { angle: [0, 120] }, { opacity: 0.4 }),
        lit(beam, light.blue, 512, { angle: [0, -720] }, { opacity: 0.7 }),
      ),
    ),
  'UI/matchReady/readyNode/ring_pipei': () =>
    steady(
      assemble(
        { animation: 0.6, loop: 4 },
        lit(spot, 0xff3010, 760, { opacity: [0.5, 0.25, 0.5, 0.25, 0.5, 0.25, 0.5, 0.25, 0.5] }),
        lit(circleOfSigns, light.gold, 470, { angle: [0, -120] }, { opacity: 0.35 }),
        lit(ring, light.orange, 640, {
          scale: shifted([1, 1.2, 1.35, 1.4, 1, 1.2, 1.35, 1.4, 1, 1.2, 1.35, 1.4], 0),
          opacity: shifted([0, 0.7, 0, 0, 0, 0.7, 0, 0, 0, 0.7, 0, 0], 0),
        }),
        burst(light.gold, 900),
      ),
    ),
  'kit/match/clash': () =>
    steady(
      assemble(
        { animation: 1.6 },
        lit(
          streak,
          light.gold,
          1500,
          { opacity: [1, 0.6, 1] },
          { height: 54, angle: 90 - (Math.atan(SEAM_LEAN) * 180) / Math.PI },
        ),
        shining(light.orange, 760),
        ...sparks,
      ),
    ),
  'kit/match/melee': () =>
    steady(
      assemble(
        { animation: 6 },
        shining(0x6440a8, 1900),
        lit(circleOfSigns, light.violet, 820, { angle: [0, 120] }, { opacity: 0.5 }),
      ),
    ),
};
