import { clock } from '../core/clock.ts';
import { clamp } from '../core/geometry.ts';
import { log } from '../core/log.ts';
import { type Held, hold } from '../core/ownership.ts';
import { Component } from '../tree/component.ts';
import type { Node } from '../tree/node.ts';
import { Sprite } from '../view/sprite.ts';
import type { Clip, NodeProperty } from './clip.ts';
import { MISSING_SECONDS, type Moves, NEARLY, playhead, valueAt } from './keys.ts';
import { everyStep } from './motion.ts';

type Run = {
  clip: Clip;
  moved: { node: Node; moves: Moves<NodeProperty> }[];
  /** The step from which the clip's time counts, and what it was by then. */
  begun: number;
  skipped: number;
};

/**
 * Plays clips, one at a time: motions of the node and of nodes below it.
 * Its node emits "finished", with the animation and the clip's name, when one that doesn't loop has run to its end.
 */
export class Animation extends Component {
  clips: readonly Clip[] = [];
  /** The clip that is played where none is named; the first one if there is no default. */
  defaultClip: string | undefined;
  playOnLoad = false;

  private run: Run | undefined;
  private endSteps: (() => void) | undefined;
  private readonly held: Held = { release: () => this.stop() };

  /** The name of the clip that plays now. */
  get playing(): string | undefined {
    return this.run?.clip.name;
  }

  /** Adds a clip, in place of one of the same name. */
  addClip(clip: Clip) {
    this.clips = [...this.clips.filter((c) => c.name !== clip.name), clip];
  }

  /** Seconds; 0 when there is no such clip. */
  duration(name: string): number {
    return this.clips.find((clip) => clip.name === name)?.seconds ?? 0;
  }

  /** Plays a clip by its name or place, from its first frame on. One that doesn't exist finishes too, after half a second. */
  play(which: string | number = this.defaultClip ?? 0) {
    this.stop();
    if (this.life.over) return;
    const clip = typeof which === 'number' ? this.clips[which] : this.clips.find((c) => c.name === which);
    if (!clip) log.warn(`"${this.node.name}" has no clip "${which}"`);
    this.run = {
      clip: clip ?? { name: String(which), seconds: MISSING_SECONDS },
      moved: Object.entries(clip?.moves ?? {}).flatMap(([path, moves]) => {
        const node = path ? this.node.find(path) : this.node;
        if (node) return { node, moves };
        log.warn(`clip "${which}" moves "${path}", which "${this.node.name}" doesn't have`);
        return [];
      }),
      begun: clock.step,
      skipped: 0,
    };
    hold(this, this.held);
    this.endSteps = everyStep(() => this.advance());
    this.show(this.run, 0);
  }

  /** The clip that plays goes on from another time, shown at once. */
  jumpTo(seconds: number) {
    if (!this.run) return;
    this.run.begun = clock.step;
    this.run.skipped = clamp(seconds, 0, this.run.clip.seconds);
    this.show(this.run, this.run.skipped);
  }

  /** Everything stays as it is now, and no end is reported. */
  stop() {
    this.run = undefined;
    this.endSteps?.();
  }

  override onLoad() {
    if (this.playOnLoad && !this.run) this.play();
  }

  private advance() {
    const run = this.run;
    if (!run) return;
    const { clip } = run;
    const { time, ends } = playhead(run.skipped + clock.since(run.begun), clip.seconds, !!clip.loop);
    this.show(run, time);
    if (!ends || clip.loop || this.run !== run) return;
    this.stop();
    this.node.emit('finished', this, clip.name);
  }

  private show({ clip, moved }: Run, time: number) {
    for (const { node, moves } of moved) {
      for (const property in moves) {
        const keys = moves[property as NodeProperty];
        if (!keys?.length) continue;
        const value = valueAt(keys, clip.seconds, time, clip.easing);
        if (property === 'scale') node.setScale(value);
        else node[property as Exclude<NodeProperty, 'scale'>] = value;
      }
    }
    const { pictures } = clip;
    const sprite = pictures && this.node.component(Sprite);
    if (!sprite) return;
    const index = Math.floor((time / clip.seconds) * pictures.length + NEARLY);
    sprite.picture = pictures[Math.min(index, pictures.length - 1)];
  }
}
