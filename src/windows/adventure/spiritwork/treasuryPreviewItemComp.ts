/*
 * Draws one row of the previews: a time and the items held by then. Setting previewId reads the
 * row from the sheet and replaces the items shown before.
 */
import { Component, type Label, type Node } from '#engine';
import { HeroSpiritDataMgr } from '#src/data/config/heroSpiritDataMgr.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import { createPackItem } from '#src/ui/items/packItems.ts';

/** What the treasury will hold after so many minutes. */
export class TreasuryPreviewItemComp extends Component {
  timeLabel!: Label;
  itemContainer!: Node;

  set previewId(id: number) {
    const { TimeStamp = 0, Data = [] } = HeroSpiritDataMgr.getTreasuryPreviewData(id) ?? {};
    // The sheet counts in seconds: 7200 becomes 120 minutes.
    this.timeLabel.text = StringUtils.Format(words_ch.treasury_previewitem_label, Math.floor(TimeStamp / 60));
    this.itemContainer.destroyChildren();
    for (const { TreasuryPreviewItemId: Id, TreasuryPreviewItemCount } of Data) {
      // The count of 0 is a filler, as the amount from the sheet is written over the label below.
      const view = createPackItem({ Id, Count: 0 });
      if (!view) continue;
      view.countLabel.text = TreasuryPreviewItemCount;
      this.itemContainer.addChild(view.node);
    }
  }
}
