import { Component, type Label } from '#engine';
import { DateUtils } from '#src/shell/dateUtils.ts';
import { GameCore } from '#src/shell/gameCore.ts';

/** Counts down on the icon of an offer, and hides the icon when the offer is over. */
export class ActIconItem extends Component {
  label!: Label;

  private _endTime = 0;

  /** In the server's seconds. */
  get endTime(): number {
    return this._endTime;
  }
  set endTime(seconds: number) {
    this._endTime = seconds;
    GameCore.on(GameCore.SECOND_TICK, this.onTick, this);
    this.onTick();
  }

  private onTick() {
    const left = this._endTime - GameCore.serverTimeStamp;
    if (left > 0) {
      this.label.text = DateUtils.countdownFormatToDate(left);
      return;
    }
    this.node.active = false;
    GameCore.removeAll(this);
  }
}
