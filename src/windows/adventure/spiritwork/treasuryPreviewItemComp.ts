import { Component, type Label, type Node } from '#engine';
import { HeroSpiritDataMgr } from '#src/data/config/heroSpiritDataMgr.ts';
import { ItemDataMgr } from '#src/data/config/itemDataMgr.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { ViewUtil } from '#src/shell/view/viewUtil.ts';
import { words_ch } from '#src/shell/words.ts';
import { ItemComp } from '#src/ui/items/itemComp.ts';

/** What the treasury will hold after so many minutes. */
export class TreasuryPreviewItemComp extends Component {
  timeLabel!: Label;
  itemContainer!: Node;

  set previewId(id: number) {
    const { TimeStamp = 0, Data = [] } = HeroSpiritDataMgr.getTreasuryPreviewData(id) ?? {};
    this.timeLabel.text = StringUtils.Format(words_ch.treasury_previewitem_label, Math.floor(TimeStamp / 60));
    this.itemContainer.destroyChildren();
    for (const { TreasuryPreviewItemId: Id, TreasuryPreviewItemCount } of Data) {
      const view = ViewUtil.createItem()?.component(ItemComp);
      if (!view) continue;
      view.enableTips = true;
      view.item = ItemDataMgr.createItemData({ Id, Count: 0 });
      view.countLabel.text = TreasuryPreviewItemCount;
      this.itemContainer.addChild(view.node);
    }
  }
}
