import type { SoundAsset } from '../assets/asset.ts';
import { clock } from '../core/clock.ts';
import { clamp } from '../core/geometry.ts';
import { hold } from '../core/ownership.ts';
import { everyStep } from '../motion/motion.ts';
import { Component } from '../tree/component.ts';

/** One sound on its way to the ear. */
export type Voice = {
  volume: number;
  /** Whether it can be heard by now: its time counts from then on. */
  readonly begun: boolean;
  /** Whether nothing more will be heard of it. */
  readonly over: boolean;
  stop(): void;
};

export type SoundOutput = {
  /** Plays from a moment of the sound on, as soon as the device lets it be heard. */
  play(sound: SoundAsset, volume: number, from: number): Voice;
  /** Plays now or never. */
  playNow(sound: SoundAsset, volume: number): Voice | undefined;
};

let output: SoundOutput | undefined;

/** For the page: where sounds are heard. Without it they only take their time. */
export const setSoundOutput = (to: SoundOutput | undefined) => {
  output = to;
};

/**
 * Plays one sound, and short ones over it. Its node emits, each with the source,
 * "started" inside `play` and "ended" when the sound has run to its end, never when it was stopped or paused.
 */
export class SoundSource extends Component {
  private sound: SoundAsset | undefined;
  private loudness = 1;
  private voice: Voice | undefined;
  private shots: Voice[] = [];
  private endSteps: (() => void) | undefined;
  /** Seconds that had been heard when the sound last began to run, and the step in which that was. */
  private heard = 0;
  private since = 0;
  private readonly held = { release: () => this.stop() };

  get clip(): SoundAsset | undefined {
    return this.sound;
  }
  set clip(value: SoundAsset | undefined) {
    if (value === this.sound) return;
    this.halt();
    this.heard = 0;
    this.sound = value;
  }
  /** 0 to 1. */
  get volume(): number {
    return this.loudness;
  }
  set volume(value: number) {
    this.loudness = clamp(value, 0, 1);
    if (this.voice) this.voice.volume = this.loudness;
  }
  get isPlaying(): boolean {
    return !!this.endSteps;
  }

  /** Plays from the beginning, or goes on after `pause`. */
  play() {
    if (!this.sound || this.life.over) return;
    if (this.isPlaying) {
      this.halt();
      this.heard = 0;
    }
    hold(this, this.held);
    this.since = clock.step;
    this.voice = output?.play(this.sound, this.loudness, this.heard);
    this.endSteps = everyStep(() => this.step());
    this.node?.emit('started', this);
  }

  pause() {
    if (!this.isPlaying) return;
    this.heard += clock.since(this.since);
    this.halt();
  }

  /** Silences everything that this source plays. */
  stop() {
    this.halt();
    this.heard = 0;
    for (const shot of this.shots) shot.stop();
    this.shots = [];
  }

  /** Plays over whatever plays, at a share of the present volume; tells nobody. */
  playOneShot(sound: SoundAsset, share = 1) {
    if (this.life.over) return;
    const shot = output?.playNow(sound, clamp(this.loudness * share, 0, 1));
    this.shots = this.shots.filter((s) => !s.over);
    if (!shot) return;
    hold(this, this.held);
    this.shots.push(shot);
  }

  private step() {
    if (this.voice && !this.voice.begun) this.since = clock.step;
    else if (clock.isOver(this.since, (this.sound?.duration ?? 0) - this.heard)) this.finish();
  }

  private finish() {
    // What is still on its way to the ear may sound to its end.
    this.voice = undefined;
    this.halt();
    this.heard = 0;
    this.node?.emit('ended', this);
  }

  private halt() {
    this.endSteps?.();
    this.endSteps = undefined;
    this.voice?.stop();
    this.voice = undefined;
  }
}
