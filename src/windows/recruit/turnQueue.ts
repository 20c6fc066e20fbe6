import { log } from '#engine';
import { HandlerData } from '#src/shell/handlerData.ts';
import { TaskQueueAuto } from '#src/shell/taskQueue.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import type { DrawSlot } from './drawSlot.ts';

/** Seconds for which a new card is seen before its window covers it. */
const GLIMPSE = 0.1;

/**
 * Turns cards one after the other: each new one waits until the player has left its window. Whatever happens to a card,
 * its turn ends, or the draw would never.
 */
export class TurnQueue {
  private readonly taskQueueAuto = new TaskQueueAuto();
  /** Cards whose front has yet to show. */
  private turning = 0;
  private whenStill: (() => void) | undefined;

  /** A duplicate that the player has picked himself doesn't keep the others waiting. */
  push(slot: DrawSlot, isPicked: boolean) {
    this.taskQueueAuto.pushTask((done) => {
      const isNew = !!slot.entry?.item && !slot.entry.became;
      const frees = isPicked && !isNew;
      this.turning++;
      slot.turn(() => {
        this.turning--;
        if (isNew) slot.scheduleOnce(() => this.present(slot, done), GLIMPSE);
        else if (!frees) done();
        if (!this.turning) this.whenStill?.();
      });
      if (frees) done();
    });
  }

  /** Calls back when all that were pushed have turned. */
  end(callback: () => void) {
    this.taskQueueAuto.pushTask(() => {
      if (!this.turning) return callback();
      this.whenStill = callback;
    });
  }

  clear() {
    this.taskQueueAuto.clearTask();
    this.whenStill = undefined;
  }

  private present({ entry, isShown }: DrawSlot, done: () => void) {
    const win = isShown && WinMgr.showWin(WinMgr.NEWGET, WinMgr.None, [entry!.item!], new HandlerData(done));
    if (win) return;
    log.warn(`a new card can't be presented: item ${entry?.item?.Id}`);
    done();
  }
}
