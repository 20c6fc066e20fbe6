import { type Action, Component } from '#engine';
import type { HandlerData } from '#src/shell/handlerData.ts';

const LONG_PRESS_SECONDS = 0.3;

/** Tells of a long press on its node, and of each release. Wired methods get `{ target, customEventData }`. */
export class ClickComponet extends Component {
  mLongCallback: Action[] = [];
  mEndCallback: Action[] = [];
  LongPress: HandlerData | undefined;
  endCallback: HandlerData | undefined;

  /** Seconds of the press that may still become a long one. */
  private pressed: number | undefined;

  override onEnable() {
    this.node.on('touchStart', this.onPress, this);
    this.node.on('touchEnd', this.onRelease, this);
    this.node.on('touchCancel', this.onRelease, this);
  }
  override onDisable() {
    this.node.removeAll(this);
    this.pressed = undefined;
  }
  override update(seconds: number) {
    if (this.pressed === undefined) return;
    if (this.pressed > LONG_PRESS_SECONDS) this.end(this.mLongCallback, this.LongPress);
    else this.pressed += seconds;
  }

  private onPress() {
    this.pressed = 0;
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
