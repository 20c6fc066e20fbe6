import { valueAt } from './keys.ts';
import type { LayerProperty, SkeletonClip, SkeletonData } from './skeletonData.ts';

/** Where a layer stands at a moment. */
export type Place = { x: number; y: number; scaleX: number; scaleY: number; angle: number; opacity: number };

/** The places of all layers at a time of a clip; without a clip they are at rest. */
export const placesAt = (data: SkeletonData, clip: SkeletonClip | undefined, time: number): Place[] =>
  data.layers.map((layer) => {
    const moves = clip?.layers[layer.name];
    const at = (property: LayerProperty, rest: number) => {
      const keys = moves?.[property];
      return clip && keys?.length ? valueAt(keys, clip.seconds, time, clip.easing) : rest;
    };
    const scale = at('scale', 1);
    return {
      x: (layer.x ?? 0) + at('x', 0),
      y: (layer.y ?? 0) + at('y', 0),
      scaleX: (layer.scaleX ?? 1) * scale * at('scaleX', 1),
      scaleY: (layer.scaleY ?? 1) * scale * at('scaleY', 1),
      angle: (layer.angle ?? 0) + at('angle', 0),
      opacity: (layer.opacity ?? 1) * at('opacity', 1),
    };
  });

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
