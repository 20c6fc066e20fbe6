import { Change } from '../tree/changes.ts';
import { Component } from '../tree/component.ts';
import { Graphics } from './graphics.ts';

/**
 * Cuts the node's subtree to the node's box; input outside it reaches nothing below either.
 * `inverted` keeps what lies outside the node's own `Graphics` instead: a cover with a drawn hole.
 */
export class Mask extends Component {
  private isInverted = false;

  get inverted(): boolean {
    return this.isInverted;
  }
  set inverted(value: boolean) {
    this.isInverted = value;
    this.node?.touch(Change.look);
  }
  /** For the renderer: the hole's shape. */
  get hole(): Graphics | undefined {
    return this.isInverted ? this.node.component(Graphics) : undefined;
  }
}
