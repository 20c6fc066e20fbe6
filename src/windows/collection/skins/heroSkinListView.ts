/*
 * Fills the collection's skin list and puts warning marks on its tabs. After init has set up the
 * quality box and the tabs, startFilter empties the list and refills it by the chosen tab, quality
 * and tag. The released tab gives a flat grid of cards, a force tab one SkinListItem row for each
 * hero who has skins left. Both layouts share one list controller, so each sets its own cell size
 * before filling it.
 */
import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { BookFilterTag } from '#src/shell/gameEnum.ts';
import { findWord, words_ch } from '#src/shell/words.ts';
import { HeroSkinComp } from '#src/ui/heroes/heroSkinComp.ts';
import { dealIn } from '#src/ui/lists/entrance.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { BookListView, FORCE_TABS } from '../bookListView.ts';
import { createSkinCard } from './skinCard.ts';
import { SkinListItem } from './skinListItem.ts';

/**
 * As large as the default cell of SkinListItem, so a card takes the same room in the grid as in a
 * row.
 */
const CELL = { width: 191, height: 266 };
const GAP = { cards: 20, rows: 12 };

/** The tab of the skins that have just been released. */
const RELEASED = -1;

/**
 * Value 0 switches the quality filter off, since startFilter tests it for truth. A value without a
 * word of its own gets the label words_ch.all.
 */
const QUALITIES = [0, 1, 2, 3, 4, 5, 6, 7].map((value) => ({
  value,
  label: findWord(`skin_quality_${value}`) ?? words_ch.all,
}));

const holds: Record<BookFilterTag, (skinId: number) => boolean> = {
  [BookFilterTag.None]: () => true,
  [BookFilterTag.New]: (id) => UserDataMgr.skinData.isNewget(id),
  [BookFilterTag.Own]: (id) => UserDataMgr.skinData.isOwnSkin(id),
  [BookFilterTag.notOwn]: (id) => !UserDataMgr.skinData.isOwnSkin(id),
};

const isReleased = (skinId: number) => !!HeroDataMgr.getHeroSkinData(skinId)?.IsNewOnline;
const forceOf = (skinId: number) => HeroDataMgr.getHeroCard(HeroDataMgr.getSkinFirstHero(skinId) ?? 0)?.Force;

/** The collection's skins: a row for each hero, or a grid of those that are new to the game. */
export class HeroSkinListView extends BookListView {
  init() {
    this.tagBox.node.active = false;
    this.qualityBox.init(words_ch.build_qualityName, QUALITIES);
    const released = { label: words_ch.newitem, value: RELEASED, needWarning: true };
    this.tabGroup.init(HeroDataMgr.hasNewOnlineSkin() ? [released, ...FORCE_TABS] : FORCE_TABS, 0, false);
    this.updateView();
  }

  reset() {
    this.ctrl.removeAllItems();
  }

  updateView() {
    const { newGet, collectionCompleteQuestIds } = UserDataMgr.skinData;
    // flatMap takes away one level of nesting and flat a second, so that the marks below test
    // plain skin ids.
    const waiting = [...collectionCompleteQuestIds].flatMap((id) => HeroDataMgr.getQuestSkinIds(id) ?? []).flat();
    const mark = (tab: number, fits: (skinId: number) => boolean) =>
      this.tabGroup.setWarningActive(tab, ViewUtil.getWarningType(waiting.some(fits), newGet.some(fits)));
    mark(RELEASED, isReleased);
    for (const { value } of FORCE_TABS) mark(value, (id) => !value || forceOf(id) === value);
  }

  startFilter(tag: BookFilterTag, keepsPlace = false) {
    this.ctrl.removeAllItems(!keepsPlace);
    const quality = this.qualityBox.selectedValue;
    // A skin that the table lacks can pass at quality 0 but fails once a quality is chosen, as its
    // undefined quality equals none.
    const passes = (id: number) => holds[tag](id) && (!quality || quality === HeroDataMgr.getHeroSkinData(id)?.Quality);
    const tab = this.tabGroup.selectedValue;
    if (tab === RELEASED) this.showReleased(passes, !keepsPlace);
    else this.showHeroes(tab, passes, !keepsPlace);
  }

  private showReleased(passes: (skinId: number) => boolean, fadesIn: boolean) {
    this.ctrl.initListCtrl(CELL.width, CELL.height, this.sideGap, GAP.cards);
    const skins = HeroDataMgr.heroSkins.filter(({ Id, IsNewOnline }) => IsNewOnline && passes(Id));
    this.ctrl.fillInSlices(skins, ({ Id }) => {
      const card = createSkinCard(Id);
      if (!card) return;
      this.ctrl.addItem(card.node, HeroSkinComp);
      if (fadesIn) dealIn(card.node, 0);
    });
  }

  private showHeroes(force: number, passes: (skinId: number) => boolean, fadesIn: boolean) {
    const width = this.ctrl.scrollView.node.width - 2 * this.sideGap;
    // No fixed height is given here: each row sets its own in showHeroSkins.
    this.ctrl.initListCtrl(width, 0, this.sideGap, GAP.rows);
    const rows = HeroDataMgr.heroCards.flatMap(({ Id, Force }) => {
      // A force of 0 lets all heroes through. A hero left without skins yields an empty array,
      // which flatMap drops, so no bare heading appears.
      const skins = force && force !== Force ? [] : (HeroDataMgr.getHeroSkinIds(Id) ?? []).filter(passes);
      return skins.length ? { hero: Id, skins } : [];
    });
    this.ctrl.fillInSlices(rows, ({ hero, skins }) => {
      const row = ViewUtil.createPrefabNode('prefabs/win/illustratedbook/skinListItem')?.component(SkinListItem);
      if (!row) return;
      row.fadesIn = fadesIn;
      // Must come before showHeroSkins, which divides this width into columns and works out the
      // row's height from them.
      row.node.width = width;
      row.showHeroSkins(hero, skins);
      this.ctrl.addItem(row.node, SkinListItem, true);
    });
  }

  private get sideGap(): number {
    return ViewUtil.isNotchScreen() ? 28 : 18;
  }
}
