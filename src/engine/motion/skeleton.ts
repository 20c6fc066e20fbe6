import type { SkeletonAsset } from '../assets/asset.ts';
import { assets } from '../assets/store.ts';
import { clock } from '../core/clock.ts';
import { guarded, log } from '../core/log.ts';
import { type Held, hold } from '../core/ownership.ts';
import { Change } from '../tree/changes.ts';
import { Component } from '../tree/component.ts';
import { MISSING_SECONDS, playhead } from './keys.ts';
import { everyStep } from './motion.ts';
import type { SkeletonClip, SkeletonPart } from './skeletonData.ts';
import { between, type Place, placesAt } from './skeletonPose.ts';

/** Two clips flow into one another for so long. */
const MIX_SECONDS = 0.1;

const isStill = (clip: SkeletonClip | undefined) => !clip || !Object.keys(clip.layers).length;

type Run = {
  readonly name: string;
  readonly loop: boolean;
  /** None when the data lacks it, or when there is no data. */
  clip: SkeletonClip | undefined;
  seconds: number;
  begun: number;
  ends: number;
  over: boolean;
  /** The pose that this clip took over. */
  mixedFrom: readonly Place[] | undefined;
  done: (() => void) | undefined;
  readonly shareLeft: number;
};

/**
 * An animated figure of several pictures.
 * Its node emits "complete", with the skeleton, the clip's name and whether it loops, at the end of each run and round.
 * The end always comes, also without data and for clips that don't exist: whoever waits for it goes on.
 */
export class Skeleton extends Component {
  /** Played on load unless something else plays by then. */
  defaultClip: string | undefined;
  /** Whether the default clip begins again at its end. */
  loop = false;

  private asset: SkeletonAsset | undefined;
  private run: Run | undefined;
  private endSteps: (() => void) | undefined;
  private posed: readonly SkeletonPart[] | undefined;
  private readonly held: Held = { release: () => this.clear() };

  get data(): SkeletonAsset | undefined {
    return this.asset;
  }
  /** Data that comes late plays the running clip from its beginning; without data the clip still comes to its end. */
  set data(value: SkeletonAsset | undefined) {
    if (value === this.asset) return;
    this.asset = value;
    this.loadPictures();
    const { run } = this;
    if (run) {
      run.mixedFrom = undefined;
      run.clip = value?.data.clips[run.name];
      if (this.has(run.name)) {
        run.seconds = this.duration(run.name);
        if (!run.over) run.begun = clock.step;
        run.ends = 0;
      }
    }
    this.redraw();
  }

  /** The name of the clip that was played last; a single run stays on its last frame. */
  get clip(): string | undefined {
    return this.run?.name;
  }
  has(name: string): boolean {
    const data = this.asset?.data;
    return !!data && (!!data.everyClip || name in data.clips);
  }
  /** Seconds; 0 when there is no such clip. */
  duration(name: string): number {
    if (!this.has(name)) return 0;
    return this.asset?.data.clips[name]?.seconds ?? MISSING_SECONDS;
  }

  /**
   * Plays a clip in place of the one before, whose callback is dropped.
   * `done` comes once, in the first round, when only a share of it is left.
   */
  play(name: string, loop = false, done?: () => void, shareLeft = 0) {
    if (this.life.over) return;
    const mixedFrom = this.places();
    if (this.asset && !this.has(name)) log.warn(`skeleton "${this.asset.path}" has no clip "${name}"`);
    this.endSteps?.();
    this.run = {
      name,
      loop,
      clip: this.asset?.data.clips[name],
      seconds: this.has(name) ? this.duration(name) : MISSING_SECONDS,
      begun: clock.step,
      ends: 0,
      over: false,
      mixedFrom,
      done,
      shareLeft,
    };
    hold(this, this.held);
    this.endSteps = everyStep(() => this.advance());
    this.redraw();
  }

  /** Nothing plays and nothing is drawn; the end of what played doesn't come. */
  clear() {
    this.run = undefined;
    this.endSteps?.();
    this.redraw();
  }

  override onLoad() {
    if (this.defaultClip !== undefined && !this.run) this.play(this.defaultClip, this.loop);
  }
  override onEnable() {
    this.redraw();
  }

  /** For the renderer: the layers as they stand now, the last one in front. */
  get pose(): readonly SkeletonPart[] {
    if (!this.enabled) return [];
    this.posed ??= this.findPose();
    return this.posed;
  }

  private findPose(): SkeletonPart[] {
    const data = this.asset?.data;
    if (!data || !this.run) return [];
    const parts: SkeletonPart[] = [];
    this.places()?.forEach(({ x, y, scaleX, scaleY, angle, opacity }, index) => {
      const { picture: given, tint = 0xffffff, additive = false, width, height } = data.layers[index];
      const picture = typeof given === 'string' ? assets.get(given, 'picture') : given;
      if (!picture) return;
      // Written out, as spreading the place would cost more than all the rest.
      parts.push({
        picture,
        x,
        y,
        scaleX,
        scaleY,
        angle,
        opacity,
        tint,
        additive,
        width: width ?? picture.width,
        height: height ?? picture.height,
      });
    });
    return parts;
  }

  private places(): Place[] | undefined {
    const { run, asset } = this;
    if (!run || !asset) return undefined;
    const passed = clock.since(run.begun);
    const time = run.over ? run.seconds : playhead(passed, run.seconds, run.loop).time;
    const places = placesAt(asset.data, run.clip, time);
    return run.mixedFrom ? between(run.mixedFrom, places, passed / MIX_SECONDS) : places;
  }

  private advance() {
    const { run } = this;
    if (!run) return;
    const passed = clock.since(run.begun);
    const { ends } = playhead(passed, run.seconds, run.loop);
    const hasEnded = ends > run.ends;
    run.ends = ends;
    if (run.mixedFrom || !isStill(run.clip)) this.redraw();
    if (hasEnded || passed >= MIX_SECONDS) run.mixedFrom = undefined;
    if (hasEnded && !run.loop) {
      run.over = true;
      this.endSteps?.();
    }
    const { done } = run;
    if (done && playhead(passed, run.seconds * (1 - run.shareLeft), false).ends) {
      run.done = undefined;
      guarded(`end of clip "${run.name}"`, done, undefined);
    }
    // The callback may have played something else: then this run has no more to say.
    if (hasEnded && this.run === run) this.node?.emit('complete', this, run.name, run.loop);
  }

  private loadPictures() {
    for (const { picture } of this.asset?.data.layers ?? []) {
      if (typeof picture !== 'string' || assets.get(picture, 'picture')) continue;
      assets.load(picture, 'picture', undefined, () => this.redraw());
    }
  }

  private redraw() {
    this.posed = undefined;
    if (this.node?.activeInTree) this.node.touch(Change.look);
  }
}
