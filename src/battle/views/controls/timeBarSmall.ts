/*
 * Shows a countdown as a shrinking fill, without colours, text or events. `showCountDown` starts
 * it and `update` carries it to its end, where `hide` switches the node off.
 */
import { Component, type Node } from '#engine';
import { Countdown } from './countdown.ts';

/** How long another role has left to answer. */
export class TimeBarSmall extends Component {
  progress!: Node;
  /** Rides on the fill's end. */
  label!: Node;

  private readonly countdown = new Countdown();

  showCountDown(seconds: number) {
    if (seconds <= 0) return this.hide();
    this.countdown.start(seconds);
    this.node.active = true;
    this.draw();
  }
  hide() {
    // With no countdown running the node is left as it is.
    if (!this.countdown.isRunning) return;
    this.countdown.stop();
    this.node.active = false;
  }

  override update(seconds: number) {
    if (!this.countdown.isRunning) return;
    if (this.countdown.isOver) return this.hide();
    this.draw();
    this.countdown.pass(seconds);
  }

  private draw() {
    this.countdown.draw(this.progress, this.label, this.node.width);
  }
}
