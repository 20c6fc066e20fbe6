import { HeroSpiritDataMgr } from '#src/data/config/heroSpiritDataMgr.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import { SpiritTipsBase } from './spiritTipsBase.ts';
import { spellParagraphs } from './tipText.ts';

/** `configSpellId` lists one step of each skill. */
type SpiritInBook = { spiritId?: number; configSpellId: readonly number[] };

function describeStep(stepId: number) {
  const skill = HeroSpiritDataMgr.getSpiritSpellPrompt(stepId);
  const step = HeroSpiritDataMgr.getSpiritSpellData(stepId);
  if (!skill || !step) return undefined;
  const effect = StringUtils.fiterNull(StringUtils.Format(skill.templeDesc, StringUtils.mergeStringArrays(step.param)));
  return { name: skill.Name, desc: effect + StringUtils.Format(words_ch.herospirit_title, step.LevelReq) };
}

/** A spirit of the collection with its skills and the levels that they need. */
export class SpiritBookTips extends SpiritTipsBase<SpiritInBook> {
  protected describeSkills({ configSpellId }: SpiritInBook): string {
    return spellParagraphs(configSpellId.flatMap((id) => describeStep(id) ?? []));
  }
}
