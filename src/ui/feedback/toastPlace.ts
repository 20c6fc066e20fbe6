import { Component } from '#engine';
import { WinMgr } from '../window/winMgr.ts';

/** On the toasts' layer of a scene whose middle must stay in sight: where they stand instead. */
export class ToastPlace extends Component {
  x = 0;
  /** From the screen's upper edge to the first line. */
  top = 0;
  /** Of the text. */
  widest = 0;
  /** Where they move while a window is open, if they would hide what is to be chosen in it. */
  besideWindow: { x: number; top: number } | undefined;

  override update() {
    const place = (WinMgr.lastPopup && this.besideWindow) || this;
    this.node.setPosition(place.x - this.x, this.top - place.top);
  }
}
