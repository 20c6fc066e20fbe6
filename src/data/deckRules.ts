// What the deck screens list and allow, apart from how they show it.
import { device } from '#engine';
import { GameCore } from '#src/shell/gameCore.ts';
import { CardDataMgr } from './config/cardDataMgr.ts';
import { isOfForce } from './config/forces.ts';
import { GuideConf } from './config/guideConf.ts';
import { HeroDataMgr } from './config/heroDataMgr.ts';
import { sortDown } from './config/maps.ts';
import type { BuildCardConf } from './config/sheets/cards.ts';
import { UserDataMgr } from './player/userDataMgr.ts';

/** 0 stands for any. */
export type CardListFilter = { type: number; tag: number; quality: number };

/** Owning a hero counts more than any number of decks. */
const OWNED = 100;

export const fullDeckSize = (): number => GameCore.globalData?.MaxCardCountInDeck ?? 0;
export const ownsCard = (id: number): boolean => UserDataMgr.buildCardData.hasCard(id);
export const hasRecommendations = (heroId: number): boolean => !!CardDataMgr.getHeroRecommendDecks(heroId)?.length;

/** Where a deck holds that card or its twin, else -1. */
export function placeOfKind(cards: readonly number[], id: number): number {
  const templateOf = (card: number) => CardDataMgr.GetBuildCardData(card)?.TemplateId;
  return cards.findIndex((card) => card === id || (!!templateOf(id) && templateOf(card) === templateOf(id)));
}

/** The heroes of the deck window: those of the player first, then by the number of their decks. */
export function listedHeroes(force: number, onlyOwn: boolean): number[] {
  const { heroData, deckData } = UserDataMgr;
  const ids = HeroDataMgr.heroCards
    .filter(({ Id, HideInBook }) => !HideInBook && isOfForce(Id, force) && (!onlyOwn || heroData.hasHero(Id)))
    .map(({ Id }) => Id);
  return sortDown(ids, (id) => (heroData.hasHero(id) ? OWNED : 0) + deckData.getHeroDeckCount(id));
}

/** The player's cards as the editor lists them. */
export function listedCards(filter: CardListFilter): number[] {
  const { isFinishAll, currentGuideId } = UserDataMgr.instance.guideData;
  const hidesSword = isFinishAll || currentGuideId > GuideConf.HIDENEWBIESWORD_GID;
  const isListed = ({ Id }: BuildCardConf) => ownsCard(Id) && !(hidesSword && Id === CardDataMgr.XINSHOUJIAN);
  return cardsThatFit(CardDataMgr.BuildCards.filter(isListed), filter);
}

/** The best first. */
export function cardsThatFit(cards: readonly BuildCardConf[], { type, tag, quality }: CardListFilter): number[] {
  const rows = cards.filter(
    (card) =>
      (!type || CardDataMgr.GetCardTmplData(card.TemplateId)?.Type === type) &&
      (!quality || card.Quality === quality) &&
      (!tag || card.Tags?.includes(tag)),
  );
  return sortDown(rows, (card) => card.Quality).map(({ Id }) => Id);
}

/** Cards, the player's own if none are given, picked by chance to make a deck as full as they can. */
export function cardsToFill(deck: readonly number[], cards = UserDataMgr.buildCardData.buildCardIds): number[] {
  const candidates = cards.filter((id) => !deck.includes(id) && id !== CardDataMgr.XINSHOUJIAN);
  const filled = [...deck];
  while (filled.length < fullDeckSize() && candidates.length) {
    const [id] = candidates.splice(Math.floor(device.random() * candidates.length), 1);
    if (placeOfKind(filled, id) < 0) filled.push(id);
  }
  return filled.slice(deck.length);
}

/** The dynamic twin of a plain card if the player has that, else the card. */
export function bestOwnedLook(id: number): number {
  const dynamic = CardDataMgr.getDynamicBuildCardId(id);
  return dynamic && ownsCard(dynamic) ? dynamic : id;
}
