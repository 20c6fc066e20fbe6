import { Widget } from '#engine';
import type { ElementProps } from './element.ts';

const MOST = 1.2;

/** Fills its parent, and grows with one that is wider than usual: on long screens rows get larger, not lost in it. */
export class Widen extends Widget {
  /** For which its children are made. */
  usualWidth = 0;

  override arrange() {
    const { parent } = this.node;
    if (!parent) return;
    const scale = Math.min(MOST, Math.max(1, parent.width / this.usualWidth));
    this.node.setScale(scale);
    this.node.setSize(parent.width / scale, parent.height / scale);
  }
}

export const Widened = ({ width, children }: ElementProps) => (
  <node name="widened">
    <Widen usualWidth={width} />
    {children}
  </node>
);
