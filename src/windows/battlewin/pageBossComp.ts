import { Node } from '#engine';
import { PageComp } from '#src/ui/controls/pageComp.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { BossHeadItem } from './bossHeadItem.ts';

/** Pages through bosses by their heads. */
export class PageBossComp extends PageComp {
  /** Their hero ids, one a page; set before `max`. */
  mData: readonly number[] = [];

  protected override createNode(isCurrent: boolean, index: number): Node {
    const head = ViewUtil.createPrefabNode('prefabs/win/battle/bossInfoItem');
    if (!head) return new Node();
    head.component(BossHeadItem)?.setData(this.mData[index]);
    this.mark(head, isCurrent);
    return head;
  }
  protected override mark(head: Node, isCurrent: boolean) {
    const item = head.component(BossHeadItem);
    if (item) item.isChecked = isCurrent;
  }
}
