import type { Handler } from '#engine';

/** A callback that is handed on to a window, a widget or an animation. One serves one request. */
export class HandlerData {
  constructor(
    readonly handler: Handler,
    readonly thisArg?: unknown,
    readonly args: readonly unknown[] = [],
  ) {}

  /** Calls it with its own arguments, unless the holder has some to tell. */
  run(...told: unknown[]) {
    this.handler.apply(this.thisArg, (told.length ? told : this.args) as never[]);
  }
}
