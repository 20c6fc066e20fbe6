import { valueAt } from './keys.ts';
import type { LayerProperty, SkeletonClip, SkeletonData } from './skeletonData.ts';

/** Where a layer stands at a moment. */
export type Place = { x: number; y: number; scaleX: number; scaleY: number; angle: number; opacity: number };

/** The places of all layers at a time of a clip; without a clip they are at rest. */
export const placesAt = (data: SkeletonData, clip: SkeletonClip | undefined, time: number): Place[] =>
  data.layers.map(({ name, x = 0, y = 0, scaleX = 1, scaleY = 1, angle = 0, opacity = 1 }) => {
    const place = { x, y, scaleX, scaleY, angle, opacity };
    const moves = clip?.layers[name];
    for (const property in moves) {
      const keys = moves[property as LayerProperty];
      if (clip && keys?.length) move(place, property as LayerProperty, valueAt(keys, clip.seconds, time, clip.easing));
    }
    return place;
  });

function move(place: Place, property: LayerProperty, value: number) {
  if (property === 'scale') {
    place.scaleX *= value;
    place.scaleY *= value;
  } else if (property === 'scaleX' || property === 'scaleY' || property === 'opacity') place[property] *= value;
  else place[property] += value;
}

/** Places on their way from one pose to another; angles take the shorter way round. */
export const between = (from: readonly Place[], to: readonly Place[], share: number): Place[] =>
  to.map((goal, index) => {
    const begin = from[index];
    const way = (a: number, b: number) => a + (b - a) * share;
    const turn = goal.angle - begin.angle;
    return {
      x: way(begin.x, goal.x),
      y: way(begin.y, goal.y),
      scaleX: way(begin.scaleX, goal.scaleX),
      scaleY: way(begin.scaleY, goal.scaleY),
      angle: goal.angle - (turn - 360 * Math.round(turn / 360)) * (1 - share),
      opacity: way(begin.opacity, goal.opacity),
    };
  });
