import { Component, type InputEvent, ScrollView } from '#engine';
import { swallowTap } from './swallowTap.ts';

/** As long as a window takes to open: once it rests, a touch is meant for it. */
const OPENING_SECONDS = 0.25;

/** For what a tap brings under the finger: the second tap of a double tap was meant for what was there before. */
export class SecondTapGuard extends Component {
  override onEnable() {
    this.close();
  }

  /** For buttons that change their meaning in place, too. */
  close() {
    this.node.on('touchEnd', this.swallow, this, true);
    this.scheduleOnce(this.open, OPENING_SECONDS);
  }
  private open() {
    this.node.off('touchEnd', this.swallow, this, true);
  }
  /** The end of a drag is the list's: without it, the list would stay held. */
  private swallow(event: InputEvent) {
    if (!event.target?.component(ScrollView)) swallowTap(event);
  }
}
