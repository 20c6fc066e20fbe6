import { Component } from '../tree/component.ts';

/** Keeps touch and hover from everything that lies behind the node's box. Switched, it counts from the next touch on. */
export class InputBlocker extends Component {
  /** Counts those that have come: each may cover what lies under the resting mouse. */
  static appearances = 0;

  override onEnable() {
    InputBlocker.appearances++;
  }
}
