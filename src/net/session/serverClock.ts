import { device } from '#engine';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';

const SECOND = 1000;
const TICKS_A_HEARTBEAT = 15;

/** Counts the server's seconds between two of its answers, and keeps the connection alive. */
class ServerClock {
  private timer: unknown;
  private sinceHeartbeat = 0;

  /** A clock that runs keeps its rhythm. */
  start() {
    this.timer ??= device.setTimer(() => this.tick(), SECOND);
  }

  stop() {
    device.clearTimer(this.timer);
    this.timer = undefined;
  }

  private tick() {
    // The next tick first: whoever hears this one may stop the clock, or throw.
    this.timer = undefined;
    this.start();
    GameCore.serverTimeStamp++;
    this.sinceHeartbeat = (this.sinceHeartbeat + 1) % TICKS_A_HEARTBEAT;
    if (!this.sinceHeartbeat) WebSocketMgr.instance.ReqHeartBeat();
    UserDataMgr.instance.onTick();
    GameCore.emit(GameCore.SECOND_TICK);
  }
}

export const serverClock = new ServerClock();
