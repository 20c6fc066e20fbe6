import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';

/** Until there are accounts, the player has the first ones. */
const OWNED = 20;

/** The heroes of the game as their cards show them, in the order of all lists. */
export const shownHeroes = () =>
  HeroDataMgr.heroCards
    .filter((hero) => !hero.HideInBook)
    .map(({ Id, Name, Force, OriginSkin = Id }, i) => ({
      id: Id,
      skin: OriginSkin,
      title: Name,
      force: Force,
      isOwned: i < OWNED,
      strength: HeroDataMgr.getHeroStengthDefault(Id),
      speed: HeroDataMgr.getHeroSpellDefault(Id),
      intellect: HeroDataMgr.getHeroIntelelctDefault(Id),
    }));
