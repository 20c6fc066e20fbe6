/*
 * Shows that a search is running: each second tick of the game raises the number, and each frame
 * moves the dots on. Both go on until `finish` removes the listener, destroys the spines and hides
 * the node.
 */
import { Component, type Node } from '#engine';
import { GameCore } from '#src/shell/gameCore.ts';
import type { NumLabel } from '#src/ui/display/numLabel.ts';
import type { RuntimeSpine } from '#src/ui/runtime/runtimeSpine.ts';

const DIGIT_WIDTH = 98;
const DIGIT_GAP = -20;
const FRAMES_PER_DOT = 15;

/** The ready window while it searches: the seconds so far, and running dots. */
export class SearchDial extends Component {
  numLabel!: NumLabel;
  points!: Node[];
  /** They play by themselves, some behind the whole window. */
  spines!: RuntimeSpine[];

  private _countDown = 0;
  private _frames = 0;

  override onLoad() {
    this.numLabel.setOriginData('popup/match/{1}', DIGIT_WIDTH);
    this.numLabel.init(DIGIT_WIDTH, DIGIT_GAP);
    this.numLabel.num = 1;
    GameCore.on(GameCore.SECOND_TICK, this.onSecond, this);
  }

  override update() {
    // With three points, frames 0 to 14 show none, 15 to 29 one and 45 to 59 all three; frame 60
    // starts over.
    const shown = Math.floor(this._frames++ / FRAMES_PER_DOT) % (this.points.length + 1);
    for (const [i, point] of this.points.entries()) point.active = i < shown;
  }

  finish() {
    GameCore.removeAll(this);
    // `splice(0)` empties the list as it hands it over, so a second call finds no destroyed
    // spines.
    for (const spine of this.spines.splice(0)) {
      spine.stop();
      spine.node.destroy();
    }
    this.node.active = false;
  }

  private onSecond() {
    this.numLabel.num = ++this._countDown;
  }
}
