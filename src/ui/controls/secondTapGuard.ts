import { Component } from '#engine';
import { swallowTap } from './swallowTap.ts';

/** As long as a window takes to open: once it rests, a touch is meant for it. */
const OPENING_SECONDS = 0.25;

/** For windows that open where another has just closed: the second tap of a double tap was meant for that one. */
export class SecondTapGuard extends Component {
  override onEnable() {
    this.node.on('touchEnd', swallowTap, this, true);
    this.scheduleOnce(this.open, OPENING_SECONDS);
  }

  private open() {
    this.node.off('touchEnd', swallowTap, this, true);
  }
}
