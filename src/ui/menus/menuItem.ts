/*
 * Collects a title, a callback, its receiver and its arguments one by one, and on a click packs
 * them into a HandlerData. The action then goes through run, the one place where a subclass can
 * put something before or after it.
 */
import { Component, type Handler, type Label } from '#engine';
import { HandlerData } from '#src/shell/handlerData.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';

/** What a menu offers. */
export type MenuEntry = { title: string; action: () => void };

/** The button of one entry of a menu. */
export class MenuItem extends Component {
  lbTitle!: Label;

  private callback: Handler | undefined;
  private thisArg: unknown;
  private param: readonly unknown[] = [];

  init(title: string) {
    this.lbTitle.text = title;
  }
  setCallback(callback: Handler) {
    this.callback = callback;
  }
  setThisArg(thisArg: unknown) {
    this.thisArg = thisArg;
  }
  setParam(param: readonly unknown[] = []) {
    this.param = param;
  }

  onClickItem() {
    // Until a callback is set, a click neither acts nor sounds.
    if (!this.callback) return;
    AudioMgr.inst.playClick();
    this.run(new HandlerData(this.callback, this.thisArg, this.param));
  }

  protected run(action: HandlerData) {
    action.run();
  }
}
