import { device, log } from '#engine';
import type { WebSocketMgr } from './webSocketMgr.ts';

/** From the drop to the attempt. */
export const RECONNECT_WAIT_MS = 5000;
/** Within one sign-in of the player's own. */
const MOST_ATTEMPTS = 3;

/** The one attempt to come back after a drop. Whether it is made, `loginState` decides. */
export class Reconnect {
  /** From the drop until the server has told whether a table is unfinished. */
  isRunning = false;
  /** The client has closed the connection itself, and none has opened since, nor has the player asked for one. */
  closeBySelf = false;
  /** A close waits for the app to return from the background. */
  isDue = false;
  retryCnt = 0;
  private timer: unknown;

  constructor(private readonly connection: WebSocketMgr) {}

  get isPossible(): boolean {
    return !this.closeBySelf && this.retryCnt < MOST_ATTEMPTS;
  }

  begin() {
    log.info('try reconnect');
    // This also makes the close of a failed attempt the client's own: there is no second one.
    this.connection.Close();
    this.timer = device.setTimer(() => this.connection.Connect(true), RECONNECT_WAIT_MS);
    this.isRunning = true;
  }

  cancel() {
    this.isRunning = false;
    device.clearTimer(this.timer);
  }
}
