// Nothing in the game uses this.
import { Layout, type Prefab } from '#engine';
import { BaseComponent } from '../baseComponent.ts';
import { LayoutItemComp } from '../lists/layoutItemComp.ts';

/** Shows an entry for each record, lined up by the node's layout. Entries that are left over wait for a longer list. */
export class LayoutComp extends BaseComponent {
  static override readonly requires = [Layout];

  /** Its root carries a `LayoutItemComp`. */
  mTemplateItem!: Prefab;
  private readonly entries: LayoutItemComp[] = [];

  initLayout(records: readonly unknown[]) {
    for (const entry of this.entries) entry.node.active = false;
    for (const [i, record] of records.entries()) {
      this.entries[i] ??= this.createEntry();
      this.entries[i].setData(record);
      this.entries[i].node.active = true;
    }
  }

  private createEntry(): LayoutItemComp {
    const node = this.mTemplateItem.instantiate();
    const entry = node.component(LayoutItemComp);
    if (!entry) throw new Error(`"${this.mTemplateItem.path}" is no entry of a layout`);
    this.node.addChild(node);
    return entry;
  }
}
