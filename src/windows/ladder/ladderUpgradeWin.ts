/*
 * Shows how a player's rank has moved on one ladder, with both rank pictures, the stars and an
 * animated emblem. `show` turns the old and the current record into standings and compares them
 * twice: `rank` decides on the arrow and the second picture, `mainRank` on whether the emblem
 * rises, falls or just loops.
 */
import { assets, type Label, type Node, type Sprite, tween } from '#engine';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import type { HandlerData } from '#src/shell/handlerData.ts';
import { emblemOf, type Standing, standingOf } from '#src/ui/player/standing.ts';
import type { RuntimeSpine } from '#src/ui/runtime/runtimeSpine.ts';
import { playLoop, playThenLoop, playToEnd } from '#src/ui/runtime/spines.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';
import type { LadderStars } from './ladderStars.ts';

/** More stars than fit below the emblem close into a ring, which has to clear its wings. */
const RING = { fromSlots: 8, radius: 232, y: 66, emblemScale: 0.76 };

const pictureOf = ({ rank }: Standing) => assets.get(`popup/ladder/rank_${rank}`, 'picture');

/** The last change of rank on one ladder, from `GameCore.oldLadder` to the record that the store holds. */
export class LadderUpgradeWin extends BaseWindow {
  mainRank!: RuntimeSpine;
  rankOldLv!: Sprite;
  arrow!: Node;
  rankNewLv!: Sprite;
  ladderStars!: LadderStars;
  topStar!: Node;
  topCount!: Label;

  override isBlur = true;

  override show(ladderType: number, callback?: HandlerData) {
    this._cb = callback;
    const record = UserDataMgr.ladderData.getLadderDataCurrentSeason(ladderType);
    // An `oldLadder` of another ladder doesn't count. The record then stands for both sides, so
    // nothing has changed and the emblem only loops.
    const old = GameCore.oldLadder?.ladder_type === ladderType ? GameCore.oldLadder : record;
    const [before, now] = [standingOf(old), standingOf(record ?? old)];
    const hasChanged = now.rank !== before.rank;

    this.rankOldLv.picture = pictureOf(before);
    this.rankNewLv.picture = pictureOf(now);
    this.arrow.active = this.rankNewLv.node.active = hasChanged;
    this.showStars(hasChanged ? now : before);
    // A rise plays the old emblem itself, so it must not reach the loop below; a fall starts from
    // that loop.
    if (now.mainRank > before.mainRank) return this.rise(before, now);
    playLoop(this.mainRank, emblemOf(before.mainRank), 'loop');
    if (now.mainRank < before.mainRank) this.fall(now);
  }

  private showStars({ slots, lit, counter }: Standing) {
    this.topStar.active = !slots;
    this.topCount.text = counter;
    // Before `maxCount`, whose setter places the slots by the radius of that moment. The stars
    // come last, as they are lit at the slots' positions.
    if (slots >= RING.fromSlots) this.makeRoomForRing();
    this.ladderStars.maxCount = slots;
    this.ladderStars.updateCurrentCount(lit);
  }

  private makeRoomForRing() {
    this.ladderStars.radius = RING.radius;
    this.ladderStars.node.y = this.mainRank.node.y = RING.y;
    this.mainRank.node.setScale(RING.emblemScale);
  }

  private rise(before: Standing, now: Standing) {
    const enter = () => playThenLoop(this.mainRank, emblemOf(now.mainRank), 'enter');
    playToEnd(this.mainRank, emblemOf(before.mainRank), 'exit', enter);
  }

  private fall(now: Standing) {
    // The emblem is swapped at opacity 0, after 0.2 seconds, so the change itself isn't seen;
    // after 0.7 seconds the new one is fully visible.
    tween(this.mainRank.node)
      .to(0.2, { opacity: 0 })
      .call(() => playLoop(this.mainRank, emblemOf(now.mainRank), 'loop'))
      .to(0.5, { opacity: 255 })
      .start();
  }
}
