import { Component, type Label, stopTweensOf, tween } from '#engine';

const SECONDS = 2.5;

/** A line that says for a moment that something has no screen of its own yet. */
export class Notice extends Component {
  label!: Label;

  /** For buttons, with the name of what they lead to. */
  announce(_event: unknown, name: string) {
    this.label.text = `“${name}”还没有建好`;
    stopTweensOf(this.node);
    tween(this.node).to(0.15, { opacity: 255 }).delay(SECONDS).to(0.4, { opacity: 0 }).start();
  }
}
