import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';

export type Stats = { strength: number; intellect: number; speed: number };
export type HeroNumbers = Stats & { hp: number; atk: number };

/** What a hero begins with; all 0 for one that the table lacks. */
export function defaultNumbersOf(heroId: number): HeroNumbers {
  const { Hp = 0, Atk = 0 } = HeroDataMgr.getHeroCard(heroId) ?? {};
  return {
    hp: Hp,
    atk: Atk,
    strength: HeroDataMgr.getHeroStengthDefault(heroId),
    intellect: HeroDataMgr.getHeroIntelelctDefault(heroId),
    speed: HeroDataMgr.getHeroSpellDefault(heroId),
  };
}

/** How far refining can raise a hero's attributes. */
export const maxStatsOf = (heroId: number): Stats => ({
  strength: HeroDataMgr.getHeroStengthMax(heroId),
  intellect: HeroDataMgr.getHeroIntelelctMax(heroId),
  speed: HeroDataMgr.getHeroSpellMax(heroId),
});
