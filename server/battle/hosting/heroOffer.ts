import { gamedef } from '#proto';
import type { ModeConf } from '#src/data/config/sheets/mode.ts';
import type { Account } from '../../account.ts';
import { playableRun } from '../../arena.ts';
import { fullDeckSize, randomDeck } from '../../decks.ts';
import { refuse } from '../../feature.ts';
import { ladderOf, mostDecks } from '../../ladder.ts';
import { lentHeroes } from '../../possessions.ts';
import { rows } from '../../tables.ts';
import type { World } from '../../world.ts';
import type { HeroChoice } from '../match.ts';
import type { RunBattle } from './setup.ts';

const MOST_HEROES = 10;
const FAVOURITES = 4;
const NO_SUCH_DECK = 10150;
const WRONG_HERO = 901058;

export type HeroOffer = { heroIds: number[]; decks: gamedef.Deck[] };

const isFull = (deck: gamedef.Deck) => deck.cards.length >= fullDeckSize();
const serves = (deck: gamedef.Deck, heroId: number) => deck.is_common || deck.hero_id === heroId;
export const listedHeroes = () => rows('heroes', 'HeroCardConf').flatMap((row) => (row.HideInBook ? [] : row.Id));

/** What a hero plays unless told otherwise: his own first full deck. */
export function deckFor({ decks }: HeroOffer, heroId: number): gamedef.Deck | undefined {
  const fitting = decks
    .filter((deck) => serves(deck, heroId))
    .sort((a, b) => Number(a.is_common) - Number(b.is_common));
  return fitting.find(isFull) ?? fitting[0];
}

/**
 * Whom a partner's window marks before he has wished for anybody: one of those that he has played most, else the best;
 * if he has decks of his own, a hero with one.
 */
export function markedAtFirst({ heroIds, decks }: HeroOffer, { gameRecords }: Account) {
  if (!heroIds.length) return undefined;
  const uses = new Map<number, number>();
  for (const { hero_id } of gameRecords) uses.set(hero_id, (uses.get(hero_id) ?? 0) + 1);
  const favourites = new Map([...uses].sort(([, a], [, b]) => b - a).slice(0, FAVOURITES));
  const useOf = (id: number) => favourites.get(id) ?? 0;
  const qualityOf = (id: number) => rows('heroes', 'HeroCardConf').find((row) => row.Id === id)?.Quality ?? 0;
  const ownDeckOf = (id: number) => decks.find((deck) => !deck.is_common && deck.hero_id === id);
  const listed = heroIds.toSorted((a, b) => useOf(b) - useOf(a) || qualityOf(b) - qualityOf(a));
  const hero_id = listed.find(ownDeckOf) ?? listed[0];
  const deck = ownDeckOf(hero_id) ?? decks.findLast((deck) => deck.is_common);
  return deck && { hero_id, deck_id: deck.id };
}

/** A robot has a deck for each hero, where others look at what it may play. */
export function withDecks(world: World, { heroIds }: HeroOffer): HeroOffer {
  const decks = heroIds.map((hero_id, i) =>
    gamedef.Deck.create({ id: i + 1, hero_id, cards: randomDeck(world, hero_id) }),
  );
  return { heroIds, decks };
}

/**
 * Some of a person's heroes, by their newest full decks, and all whom the gods' token lends him, with their decks and the
 * common one. A robot has any, and on a ladder as many as a person there.
 */
export function offerFor(
  world: World,
  mode: ModeConf,
  account: Account | undefined,
  isOffered: (heroId: number) => boolean,
): HeroOffer {
  if (!account) {
    const heroIds = world.shuffled(listedHeroes().filter(isOffered));
    return { heroIds: heroIds.slice(0, mostDecks(mode.LadderType) || MOST_HEROES), decks: [] };
  }
  const { heros, deck_data } = account.data;
  const newestFullDeck = (id: number) =>
    Math.max(-1, ...deck_data.decks.flatMap((deck) => (deck.hero_id === id && isFull(deck) ? deck.create_time : [])));
  const owned = world
    .shuffled(heros.map((hero) => hero.hero_id).filter(isOffered))
    .sort((a, b) => newestFullDeck(b) - newestFullDeck(a))
    .slice(0, MOST_HEROES);
  const heroIds = [...owned, ...lentHeroes(account.data).filter(isOffered)];
  const decks = deck_data.decks.filter((deck) => deck.is_common || heroIds.includes(deck.hero_id));
  return { heroIds, decks: structuredClone(decks) };
}

/** On a ladder a person has the heroes of his ladder decks, which get ids for the occasion. Nothing if none is left. */
export function ladderOffer(
  { LadderType }: ModeConf,
  account: Account | undefined,
  isOffered: (heroId: number) => boolean,
): HeroOffer | undefined {
  const ladder = account && ladderOf(account.data, LadderType);
  const decks = (ladder?.used_decks ?? [])
    .filter(({ hero_id }) => isOffered(hero_id))
    .map(({ hero_id, cards }, i) => gamedef.Deck.create({ id: i + 1, hero_id, cards: [...cards] }));
  return decks.length ? { heroIds: decks.map((deck) => deck.hero_id), decks } : undefined;
}

/** On a run of the adventure: its heroes, each with the one deck that he has there. */
export const runOffer = ({ heroes }: RunBattle): HeroOffer => ({
  heroIds: heroes.map(({ heroId }) => heroId),
  decks: heroes.map(({ heroId, deck }, i) => gamedef.Deck.create({ id: i + 1, hero_id: heroId, cards: deck })),
});

/** A person's answer; refuses what wasn't offered. */
export function chosenFrom(offer: HeroOffer, account: Account | undefined, heroId: number, deckId: number): HeroChoice {
  if (!offer.heroIds.includes(heroId)) refuse(WRONG_HERO);
  const deck = offer.decks.find((deck) => deck.id === deckId && serves(deck, heroId)) ?? refuse(NO_SUCH_DECK);
  return asOwned(account, heroId, deck.cards);
}

/** The server's own choice: that hero or one of the offer, with his first full deck. */
export function chosenFor(world: World, offer: HeroOffer, account: Account | undefined, named?: number): HeroChoice {
  const heroId = named || world.pick(offer.heroIds);
  if (!account) return asOwned(account, heroId, deckFor(offer, heroId)?.cards ?? randomDeck(world, heroId));
  const isOffered = offer.heroIds.includes(heroId) && offer.decks.length;
  const decks = isOffered ? offer.decks : account.data.deck_data.decks;
  return asOwned(account, heroId, deckFor({ ...offer, decks }, heroId)?.cards ?? []);
}

/** The arena asks nobody for a hero: a person has that of his run with its cards, owned or not, and a robot any. */
export function arenaChoice(
  world: World,
  { ArenaType }: ModeConf,
  account: Account | undefined,
): HeroChoice | undefined {
  if (!ArenaType) return undefined;
  const run = account && playableRun(account.data, ArenaType)?.base_data;
  if (run) return asOwned(account, run.hero, run.build_cards);
  return account ? undefined : chosenFor(world, { heroIds: listedHeroes(), decks: [] }, account);
}

/** A hero with the attributes and the skin that his owner has given him. */
export function asOwned(account: Account | undefined, heroId: number, cards: readonly number[]): HeroChoice {
  const record = account?.data.heros.find((hero) => hero.hero_id === heroId);
  const skinId = record?.skin_id || rows('heroes', 'HeroCardConf').find((row) => row.Id === heroId)?.OriginSkin;
  const stats = record && { strength: record.strength, intellect: record.intellect, speed: record.speed };
  return { heroId, skinId, stats, deck: [...cards] };
}
