import type { Easing } from './easing.ts';

/** A value, spread evenly over the clip's length; or [seconds, value], with the easing of the way there. */
export type Key = number | readonly [seconds: number, value: number, easing?: Easing];

/** For each property its keys in order of time. Two at the same time make a jump. */
export type Moves<Property extends string> = { readonly [P in Property]?: readonly Key[] };
