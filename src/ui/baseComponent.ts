import { Component, contains, type InputEvent, type Node } from '#engine';
import { GameCore } from '#src/shell/gameCore.ts';
import { swallowTap } from './controls/swallowTap.ts';
import { CommonTips } from './tips/commonTips.ts';
import { TipsMgr } from './window/tipsMgr.ts';
import type { TipClass } from './window/tipView.ts';

/** A view that can have a tooltip: under the resting mouse on a desktop, after a long press on a phone. */
export class BaseComponent extends Component {
  /** The text of a plain tooltip. */
  tipsValue = '';
  /** Whether there is a tooltip on phones too. Set before `toolTip`. */
  enableNativeTips = false;

  protected _tips: TipClass | undefined;
  /** The tooltip that was shown last. */
  protected _tip: Node | undefined;
  /** Milliseconds until the tooltip comes on a desktop. */
  protected _timeout = 300;

  private waiting: (() => void) | undefined;
  private isLongTouch = false;
  private ownShowing = 0;

  get timeOut(): number {
    if (!GameCore.isNative) return this._timeout;
    return GameCore.isInGame ? 300 : 100;
  }

  /** Switches the tooltip on; none switches it off. */
  set toolTip(type: TipClass | undefined) {
    this.stopWaiting();
    this._tips = type;
    const listen = type ? 'on' : 'off';
    if (!GameCore.isNative) {
      this.node[listen]('mouseEnter', this.onMouseEnter, this);
      this.node[listen]('mouseMove', this.onMouseMove, this);
      this.node[listen]('mouseLeave', this.onMouseLeave, this);
      // Whoever presses it wants it, not its explanation: that would cover what the press leads to.
      this.node[listen]('mouseDown', this.hideOwnTip, this, true);
    } else if (this.enableNativeTips || !type) {
      // In the capture phase, so that the end of a long press is stopped before a button takes it for a tap.
      this.node[listen]('touchStart', this.onTouchStart, this, true);
      this.node[listen]('touchEnd', this.onTouchEnd, this, true);
      this.node[listen]('touchCancel', this.stopWaiting, this, true);
    }
  }

  override onLoad() {
    if (this.tipsValue) this.toolTip = CommonTips;
  }
  override onDisable() {
    this.hideOwnTip();
  }

  /** Opens the tooltip through `TipsMgr` and gives its node. Views with other tooltips than a text override it. */
  showTips(event?: InputEvent): Node | undefined {
    if (!this.tipsValue) return undefined;
    return TipsMgr.showTip(this._tips, this._tips?.name ?? '', this.tipsValue, event);
  }
  hideTips() {
    this.stopWaiting();
    TipsMgr.hideTip(this._tip);
  }

  /** Leaves a tooltip alone that another view has opened since. */
  protected hideOwnTip() {
    this.stopWaiting();
    if (this._tip && this.ownShowing === TipsMgr.showings) this.hideTips();
  }

  protected onTouchStart(event: InputEvent) {
    this.isLongTouch = false;
    this.hideTips();
    this.afterTimeOut(() => {
      this.isLongTouch = true;
      this.showIfActive(event);
    });
  }
  protected onTouchEnd(event: InputEvent) {
    this.stopWaiting();
    if (!this.isLongTouch) return;
    this.isLongTouch = false;
    swallowTap(event);
  }
  protected onMouseEnter(event: InputEvent) {
    this.afterTimeOut(() => this.showIfActive(event));
  }
  protected onMouseMove(event: InputEvent) {
    if (!contains(this.node.worldBox(), event.location)) this.hideTips();
  }
  protected onMouseLeave() {
    this.hideTips();
  }

  private showIfActive(event: InputEvent) {
    if (!this.node.activeInTree) return;
    this._tip = this.showTips(event);
    this.ownShowing = TipsMgr.showings;
  }
  private afterTimeOut(callback: () => void) {
    this.stopWaiting();
    if (this.timeOut <= 0) return callback();
    this.waiting = callback;
    this.scheduleOnce(callback, this.timeOut / 1000);
  }
  private stopWaiting() {
    if (this.waiting) this.unschedule(this.waiting);
    this.waiting = undefined;
  }
}
