import type { Node } from '#engine';
import type { HandlerData } from '#src/shell/handlerData.ts';
import { TipsMgr } from '../window/tipsMgr.ts';
import { MenuItem } from './menuItem.ts';

/** A line of a menu at the mouse. It closes the menu before it acts. */
export class MouseItemPC extends MenuItem {
  /** Marks the line that the mouse has entered last. */
  checkmark!: Node;

  protected override run(action: HandlerData) {
    TipsMgr.hideTip();
    action.run();
  }
}
