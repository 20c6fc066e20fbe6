/*
 * Keeps a fixed row of tabs, made once in `init`, and gives them new deck ids whenever another
 * hero is shown. The selected tab is the one record of what is chosen: the deck is looked up in
 * the store through its id, so nothing here holds a copy. Choosing a tab redraws the cards, the
 * name and the buttons together. `init` has to come before `updateTab`, which has no tabs to fill
 * otherwise.
 */
import { Component, type Label, type Layout, type Node } from '#engine';
import type { gamedef } from '#proto';
import { hasRecommendations } from '#src/data/deckRules.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import type { DeckHero } from '#src/ui/cards/deckHero.ts';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import type { CardPlaces } from './cardPlaces.ts';
import { DeckTabComp } from './deckTabComp.ts';
import { freeDeckName } from './freeDeckName.ts';

/**
 * The right side of the deck window: a hero, a tab for each of his decks, and the cards of the chosen one.
 * Its node emits "addTab" when that tab is touched, and "emptyPlace" for the plus on one.
 */
export class DeckPanel extends Component {
  tabRow!: Node;
  hero!: DeckHero;
  recommendIcon!: Node;
  deckLabel!: Label;
  renameBtn!: CommonBtn;
  renameIcon!: Node;
  deleteBtn!: CommonBtn;
  cards!: CardPlaces;
  /** Sets the column with the edit button beside the cards. */
  row!: Layout;

  private tabs: DeckTabComp[] = [];

  get tab(): DeckTabComp | undefined {
    return this.tabs.find((tab) => tab.selected);
  }
  /** None on the add tab. */
  get deck(): gamedef.Deck | undefined {
    return UserDataMgr.deckData.getDeck(this.tab?.deckId ?? 0);
  }

  init() {
    for (let i = 0; i < (GameCore.globalData?.MaxDeckCountPerHero ?? 0); i++) this.addTab();
    for (const place of this.cards.places)
      place.componentBelow(CommonBtn)?.node.on('click', () => this.node.emit('emptyPlace'), this);
    this.row.spacing = ViewUtil.convertionNotchScreen(180, 70);
  }

  showHero(heroId: number) {
    this.hero.show(heroId);
    this.recommendIcon.active = hasRecommendations(heroId);
  }

  /** Chooses the tab of that deck, else the first. */
  updateTab(heroId: number, deckId?: number) {
    const decks = UserDataMgr.deckData.getHeroDeck(heroId, false) ?? [];
    // The id 0 stands for the add tab. Decks 11 and 12 give [11, 12, 0]: three tabs show, and the
    // others are hidden with the id 0. Ids beyond the number of tabs get none.
    const ids = [...decks.map(({ id }) => id), ...(heroId ? [0] : [])];
    for (const [index, tab] of this.tabs.entries()) {
      tab.node.active = index < ids.length;
      tab.setData(heroId, ids[index] ?? 0);
    }
    const shown = this.tabs.slice(0, ids.length);
    // Looks among the shown tabs, as hidden ones carry the id 0 too. With no tab shown, nothing is
    // selected and the cards are emptied.
    this.select(shown.find((tab) => tab.deckId === deckId) ?? shown[0]);
  }

  updateDeckInfo() {
    const { tab, deck } = this;
    const isOwnDeck = !!deck && !deck.is_common;
    this.deleteBtn.node.active = this.renameBtn.interactable = this.renameIcon.active = isOwnDeck;
    this.cards.show(deck?.cards ?? []);
    if (!tab) return;
    // Reads the name from the store again, so a rename reaches the tab too.
    if (deck) tab.setData(deck.hero_id, deck.id);
    const numbered = StringUtils.Format(words_ch.buildname_test, this.tabs.indexOf(tab) + 1);
    this.deckLabel.text = deck ? ViewUtil.getDeckName(deck) : freeDeckName(tab.heroId, numbered);
  }

  private addTab() {
    const tab = ViewUtil.createPrefabNode('prefabs/win/build/deckTab')?.component(DeckTabComp);
    if (!tab) return;
    tab.node.active = false;
    tab.node.on('click', () => this.onTouchTab(tab), this);
    this.tabRow.addChild(tab.node);
    this.tabs.push(tab);
  }

  private onTouchTab(tab: DeckTabComp) {
    if (!tab.selected) this.select(tab);
    // Also when the add tab was selected already, so that touching it again repeats the event.
    if (!tab.deckId) this.node.emit('addTab');
  }

  private select(chosen: DeckTabComp | undefined) {
    // The flags come first, because `updateDeckInfo` finds its deck through them; `deal` comes
    // last, because it animates the views which that has just made.
    for (const tab of this.tabs) tab.selected = tab === chosen;
    this.updateDeckInfo();
    this.cards.deal();
  }
}
