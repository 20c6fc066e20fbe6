/*
 * Writes a spirit's picture, name and skills in a fixed order and leaves the text of the skills to
 * the subclass, which knows the shape of its value.
 */
import { type Label, Layout, type RichText } from '#engine';
import { HeroSpiritDataMgr } from '#src/data/config/heroSpiritDataMgr.ts';
import type { RuntimeImg } from '../runtime/runtimeImg.ts';
import { TipView } from '../window/tipView.ts';
import { writeLine } from './tipText.ts';

/** A spirit's picture and name above its skills. */
export abstract class SpiritTipsBase<Value extends { spiritId?: number }> extends TipView<Value> {
  spiritImg!: RuntimeImg;
  spiritNameLabel!: Label;
  spellDesc!: RichText;

  show(value: Value) {
    // A missing id or 0 returns before anything is written, so the tooltip keeps its content.
    if (!value.spiritId) return;
    this.spiritImg.loadSpiritBig(value.spiritId);
    this.spiritNameLabel.text = HeroSpiritDataMgr.getHeroSpiritData(value.spiritId)?.Name;
    writeLine(this.spellDesc, this.describeSkills(value));
    this.node.component(Layout)?.layoutNow();
  }

  protected abstract describeSkills(value: Value): string;
}
