import { Component, Skeleton, type SkeletonAsset } from '#engine';
import type { HandlerData } from '#src/shell/handlerData.ts';
import { CachedAsset } from './cachedAsset.ts';

/** A clip that was asked for. `cross` is called when `shareLeft` of it remains. */
type Wish = { clip: string; loop: boolean; cross?: HandlerData; shareLeft?: number };

/**
 * Plays a skeleton of "resruntime/animate/" that is loaded when it is asked for.
 * The end of a clip comes even if its art is missing; only `stop`, another clip or destruction drop it.
 */
export class RuntimeSpine extends Component {
  static override readonly requires = [Skeleton];

  // What `PlayByPrefab` plays.
  prefabPath = '';
  prefabAnimateName = '';
  prefabIsLoop = false;
  prefabOnce = false;
  /** Whether that is played with the component's load. */
  autoPlay = true;
  /** Whether a skeleton is let go when it is no longer shown, rather than with the scene. */
  decRefImmidiate = false;
  /** Whether a clip begins one step after its data is there, rather than at once. */
  isNextFramePlay = true;
  /** The path that was asked for last. */
  resName = '';

  private readonly source = new CachedAsset(this, 'skeleton');
  /** That of `resName`, once it has come. */
  private data: SkeletonAsset | undefined;
  private wish: Wish | undefined;
  /** Whether the wish has yet to begin. Until then the clip before it may still be running. */
  private isWaiting = false;
  private playOnce = true;
  private callback: HandlerData | undefined;

  private get skeleton(): Skeleton {
    return this.node.component(Skeleton)!;
  }

  override onLoad() {
    if (this.autoPlay && !this.resName) this.PlayByPrefab();
  }
  override onDestroy() {
    if (this.decRefImmidiate) this.source.release();
  }

  /** The callback comes at the end of a clip that doesn't loop; `playOnce` then hides the node. */
  loadAndPlay(path = '', animation = 'animation', loop = false, callback?: HandlerData, playOnce = true) {
    this.callback = callback;
    this.load(path, playOnce, { clip: animation || this.prefabAnimateName, loop });
  }
  /** The callback comes earlier: when the share `crossTimePer` of the clip is left. */
  loadAndCrossPlay(
    path = '',
    animation = 'animation',
    loop = false,
    playOnce = true,
    crossCallback?: HandlerData,
    crossTimePer = 0.1,
  ) {
    const clip = animation || this.prefabAnimateName;
    this.load(path, playOnce, { clip, loop, cross: crossCallback, shareLeft: crossTimePer });
  }
  PlayByPrefab() {
    if (this.prefabPath) this.loadAndPlay('', '', this.prefabIsLoop, undefined, this.prefabOnce);
  }
  /** Plays another clip of the same skeleton. Without one, nothing is seen, but a callback still gets its end. */
  playAnimtion(loop = false, animation = 'animation', callback?: HandlerData) {
    if (!this.data && !callback) return;
    this.callback = callback;
    this.wish = { clip: animation, loop };
    if (!this.isWaiting) this.play();
  }

  /** Hides the node; no callback comes any more. */
  stop() {
    this.clear();
    this.source.cancel();
    this.unschedule(this.begin);
    this.isWaiting = false;
    this.wish = this.data = undefined;
    this.skeleton.clear();
    this.skeleton.data = undefined;
    this.node.active = false;
  }
  /** Drops the callback of the end. */
  clearUp() {
    this.callback = undefined;
  }
  /** Drops both callbacks. */
  clear() {
    this.clearUp();
    if (this.wish) this.wish.cross = undefined;
  }
  enableSkeleton(isEnabled: boolean) {
    this.skeleton.enabled = isEnabled;
  }

  private load(path: string, playOnce: boolean, wish: Wish) {
    const name = path || this.prefabPath;
    this.playOnce = playOnce;
    this.wish = wish;
    this.isWaiting = true;
    this.unschedule(this.begin);
    if (name === this.resName && this.data) return this.beginSoon();

    this.resName = name;
    this.data = undefined;
    if (this.decRefImmidiate) this.source.release();
    this.source.ask(`resruntime/animate/${name}`, (data) => {
      this.data = data;
      this.beginSoon();
    });
  }

  private beginSoon() {
    if (this.isNextFramePlay) this.scheduleOnce(this.begin);
    else this.begin();
  }
  private begin() {
    this.isWaiting = false;
    // Only clips of the same skeleton flow into one another.
    if (this.skeleton.data !== this.data) this.skeleton.clear();
    this.skeleton.data = this.data;
    this.play();
    this.node.active = true;
  }

  private play() {
    const { wish } = this;
    if (!wish) return;
    // Not in `onLoad`: clips also play, and end, on nodes that were never shown.
    this.node.on('complete', this.onComplete, this);
    this.skeleton.play(wish.clip, wish.loop, () => wish === this.wish && wish.cross?.run(), wish.shareLeft);
  }

  private onComplete() {
    const { wish } = this;
    if (this.isWaiting || !wish || wish.loop) return;
    this.callback?.run();
    // The callback may have asked for another clip.
    if (this.playOnce && wish === this.wish) this.stop();
  }
}
