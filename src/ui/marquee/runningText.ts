import { Component, type RichText, tween } from '#engine';

const UNITS_A_SECOND = 200;
const FIRST_GAP = 10;

/** Lets a text run once through its node from right to left. The node's anchor is at its left. */
export class RunningText extends Component {
  /** Anchored at its left too. */
  text!: RichText;

  run(markup: string, done: () => void) {
    const { text, node } = this;
    text.text = markup;
    const from = node.width + FIRST_GAP;
    const to = -text.node.width;
    text.node.x = from;
    tween(text.node)
      .to((from - to) / UNITS_A_SECOND, { x: to })
      .call(done)
      .start();
  }
}
