import type { Node } from '#engine';
import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';
import { DubType } from '#src/shell/gameEnum.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { DubItemView } from './dubItemView.ts';

/** Lists what a hero says in a skin: one line on his entry, attack and death, and one for each spell. */
export function showVoiceLines(list: Node, skinId: number, width: number) {
  list.destroyChildren();
  const add = (type: DubType, spellId?: number) => {
    const line = HeroDataMgr.getDubBySkinIdAndType(skinId, type, spellId);
    const row = line && ViewUtil.createPrefabNode('prefabs/win/illustratedbook/dubItem')?.component(DubItemView);
    if (!row) return;
    list.addChild(row.node);
    row.setData(line, spellId, width);
  };
  for (const type of [DubType.start, DubType.atk, DubType.dead]) add(type);
  const hero = HeroDataMgr.getSkinFirstHero(skinId) ?? 0;
  for (const spell of HeroDataMgr.getHeroCard(hero)?.SpellIds ?? []) add(DubType.spell, spell);
}
