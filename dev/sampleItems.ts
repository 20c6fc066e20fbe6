import { Component } from '#engine';
import { ItemComp } from '#src/ui/items/itemComp.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';

/** Fills its node with item views; each gets the fields of its sample, in their order. */
export class SampleItems extends Component {
  samples: Partial<ItemComp>[] = [
    { item: { item_id: 100099, count: 500 } },
    { item: { item_id: 100088, count: 20 } },
    { item: { item_id: 10046, count: 3 } },
    { item: { item_id: 10011, count: 1 } },
  ];

  override onLoad() {
    for (const sample of this.samples) {
      const view = ViewUtil.createItem()?.component(ItemComp) as ItemComp;
      Object.assign(view, { enableName: true, enableTips: true }, sample);
      this.node.addChild(view.node);
    }
  }
}
