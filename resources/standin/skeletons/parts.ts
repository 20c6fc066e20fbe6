import type { LayerProperty, Moves, Picture, SkeletonData, SkeletonLayer } from '#engine';
import { type Look, pictureOf, withText } from '../draw/look.ts';
import { circleOfSigns, edge, flash, ring, sheen, spark, spot, sunburst } from './lights.ts';

type Layer = Omit<SkeletonLayer, 'name'>;
export type Move = Moves<LayerProperty>;
/**
 * Layers that move together, with a move for each layer in each clip: values are spread evenly over the clip's length.
 * "*" stands for all clips without moves of their own; in others the part isn't seen.
 */
export type Part = { readonly layers: readonly Layer[]; readonly moves: { readonly [clip: string]: readonly Move[] } };

const HIDDEN: Move = { opacity: [0] };

/** Puts parts together, the last in front, with the seconds of each clip. */
export function assemble(seconds: { readonly [clip: string]: number }, ...parts: readonly Part[]): SkeletonData {
  const nameOf = (part: number, layer: number) => `${part}.${layer}`;
  const movesIn = (clip: string) =>
    parts.flatMap(({ layers, moves }, part) => {
      const own = moves[clip] ?? moves['*'];
      return layers.map((_, i) => [nameOf(part, i), own ? (own[i] ?? {}) : HIDDEN] as const);
    });
  return {
    layers: parts.flatMap(({ layers }, part) => layers.map((layer, i) => ({ name: nameOf(part, i), ...layer }))),
    clips: Object.fromEntries(
      Object.entries(seconds).map(([clip, length]) => [
        clip,
        { seconds: length, easing: 'sineInOut', layers: Object.fromEntries(movesIn(clip)) },
      ]),
    ),
    everyClip: true,
  };
}

/** The same moves in several clips, whose names have spaces between them. */
export const inClips = (clips: string, ...moves: Move[]) =>
  Object.fromEntries(clips.split(' ').map((clip) => [clip, moves]));

/** One picture, with its move in each clip; without moves it stands still in all. */
export const shown = (
  look: Look,
  moves: { readonly [clip: string]: Move } = { '*': {} },
  layer: Partial<Layer> = {},
): Part => ({
  layers: [{ picture: pictureOf('figure', withText(look)), ...layer }],
  moves: Object.fromEntries(Object.entries(moves).map(([clip, move]) => [clip, [move]])),
});

const light = (picture: Picture, tint: number, width: number, height = width, more: Partial<Layer> = {}): Layer => ({
  picture,
  tint,
  width,
  height,
  additive: true,
  ...more,
});

/** For figures of their own. */
export { light as lamp };

/** A light with one move for all clips. */
export function lit(picture: Picture, tint: number, size: number, move: Move, more: Partial<Layer> = {}): Part {
  return { layers: [{ picture, tint, width: size, height: size, additive: true, ...more }], moves: { '*': [move] } };
}

/** The values of a loop that has begun so many steps earlier. */
export const shifted = (values: number[], by: number) =>
  Array.from({ length: values.length + 1 }, (_, i) => values[(i + by) % values.length]);

/** What turns or flies must not slow down at each key. */
export function steady(data: SkeletonData): SkeletonData {
  const clips = Object.entries(data.clips).map(([name, clip]) => [name, { ...clip, easing: 'linear' }]);
  return { ...data, clips: Object.fromEntries(clips) };
}

/** Light that swells and fades without end. */
export const glowing = (tint: number, size: number, clips = '*', height = size): Part => ({
  layers: [light(spot, tint, size, height)],
  moves: inClips(clips, { opacity: [0.5, 1, 0.5], scale: [0.94, 1.04, 0.94] }),
});

/** Rays that turn slowly; after a round of eight they look as at first. */
export const shining = (tint: number, size: number, clips = '*'): Part => ({
  layers: [
    light(sunburst, tint, size, size, { opacity: 0.7 }),
    light(spot, tint, size * 0.7, size * 0.7, { opacity: 0.7 }),
  ],
  moves: inClips(clips, { angle: [0, 22.5, 45] }, { opacity: [0.7, 1, 0.7] }),
});

