// What the preview of each kind of draw lists, and how.
import type { Node } from '#engine';
import { gameconf } from '#proto';
import { CardDataMgr } from '#src/data/config/cardDataMgr.ts';
import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';
import { HeroSpiritDataMgr } from '#src/data/config/heroSpiritDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { words_ch } from '#src/shell/words.ts';
import { BuildCardComp } from '#src/ui/cards/buildCardComp.ts';
import type { TabData } from '#src/ui/controls/tabGroup.ts';
import { heroCard } from '#src/ui/heroes/heroCard.ts';
import { HeroSpiritItem } from '#src/ui/spirits/heroSpiritItem.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';

/**
 * These categories are the keys under which the books are found at the end.
 */
const { RCTHero, RCTBuildCard, RCTHeroSpirit } = gameconf.RecruitCategoryType;
/** North, China, Greece and Egypt. */
const FORCES = [2, 3, 1, 4] as const;
/** Weapons, armour, treasures and skills. */
const CARD_TYPES = [5, 6, 7, 8] as const;

/** The tab and the choice that leave nothing out. */
export const ALL = 0;

/**
 * The contract between a preview and one kind of draw. The value of a tab is what thingsOf
 * expects, and createItem may return undefined when no view could be made, so a caller has to
 * allow for gaps.
 */
type Book = {
  title: string;
  tabs: readonly TabData[];
  /**
   * Sizes of one cell and the gaps between cells. For heroes, four columns of 190 with three gaps
   * of 36 take 868 in width.
   */
  grid: { width: number; height: number; spacingX: number; spacingY: number; columns: number };
  /** What a tab lists, the rarest first on that of all. */
  thingsOf(tab: number): readonly { Id: number }[];
  createItem(thing: { Id: number }): Node | undefined;
};

const tab = (label: string, value: number): TabData => ({ label, value });
/**
 * One tab object shared by the three books.
 */
const all = tab(words_ch.all, ALL);

/**
 * Checked against Book with satisfies, so the exported constant keeps its own narrower type.
 */
export const heroBook = {
  title: words_ch.draw_title_1,
  tabs: [all, ...FORCES.map((force) => tab(words_ch[`forcename_${force}`], force))],
  grid: { width: 190, height: 264, spacingX: 36, spacingY: 6, columns: 4 },
  // ALL is 0 and therefore falsy, which is how the full list is chosen here and in the other
  // books. A lookup that finds nothing gives an empty list.
  thingsOf: (force: number) => (force ? HeroDataMgr.GetDrawCardByType(force) : HeroDataMgr.GetDrawCardAll()) ?? [],
  // The optional chain passes on undefined when no card could be made for the id.
  createItem: ({ Id }: { Id: number }) => heroCard(Id)?.node,
} satisfies Book;

const cardBook: Book = {
  title: words_ch.draw_title_3,
  tabs: [all, ...CARD_TYPES.map((type) => tab(words_ch[`cardtypeName_${type}`], type))],
  grid: { width: 154, height: 210, spacingX: 2, spacingY: 2, columns: 6 },
  thingsOf: (type) => (type ? CardDataMgr.GetDrawCardByType(type) : CardDataMgr.GetDrawCardAll()) ?? [],
  createItem({ Id }) {
    const view = ViewUtil.createBuildcard()?.component(BuildCardComp);
    if (!view) return undefined;
    // The list switches on those that are seen, and only they load their art.
    view.node.active = false;
    view.showOwnstatu = false;
    view.cardId = Id;
    view.isPlayAnimation = true;
    // On native builds the end of a touch opens the card's info window; elsewhere no such listener
    // is added.
    if (GameCore.isNative) view.node.on('touchEnd', view.showCardInfoWin, view);
    return view.node;
  },
};

/**
 * Names and values run in opposite directions: the name ending in 3 belongs to value 4, the one
 * ending in 6 to value 1. The value, not the number in the name, is what thingsOf passes on as the
 * rarity.
 */
const spiritBook: Book = {
  title: words_ch.draw_title_4,
  tabs: [
    all,
    tab(words_ch.herospiritname_3, 4),
    tab(words_ch.herospiritname_4, 3),
    tab(words_ch.herospiritname_5, 2),
    tab(words_ch.herospiritname_6, 1),
  ],
  grid: { width: 216, height: 328, spacingX: 18, spacingY: 12, columns: 4 },
  thingsOf: (rare) => (rare ? HeroSpiritDataMgr.GetDrawCardByType(rare) : HeroSpiritDataMgr.GetDrawCardAll()) ?? [],
  createItem({ Id }) {
    const view = ViewUtil.createHeroSpiritItem()?.component(HeroSpiritItem);
    if (!view) return undefined;
    // Set before the id, as are the card's options above.
    view.enableTips = true;
    view.heroId = Id;
    return view.node;
  },
};

/** By category of draws. */
export const BOOKS: { readonly [category: number]: Book | undefined } = {
  [RCTHero]: heroBook,
  [RCTBuildCard]: cardBook,
  [RCTHeroSpirit]: spiritBook,
};
