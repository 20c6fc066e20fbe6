import type { VideoAsset } from '../assets/asset.ts';
import { Action } from '../core/action.ts';
import { clock } from '../core/clock.ts';
import { hold } from '../core/ownership.ts';
import { everyStep } from '../motion/motion.ts';
import { Change } from '../tree/changes.ts';
import { Component } from '../tree/component.ts';

export type VideoEvent = 'ready' | 'metadata' | 'completed' | 'stopped' | 'clicked';

/** One film as the page shows it. */
export type VideoScreen = {
  /** What a renderer draws; the same object as long as the screen is open. */
  readonly image: HTMLCanvasElement | HTMLVideoElement;
  /** Whether the film moves after `start`: its time counts from then on. */
  readonly begun: boolean;
  /** Runs the film from its beginning. */
  start(): void;
  stop(): void;
  /** Brings the picture of a moment onto `image`, where that doesn't move by itself. */
  draw(seconds: number): void;
  close(): void;
};

let openScreen: ((film: VideoAsset) => VideoScreen) | undefined;

/** For the page: how films are shown. Without it they only take their time. */
export const setVideoScreens = (open: ((film: VideoAsset) => VideoScreen) | undefined) => {
  openScreen = open;
};

const PICTURES_A_SECOND = 30;

/**
 * Plays one film at a time in the node's box.
 * For the renderer: draws `image` stretched over the node; `Change.look` says that its picture has changed.
 */
export class VideoPlayer extends Component {
  /** Called with the player and the name of the event. */
  onEvent: Action[] = [];

  private film: VideoAsset | undefined;
  /** A film was set whose "ready" is still to come. */
  private announces = false;
  private shown: VideoAsset | undefined;
  private screen: VideoScreen | undefined;
  private playing = false;
  private since = 0;
  private lastPicture = -1;
  private endSteps: (() => void) | undefined;
  private readonly held = { release: () => this.end() };

  get clip(): VideoAsset | undefined {
    return this.film;
  }
  /** With the next step the film takes the place of the one before, and "ready" comes. */
  set clip(value: VideoAsset | undefined) {
    this.film = value;
    this.announces = true;
    this.keepStepping();
  }
  get isPlaying(): boolean {
    return this.playing;
  }
  get image(): HTMLCanvasElement | HTMLVideoElement | undefined {
    return this.screen?.image;
  }

  /** Plays the film from its beginning, unless it runs already. */
  play() {
    if (this.life.over) return;
    this.changeFilm();
    if (this.playing || !this.shown) return;
    this.playing = true;
    this.since = clock.step;
    this.screen?.start();
    this.keepStepping();
  }

  stop() {
    if (!this.playing) return;
    this.playing = false;
    this.screen?.stop();
    this.notify('stopped');
  }

  override onLoad() {
    this.node.on('touchEnd', this.onTouchEnd, this);
  }

  private onTouchEnd() {
    this.notify('clicked');
  }

  private notify(event: VideoEvent) {
    for (const { target, method } of [...this.onEvent]) new Action(target, method, event).run(this);
  }

  private changeFilm() {
    if (this.shown === this.film) return;
    this.playing = false;
    this.shown = this.film;
    this.screen?.close();
    this.screen = this.film && openScreen?.(this.film);
    this.drawPicture(0);
  }

  private keepStepping() {
    if (this.endSteps || this.life.over) return;
    hold(this, this.held);
    this.endSteps = everyStep(() => this.step());
  }

  private step() {
    if (this.announces) {
      this.announces = false;
      this.changeFilm();
      if (this.film) {
        this.notify('metadata');
        this.notify('ready');
      }
    }
    if (this.playing) this.run();
    if (this.playing || this.announces) return;
    this.endSteps?.();
    this.endSteps = undefined;
  }

  private run() {
    if (this.screen && !this.screen.begun) this.since = clock.step;
    else if (!this.shown || clock.isOver(this.since, this.shown.duration)) {
      this.playing = false;
      this.screen?.stop();
      this.notify('completed');
    } else this.drawPicture(clock.since(this.since));
  }

  private drawPicture(seconds: number) {
    const picture = Math.floor(seconds * PICTURES_A_SECOND);
    if (seconds && (picture === this.lastPicture || !this.node?.activeInTree)) return;
    this.lastPicture = picture;
    this.screen?.draw(seconds);
    this.node?.touch(Change.look);
  }

  private end() {
    this.endSteps?.();
    this.endSteps = undefined;
    this.playing = false;
    this.screen?.close();
    this.screen = undefined;
  }
}
