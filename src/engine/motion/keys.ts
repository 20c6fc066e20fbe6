import { STEP_SECONDS } from '../core/clock.ts';
import { type Easing, easings } from './easing.ts';

/** A value, spread evenly over the clip's length; or [seconds, value], with the easing of the way there. */
export type Key = number | readonly [seconds: number, value: number, easing?: Easing];

/** For each property its keys in order of time. Two at the same time make a jump. */
export type Moves<Property extends string> = { readonly [P in Property]?: readonly Key[] };

/** How long a clip lasts that doesn't exist: whoever waits for its end goes on. */
export const MISSING_SECONDS = 0.5;

/** Times are counted in sixtieths and written in decimals: they meet only nearly. */
export const NEARLY = 1e-6;

const timeOf = (keys: readonly Key[], index: number, length: number) => {
  const key = keys[index];
  return typeof key === 'number' ? (length * index) / Math.max(1, keys.length - 1) : key[0];
};
const valueIn = (key: Key) => (typeof key === 'number' ? key : key[1]);

/** What keys say at a time of a clip. The easing is that of ways which name none. */
export function valueAt(keys: readonly Key[], length: number, time: number, easing: Easing = 'linear'): number {
  let next = 0;
  while (next < keys.length && timeOf(keys, next, length) <= time + NEARLY) next++;
  if (next === 0) return valueIn(keys[0]);
  const from = valueIn(keys[next - 1]);
  if (next === keys.length) return from;
  const key = keys[next];
  const ease = easings[(typeof key !== 'number' && key[2]) || easing];
  const begun = timeOf(keys, next - 1, length);
  return from + (valueIn(key) - from) * ease((time - begun) / (timeOf(keys, next, length) - begun));
}

/** Where a clip is when some seconds have passed: its own time, and how often it has come to its end. */
export function playhead(passed: number, length: number, loop: boolean): { time: number; ends: number } {
  const round = loop ? Math.max(length, STEP_SECONDS) : length;
  if (passed < round - NEARLY) return { time: passed, ends: 0 };
  if (!loop) return { time: length, ends: 1 };
  const ends = Math.floor((passed + NEARLY) / round);
  return { time: Math.max(0, passed - ends * round), ends };
}
