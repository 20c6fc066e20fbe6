import { Component, type Label, type Node, type Prefab, Sprite, stopTweensOf, tween } from '#engine';
import { CachedAsset } from '#src/ui/runtime/cachedAsset.ts';
import type { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import type { RuntimeSpine } from '#src/ui/runtime/runtimeSpine.ts';
import { playThenLoop } from '#src/ui/runtime/spines.ts';

const ART = 'UI/matchReady/readyNode';
const LAST_SECONDS = 5;
const COLORS = { running: 0xffe9b8, last: 0xff6a5a, accepted: 0xa6f2b4 };

/** The ready window's ring, which empties in the time that is left to answer. */
export class ReadyRing extends Component {
  spine!: RuntimeSpine;
  /** Takes the slider, and is as large. */
  track!: Node;
  /** Turns round the ring's middle. */
  arm!: Node;
  handle!: RuntimeImg;
  seconds!: Label;
  /** Flashes with each of the last seconds. */
  alarm!: Node;

  /** Of the ring, from 1 to 0. */
  share = 1;

  private readonly sliderArt = new CachedAsset(this, 'prefab');
  private slider: Sprite | undefined;
  private waitTime = 0;
  private isCalm = false;

  countDown(waitTime: number) {
    if (!this.node.active) this.appear();
    this.waitTime = waitTime;
    this.share = 1;
    this.draw();
    stopTweensOf(this);
    tween<ReadyRing>(this)
      .to(waitTime, { share: 0 }, { onStep: () => this.draw() })
      .start();
  }

  /** The player has accepted: the time is now that of the others. */
  calmDown() {
    this.isCalm = true;
    this.seconds.color = COLORS.accepted;
  }

  private appear() {
    this.node.active = true;
    playThenLoop(this.spine, `${ART}/ring_pipei`);
    this.sliderArt.ask(`resruntime/animate/${ART}/slider_loop`, (prefab) => this.addSlider(prefab));
    this.handle.sprite.sizeMode = 'own';
    // Its upper edge on the ring's: right for a knob, and for a picture as large as the ring.
    const place = () => this.handle.node.setPosition(0, (this.track.height - this.handle.node.height) / 2);
    this.handle.load(`animate/${ART}/slider_handle`, false, place);
  }

  private addSlider(prefab: Prefab | undefined) {
    const node = prefab?.instantiate();
    if (node) this.track.addChild(node);
    this.slider = node?.component(Sprite);
    this.draw();
  }

  private draw() {
    const { share } = this;
    if (this.slider) this.slider.fill = { kind: 'radial', share };
    this.arm.angle = -360 * (1 - share);
    const left = Math.ceil(share * this.waitTime);
    if (this.seconds.text === `${left}`) return;
    this.seconds.text = `${left}`;
    if (!this.isCalm) this.beat(left <= LAST_SECONDS);
  }

  private beat(isLast: boolean) {
    this.seconds.color = isLast ? COLORS.last : COLORS.running;
    this.seconds.node.setScale(isLast ? 1.4 : 1.15);
    tween(this.seconds.node).to(0.25, { scaleX: 1, scaleY: 1 }, { easing: 'sineOut' }).start();
    if (!isLast) return;
    this.alarm.opacity = 255;
    tween(this.alarm).to(0.85, { opacity: 70 }).start();
  }
}
