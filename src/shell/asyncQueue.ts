/** Calls `next` when it has finished; it may hand that over as the end of a load, whose arguments don't matter. */
export type Step = (next: () => void) => void;

/** Steps that run one at a time, in the order in which they were pushed. */
export class AsyncQueue {
  /** Called once, after the last step. */
  complete: (() => unknown) | undefined;

  private readonly waiting: Step[] = [];
  private isPlaying = false;

  /** The steps that have not begun. */
  get size(): number {
    return this.waiting.length;
  }

  push(step: Step) {
    this.waiting.push(step);
  }

  play() {
    if (this.isPlaying) return;
    const step = this.waiting.shift();
    if (!step) return void this.complete?.();
    this.isPlaying = true;
    let isFinished = false;
    step(() => {
      if (isFinished) return;
      isFinished = true;
      this.isPlaying = false;
      this.play();
    });
  }
}
