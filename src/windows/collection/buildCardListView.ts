/*
 * Lists the build cards that pass the three filters of the view and the tag given to startFilter.
 * Each filtering gives the old card nodes back to GameCore and then takes nodes from there for the
 * new cards, in slices. The warnings on the type tabs are worked out separately in updateView,
 * from the newly received cards.
 */
import { CardDataMgr } from '#src/data/config/cardDataMgr.ts';
import type { BuildCardConf } from '#src/data/config/sheets/cards.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { BookFilterTag } from '#src/shell/gameEnum.ts';
import { findWord, words_ch } from '#src/shell/words.ts';
import { BuildCardComp } from '#src/ui/cards/buildCardComp.ts';
import { dealIn } from '#src/ui/lists/entrance.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { BookListView } from './bookListView.ts';

const CELL = { width: 154, height: 210 };
const ROW_GAP = 12;

/**
 * Puts an entry for all in front of the given values. Its value has to be 0, as isChosen takes 0
 * to mean that the filter is off.
 */
const entries = (values: readonly number[], words: string) => [
  { value: 0, label: words_ch.all, needWarning: true },
  ...values.map((value) => ({ value, label: findWord(`${words}_${value}`) ?? '', needWarning: true })),
];
const TYPES = entries([5, 6, 7, 8], 'cardtypeName');
const ABILITIES = entries([1, 2, 3, 4], 'herocard_tagtype');
const QUALITIES = entries([1, 2, 3, 4], 'quality');

const holds: Record<BookFilterTag, (cardId: number) => boolean> = {
  [BookFilterTag.None]: () => true,
  // Being marked as new is not enough: the player must also still have the card.
  [BookFilterTag.New]: (id) => UserDataMgr.buildCardData.hasCard(id) && UserDataMgr.buildCardData.isNewget(id),
  [BookFilterTag.Own]: (id) => UserDataMgr.buildCardData.hasCard(id),
  [BookFilterTag.notOwn]: (id) => !UserDataMgr.buildCardData.hasCard(id),
};

/**
 * The type belongs to the template, not to the card. An unknown card is looked up as template 0.
 */
const typeOf = (card: BuildCardConf | undefined) => CardDataMgr.GetCardTmplData(card?.TemplateId ?? 0)?.Type;

/** The collection's build cards. */
export class BuildCardListView extends BookListView {
  init() {
    this.ctrl.initListCtrl(CELL.width, CELL.height, ViewUtil.isNotchScreen() ? 40 : 18, ROW_GAP);
    this.tagBox.node.active = true;
    this.tagBox.init(words_ch.build_tagName, ABILITIES);
    this.qualityBox.init(words_ch.build_qualityName, QUALITIES);
    // The tabs have to exist before updateView sets warnings on them.
    this.tabGroup.init(TYPES, 0, false);
    this.updateView();
  }

  reset() {
    this.empty(true);
  }

  updateView() {
    // Holds the types of all new cards. With new cards of types 5 and 7, the tabs 5 and 7 get a
    // warning, and so does the one for all, as the set isn't empty.
    const fresh = new Set(UserDataMgr.buildCardData.newGet.map((id) => typeOf(CardDataMgr.GetBuildCardData(id))));
    for (const { value } of TYPES)
      this.tabGroup.setWarningActive(value, ViewUtil.getWarningType(false, value ? fresh.has(value) : fresh.size > 0));
  }

  startFilter(tag: BookFilterTag, keepsPlace = false) {
    // A refresh that keeps the place neither scrolls to the top nor deals the cards in again, so
    // the player can read on undisturbed.
    this.empty(!keepsPlace);
    const cards = CardDataMgr.BuildCards.filter((card) => this.isChosen(card) && holds[tag](card.Id));
    this.ctrl.fillInSlices(cards, ({ Id }, i) => {
      const view = this.addCard(Id);
      // Checked after the card was added, when the list has switched on those in sight. Cards
      // further down need no entrance.
      if (view?.node.active && !keepsPlace) dealIn(view.node, i);
    });
  }

  private isChosen(card: BuildCardConf): boolean {
    // The names follow the order of the boxes in the array; changing one without the other would
    // mix up the filters.
    const [quality, tag, type] = [this.qualityBox, this.tagBox, this.tabGroup].map((filter) => filter.selectedValue);
    if (card.HideInBook || (quality && quality !== card.Quality) || (type && type !== typeOf(card))) return false;
    // A card may have several tags, and one that matches is enough. Without tags it passes only
    // while this filter is off.
    return !tag || (card.Tags?.includes(tag) ?? false);
  }

  private addCard(id: number): BuildCardComp | undefined {
    const view = GameCore.getBuildCardNode()?.component(BuildCardComp);
    if (!view) return undefined;
    // The list switches on those that are seen, and only they load their art.
    view.node.active = false;
    view.isNew = UserDataMgr.buildCardData.isNewget(id);
    view.cardId = id;
    view.enableTip = true;
    view.isPlayAnimation = true;
    view.node.on('touchEnd', () => WinMgr.showWin(WinMgr.BuildDetail, WinMgr.Hide, id), this);
    this.ctrl.addItem(view.node, BuildCardComp);
    return view;
  }

  private empty(scrollsToTop: boolean) {
    // Copied before the removal, because the list no longer holds the nodes afterwards and they
    // still have to be given back.
    const nodes = [...this.ctrl.items];
    this.ctrl.removeAllItems(scrollsToTop, false);
    for (const node of nodes) GameCore.returnBuildCardNode(node);
  }
}
