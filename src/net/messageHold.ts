import { clock, device, log } from '#engine';
import { ProtoBufId } from '#proto';
import { GameCore } from '#src/shell/gameCore.ts';
import type { ProtoVO } from './protoVO.ts';

const SELF_RELEASE_MS = 3000;
export const HOLD_TIMED_OUT = 'a hold of messages has ended by its time-out';
const HOLD_CUT_SHORT = 'frames are slow or hidden: messages no longer wait for an effect';
/** The time-out runs by the wall's clock, effects by steps: with fewer seconds of steps the holder isn't to blame. */
const FAIR_SECONDS = 2.5;

/** These never wait: the clock, and what the result window shows while it holds the rest. */
const PASSING: ReadonlySet<number> = new Set([
  ProtoBufId.CMSG_CNOTIFYUPDATEUSERBASEINFO,
  ProtoBufId.CMSG_CNOTIFYUPDATEEXP,
  ProtoBufId.CMSG_CRESPHEARTBEAT,
  ProtoBufId.CMSG_CNOTIFYUSERPERSONALGAMEREWARD,
]);

/** A spell's preview waits only behind these: in a resume its role isn't there yet, and a removal would undo it. */
const BEFORE_PREVIEW: readonly number[] = [
  ProtoBufId.LOGICMSG_CNOTIFYROLES,
  ProtoBufId.LOGICMSG_CNOTIFYREMOVEPREVIEWSPELL,
];

/** Lets messages wait, in their order, while a scene loads or an animation plays. It is a flag, not a count. */
export class MessageHold {
  /** Whether a hold that begins from now on ends by itself. */
  endsByItself = true;
  private holding = false;
  private isReplaying = false;
  private waiting: ProtoVO[] = [];
  private timer: unknown;

  constructor(private readonly deliver: (message: ProtoVO) => void) {}

  get isOn() {
    return this.holding;
  }

  take(message: ProtoVO) {
    if (this.holding && !this.passes(message)) this.waiting.push(message);
    else this.deliver(message);
  }

  begin() {
    if (this.holding) return;
    this.holding = true;
    if (this.endsByItself) this.releaseLater();
  }

  /** Delivers what waits, up to the message whose handler begins a new hold. */
  release() {
    if (!this.holding) return;
    this.holding = false;
    device.clearTimer(this.timer);
    // A handler whose effect is over at once finishes before the next message comes.
    if (this.isReplaying) return;
    this.isReplaying = true;
    try {
      while (!this.holding && this.waiting.length) this.deliver(this.waiting.shift() as ProtoVO);
    } finally {
      this.isReplaying = false;
    }
  }

  dropWaiting() {
    this.waiting = [];
  }

  private passes({ protoID }: ProtoVO): boolean {
    // A match may be over before its scene is there to hear of it.
    if (protoID === ProtoBufId.CMSG_CNOTIFYUSERPERSONALGAMEREWARD && GameCore.isLoadingScene) return false;
    if (protoID !== ProtoBufId.LOGICMSG_CNOTIFYPREVIEWSPELL) return PASSING.has(protoID);
    return !this.waiting.some((earlier) => BEFORE_PREVIEW.includes(earlier.protoID));
  }

  private releaseLater() {
    const begun = clock.step;
    // A scene that is still loading hasn't subscribed yet: its messages would reach nobody.
    this.timer = device.setTimer(() => {
      if (GameCore.isLoadingScene) return this.releaseLater();
      if (clock.since(begun) < FAIR_SECONDS) log.info(HOLD_CUT_SHORT);
      else log.warn(HOLD_TIMED_OUT);
      this.release();
    }, SELF_RELEASE_MS);
  }
}
