import { Component, InputBlocker, type Node } from '#engine';
import { BaseWindow } from './baseWindow.ts';

/** Makes the screen round a window's panel what the window's flags ask for: closed to input or not, dimmed or not. */
export class WindowCover extends Component {
  static override readonly requires = [InputBlocker];
  dim!: Node;

  override onLoad() {
    const win = this.node.component(BaseWindow);
    if (!win) return;
    this.node.component(InputBlocker)!.enabled = win.block;
    this.dim.active = win.isBlur;
  }
}
