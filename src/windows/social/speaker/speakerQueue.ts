import { Component, stopTweensOf, tween, Widget } from '#engine';
import type { cmsg } from '#proto';
import { GameCore } from '#src/shell/gameCore.ts';
import { TaskQueueAuto } from '#src/shell/taskQueue.ts';

/** Where the broadcast of a speaker can be read. */
export interface SpeakerView extends Component {
  setData(notify: cmsg.CNotifyChatMessage): void;
}

const [FADE_IN_SECONDS, FADE_OUT_SECONDS] = [0.2, 0.1];
const HOLD_SECONDS = 3;
const HURRIED_SECONDS = 1.5;

/**
 * Shows the broadcasts of speakers one after the other, each for a shorter time while others wait. It stands on a node
 * that is active as long as its chat is seen: what comes meanwhile isn't shown later.
 */
export class SpeakerQueue extends Component {
  /** Hidden while nobody speaks. */
  view!: SpeakerView;
  private readonly queue = new TaskQueueAuto();

  override onEnable() {
    this.clear();
    GameCore.on(GameCore.TRUMPET_MSG, this.add, this);
  }
  override onDisable() {
    GameCore.off(GameCore.TRUMPET_MSG, this.add, this);
    this.clear();
  }

  /** Drops the broadcast that is shown, and all that wait. */
  clear() {
    this.queue.clearTask();
    stopTweensOf(this.view.node);
    this.view.node.active = false;
  }

  private add(notify: cmsg.CNotifyChatMessage) {
    if (notify.chat_message) this.queue.pushTask((done) => this.show(notify, done));
  }

  private show(notify: cmsg.CNotifyChatMessage, done: () => void) {
    const { node } = this.view;
    const seconds = this.queue.getTaskLength() ? HURRIED_SECONDS : HOLD_SECONDS;
    node.opacity = 0;
    node.active = true;
    this.view.setData(notify);
    node.component(Widget)?.alignNow();
    tween(node)
      .to(FADE_IN_SECONDS, { opacity: 255 })
      .delay(seconds)
      .to(FADE_OUT_SECONDS, { opacity: 0 })
      .call(() => {
        node.active = false;
        done();
      })
      .start();
  }
}
