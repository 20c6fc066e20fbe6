/*
 * Draws a spirit's level and experience and animates them towards what the player's store holds.
 * Showing a spirit sets everything at once, while fill moves the bar within a level and rise
 * counts through levels. The displayed level and experience are remembered apart from the store,
 * so a rise can tell whether more has come in the meantime. Fills queue up behind one another; a
 * rise clears that queue and turns new fills away until it has caught up.
 */
import { Component, type Label, type Node, type ProgressBar, stopTweensOf, tween } from '#engine';
import type { gamedef } from '#proto';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { TaskQueueAuto } from '#src/shell/taskQueue.ts';
import { words_ch } from '#src/shell/words.ts';
import type { NumLabel } from '#src/ui/display/numLabel.ts';
import type { RuntimeSpine } from '#src/ui/runtime/runtimeSpine.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { isComplete, maxLevelOf, progressOf } from './spiritRules.ts';

/**
 * PITCH follows from these as (98 - 20) * 40 / 98, about 31.8. Level 24 has two digits, so the
 * highest level is set about 63.7 to the right of where the digits start.
 */
const DIGIT = { width: 98, shown: 40, spacing: -20 };
/** From one digit to the next. */
const PITCH = ((DIGIT.width + DIGIT.spacing) * DIGIT.shown) / DIGIT.width;

const FLIGHT_SECONDS = 0.3;
const REST_SECONDS = 0.1;
const FILL_SECONDS = 0.1;
/** However many levels are gained. */
const RISE_SECONDS = 0.5;

/** A spirit's level in large digits, its experience as a bar, and how both rise. */
export class SpiritLevelView extends Component {
  curLevel!: NumLabel;
  maxLevel!: Label;
  expLevel!: Label;
  expBar!: ProgressBar;
  levelSpine!: RuntimeSpine;
  /** Plays where the bar ends. */
  expSpine!: RuntimeSpine;

  private spiritId = 0;
  /** What digits and bar show, which may lag behind the store. */
  private shown: Pick<gamedef.HeroSpirit, 'level' | 'exp'> = { level: 0, exp: 0 };
  private readonly meals = new TaskQueueAuto();
  private isRising = false;
  private trail: Node | undefined;

  override onLoad() {
    this.curLevel.setOriginData('popup/match/{1}', DIGIT.width);
    this.curLevel.init(DIGIT.shown, DIGIT.spacing);
    ViewUtil.loadPrefabNode('resruntime/animate/UI/ylsj/tuowei', (trail) => {
      // The prefab may arrive after this view has ended, and is then destroyed instead of added.
      // Until it arrives, fill goes without the flight.
      if (this.life.over) return trail.destroy();
      trail.active = false;
      this.node.addChild(trail);
      this.trail = trail;
    });
  }

  /** Shows an owned spirit as it is, or a kind at its highest level. */
  show(templateId: number, spiritId: number) {
    // Motion for the former spirit ends first, or it would go on writing its values over the new
    // ones.
    this.stopMotion();
    this.spiritId = spiritId;
    const { spirit } = this;
    const maxLevel = maxLevelOf(templateId);
    this.maxLevel.text = `/${maxLevel}`;
    this.showLevel(spirit?.level ?? maxLevel);
    if (spirit) return this.showProgress(spirit);
    this.expLevel.text = '';
    this.expBar.progress = 1;
  }

  /** Fills the bar to the spirit's experience. If nothing else is going on, a light brings it from that node first. */
  fill(from: Node | undefined) {
    // Nothing is lost by this: at its end the rise compares with the store again and takes up the
    // newer experience.
    if (this.isRising) return;
    // Asked before pushing, since this fill would then count as a task itself.
    const isFirst = this.meals.getCurTaskFinsh();
    this.meals.pushTask((done) => {
      if (isFirst && from && this.trail) this.fly(this.trail, from, () => this.fillBar(done));
      else this.fillBar(done);
    });
  }

  /** Counts up to the spirit's level, and on if it has risen again by then. */
  rise(arrived: () => void) {
    if (this.isRising) return;
    this.stopMotion();
    // Set after stopMotion, which resets it.
    this.isRising = true;
    this.riseOn(arrived);
  }

