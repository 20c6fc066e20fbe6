/*
 * Lists the collection's heroes as cards in a grid and marks the force tabs where something is new
 * or a reward waits. After init has set up the grid and the filters, startFilter empties the list
 * and fills it in slices from the hero table, by the current filter values and the given tag. The
 * cards' nodes come from HeroItemComp and go back to it whenever the list is emptied.
 */
import type { Node } from '#engine';
import { CardDataMgr } from '#src/data/config/cardDataMgr.ts';
import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';
import type { HeroCardConf } from '#src/data/config/sheets/heroes.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { BookFilterTag } from '#src/shell/gameEnum.ts';
import { words_ch } from '#src/shell/words.ts';
import { heroCard } from '#src/ui/heroes/heroCard.ts';
import { HeroItemComp } from '#src/ui/heroes/heroItemComp.ts';
import { dealIn } from '#src/ui/lists/entrance.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { BookListView, FORCE_TABS } from './bookListView.ts';

const CELL = { width: 191, height: 266 };
const ROW_GAP = 20;

/**
 * Each value but 0 is the hero's MainStat plus one, which leaves 0 free for no filter: value 3
 * finds the heroes with MainStat 2.
 */
const STATS = [
  { value: 0, label: words_ch.all },
  { value: 1, label: words_ch.attribute_0 },
  { value: 2, label: words_ch.attribute_1 },
  { value: 3, label: words_ch.attribute_2 },
];
const RARITIES = [
  { value: 0, label: words_ch.all },
  { value: 1, label: words_ch.rare_1 },
  { value: 2, label: words_ch.rare_2 },
];

/**
 * Being a Record over the whole enum, it fails to compile if a tag is added without its test.
 */
const holds: Record<BookFilterTag, (heroId: number) => boolean> = {
  [BookFilterTag.None]: () => true,
  [BookFilterTag.New]: (id) => UserDataMgr.heroData.isNewget(id),
  [BookFilterTag.Own]: (id) => UserDataMgr.heroData.hasHero(id),
  [BookFilterTag.notOwn]: (id) => !UserDataMgr.heroData.hasHero(id),
};

/** The collection's heroes. */
export class HeroListView extends BookListView {
  init() {
    this.ctrl.initListCtrl(CELL.width, CELL.height, ViewUtil.isNotchScreen() ? 28 : 18, ROW_GAP);
    this.tagBox.node.active = true;
    this.tagBox.init(words_ch.build_attrName, STATS);
    this.qualityBox.init(words_ch.build_qualityName, RARITIES);
    this.tabGroup.init(FORCE_TABS, 0, false);
    this.updateView();
  }

  reset() {
    this.empty(true);
  }

  updateView() {
    const { heroData } = UserDataMgr;
    const forceOf = (heroId: number) => HeroDataMgr.getHeroCard(heroId)?.Force;
    // Sets of forces, not of heroes: one waiting hero is enough to mark his tab, and several of
    // the same force count once.
    const waiting = new Set(heroesWithReward().map(forceOf));
    const fresh = new Set(heroData.newGet.map(forceOf));
    // The first tab stands for all forces and takes its mark from the totals; the others are
    // looked up in the two sets.
    this.tabGroup.setWarningActive(0, ViewUtil.getWarningType(heroData.hasHeroQuest, heroData.hasNewget));
    for (const { value } of FORCE_TABS.slice(1))
      this.tabGroup.setWarningActive(value, ViewUtil.getWarningType(waiting.has(value), fresh.has(value)));
  }

  startFilter(tag: BookFilterTag, keepsPlace = false) {
    // A refill that keeps the place neither scrolls to the top nor plays the cards' entrance, so a
    // change of data doesn't look like a new list.
    this.empty(!keepsPlace);
    const heroes = HeroDataMgr.heroCards.filter((hero) => this.isChosen(hero) && holds[tag](hero.Id));
    this.ctrl.fillInSlices(heroes, ({ Id }) => {
      const node = this.addHero(Id, tag);
      if (node?.active && !keepsPlace) dealIn(node, 0);
    });
  }

  private isChosen({ HideInBook, Rarity, Force, MainStat }: HeroCardConf): boolean {
    const [rarity, force, stat] = [this.qualityBox, this.tabGroup, this.tagBox].map((filter) => filter.selectedValue);
    // A filter at 0 lets every hero pass; those hidden from the book are left out whatever is
    // chosen.
    if (HideInBook || (rarity && rarity !== Rarity) || (force && force !== Force)) return false;
    // A missing MainStat counts as 0 and so matches value 1.
    return !stat || stat === (MainStat ?? 0) + 1;
  }

  private addHero(heroId: number, tag: BookFilterTag): Node | undefined {
    const view = heroCard(heroId, { showZsl: true }, HeroItemComp.createNode());
    if (!view) return undefined;
    const { heroData } = UserDataMgr;
    const record = heroData.getHeroById(heroId);
    // Among heroes not owned no card is marked as new.
    const isNew = tag !== BookFilterTag.notOwn && heroData.isNewget(heroId);
    const hasReward = heroData.heroHasCollectionCompleteQuest(heroId) || heroData.heroHasExclusiveCompleteQuest(heroId);
    // Under the tag for new heroes a card counts as owned even if no record of the hero is found.
    view.isOwn = !!record || tag === BookFilterTag.New;
    view.setWarningType(ViewUtil.getWarningType(hasReward, isNew), isNew);
    view.expiredTime = record?.expire_time ?? 0;
    view.node.name = `hero_${heroId}`;
    view.node.on('touchEnd', () => WinMgr.showWin(WinMgr.HeroDetail, WinMgr.Hide, heroId), this);
    this.ctrl.addItem(view.node, HeroItemComp);
    return view.node;
  }

  private empty(scrollsToTop: boolean) {
    // The nodes are copied first, because they are still needed after the list has let go of them;
    // only then are they handed back.
    const nodes = [...this.ctrl.items];
    this.ctrl.removeAllItems(scrollsToTop, false);
    for (const node of nodes) HeroItemComp.returnNode(node);
  }
}

/** Those for whose own cards a reward waits; developers also see those whose books have one. */
function heroesWithReward(): number[] {
  // Quests without a known hero drop out through the empty arrays. A hero may come up twice, which
  // does no harm as the caller makes a set of the forces.
  const { collectionCompleteQuestIds: ofBooks, exclusiveCompleteQuestIds: ofCards } = UserDataMgr.heroData;
  const inBooks = GameCore.isDebug ? [...ofBooks].flatMap((id) => HeroDataMgr.getQuestHeroIds(id) ?? []).flat() : [];
  return [...inBooks, ...[...ofCards].flatMap((id) => CardDataMgr.getHeroIdByQuest(id) ?? [])];
}
