import { Component, type Node } from '#engine';
import { InitRes } from './initRes.ts';
import type { HotUpdateView } from './update/hotUpdateView.ts';

/** The root of the launch scene: first the update, then all that the game needs. */
export class Main extends Component {
  hotUpdateView!: HotUpdateView;
  /** Says that something is missing, and offers to try again. */
  failure!: Node;

  override start() {
    this.hotUpdateView.init(() => this.load());
  }

  load() {
    this.failure.active = false;
    new InitRes(this.hotUpdateView).start(() => {
      this.failure.active = true;
    });
  }
}
