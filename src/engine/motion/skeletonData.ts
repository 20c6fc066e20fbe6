import type { Picture } from '../assets/asset.ts';
import type { Color } from '../core/color.ts';
import type { Easing } from './easing.ts';
import type { Moves } from './keys.ts';

/** A picture of an animated figure, at rest: x, y and angles as nodes have them, opacity from 0 to 1. */
export type SkeletonLayer = {
  readonly name: string;
  /** The picture, or its path. */
  readonly picture: Picture | string;
  readonly x?: number;
  readonly y?: number;
  readonly scaleX?: number;
  readonly scaleY?: number;
  readonly angle?: number;
  readonly opacity?: number;
  readonly tint?: Color;
  /** Adds its light to what lies behind: glows, sparks, rays. */
  readonly additive?: boolean;
  /** The picture's own size unless set. */
  readonly width?: number;
  readonly height?: number;
};

/** "scale" is both scales at once. */
export type LayerProperty = 'x' | 'y' | 'scale' | 'scaleX' | 'scaleY' | 'angle' | 'opacity';

export type SkeletonClip = {
  readonly seconds: number;
  /** Of all ways that name no other. */
  readonly easing?: Easing;
  /** By name of the layer. x, y and angle are added to the layer at rest; scales and opacity (0 to 1) multiply it. */
  readonly layers: { readonly [layer: string]: Moves<LayerProperty> };
};

/** An animated figure: its layers, the last one in front, and its clips. */
export type SkeletonData = {
  readonly layers: readonly SkeletonLayer[];
  readonly clips: { readonly [name: string]: SkeletonClip };
  /** Stand-ins have every clip that is asked for: those not listed show the layers at rest for half a second. */
  readonly everyClip?: boolean;
};

/** A layer as it is drawn now: its middle in the node's space, turned and scaled round it; opacity from 0 to 1. */
export type SkeletonPart = {
  readonly picture: Picture;
  readonly x: number;
  readonly y: number;
  readonly scaleX: number;
  readonly scaleY: number;
  readonly angle: number;
  readonly opacity: number;
  readonly tint: Color;
  readonly additive: boolean;
  readonly width: number;
  readonly height: number;
};
