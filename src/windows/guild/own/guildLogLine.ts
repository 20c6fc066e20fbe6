import type { Node } from '#engine';
import { LayoutItemComp } from '#src/ui/lists/layoutItemComp.ts';

/** A line of one of the guild's logs. */
export abstract class GuildLogLine<Log> extends LayoutItemComp<Log> {
  /** Sets every second line off from its neighbours. */
  shade!: Node;

  index = 0;
  /** Whether its player wasn't known yet. */
  protected needRender = false;

  override setData(log: Log, index = 0) {
    this.index = index;
    this.shade.active = index % 2 === 0;
    super.setData(log);
  }
  getNeedRenderer(): boolean {
    return this.needRender;
  }
}
