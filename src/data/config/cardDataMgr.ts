/*
 * Loads the card sheets into maps and answers lookups on them. `init` must run first, and
 * `setDrawCardData` after it, since that one uses the maps of build cards and templates. Public
 * cards and build cards both point to a `CardTemplate` by `TemplateId`; through the same id a
 * plain build card and its animated twin find each other. Lookups of a row give undefined when
 * nothing is found, while those of an id or a count give 0.
 */
import { gameconf } from '#proto';
import { thingsOfDraw } from './draws.ts';
import { JsonUtil } from './jsonUtil.ts';
import { addTo, countUp, groupBy, indexBy, sortDown } from './maps.ts';
import type { BuildCardConf, Card, CardTemplate, DeckRecommend } from './sheets/cards.ts';

const { CardCategoryType, CardSuitType } = gameconf;

/** Public cards, build cards and what they are made of. */
export class CardDataMgr {
  static readonly ConfName = 'cards';
  /** Defence: the battle shows such a card that nobody holds. */
  static readonly FANGYU_TMPLID = 79;
  static readonly SHERIGONG_TMPLID = 14;
  /** The tutorial's sword, left out of the owned cards. */
  static readonly XINSHOUJIAN = 1116;

  private static _cardMap = new Map<number, Card>();
  private static _cardTmplMap = new Map<number, CardTemplate>();
  private static _buildcardMap = new Map<number, BuildCardConf>();
  /**
   * Plain and animated cards share template ids, so each kind needs a map of its own; in one map
   * they would collide.
   */
  private static tmplId2BuildCard = new Map<number, BuildCardConf>();
  private static tmplId2BuildCardDynamic = new Map<number, BuildCardConf>();
  private static _exclusiveHeroCardIdsMap = new Map<number, number[]>();
  /**
   * From a quest to the build card that names it; if several cards name the same quest, the last
   * one stays.
   */
  private static _questCardIdMap = new Map<number, number>();
  private static buildCardCountQuality = new Map<number, number>();
  private static recommendDeckMap = new Map<number, DeckRecommend[]>();
  /**
   * Drawable build cards by the `Type` of their template, empty until `setDrawCardData` has run.
   */
  private static _drawCard = new Map<number, BuildCardConf[]>();

  static init() {
    CardDataMgr._cardMap = indexBy(JsonUtil.rows('cards', 'Card'), 'Id');
    CardDataMgr._cardTmplMap = indexBy(JsonUtil.rows('cards', 'CardTemplate'), 'Id');
    const cards = CardDataMgr.BuildCards;
    CardDataMgr._buildcardMap = indexBy(cards, 'Id');
    CardDataMgr.tmplId2BuildCard = indexBy(
      cards.filter((card) => !card.IsDynamic),
      'TemplateId',
    );
    CardDataMgr.tmplId2BuildCardDynamic = indexBy(
      cards.filter((card) => card.IsDynamic),
      'TemplateId',
    );
    // These three are filled by adding, so they start anew; otherwise a second `init` would double
    // the counts and lists.
    CardDataMgr._exclusiveHeroCardIdsMap = new Map();
    CardDataMgr._questCardIdMap = new Map();
    CardDataMgr.buildCardCountQuality = new Map();
    for (const card of cards) {
      if (card.ExclusiveHeroId) addTo(CardDataMgr._exclusiveHeroCardIdsMap, card.ExclusiveHeroId, card.Id);
      for (const quest of card.ExclusiveQuestIds ?? []) CardDataMgr._questCardIdMap.set(quest, card.Id);
      // Counts plain and animated cards alike, so a pair of the same quality adds 2.
      countUp(CardDataMgr.buildCardCountQuality, card.Quality);
    }
    CardDataMgr.recommendDeckMap = groupBy(JsonUtil.rows('cards', 'DeckRecommend'), 'HeroId');
  }

  /** The cards that can be drawn; needs the items. */
  static setDrawCardData() {
    CardDataMgr._drawCard = new Map();
    // The lookup can be passed without its class because it names `CardDataMgr` and not `this`.
    for (const card of thingsOfDraw(1, CardDataMgr.GetBuildCardData)) {
      const template = CardDataMgr.GetCardTmplData(card.TemplateId);
      // A card whose template is missing has no type to be filed under, and is left out.
      if (template) addTo(CardDataMgr._drawCard, template.Type, card);
    }
  }

