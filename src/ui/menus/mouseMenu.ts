/*
 * Turns a list of entries into clickable lines below ndParent, built anew each time. A subclass
 * sets _userid in its show and passes its entries to updateView; a click then runs the entry's
 * action with the menu as its this.
 */
import { type InputEvent, Layout, type Node, stopTweensOf } from '#engine';
import { ViewUtil } from '../view/viewUtil.ts';
import { TipView } from '../window/tipView.ts';
import type { MenuEntry } from './menuItem.ts';
import { MouseItemPC } from './mouseItemPC.ts';

/** A tooltip that lists what can be done with a player or a seat. */
export abstract class MouseMenu<Value> extends TipView<Value> {
  /** Holds the lines. */
  ndParent!: Node;

  protected _userid = 0;

  get userID(): number {
    return this._userid;
  }

  hide() {
    this.ndParent.destroyChildren();
    this.node.active = false;
    stopTweensOf(this.node);
  }

  protected updateView(entries: readonly MenuEntry[]) {
    this.node.active = true;
    this.ndParent.destroyChildren();
    for (const { title, action } of entries) {
      const line = ViewUtil.createPrefabNode('prefabs/win/social/pc/mouseItemPC')?.component(MouseItemPC);
      // A line whose prefab gives no node is left out, and the others still appear.
      if (!line) continue;
      line.node.name = title;
      line.init(title);
      line.setCallback(action);
      // Actions may be plain methods that read userID from this, so they need the menu as
      // receiver.
      line.setThisArg(this);
      line.node.on('mouseEnter', this.showCheck, this);
      this.ndParent.addChild(line.node);
    }
    this.node.component(Layout)?.layoutNow();
  }

  private showCheck({ target }: InputEvent) {
    // Every line is set, not just the entered one, which clears the earlier mark.
    for (const line of this.ndParent.componentsBelow(MouseItemPC)) line.checkmark.active = line.node === target;
  }
}
