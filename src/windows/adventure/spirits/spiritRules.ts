// What the tables make of a spirit's level and experience.
import { gameconf, type gamedef } from '#proto';
import { HeroSpiritDataMgr } from '#src/data/config/heroSpiritDataMgr.ts';
import { ItemDataMgr } from '#src/data/config/itemDataMgr.ts';
import type { ItemPack } from '#src/data/config/sheets/sheet.ts';

export const rarityOf = (templateId: number): number => HeroSpiritDataMgr.getHeroSpiritData(templateId)?.Rare ?? 0;
export const maxLevelOf = (templateId: number): number => HeroSpiritDataMgr.getMaxLevel(rarityOf(templateId));

/** Whether a spirit has reached its highest level, from which on it can be reshaped. */
export const isComplete = ({ hero_spirit_id, level }: Progress): boolean => level >= maxLevelOf(hero_spirit_id);

type Progress = Pick<gamedef.HeroSpirit, 'hero_spirit_id' | 'level' | 'exp'>;

/** How far a spirit has come in its level, of how much. */
export function progressOf({ hero_spirit_id, level, exp }: Progress): { gained: number; span: number } {
  const rarity = rarityOf(hero_spirit_id);
  const gained = exp - (HeroSpiritDataMgr.getLevelData(rarity, level)?.TotalExp ?? 0);
  return { gained, span: HeroSpiritDataMgr.getNextLevelExp(rarity, level) };
}

export type ShownSkill = { stepId: number; isLocked: boolean };

/** Each skill at the step that a level has reached, or locked at its first one. Those that can't rise come last. */
export function skillsAt(templateId: number, level: number): ShownSkill[] {
  const levelOf = (stepId: number) => HeroSpiritDataMgr.getSpiritSpellData(stepId)?.LevelReq ?? 0;
  const skills = [...(HeroSpiritDataMgr.getHeroSpiritData(templateId)?.SpellIndexedData.values() ?? [])];
  const canRise = ([highest]: readonly number[]) => levelOf(highest) >= level;
  return [...skills.filter(canRise), ...skills.filter((steps) => !canRise(steps))].flatMap((steps) => {
    const reached = steps.find((id) => levelOf(id) <= level);
    const stepId = reached ?? steps.at(-1);
    return stepId ? { stepId, isLocked: !reached } : [];
  });
}

/** What the player gets for disbanding a spirit: what its rarity is worth, and a part of what it was fed. */
export function returnsOf({ hero_spirit_id, exp }: gamedef.HeroSpirit): ItemPack[] {
  const items = HeroSpiritDataMgr.getRareData(rarityOf(hero_spirit_id))?.DisbandReturnItems ?? [];
  const [Id] = ItemDataMgr.getItemIdsByType(gameconf.ItemType.ITHeroSpiritExp) ?? [];
  const worth = ItemDataMgr.getItemDataById(Id)?.EffectValues?.[0];
  const share = HeroSpiritDataMgr.globalData?.DisbandReturnExpItemPCT ?? 0;
  const Count = worth ? Math.trunc((exp * share) / 100 / worth) : 0;
  return Count > 0 ? [...items, { Id, Count }] : [...items];
}
