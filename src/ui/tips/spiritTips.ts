import { SpiritTipsBase } from './spiritTipsBase.ts';
import { describeSpells } from './tipText.ts';

type SpiritInBattle = { spiritId?: number; spellIds: readonly number[] };

/** A spirit with the spells that it has in a battle. */
export class SpiritTips extends SpiritTipsBase<SpiritInBattle> {
  protected describeSkills({ spellIds }: SpiritInBattle): string {
    return describeSpells(spellIds);
  }
}
