import { clamp } from '../core/geometry.ts';
import { Change } from '../tree/changes.ts';
import { Component } from '../tree/component.ts';
import type { Sprite } from '../view/sprite.ts';

/** Shows a share of its node's width, or of a picture where the sprite is one that fills. */
export class ProgressBar extends Component {
  /** What grows: anchored at the end that stays. */
  bar!: Sprite;
  private share = 0;

  /** 0 to 1. */
  get progress(): number {
    return this.share;
  }
  set progress(value: number) {
    this.share = clamp(value, 0, 1) || 0;
    this.show();
  }

  override onLoad() {
    this.node.watch(Change.size, () => this.show());
    this.show();
  }

  private show() {
    if (!this.bar) return;
    if (this.bar.fill) this.bar.fill = { ...this.bar.fill, share: this.share };
    else this.bar.node.width = this.share * this.node.width;
  }
}