  private get spirit(): gamedef.HeroSpirit | undefined {
    return UserDataMgr.spiritData.getSpiritById(this.spiritId);
  }

  /**
   * Runs one animation to the spirit as it is now, then calls itself to compare again. It ends
   * when level and experience match what is shown, or when the spirit has left the store.
   */
  private riseOn(arrived: () => void) {
    const { spirit, shown } = this;
    if (!spirit || (spirit.level === shown.level && spirit.exp === shown.exp)) {
      this.isRising = false;
      return arrived();
    }
    const { level } = spirit;
    // At least 1, as a gain of experience alone would otherwise divide by 0.
    const levels = Math.max(1, level - shown.level);
    const seconds = RISE_SECONDS / levels;
    // The first stretch takes just the share of the bar that is left, and the last one the
    // remainder. From level 1 at 0.4 to level 3, a level takes 0.25 s: 0.15 s to the end, 0.25 s
    // for level 2, 0.1 s in level 3, together 0.5 s.
    const toEnd = (1 - this.expBar.progress) * seconds;
    const motion = tween(this.expBar);
    for (let next = shown.level + 1; next <= level; next++) {
      motion.to(next === shown.level + 1 ? toEnd : seconds, { progress: 1 }).call(() => {
        this.expBar.progress = 0;
        this.showLevel(next);
        this.levelSpine.loadAndPlay('UI/ylsj/sjgx');
      });
    }
    motion
      .to(level > shown.level ? seconds - toEnd : FILL_SECONDS, { progress: shareOf(spirit) })
      .call(() => {
        this.showProgress(spirit);
        this.riseOn(arrived);
      })
      .start();
  }

  private fillBar(done: () => void) {
    const { spirit } = this;
    // Without a spirit the task still reports its end, so that the queue can go on.
    if (!spirit) return done();
    tween(this.expBar)
      .to(FILL_SECONDS, { progress: shareOf(spirit) })
      .call(() => {
        this.showProgress(spirit);
        const { node } = this.expBar;
        // Counts from the middle of the bar: at a progress of 0.75 and a width of 400, x is 100.
        // It relies on showProgress having set the final progress.
        this.expSpine.node.x = (this.expBar.progress - 0.5) * node.width;
        this.expSpine.loadAndPlay('UI/ylsj/xgx');
        done();
      })
      .start();
  }

  private fly(trail: Node, from: Node, arrived: () => void) {
    const { node, curLevel } = this;
    // Both ends of the flight are turned into this node's coordinates, because the trail is its
    // child.
    const start = node.toLocal(from.toWorld({ x: 0, y: 0 }));
    trail.setPosition(start.x, start.y);
    trail.active = true;
    ViewUtil.flyInBow(trail, node.toLocal(curLevel.node.toWorld({ x: 0, y: 0 })), FLIGHT_SECONDS)
      .delay(REST_SECONDS)
      .call(() => {
        trail.active = false;
        arrived();
      })
      .start();
  }

  private stopMotion() {
    this.meals.clearTask();
    // A run that is cut short does not get to its own end in riseOn, so the flag is reset here.
    this.isRising = false;
    stopTweensOf(this.expBar);
    if (!this.trail) return;
    stopTweensOf(this.trail);
    this.trail.active = false;
  }

  private showLevel(level: number) {
    this.curLevel.num = level;
    this.maxLevel.node.x = this.curLevel.node.x + String(level).length * PITCH;
  }
  private showProgress(spirit: gamedef.HeroSpirit) {
    const { gained, span } = progressOf(spirit);
    this.shown = { level: spirit.level, exp: spirit.exp };
    this.expLevel.text = isComplete(spirit) ? words_ch.HeroSpiritAttributeComp : `${gained} / ${span}`;
    this.expBar.progress = shareOf(spirit);
  }
}

/**
 * A complete spirit fills the bar whatever its experience; otherwise 23 gained of 38 gives about
 * 0.61.
 */
const shareOf = (spirit: gamedef.HeroSpirit) => {
  const { gained, span } = progressOf(spirit);
  return isComplete(spirit) ? 1 : gained / span;
};