  static GetCardData(id: number): Card | undefined {
    return CardDataMgr._cardMap.get(id);
  }
  static GetCardTmplData(id: number): CardTemplate | undefined {
    return CardDataMgr._cardTmplMap.get(id);
  }
  static GetBuildCardData(id: number): BuildCardConf | undefined {
    return CardDataMgr._buildcardMap.get(id);
  }
  static get BuildCards(): BuildCardConf[] {
    return JsonUtil.rows('cards', 'BuildCardConf');
  }

  /** The template of a public card or, if there is none of this id, of a build card; else 0. */
  static getCardTmplIdBy(id: number): number {
    return (CardDataMgr.GetCardData(id) ?? CardDataMgr.GetBuildCardData(id))?.TemplateId ?? 0;
  }
  static getTmplDataBy(id: number): CardTemplate | undefined {
    return CardDataMgr.GetCardTmplData(CardDataMgr.getCardTmplIdBy(id));
  }
  /**
   * Chooses between the plain and the animated card of a template; without `dynamic` it is the
   * plain one.
   */
  static GetBuildCardByTmplId(templateId: number, dynamic = false): BuildCardConf | undefined {
    return (dynamic ? CardDataMgr.tmplId2BuildCardDynamic : CardDataMgr.tmplId2BuildCard).get(templateId);
  }
  /** The animated twin of a plain card, else 0. */
  static getDynamicBuildCardId(id: number): number {
    // An animated card gives 0 here and not its plain twin; `getRelativeBuildCard` goes both ways.
    return CardDataMgr.GetBuildCardData(id)?.IsDynamic ? 0 : CardDataMgr.getRelativeBuildCard(id);
  }
  /** The plain card of an animated one and the other way round, else 0. */
  static getRelativeBuildCard(id: number): number {
    const card = CardDataMgr.GetBuildCardData(id);
    // For a plain card of template 7 this looks up 7 among the animated cards, and for an animated
    // one among the plain. An unknown card or a missing twin gives 0.
    return (card && CardDataMgr.GetBuildCardByTmplId(card.TemplateId, !card.IsDynamic)?.Id) ?? 0;
  }

  static getHeroRecommendDecks(heroId: number): DeckRecommend[] | undefined {
    return CardDataMgr.recommendDeckMap.get(heroId);
  }
  /**
   * An animated card counts as well, and so the lists of exclusive cards can hold both of a pair.
   */
  static hasExclusiveBuildcard(heroId: number): boolean {
    return CardDataMgr._exclusiveHeroCardIdsMap.has(heroId);
  }
  static getExclusiveBuildcard(heroId: number): number[] | undefined {
    return CardDataMgr._exclusiveHeroCardIdsMap.get(heroId);
  }
  /** The hero to whom the card belongs that a quest unlocks, else 0. */
  static getHeroIdByQuest(questId: number): number {
    // Goes from quest to card to hero; a gap at any step ends in 0.
    return CardDataMgr.GetBuildCardData(CardDataMgr._questCardIdMap.get(questId) ?? 0)?.ExclusiveHeroId ?? 0;
  }
  static getCardCountByQuality(quality: number): number {
    return CardDataMgr.buildCardCountQuality.get(quality) ?? 0;
  }
  static hasNewonlineBuildcards(): boolean {
    return CardDataMgr.BuildCards.some((card) => card.IsNewOnline);
  }

  static GetDrawCardByType(type: number): BuildCardConf[] | undefined {
    return CardDataMgr._drawCard.get(type);
  }
  static GetDrawCardAll(): BuildCardConf[] {
    // `flat` makes a new array, so the sorting leaves the lists by type as they are.
    return sortDown([...CardDataMgr._drawCard.values()].flat(), (card) => card.Quality);
  }

  static getCardQualityRes(quality: number): string {
    return `base/quality/card_quailty_${quality}`;
  }
  /** The name of a card in battle, with pictures of its suit and number or of its type. */
  static getCardRichText(card: { tmplId: number; suit?: number; num?: number }): string {
    const template = CardDataMgr.GetCardTmplData(card.tmplId);
    // An unknown template gives an empty text, not an error.
    if (!template) return '';
    if (template.Category !== CardCategoryType.CCATTPublic)
      return ` <img src='cardtype_${template.Type}'/> ${template.Name}`;
    // A public card without a suit has no pictures to show, just its name.
    if (!card.suit) return template.Name;
    // The letter picks the picture of the number: with `num` 5 a club or spade gets `b5`, the
    // other suits `r5`.
    const color = card.suit === CardSuitType.CSTClub || card.suit === CardSuitType.CSTSpade ? 'b' : 'r';
    const pictures = [`suit_${card.suit}`, `${color}${card.num}`].map((name) => `<img src='${name}' offset=0,0/>`);
    return ` ${pictures.join('')} ${template.Name}`;
  }
}
