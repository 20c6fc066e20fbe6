import { clock } from '../core/clock.ts';
import { type Held, hasEnded, hold } from '../core/ownership.ts';
import { everyStep } from './motion.ts';
import { call, change, delay, parallel, type Run, sequence, type TweenOptions, type TweenPart } from './tweenParts.ts';

/** The numbers of a target: what a tween can move. */
export type Numbers<T> = { [K in keyof T as T[K] extends number ? K : never]?: number };

const running = new Set<Tween<object>>();

/** Stops all tweens of a target at once; none of their callbacks comes any more. */
export function stopTweensOf(target: object) {
  for (const tween of running) tween.leave(target);
}

const held: Held = { release: stopTweensOf };

/**
 * Steps of motion, one after the other in the order in which they are added, from `start()` on.
 * They belong to a target and end silently when it is destroyed.
 */
class Tween<T extends object> {
  /** The tweens whose steps this one has taken over. */
  private readonly inside: Tween<object>[] = [];
  private parts: readonly TweenPart[] = [];
  private run: Run | undefined;
  private endSteps: (() => void) | undefined;

  constructor(
    readonly target: T,
    private readonly owner: object,
  ) {}

  /** Moves to these values, from what they are when this step begins. */
  to(seconds: number, values: Numbers<T>, options?: TweenOptions): this {
    return this.add(change(this, seconds, values, false, options));
  }
  /** Moves by these values. */
  by(seconds: number, values: Numbers<T>, options?: TweenOptions): this {
    return this.add(change(this, seconds, values, true, options));
  }
  delay(seconds: number): this {
    return this.add(delay(seconds));
  }
  call(callback: () => void): this {
    return this.add(call(this, callback));
  }
  /** Takes over the steps of other tweens, one tween after the other. */
  sequence(...tweens: Tween<object>[]): this {
    return this.add(sequence(this.take(tweens)));
  }
  /** Takes over the steps of other tweens, all at the same time. */
  parallel(...tweens: Tween<object>[]): this {
    return this.add(parallel(this.take(tweens)));
  }
  /** All steps so far are made that many times. */
  repeat(times: number): this {
    this.parts = [sequence(this.parts, times)];
    return this;
  }
  repeatForever(): this {
    return this.repeat(Number.POSITIVE_INFINITY);
  }

  /** Begins, or begins anew. */
  start(): this {
    this.stop();
    if (this.isGone()) return this;
    const run: Run = { live: true, left: new Set(this.inside.filter((tween) => tween.isGone())) };
    const begun = clock.step;
    const advance = sequence(this.parts).begin(run, 0);
    this.run = run;
    this.endSteps = everyStep(() => {
      if (advance(clock.since(begun)) && run.live) this.stop();
    });
    running.add(this);
    for (const { target, owner } of [this, ...this.inside]) {
      hold(target, held);
      hold(owner, held);
    }
    return this;
  }

  /** Ends at once: nothing moves and no callback comes any more. */
  stop() {
    if (this.run) this.run.live = false;
    this.run = undefined;
    this.endSteps?.();
    running.delete(this);
  }

  /** Stops what belongs to an object: all of it, or the steps taken over from a tween of that object. */
  leave(object: object) {
    if (this.belongsTo(object)) this.stop();
    else for (const tween of this.inside) if (tween.belongsTo(object)) this.run?.left.add(tween);
  }

  private belongsTo(object: object): boolean {
    return object === this.target || object === this.owner;
  }
  private isGone(): boolean {
    return hasEnded(this.target) || hasEnded(this.owner);
  }

  private add(part: TweenPart): this {
    this.parts = [...this.parts, part];
    return this;
  }
  private take(tweens: readonly Tween<object>[]): TweenPart[] {
    for (const tween of tweens) this.inside.push(tween, ...tween.inside);
    return tweens.map((tween) => sequence(tween.parts));
  }
}

export type { Tween };

/**
 * Moves the numbers of a node, a component or any other object.
 * An object that is neither can name the node or component with which its motion ends.
 */
export const tween = <T extends object>(target: T, owner: object = target): Tween<T> => new Tween(target, owner);
