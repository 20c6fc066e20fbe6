import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';
import { SpellDataMgr } from '#src/data/config/spellDataMgr.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';

/** Rich text for each spell that a hero shows, or for all; each ends with a line break. */
export function spellLinesOf(heroId: number, withHidden = false): string[] {
  return (HeroDataMgr.getHeroCard(heroId)?.SpellIds ?? []).flatMap((id) => {
    const spell = SpellDataMgr.getSpellData(id);
    if (!spell || (spell.IsHide && !withHidden)) return [];
    return StringUtils.Format(
      words_ch.heroinfo_spell_desc,
      spell.Name,
      SpellDataMgr.getSpellPromptData(id)?.Desc ?? '',
    );
  });
}
