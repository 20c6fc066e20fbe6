/*
 * Slides a combo sign in and out at its parent's right edge and loops a glow clip chosen by the
 * count. initPos reads the parent's size, so the node has to be added first; show and hide then
 * move it along x only.
 */
import { Component, stopTweensOf, tween } from '#engine';
import type { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import type { RuntimeSpine } from '#src/ui/runtime/runtimeSpine.ts';
import { playLoop } from '#src/ui/runtime/spines.ts';

const SLIDE_SECONDS = 0.3;

function clipFor(count: number): string {
  if (count <= 2) return 'animation';
  return count <= 4 ? 'animation2' : 'animation3';
}

/** Slides in from the right edge while the own combo runs, and glows hotter the longer that gets. */
export class ComboPromptView extends Component {
  bgImg!: RuntimeImg;
  iconImg!: RuntimeImg;
  comboSpine!: RuntimeSpine;

  private count = 0;

  set comboCount(count: number) {
    if (count === this.count) return;
    this.count = count;
    this.glow();
  }

  override onLoad() {
    this.bgImg.load('battle/combo_prompt_bg');
    this.iconImg.load('battle/combo_icon');
    this.glow();
  }

  /** Just beyond the parent's right edge, near its top. */
  initPos() {
    const { node } = this;
    node.setPosition(this.edge + node.width, ((node.parent?.height ?? 0) - node.height - 48) >> 1);
  }
  show() {
    this.slide(true);
  }
  hide() {
    this.slide(false);
  }

  /**
   * x counts from the parent's middle: at a width of 1000 the edge is 500, and a sign 200 wide
   * rests at 500 when open and 700 when closed.
   */
  private get edge(): number {
    return (this.node.parent?.width ?? 0) / 2;
  }
  private glow() {
    playLoop(this.comboSpine, 'battle/combo/xhgx', clipFor(this.count));
  }
  private slide(isOpen: boolean) {
    const { node } = this;
    // An unfinished hide would otherwise still switch the node off after it was shown again.
    stopTweensOf(node);
    const slide = tween(node).to(SLIDE_SECONDS, { x: this.edge + (isOpen ? 0 : node.width) });
    if (!isOpen)
      slide.call(() => {
        node.active = false;
      });
    slide.start();
  }
}
