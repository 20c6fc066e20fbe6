/*
 * Shows the time left to answer as a shrinking, coloured fill with the seconds beside it.
 * `showCountDown` starts the countdown, `update` draws it and moves it on, and `hide` ends it,
 * whether called from outside or when time is up. In the red band the node can shake, and its
 * resting place is restored before anything else starts.
 */
import { assets, Component, type Label, type Node, type Sprite } from '#engine';
import type { Shake } from '#src/shell/view/motion.ts';
import { words_ch } from '#src/shell/words.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { Countdown } from './countdown.ts';

const RED_SECONDS = 5;

/**
 * Blue is tested first. Of 15 s, 8 is blue, 7 and 6 are yellow, and 5 is red; a total of 11 or
 * less has no yellow at all.
 */
function bandOf(secondsLeft: number, total: number) {
  if (secondsLeft > Math.floor(total / 2)) return 'blue';
  return secondsLeft > RED_SECONDS ? 'yellow' : 'red';
}

/** How long the player has left to answer. Its node emits "show" with the skip flag, and "hide". */
export class TimeBar extends Component {
  /** The fill. */
  progressUitrans!: Node;
  progressImg!: Sprite;
  /** Rides on the fill's end. */
  label!: Node;
  secondsLabel!: Label;
  descLabel!: Label;
  enableShake = false;

  private readonly countdown = new Countdown();
  private shake: Shake | undefined;
  /**
   * Lets a second start one shake instead of one per frame.
   */
  private shakenSecond = 0;

  /** `isSkipped`: the client answers this question by itself. */
  showCountDown(seconds: number, isSkipped = false) {
    if (seconds > 0) {
      this.stopShake();
      this.countdown.start(seconds);
      this.node.active = true;
      this.draw();
      this.node.emit('show', isSkipped);
    } else this.hide();
    this.descLabel.text = words_ch.autoSkipDesc;
    this.descLabel.node.active = isSkipped;
  }
  hide() {
    // Makes sure that a countdown emits "hide" once, however often this is called.
    if (!this.countdown.isRunning) return;
    this.countdown.stop();
    this.node.active = false;
    this.stopShake();
    this.node.emit('hide');
  }

  override update(seconds: number) {
    if (!this.countdown.isRunning) return;
    if (this.countdown.isOver) return this.hide();
    this.draw();
    this.countdown.pass(seconds);
  }

  private draw() {
    const { left, total } = this.countdown;
    const second = Math.floor(left);
    const band = bandOf(second, total);
    this.countdown.draw(this.progressUitrans, this.label, this.node.width);
    this.progressImg.picture = assets.get(`battle/operate/timebar_${band}`, 'picture');
    this.secondsLabel.text = String(Math.ceil(left));
    if (band !== 'red' || !this.enableShake || second === this.shakenSecond) return;
    // Puts the node back first, so that shakes do not add up to a drift. It also zeroes
    // `shakenSecond`, which therefore is set afterwards.
    this.stopShake();
    this.shakenSecond = second;
    // Weakens towards the end: 0.06 at second 5, 0.01 at second 0.
    this.shake = ViewUtil.tweenShake(this.node, 1, 0.01 * (second + 1));
  }
  private stopShake() {
    this.shakenSecond = 0;
    if (!this.shake) return;
    this.shake._tween.stop();
    this.node.setPosition(this.shake.posx, this.shake.posy);
    this.shake = undefined;
  }
}