/** Rings of signs that turn against each other. */
export const turning = (tint: number, size: number, clips = '*'): Part => ({
  layers: [
    light(circleOfSigns, tint, size),
    light(circleOfSigns, tint, size * 0.62),
    light(spot, tint, size, size, { opacity: 0.5 }),
  ],
  moves: inClips(clips, { angle: [0, 60, 120] }, { angle: [0, -60, -120] }, { opacity: [0.6, 1, 0.6] }),
});

const SPARKS = 8;
/** A flash with a ring and flying sparks; it leaves nothing behind. */
export function burst(tint: number, size: number, clips = 'animation'): Part {
  const sparks = Array.from({ length: SPARKS }, (_, i) => ((i + 0.35) / SPARKS) * 2 * Math.PI);
  return {
    layers: [
      light(flash, tint, size * 1.3),
      light(spot, 0xffffff, size * 0.8),
      light(ring, tint, size),
      ...sparks.map((_, i) => light(spark, tint, size * (i % 2 ? 0.14 : 0.2))),
    ],
    moves: inClips(
      clips,
      { scale: [0.3, 0.9, 1.05, 1.1], opacity: [0, 0.9, 0.4, 0], angle: [0, 25] },
      { scale: [0.2, 1, 0.8, 0.5], opacity: [0, 0.75, 0.3, 0] },
      { scale: [0.1, 0.75, 1, 1.15], opacity: [0, 1, 0.45, 0] },
      ...sparks.map((turn, i): Move => {
        const reach = size * (i % 2 ? 0.62 : 0.48);
        const way = (share: number) => [0, share * 0.7 * reach, share * 0.92 * reach, share * reach];
        return {
          x: way(Math.cos(turn)),
          y: way(Math.sin(turn)),
          scale: [0.4, 1, 0.7, 0.2],
          opacity: [0, 1, 0.8, 0],
          angle: [0, 90],
        };
      }),
    ),
  };
}

/** Light that beats along an edge, with a spark that runs round it. */
export function edged(tint: number, width: number, height: number, clips = '*'): Part {
  const picture = edge(width, height);
  const [x, y] = [width / 2, height / 2];
  return {
    layers: [light(picture, tint, picture.width, picture.height), light(spark, 0xffffff, 56), light(spot, tint, 90)],
    moves: inClips(
      clips,
      { opacity: [0.55, 1, 0.55] },
      { x: [-x, x, x, -x, -x], y: [y, y, -y, -y, y], angle: [0, 180] },
      { x: [-x, x, x, -x, -x], y: [y, y, -y, -y, y] },
    ),
  };
}

/** The glowing edge alone: where many cards lie side by side, a spark on each would be restless. */
export function breathingEdge(tint: number, width: number, height: number): Part {
  const picture = edge(width, height);
  return {
    layers: [light(picture, tint, picture.width, picture.height)],
    moves: inClips('*', { opacity: [0.45, 1, 0.45] }),
  };
}

/** A light that runs over a picture, from left to right, and lets it rest for the other half of the time. */
export function swept(width: number, height: number, clips = '*'): Part {
  const band = Math.min(height * 0.66, width / 2);
  const reach = (width - band) / 2;
  return {
    layers: [light(sheen, 0xfff4d8, band, height - 8, { opacity: 0.4 })],
    moves: inClips(clips, { x: [-reach, reach, reach], opacity: [0, 1, 1, 0, 0, 0, 0] }),
  };
}

/** Comes from nothing, a little too large at first. */
export const arriving: Move = { scale: [0.4, 1.08, 1], opacity: [0, 1, 1] };
export const leaving: Move = { scale: [1, 1.06, 0.6], opacity: [1, 0.8, 0] };
export const floating: Move = { y: [0, 7, 0] };
