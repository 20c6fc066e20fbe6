import { Component, type ToggleGroup } from '#engine';
import { listedCards, placeOfKind } from '#src/data/deckRules.ts';
import { words_ch } from '#src/shell/words.ts';
import type { BuildCardComp } from '#src/ui/cards/buildCardComp.ts';
import { type OnCard, returnCardViews, takeCardView } from '#src/ui/cards/cardViews.ts';
import type { ComboBox } from '#src/ui/controls/comboBox.ts';
import { dealIn } from '#src/ui/lists/entrance.ts';
import type { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';

/** What the toggles stand for, from the left: all, weapons, armour, skills, treasures. */
export const CARD_TYPES = [0, 5, 6, 8, 7] as const;
const TAGS = [1, 2, 3, 4] as const;
const QUALITIES = [1, 2, 3, 4, 5] as const;
const EXCLUSIVE = 5;
const ROW_GAP = 20;

/** The editor's right side: the player's cards under three filters. */
export class OwnedCardList extends Component {
  ctrl!: ListViewCtrl;
  types!: ToggleGroup;
  tagBox!: ComboBox;
  qualityBox!: ComboBox;
  /** What there is to choose from. */
  source = listedCards;
  noCardsWord: string = words_ch.editBuild_noCards;
  /** Offers them as a quality of their own. */
  filtersExclusive = false;
  marksMissing = true;

  private readonly views: BuildCardComp[] = [];
  private deck: readonly number[] = [];
  private onCard: OnCard | undefined;

  /** The list is filled after `delay` seconds. */
  init(onCard: OnCard, delay: number) {
    this.onCard = onCard;
    this.ctrl.initListCtrl(-1, -1, ViewUtil.isNotchScreen() ? 30 : 12, ROW_GAP);
    const tags = TAGS.map((value) => ({ value, label: words_ch[`build_tagtype_${value}`] }));
    const qualities = QUALITIES.map((value) => ({ value, label: words_ch[`quality_${value}`] }));
    this.initBox(this.tagBox, words_ch.build_tagName, tags);
    const shown = qualities.filter(({ value }) => value < EXCLUSIVE || this.filtersExclusive);
    this.initBox(this.qualityBox, words_ch.build_qualityName, shown);
    this.scheduleOnce(this.filterCard, delay);
  }

  /** Marks the cards of which that deck holds one. */
  markUsed(deck: readonly number[]) {
    this.deck = deck;
    for (const view of this.views) this.mark(view);
  }

  filterCard() {
    const type = CARD_TYPES[this.types.toggles.findIndex((toggle) => toggle.isOn)];
    const filter = { type, tag: this.tagBox.selectedValue, quality: this.qualityBox.selectedValue };
    const ids = this.source(filter);
    this.ctrl.removeAllItems(true, false);
    returnCardViews(this.views);
    this.ctrl.fillInSlices(ids, (id) => this.addView(id));

    const hasCards = ids.length > 0 || this.source({ type: 0, tag: 0, quality: 0 }).length > 0;
    ViewUtil.markEmpty(this.ctrl.node, !ids.length, hasCards ? words_ch.editBuild_noMatch : this.noCardsWord);
  }

  private initBox(box: ComboBox, title: string, entries: { value: number; label: string }[]) {
    box.init(title, [{ value: 0, label: words_ch.all }, ...entries]);
    box.node.on('selectedChanged', this.filterCard, this);
  }

  private addView(id: number) {
    const view = takeCardView(id, 1, this.onCard, this.marksMissing);
    if (!view) return;
    // The list switches on those that are seen, and only they load their art.
    view.node.active = false;
    view.isPlayAnimation = true;
    this.mark(view);
    this.ctrl.addItem(view.node);
    if (view.node.active) dealIn(view.node, this.views.length);
    this.views.push(view);
  }

  private mark(view: BuildCardComp) {
    view.isUsed = placeOfKind(this.deck, view.cardId) >= 0;
  }
}
