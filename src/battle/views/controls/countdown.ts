import type { Node } from '#engine';

/** The time of a question, in seconds of frames. */
export class Countdown {
  total = 0;
  private passed = 0;

  get isRunning(): boolean {
    return this.total > 0;
  }
  get left(): number {
    return this.total - this.passed;
  }
  get isOver(): boolean {
    return this.left <= 0;
  }

  start(seconds: number) {
    this.total = seconds;
    this.passed = 0;
  }
  stop() {
    this.start(0);
  }
  pass(seconds: number) {
    this.passed += seconds;
  }

  /** Cuts a fill that is anchored at its left end to the time left, and puts a marker on its other end. */
  draw(fill: Node, marker: Node, fullWidth: number) {
    fill.width = (fullWidth * this.left) / this.total;
    marker.setPosition(fill.x + fill.width - 1, 0);
  }
}
