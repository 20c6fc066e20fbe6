import { WorkShopConfMgr } from '#src/data/config/workShopConfMgr.ts';
import { hasNeededNumbers } from '#src/data/workshop/designPoints.ts';
import {
  type Lack,
  type LocalDesign,
  type LocalSpell,
  lacksOf,
  openParametersOf,
} from '#src/data/workshop/localDesign.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';

const NAMES: Record<Exclude<Lack, 'value'>, string> = {
  name: words_ch.herodesign_lack_name,
  event: words_ch.eca_1,
  condition: words_ch.eca_2,
  action: words_ch.eca_3,
};
const SPELLS = [words_ch.herodesign_tab_spell, words_ch.herodesign_tab_spell2];

/** Open words are called as they stand in the sentence. */
function namesOf(spell: LocalSpell): string[] {
  const open = openParametersOf(spell).map(({ id }) => WorkShopConfMgr.getParameterData(id)?.ValueDefaultLabel ?? '');
  return lacksOf(spell).flatMap((lack) => (lack === 'value' ? [...new Set(open)] : NAMES[lack]));
}

/** What a design still needs before it can be handed in, a line for each of its tabs. */
export function lackText({ hero_base_data, spells }: LocalDesign): string {
  const lines = spells.map((spell, i) => [SPELLS[i], namesOf(spell)] as const);
  const told = lines
    .filter(([, lacks]) => lacks.length)
    .map(([tab, lacks]) => StringUtils.Format(words_ch.herodesign_lack, tab, lacks.join('、')));
  return [...(hasNeededNumbers(hero_base_data) ? [] : [words_ch.herodesign_lack_numbers]), ...told].join('\n');
}
