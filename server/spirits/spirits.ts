import { gamedef } from '#proto';
import type { HeroSpiritSpellConf } from '#src/data/config/sheets/herospirit.ts';
import type { Account } from '../account.ts';
import { refuse } from '../feature.ts';
import { rows } from '../tables.ts';

const { HeroSpiritStatus } = gamedef;

const NO_SUCH_SPIRIT = 11200;
/** By what the spirit is doing. */
const BUSY: { readonly [status in gamedef.HeroSpiritStatus]?: number } = {
  [HeroSpiritStatus.HERO_SPIRIT_STATUS_QUEST]: 11201,
  [HeroSpiritStatus.HERO_SPIRIT_STATUS_GUARD_TREASURY]: 11202,
  [HeroSpiritStatus.HERO_SPIRIT_STATUS_OG_EXPEL]: 11205,
};
/** A step's id is its skill's × this + its number. */
const STRIDE = 1000;

const spiritRow = ({ hero_spirit_id }: gamedef.HeroSpirit) =>
  rows('herospirit', 'HeroSpiritConf').find(({ Id }) => Id === hero_spirit_id);

/** What all spirits of the same rarity share. */
export function rarityRow(spirit: gamedef.HeroSpirit) {
  const rarity = spiritRow(spirit)?.Rare;
  return rows('herospirit', 'HeroSpiritRareConf').find(({ RareType }) => RareType === rarity);
}

/** One of the player's spirits; refuses the request if it is none of his or has something else to do. */
export function idleSpirit({ data }: Account, id: number): gamedef.HeroSpirit {
  const spirit = data.hero_spirits.find((spirit) => spirit.id === id) ?? refuse(NO_SUCH_SPIRIT);
  const busy = BUSY[spirit.status];
  return busy ? refuse(busy) : spirit;
}

/** Gives spirits something to do, or frees them, and tells their owner. */
export function employ({ session }: Account, spirits: gamedef.HeroSpirit[], status: gamedef.HeroSpiritStatus) {
  for (const spirit of spirits) spirit.status = status;
  if (spirits.length) session?.send('CNotifyHeroSpiritUpdate', { spirits });
}

/** The step that a spirit has reached in each of its skills of a type. */
export function skillsOf(spirit: gamedef.HeroSpirit, type: number): HeroSpiritSpellConf[] {
  const steps = rows('herospirit', 'HeroSpiritSpellConf').filter(
    ({ SpellId, SpellType, LevelReq }) =>
      SpellType === type && LevelReq <= spirit.level && spiritRow(spirit)?.Spells?.includes(SpellId),
  );
  const best = new Map<number, HeroSpiritSpellConf>();
  for (const step of steps) {
    const skill = skillOf(step);
    if ((best.get(skill)?.LevelReq ?? 0) < step.LevelReq) best.set(skill, step);
  }
  return [...best.values()];
}
export const skillOf = ({ SpellId }: HeroSpiritSpellConf) => Math.floor(SpellId / STRIDE);
