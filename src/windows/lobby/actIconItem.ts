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
    if (seconds > GameCore.serverTimeStamp) GameCore.on(GameCore.SECOND_TICK, this.onTick, this);
    else this.end();
  }

  private onTick() {
    const left = this._endTime - GameCore.serverTimeStamp;
    if (left > 0) this.label.text = DateUtils.countdownFormatToDate(left);
    else this.end();
  }
  private end() {
    this.node.active = false;
    GameCore.removeAll(this);
  }
}
