import { type Action, runActions } from '../core/action.ts';
import { clamp } from '../core/geometry.ts';
import type { InputEvent } from '../input/event.ts';
import { Change } from '../tree/changes.ts';
import { Component } from '../tree/component.ts';
import type { Node } from '../tree/node.ts';
import type { ProgressBar } from './progressBar.ts';

/** Past this way along the slider no list round it can take the touch over any more. */
const GRIP = 10;

/**
 * Chooses a share by dragging its handle or any place of the bar. Each step of a drag runs the wired methods, then the
 * node's event "slide"; both get the slider. Setting it from code tells nobody.
 */
export class Slider extends Component {
  slides: Action[] = [];
  /** Moves along the slider's width: a child of its node. */
  handle!: Node;
  /** Shows the chosen share. */
  bar: ProgressBar | undefined;
  private share = 0;
  private begun = 0;

  /** 0 to 1. */
  get progress(): number {
    return this.share;
  }
  set progress(value: number) {
    this.share = clamp(value, 0, 1) || 0;
    this.show();
  }

  override onLoad() {
    // In the capture phase, since a handle that is a button keeps its touches to itself.
    this.node.on('touchStart', this.onTouchStart, this, true);
    this.node.on('touchMove', this.onTouchMove, this, true);
    for (const type of ['touchStart', 'touchMove', 'touchEnd', 'touchCancel']) this.node.on(type, stop, this);
    this.node.watch(Change.size, () => this.show());
    this.show();
  }

  private onTouchStart(event: InputEvent) {
    this.begun = event.location.x;
    this.drag(event);
  }
  private onTouchMove(event: InputEvent) {
    if (Math.abs(event.location.x - this.begun) > GRIP) event.takeOver();
    this.drag(event);
  }
  private drag(event: InputEvent) {
    if (!this.enabled) return;
    this.progress = this.node.toLocal(event.location).x / this.node.width + this.node.anchorX;
    runActions(this.slides, this);
    this.node.emit('slide', this);
  }

  private show() {
    if (this.bar) this.bar.progress = this.share;
    if (this.handle) this.handle.x = (this.share - this.node.anchorX) * this.node.width;
  }
}

const stop = (event: InputEvent) => event.stop();
