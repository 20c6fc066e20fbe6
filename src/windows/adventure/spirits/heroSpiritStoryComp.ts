/*
 * Shows the story text that the table holds for a spirit's kind; opening it and setting the id
 * lead to the same label.
 */
import type { Label } from '#engine';
import { HeroSpiritDataMgr } from '#src/data/config/heroSpiritDataMgr.ts';
import { TabView } from '#src/ui/tabView.ts';

/** A spirit's story. */
export class HeroSpiritStoryComp extends TabView {
  lbStory!: Label;

  set heroConfigId(templateId: number) {
    this.lbStory.text = HeroSpiritDataMgr.getHeroSpiritData(templateId)?.Story;
  }
  open(templateId: number) {
    this.heroConfigId = templateId;
  }
  refresh() {}
}
