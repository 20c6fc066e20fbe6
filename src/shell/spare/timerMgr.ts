// Nothing in the game uses this.
import { Node, stage } from '#engine';

/** Holds a node for scheduled work that must outlive a scene. */
export class TimerMgr {
  private static made: TimerMgr | undefined;
  static get inst(): TimerMgr {
    TimerMgr.made ??= new TimerMgr();
    return TimerMgr.made;
  }

  private readonly node = new Node('TimerMgr');

  private constructor() {
    stage.persistent.addChild(this.node);
  }

  getNode(): Node {
    return this.node;
  }
}
