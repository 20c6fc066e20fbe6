import { Component } from '#engine';
import { DOUBLE_TAP_SECONDS } from '../controls/commonBtn.ts';

/** A row that leaves its list once it is answered: the second half of a double tap then meets the row that moves up. */
export class AnswerableRow extends Component {
  protected canAnswer = false;

  override start() {
    this.scheduleOnce(() => {
      this.canAnswer = true;
    }, DOUBLE_TAP_SECONDS);
  }
}
