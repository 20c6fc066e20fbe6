import type { gamedef } from '#proto';
import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';
import type { LadderSeasonConf } from '#src/data/config/sheets/mode.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';

export type SeasonHero = { id: number; isFree: boolean; isTaken: boolean };

const OWNED_FIRST = 100;

/**
 * The heroes whom the player can put into a ladder deck: those that are free to all, then his own of the season's pool,
 * with most decks first. One who stands in another deck of that ladder is taken.
 */
export function selectableHeroes(
  { FreeHero = [], Hero = [] }: LadderSeasonConf,
  decks: readonly gamedef.LadderDeck[],
  replaced: gamedef.LadderDeck | undefined,
): SeasonHero[] {
  const { heroData, deckData, itemData } = UserDataMgr;
  const taken = decks.flatMap(({ hero_id }) => (hero_id === replaced?.hero_id ? [] : hero_id));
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
