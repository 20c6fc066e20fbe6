import { Component, type Label } from '#engine';
import { DateUtils } from '#src/shell/dateUtils.ts';

/** The time for which something is still the player's. It doesn't run by itself. */
export class CountdownLabel extends Component {
  countdownLabel!: Label;

  /** In seconds; with none left the label is empty. */
  set countdown(seconds: number) {
    this.countdownLabel.text = seconds > 0 ? DateUtils.timeRemainDesc(seconds) : '';
  }
}
