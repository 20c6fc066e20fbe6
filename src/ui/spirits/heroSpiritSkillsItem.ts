import { Component, type Node, type RichText } from '#engine';
import { HeroSpiritDataMgr } from '#src/data/config/heroSpiritDataMgr.ts';
import type { HeroSpiritSpellConf } from '#src/data/config/sheets/herospirit.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import { LabelSizeChangeComponent } from '../display/labelSizeChangeComponent.ts';

/** What a row has beside its description. */
const HEAD_HEIGHT = 43;
const LEVEL_COLOR = '#ffc046';

/** One step of a spirit's skill. `isLock` is set before `spellConfigId`. Its node emits "preview" when that is asked for. */
export class HeroSpiritSkillsItem extends Component {
  lbSkillTitle!: RichText;
  /** Tells at which level a locked skill begins. */
  lbUnLockCondition!: RichText;
  lbSkillDesc!: RichText;
  /** The button that asks for the skill's other steps. */
  preview!: Node;

  isLock = false;
  /** That of the spirit. */
  level = 0;

  private _isPreview = false;
  private _spellConfigId = 0;

  get isPreview(): boolean {
    return this._isPreview;
  }
  set isPreview(isShown: boolean) {
    this._isPreview = this.preview.active = isShown;
  }

  get spellConfigId(): number {
    return this._spellConfigId;
  }
  set spellConfigId(stepId: number) {
    this._spellConfigId = stepId;
    const step = HeroSpiritDataMgr.getSpiritSpellData(stepId);
    if (!step) return;
    if (HeroSpiritDataMgr.getSpiritSpellPrompt(stepId)) this.lbSkillDesc.text = step.Desc;
    this.lbUnLockCondition.text = this.isLock ? StringUtils.Format(words_ch.herospiritlockspell, step.LevelReq) : '';
    if (this.isLock) this.lbSkillTitle.text = step.Name;
    else this.showTitle(step, words_ch.herospirit_title1);
    this.preview.active = this._isPreview;
    this.fitHeight();
  }

  onPreview() {
    this.node.emit('preview');
  }

  /** Sets the level apart from the name, in a list of one skill's steps. */
  updatePreviewTitle() {
    const step = HeroSpiritDataMgr.getSpiritSpellData(this._spellConfigId);
    if (step) this.showTitle(step, words_ch.herospirit_title);
  }

  /** Shows what a rise in level has changed; a skill that has only begun has the same step before and after. */
  updateUpgradeItem(afterId: number, beforeId: number) {
    const [after, before] = [afterId, beforeId].map(HeroSpiritDataMgr.getSpiritSpellData);
    const prompt = HeroSpiritDataMgr.getSpiritSpellPrompt(afterId);
    if (after && before && prompt) {
      const hasRisen = after !== before;
      const values = hasRisen
        ? StringUtils.mergeStringArrays(before.param, after.param)
        : StringUtils.mergeStringArrays(after.param);
      this.lbSkillDesc.text = StringUtils.fiterNull(StringUtils.Format(prompt.templeDesc, values));
      if (hasRisen) this.showTitle(after, words_ch.herospirit_uptitle, before.LevelReq, after.LevelReq);
      else this.showTitle(after, words_ch.herospirit_title1);
    }
    this.preview.active = false;
    this.fitHeight();
  }

  private showTitle({ Name, LevelReq }: HeroSpiritSpellConf, form: string, ...levels: number[]) {
    const level = StringUtils.Format(form, ...(levels.length ? levels : [LevelReq]));
    this.lbSkillTitle.text = `${Name}<color=${LEVEL_COLOR}>${level}</color>`;
  }
  private fitHeight() {
    for (const text of this.node.componentsBelow(LabelSizeChangeComponent)) text.setFont();
    this.node.height = this.lbSkillDesc.node.height + HEAD_HEIGHT;
  }
}
