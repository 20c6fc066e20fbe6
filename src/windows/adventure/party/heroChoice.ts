/*
 * Decides whom the player can field and in what order the list shows them. fieldable() asks
 * canField() about each hero not hidden from the book, applies the three filters and then moves
 * the favoured force to the front. The entries for the two boxes carry the values that its filter
 * expects.
 */
import { gameconf } from '#proto';
import { isOfForce } from '#src/data/config/forces.ts';
import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';
import type { HeroCardConf } from '#src/data/config/sheets/heroes.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { words_ch } from '#src/shell/words.ts';

const { HRTCommon, HRTSuperRare } = gameconf.HeroRarityType;

/** 0 stands for any; an attribute counts from 1. */
export type HeroFilter = { force: number; attribute: number; rarity: number };

const any = { value: 0, label: words_ch.all };
export const attributes = [
  any,
  { value: 1, label: words_ch.herocard_mainstat_1 },
  { value: 2, label: words_ch.herocard_mainstat_2 },
  { value: 3, label: words_ch.herocard_mainstat_3 },
];
export const rarities = [
  any,
  { value: HRTCommon, label: words_ch.rare_1 },
  { value: HRTSuperRare, label: words_ch.rare_2 },
];

/** Whether the player owns a hero, or the gods' token lends it to him. */
export const canField = (heroId: number, hasToken = UserDataMgr.itemData.hasGodsToken): boolean =>
  UserDataMgr.heroData.hasHero(heroId) || (hasToken && HeroDataMgr.heroCanTokenFree(heroId));

/** Whom the player can field; those of the favoured force come first. */
export function fieldable({ force, attribute, rarity }: HeroFilter, favoured = 0): HeroCardConf[] {
  // Read once for the whole list and passed on, so canField() needn't ask for it per hero.
  const hasToken = UserDataMgr.itemData.hasGodsToken;
  const heroes = HeroDataMgr.heroCards.filter(
    ({ Id, HideInBook, MainStat = 0, Rarity }) =>
      !HideInBook &&
      canField(Id, hasToken) &&
      isOfForce(Id, force) &&
      (!attribute || MainStat + 1 === attribute) &&
      (!rarity || Rarity === rarity),
  );
  // Without a favoured force, 0, nobody is moved.
  const isFavoured = (hero: HeroCardConf) => !!favoured && hero.Force === favoured;
  // Both parts keep their former order: forces 3, 1, 2, 1 with 1 favoured become 1, 1, 3, 2.
  return [...heroes.filter(isFavoured), ...heroes.filter((hero) => !isFavoured(hero))];
}
