import type { Picture } from '../assets/asset.ts';
import type { Easing } from './easing.ts';
import type { Moves } from './keys.ts';

/** "scale" is both scales at once. */
export type NodeProperty = 'x' | 'y' | 'scale' | 'scaleX' | 'scaleY' | 'angle' | 'opacity' | 'width' | 'height';

/** A motion of nodes: `{ name: 'open', seconds: 0.25, moves: { '': { scale: [0.9, 1] }, 'panel/title': { y: [40, 0] } } }` */
export type Clip = {
  readonly name: string;
  readonly seconds: number;
  /** Begins again at its end, until something else is played. */
  readonly loop?: boolean;
  /** Of all ways that name no other. */
  readonly easing?: Easing;
  /** By the path of names from the node down; "" is the node itself. */
  readonly moves?: { readonly [path: string]: Moves<NodeProperty> };
  /** Shown one after the other by the node's own sprite, each for the same time. */
  readonly pictures?: readonly Picture[];
};

/** A clip that shows pictures in turn. */
export const pictureClip = (
  name: string,
  pictures: readonly Picture[],
  perSecond: number,
  speed = 1,
  backwards = false,
): Clip => ({
  name,
  seconds: pictures.length / perSecond / speed,
  pictures: backwards ? [...pictures].reverse() : pictures,
});
