import { Component } from '#engine';
import { DOUBLE_TAP_SECONDS } from './commonBtn.ts';
import { swallowTap } from './swallowTap.ts';

/** For windows that open where another has just closed: the second tap of a double tap was meant for that one. */
export class SecondTapGuard extends Component {
  override onEnable() {
    this.node.on('touchEnd', swallowTap, this, true);
    this.scheduleOnce(this.open, DOUBLE_TAP_SECONDS);
  }

  private open() {
    this.node.off('touchEnd', swallowTap, this, true);
  }
}
