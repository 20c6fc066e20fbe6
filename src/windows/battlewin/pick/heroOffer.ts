import type { gamedef } from '#proto';
import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { TableDataMgr } from '#src/data/tableDataMgr.ts';
import { defaultNumbersOf, type HeroNumbers } from '#src/ui/heroes/heroNumbers.ts';

/** So many of the player's most used heroes come first. */
const FAVOURITES = 4;

/** The numbers with which a hero would begin this battle. */
export function startingNumbersOf(heroId: number): HeroNumbers {
  const record = TableDataMgr.isWSQZ ? UserDataMgr.wsqzData.getHeroByLastMapInfo(heroId) : undefined;
  return record?.base_data ?? defaultNumbersOf(heroId);
}

function sorted(heroIds: readonly number[]): number[] {
  const uses = new Map(UserDataMgr.instance.getOftenUseHero(FAVOURITES).map((use) => [use.heroId, use.useCount]));
  const useOf = (id: number) => uses.get(id) ?? 0;
  const qualityOf = (id: number) => HeroDataMgr.getHeroCard(id)?.Quality ?? 0;
  return heroIds.toSorted((a, b) => useOf(b) - useOf(a) || qualityOf(b) - qualityOf(a));
}

/** The deck that goes with a hero of whom the player chooses none: the first of his own, else the first common one. */
export const deckOf = (decks: readonly gamedef.Deck[], heroId: number): gamedef.Deck | undefined =>
  decks.find((deck) => deck.hero_id === heroId) ?? decks.find((deck) => deck.is_common);

/** The heroes and decks that the server lets a role choose from. */
export class HeroOffer {
  /** In the order in which they are listed. */
  readonly heroIds: readonly number[];
  readonly commonDeck: gamedef.Deck | undefined;

  constructor(
    heroes: readonly { id: number }[] = [],
    private readonly decks: readonly gamedef.Deck[] = [],
    /** A partner's list keeps the server's order. */
    isOwn = true,
  ) {
    const heroIds = heroes.map(({ id }) => id);
    this.heroIds = isOwn ? sorted(heroIds) : heroIds;
    this.commonDeck = decks.findLast((deck) => deck.is_common);
  }

  deckById(deckId: number): gamedef.Deck | undefined {
    return this.decks.find(({ id }) => id === deckId);
  }
  /** Those with a deck of their own. */
  get builtHeroIds(): number[] {
    return this.heroIds.filter((id) => this.decksOf(id).length);
  }
  decksOf(heroId: number): gamedef.Deck[] {
    return this.decks.filter((deck) => !deck.is_common && deck.hero_id === heroId);
  }
  /** What a hero may play in place of that deck, the common one first. */
  otherDecks(heroId: number, chosen: gamedef.Deck | undefined): gamedef.Deck[] {
    const all = this.commonDeck ? [this.commonDeck, ...this.decksOf(heroId)] : this.decksOf(heroId);
    return all.filter(({ id }) => id !== chosen?.id);
  }
}
