import { assets, Component, type Point, Sprite, STEP_SECONDS, stopTweensOf, tween } from '#engine';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import type { CardEntry } from '#src/ui/items/rewardEntries.ts';
import type { RuntimeSpine } from '#src/ui/runtime/runtimeSpine.ts';
import { addPassingSpine, playLoop, playUntil } from '#src/ui/runtime/spines.ts';
import type { DrawKind, DrawnCard } from './drawKinds.ts';

const RAISED = { scale: 1.1, y: 25 };
const FIVE = { x: 220, y: 145 };
const MIDDLE_Y = 20;
/** Seconds until the backs are seen, and of their ways into the fan and out of it. */
const HIDDEN = 0.24;
const OPENING = 0.36;
const LEAVING = 0.4;
const FAN = { step: 8.5, radius: 560, y: -520, scale: 0.9 };
/** The share of the turn that is left when the front shows. */
const TURN_LEFT = 0.6667;
/** How long a card that the player had already is seen before it is covered. */
const SEEN = 0.25;

/**
 * A place for a card of a draw, which lies there face down at first. The node emits "picked" (slot), and "raised"
 * (whether it is) with the mouse.
 */
export class DrawSlot extends Component {
  entry: CardEntry | undefined;
  /** Whether it lies face down and hasn't been picked. */
  isWaiting = true;
  /** Whether its back is gone. */
  hasTurned = false;

  private kind!: DrawKind;
  /** None until it has been made, and for what can't be shown. */
  private card: DrawnCard | undefined;
  private glow: RuntimeSpine | undefined;
  /** Where it lies when it isn't raised. */
  private rest: Point = { x: 0, y: 0 };

  init(kind: DrawKind) {
    this.kind = kind;
    this.node.opacity = 0;
    this.node.setSize(kind.back.width, kind.back.height);
    this.node.component(Sprite)!.picture = assets.get(kind.back.picture, 'picture');
  }

  /** Whether there is something behind its back. */
  get isShown(): boolean {
    return !!this.card;
  }
  /** Makes the card, still hidden. */
  fill(entry: CardEntry) {
    this.entry = entry;
    this.card = this.kind.createCard(entry);
    if (!this.card) return;
    this.card.node.active = false;
    this.node.addChild(this.card.node);
  }

  // ---- coming ----

  /** The only card of a draw fades in. */
  appear() {
    this.rest = this.kind.single;
    this.node.setScale(1);
    this.node.angle = 0;
    this.node.setPosition(this.rest.x, this.rest.y);
    tween(this.node).to(0.2, { opacity: 255 }, { easing: 'sineOut' }).start();
  }

  /** One of ten, by its number: out of the gate into a fan, and from there to its place. */
  deal(i: number) {
    const { node } = this;
    const { middle } = this.kind.buttons;
    this.rest = { x: middle + ((i % 5) - 2) * FIVE.x, y: MIDDLE_Y + (i < 5 ? FIVE.y : -FIVE.y) };
    const turn = (i - 4.5) * FAN.step;
    const way = (turn * Math.PI) / 180;
    const inFan = { x: middle + FAN.radius * Math.sin(way), y: FAN.y + FAN.radius * Math.cos(way) };
    stopTweensOf(node);
    Object.assign(node, { opacity: 0, x: middle, y: MIDDLE_Y, angle: 0, scaleX: 0.5, scaleY: 0.5 });
    tween(node)
      .delay(HIDDEN)
      .call(() => Object.assign(node, { opacity: 255 }))
      .to(OPENING, { ...inFan, angle: -turn, scaleX: FAN.scale, scaleY: FAN.scale }, { easing: 'sineOut' })
      .delay(0.06 + i * 0.03)
      .to(LEAVING, { ...this.rest, angle: 0, scaleX: 1, scaleY: 1 }, { easing: 'sineInOut' })
      .start();
  }

  // ---- under the pointer ----

  /** From now on the player can raise and turn it. */
  awaitTouch() {
    this.node.on('mouseEnter', this.raise, this);
    this.node.on('mouseLeave', this.lower, this);
    this.node.on('touchEnd', this.onTouch, this);
  }
  /** A card that is raised still settles when the pointer leaves it. */
  endTouch() {
    this.node.off('mouseEnter', this.raise, this);
    this.node.off('touchEnd', this.onTouch, this);
    this.isWaiting = false;
  }

  private onTouch() {
    AudioMgr.inst.playUIEffect('ui_pick');
    this.node.off('touchEnd', this.onTouch, this);
    this.isWaiting = false;
    this.node.emit('picked', this);
  }
  private raise() {
    if (this.isWaiting && this.card) {
      this.glow ??= addPassingSpine(this.node);
      playLoop(this.glow, this.card.glow);
    }
    this.node.emit('raised', true);
    this.place(RAISED.scale, RAISED.y);
  }
  private lower() {
    this.glow?.stop();
    this.node.emit('raised', false);
    this.place(1, 0);
  }
  private place(scale: number, y: number) {
    this.node.setScale(scale);
    this.node.setPosition(this.rest.x, this.rest.y + y);
  }

  // ---- turning ----

  /** Turns the card over, for good; `shown` comes as soon as its front is there. */
  turn(shown: () => void) {
    this.endTouch();
    this.hasTurned = true;
    this.glow?.stop();
    // Not before the turning one is there, which may have to be loaded.
    this.scheduleOnce(() => Object.assign(this.node.component(Sprite)!, { picture: undefined }), 3 * STEP_SECONDS);
    // Its light falls on its neighbours.
    this.node.siblingIndex = (this.node.parent?.children.length ?? 1) - 1;
    const { turn, keepsTurn } = this.kind;
    const spine = addPassingSpine(this.node);
    spine.isNextFramePlay = false;
    playUntil(spine, turn, { clip: 'fanka', shareLeft: TURN_LEFT, stays: keepsTurn }, () => {
      this.showFront();
      shown();
    });
  }

  private showFront() {
    if (!this.card) return;
    const { node } = this.card;
    Object.assign(node, { active: true, opacity: 0, scaleX: 1.14, scaleY: 1.14 });
    tween(node).to(this.kind.fadeSeconds, { opacity: 255 }).start();
    tween(node).delay(0.1).to(0.1, { scaleX: 1, scaleY: 1 }).start();
    this.card.celebrate();
    this.scheduleOnce(() => this.card?.convert(), this.card.dazzle + SEEN);
  }
}
