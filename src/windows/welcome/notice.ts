import { Component, type Label, stopTweensOf, tween } from '#engine';

const SECONDS = 2.5;

/** A line that shows for a moment what has just been said. */
export class Notice extends Component {
  label!: Label;

  say(text: string) {
    this.label.text = text;
    stopTweensOf(this.node);
    tween(this.node).to(0.15, { opacity: 255 }).delay(SECONDS).to(0.4, { opacity: 0 }).start();
  }
}
