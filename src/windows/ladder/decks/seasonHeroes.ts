import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';
import type { LadderSeasonConf } from '#src/data/config/sheets/mode.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';

export type SeasonHero = { id: number; isFree: boolean; isTaken: boolean };

const OWNED_FIRST = 100;

/**
 * The heroes whom the player can put into a ladder deck: those that are free to all, then his own of the season's pool,
 * with most decks first. Those who stand in other decks of that ladder are taken.
 */
export function selectableHeroes(
  { FreeHero = [], Hero = [] }: LadderSeasonConf,
  taken: readonly number[],
): SeasonHero[] {
  const { heroData, deckData, itemData } = UserDataMgr;
  const weight = (id: number) => (heroData.hasHero(id) ? OWNED_FIRST : 0) + deckData.getHeroDeckCount(id);
  const canPlay = (id: number) => heroData.hasHero(id) || (itemData.hasGodsToken && HeroDataMgr.heroCanTokenFree(id));
  const entry = (isFree: boolean) => (id: number) => ({ id, isFree, isTaken: taken.includes(id) });
  return [
    ...FreeHero.map(entry(true)),
    ...Hero.filter(canPlay)
      .toSorted((a, b) => weight(b) - weight(a))
      .map(entry(false)),
  ];
}
