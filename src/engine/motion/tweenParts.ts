import { guarded } from '../core/log.ts';
import { type Easing, easings } from './easing.ts';
import { NEARLY } from './keys.ts';

export type TweenOptions = {
  easing?: Easing;
  /** After the values are set: with the eased progress, 1 exactly at the end. */
  onStep?: (progress: number) => void;
};

/** A tween under way. The parts of a tween inside it that has `left` move and call nothing more. */
export type Run = { live: boolean; readonly left: Set<PartOwner> };
/** The tween that a part was made for. */
export type PartOwner = { readonly target: object };
/** Moves a part on to a time, in seconds since the tween began; true when the part is over. */
type Advance = (now: number) => boolean;
/** A part of a tween, at rest until it begins at its exact time. */
export type TweenPart = { readonly seconds: number; begin(run: Run, at: number): Advance };

const length = (seconds: number) => Math.max(0, seconds || 0);

export function change(
  owner: PartOwner,
  seconds: number,
  values: { readonly [name: string]: number | undefined },
  relative: boolean,
  { easing = 'linear', onStep }: TweenOptions = {},
): TweenPart {
  const target = owner.target as Record<string, number>;
  const goals = Object.entries(values).filter((goal): goal is [string, number] => goal[1] !== undefined);
  return {
    seconds: length(seconds),
    begin(run, at) {
      const end = at + length(seconds);
      let ways: { name: string; from: number; to: number }[] | undefined;
      return (now) => {
        const over = now >= end - NEARLY;
        // With no time left over it begins in the next step, from what the values are by then.
        if (!over && now <= at + NEARLY) return false;
        if (run.left.has(owner)) return over;
        ways ??= goals.map(([name, value]) => ({
          name,
          from: target[name],
          to: relative ? target[name] + value : value,
        }));
        const progress = over ? 1 : easings[easing]((now - at) / seconds);
        for (const { name, from, to } of ways) target[name] = over ? to : from + (to - from) * progress;
        if (onStep) guarded('step of a tween', onStep, undefined, progress);
        return over;
      };
    },
  };
}

export const delay = (seconds: number): TweenPart => ({
  seconds: length(seconds),
  begin: (_, at) => (now) => now >= at + length(seconds) - NEARLY,
});

export const call = (owner: PartOwner, callback: () => void): TweenPart => ({
  seconds: 0,
  begin: (run) => () => {
    if (!run.left.has(owner)) guarded('callback of a tween', callback, undefined);
    return true;
  },
});

/** One after the other, all of them a number of times. What is left over of a step goes on into the next part. */
export function sequence(parts: readonly TweenPart[], rounds = 1): TweenPart {
  const round = parts.reduce((sum, part) => sum + part.seconds, 0);
  return {
    seconds: rounds > 0 && round > 0 ? round * rounds : 0,
    begin(run, at) {
      let done = 0;
      let index = 0;
      let partAt = at;
      let current: Advance | undefined;
      return (now) => {
        while (done < rounds) {
          if (index < parts.length) {
            current ??= parts[index].begin(run, partAt);
            if (!current(now) || !run.live) return false;
            partAt += parts[index].seconds;
            index++;
            current = undefined;
          } else {
            done++;
            index = 0;
            partAt = at + done * round;
            // Without a length, endless rounds come once a step.
            if (rounds === Number.POSITIVE_INFINITY && !round) return false;
          }
        }
        return true;
      };
    },
  };
}

/** All at the same time, as long as the longest. */
export const parallel = (parts: readonly TweenPart[]): TweenPart => ({
  seconds: Math.max(0, ...parts.map((part) => part.seconds)),
  begin(run, at) {
    let current = parts.map((part) => part.begin(run, at));
    return (now) => {
      current = current.filter((advance) => !run.live || !advance(now));
      return run.live && !current.length;
    };
  },
});
