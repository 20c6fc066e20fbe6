import { type Action, Component, type InputEvent } from '#engine';
import type { HandlerData } from '#src/shell/handlerData.ts';
import { swallowTap } from './swallowTap.ts';

const LONG_PRESS_SECONDS = 0.3;

/**
 * Tells of a long press on its node or below, and of each release. A long press is no tap for anybody else.
 * Wired methods get `{ target, customEventData }`.
 */
export class ClickComponet extends Component {
  mLongCallback: Action[] = [];
  mEndCallback: Action[] = [];
  LongPress: HandlerData | undefined;
  endCallback: HandlerData | undefined;

  /** Seconds of the press that may still become a long one. */
  private pressed: number | undefined;
  private wasLong = false;

  override onEnable() {
    this.node.on('touchStart', this.onPress, this, true);
    this.node.on('touchEnd', this.onTouchEnd, this, true);
    this.node.on('touchCancel', this.onRelease, this, true);
  }
  override onDisable() {
    this.node.removeAll(this);
    this.pressed = undefined;
  }
  override update(seconds: number) {
    if (this.pressed === undefined) return;
    this.wasLong = this.pressed > LONG_PRESS_SECONDS;
    if (this.wasLong) this.end(this.mLongCallback, this.LongPress);
    else this.pressed += seconds;
  }

  private onPress() {
    this.pressed = 0;
    this.wasLong = false;
  }
  private onTouchEnd(event: InputEvent) {
    if (this.wasLong) swallowTap(event);
    this.onRelease();
  }
  private onRelease() {
    this.end(this.mEndCallback, this.endCallback);
  }
  private end(wired: readonly Action[], callback: HandlerData | undefined) {
    this.pressed = undefined;
    for (const action of wired) action.run({ target: this.node, customEventData: action.text });
    callback?.run();
  }
}
