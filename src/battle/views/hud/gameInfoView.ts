import { Component, type Label, type Node, stopTweensOf, tween } from '#engine';
import { DateUtils } from '#src/shell/dateUtils.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import type { NumLabel } from '#src/ui/display/numLabel.ts';
import type { RuntimeSpine } from '#src/ui/runtime/runtimeSpine.ts';
import { playLoop } from '#src/ui/runtime/spines.ts';

/** How high the gauge stands with no to three stars; with the third the heroes awaken. */
export const GAUGE_HEIGHTS = [0, 50, 100, 158];
const RISE_SECONDS = 0.3;

/** The round with its stars, the cards left in the pile and the time played. The first round shows it. */
export class GameInfoView extends Component {
  pileCountLabel!: Label;
  timeLabel!: Label;
  turnLabel!: NumLabel;
  starNode!: Node[];
  runSpine!: RuntimeSpine;
  xinxinSpine!: RuntimeSpine;
  mask!: Node;

  private begun = 0;
  private pile = 0;

  /** In the server's seconds. */
  set startTime(time: number) {
    this.begun = time;
    GameCore.on(GameCore.SECOND_TICK, this.showTime, this);
    this.showTime();
  }

  set pileCount(count: number) {
    this.pile = count;
    this.pileCountLabel.text = String(count);
  }
  updatePileCount(change: number) {
    this.pileCount = this.pile + change;
  }

  set turn(round: number) {
    this.node.active = true;
    this.turnLabel.setOriginData('popup/match/{1}', 98);
    this.turnLabel.init(44, -20);
    this.turnLabel.num = round;

    const stars = Math.min(round, this.starNode.length);
    for (const [index, star] of this.starNode.entries()) star.active = index < stars;
    stopTweensOf(this.mask);
    if (stars === 1) this.mask.height = 0;
    tween(this.mask).to(RISE_SECONDS, { height: GAUGE_HEIGHTS[stars] }).start();

    const isFull = stars === this.starNode.length;
    playLoop(this.runSpine, 'UI/huiheguangxiao/huihe/huihe', isFull ? '3jieduan' : '12jieduan');
    if (isFull) playLoop(this.xinxinSpine, 'UI/huiheguangxiao/huihexingxing/huihexingxing', 'huihexingxing');
    else this.xinxinSpine.stop();
  }

  private showTime() {
    this.timeLabel.text = DateUtils.countdownFormatToDate(GameCore.serverTimeStamp - this.begun);
  }
}
