import { Component, type Label } from '#engine';
import { HeroSpiritDataMgr } from '#src/data/config/heroSpiritDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { words_ch } from '#src/shell/words.ts';
import type { ListViewCtrl } from '../lists/listViewCtrl.ts';
import { ViewUtil } from '../view/viewUtil.ts';
import { HeroSpiritSkillsItem } from './heroSpiritSkillsItem.ts';

/** More rows than these scroll. */
const MOST_ROWS = 4;
const SCROLL_HEIGHT = 516;

/** A note with the steps of one skill, or with those that a rise in level has brought. */
export class HeroSpiritSpellView extends Component {
  ctrl!: ListViewCtrl;
  title!: Label;
  /** What the note has above and below its list. */
  frameHeight = 0;

  /** Lists all steps of a step's skill. */
  previewData(stepId: number, level: number, templateId: number) {
    this.begin(words_ch.herospiritspellpreview);
    for (const id of HeroSpiritDataMgr.getSpiritSpellDataList(stepId, templateId) ?? []) {
      this.addRow((row) => {
        row.level = level;
        row.spellConfigId = id;
        row.updatePreviewTitle();
      });
    }
    this.fit();
  }

  /** Lists what is better than before; without anything the note hides. */
  upgradeSpellView(spiritId: number, shownStepIds: readonly number[], levelBefore: number) {
    this.begin(words_ch.herospiritspellupgrade);
    const { hero_spirit_id = 0, level = 0 } = UserDataMgr.spiritData.getSpiritById(spiritId) ?? {};
    for (const before of shownStepIds) {
      const steps = HeroSpiritDataMgr.getSpiritSpellDataList(before, hero_spirit_id) ?? [];
      const after = steps.find((id) => levelOf(id) <= level);
      if (!after || (after === before && levelOf(after) <= levelBefore)) continue;
      this.addRow((row) => {
        row.level = level;
        row.updateUpgradeItem(after, before);
      });
    }
    this.fit();
  }

  private begin(title: string) {
    this.node.active = true;
    this.title.text = title;
    this.ctrl.removeAllItems();
  }
  private addRow(fill: (row: HeroSpiritSkillsItem) => void) {
    const row = ViewUtil.createHeroSpiritSkillItem()?.component(HeroSpiritSkillsItem);
    if (!row) return;
    fill(row);
    this.ctrl.addItem(row.node, HeroSpiritSkillsItem, true);
  }
  private fit() {
    const { ctrl, node } = this;
    const rows = ctrl.items.length;
    node.active = rows > 0;
    ctrl.resizeContent();
    node.height = this.frameHeight + (rows > MOST_ROWS ? SCROLL_HEIGHT : ctrl.viewHeight);
    ctrl.initViewRect();
    ctrl.scrollToTop();
  }
}

const levelOf = (stepId: number) => HeroSpiritDataMgr.getSpiritSpellData(stepId)?.LevelReq ?? 0;
