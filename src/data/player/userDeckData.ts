import type { gamedef } from '#proto';
import { GameCore } from '#src/shell/gameCore.ts';

/** The "hero" of the common deck, which serves all. */
const ANY_HERO = 0;

/** The player's decks. All lists are in the order of arrival. */
export class UserDeckData {
  private readonly decks = new Map<number, gamedef.Deck>();
  /** Slots, that of the common deck included. */
  maxDeckCount = 0;
  /** Before this second of the server no deck may be renamed. */
  nextChangeNameTime = 0;

  getDeck(id: number): gamedef.Deck | undefined {
    return this.decks.get(id);
  }
  getAllDeck(): gamedef.Deck[] {
    return [...this.decks.values()];
  }
  get currentDeckCount(): number {
    return this.decks.size;
  }
  get hasEmptyDeck(): boolean {
    return this.maxDeckCount > this.decks.size;
  }
  get commonDeck(): gamedef.Deck | undefined {
    return this.decksOf(ANY_HERO)[0];
  }
  /** Nobody plays in a room without that. */
  get isCommonDeckComplete(): boolean {
    const { commonDeck } = this;
    return !!commonDeck && commonDeck.cards.length >= (GameCore.globalData?.MaxDecksCount ?? 0);
  }

  /** The hero's decks and then the common one; without that, none if he has no own. */
  getHeroDeck(heroId: number, withCommon?: true): gamedef.Deck[];
  getHeroDeck(heroId: number, withCommon: boolean): gamedef.Deck[] | undefined;
  getHeroDeck(heroId: number, withCommon = true): gamedef.Deck[] | undefined {
    const own = this.decksOf(heroId);
    if (!withCommon) return own.length ? own : undefined;
    const common = this.commonDeck;
    return common && heroId !== ANY_HERO ? [...own, common] : own;
  }
  getHeroDeckCount(heroId: number): number {
    return this.decksOf(heroId).length;
  }
  /** What a hero plays with by default: his newest full deck, else the common one. */
  getPresentDeck(heroId: number): gamedef.Deck | undefined {
    const full = this.decksOf(heroId).filter((deck) => deck.cards.length === GameCore.globalData?.MaxCardCountInDeck);
    return full.sort((a, b) => a.create_time - b.create_time).at(-1) ?? this.commonDeck;
  }

  /** Keeps a copy in place of any deck of its id, and gives it. */
  addDeck(deck: gamedef.Deck): gamedef.Deck {
    const held = structuredClone(deck);
    this.decks.set(deck.id, held);
    return held;
  }
  addDecks(decks: readonly gamedef.Deck[] = []) {
    for (const deck of decks) this.addDeck(deck);
  }
  /** The held deck of that id stays the same object, as the editor holds it. */
  updateDeckData({ id, cards, hero_id, name }: Pick<gamedef.Deck, 'id' | 'cards' | 'hero_id' | 'name'>) {
    const held = this.decks.get(id);
    if (held) Object.assign(held, { cards: [...cards], hero_id, name });
  }
  removeDeck(id: number) {
    this.decks.delete(id);
  }

  clear() {
    this.decks.clear();
  }
  forgetAccount() {
    this.maxDeckCount = 0;
    this.nextChangeNameTime = 0;
  }

  private decksOf(heroId: number): gamedef.Deck[] {
    return this.getAllDeck().filter((deck) => deck.hero_id === heroId);
  }
}
