import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';

export type HeroNumbers = { hp: number; atk: number; strength: number; intellect: number; speed: number };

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
