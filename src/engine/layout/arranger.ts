import { Component } from '../tree/component.ts';

/** A component that places nodes. While it is out of date it waits for the next layout. */
export abstract class Arranger extends Component {
  override get enabled(): boolean {
    return super.enabled;
  }
  override set enabled(value: boolean) {
    super.enabled = value;
    this.arrangeSoon();
  }

  /** For the layout pass. */
  abstract arrange(): void;
  /** Waits for the next layout, if it has been loaded; until then it is out of date anyway. */
  protected abstract arrangeSoon(): void;
}
