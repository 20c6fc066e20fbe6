/*
 * Animates the experience gained. The update gives the end and the gain, from which the start is
 * worked out; each level on the way becomes one stretch of a single tween, and each step of it
 * redraws level, figures, fill and marker together.
 */
import { Component, type Label, type Node, stopTweensOf, tween } from '#engine';
import type { cmsg } from '#proto';
import { UserConfMgr } from '#src/data/config/userConfMgr.ts';

export const BAR_WIDTH = 510;
const SECONDS = 0.6;

type ExpUpdate = Pick<cmsg.CNotifyUpdateExp, 'total_exp' | 'change_exp' | 'level'>;
/** The bar's way through one level. */
type Segment = { level: number; from: number; to: number; total: number };

function segmentOf(level: number, expBefore: number, expAfter: number): Segment {
  const [before, after] = [expBefore, expAfter].map((exp) => UserConfMgr.getExpNextLevel(level, exp));
  return { level, from: before.exp, to: after.exp, total: after.expTotal };
}

/** Runs from the experience before a battle to that after it, through every level gained. */
export class ResultExpBar extends Component {
  levelLabel!: Label;
  levelExpLabel!: Label;
  /** What fills the bar, and the light that rides on its end. */
  progressaUITrans!: Node;
  progressLabel!: Node;

  run({ total_exp, change_exp, level: levelAfter }: ExpUpdate) {
    const expBefore = total_exp - change_exp;
    const levelBefore = UserConfMgr.getLevelByExp(expBefore);
    // From level 2 to 4 there are three stretches of 0.6 / 2 = 0.3 seconds, 0.9 in all. Without a
    // level gained the one stretch takes the full 0.6.
    const seconds = SECONDS / Math.max(1, levelAfter - levelBefore);
    this.levelLabel.text = String(levelBefore);
    // An earlier run that is still going would draw over this one.
    stopTweensOf(this);
    const motion = tween(this);
    for (let level = levelBefore; level <= levelAfter; level++) {
      const segment = segmentOf(level, expBefore, total_exp);
      // Drawn at once, so that the old state stands there before the tween's first step.
      if (level === levelBefore) this.draw(segment, 0);
      motion.to(seconds, {}, { onStep: (progress) => this.draw(segment, progress) });
    }
    motion.start();
  }

  private draw({ level, from, to, total }: Segment, progress: number) {
    const { progressaUITrans: fill, progressLabel: marker } = this;
    const between = (start: number, end: number) => start + (end - start) * progress;
    const widthOf = (exp: number) => Math.trunc((exp * BAR_WIDTH) / total);
    this.levelLabel.text = String(level);
    this.levelExpLabel.text = `${Math.trunc(between(from, to))}/${total}`;
    fill.width = between(widthOf(from), widthOf(to));
    marker.active = true;
    marker.setPosition(fill.x + fill.width - 1, 0);
  }
}
