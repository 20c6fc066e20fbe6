/*
 * Shows the decks of the hero chosen in the list and starts what can be done with them. The list
 * reports a hero, the panel shows his tabs, and the buttons act on the panel's current tab. Making
 * and deleting a deck only send a request; the window changes when the notices about the decks
 * arrive, and a new deck that isn't full then opens in the editor. While another window hides this
 * one, the latest update waits in pending and is handled when the window is enabled again.
 */
import type { Label } from '#engine';
import { type cmsg, type gamedef, ProtoBufId } from '#proto';
import { fullDeckSize, listedHeroes } from '#src/data/deckRules.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { OneRequest } from '#src/net/oneRequest.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { GuideIndexedId } from '#src/shell/gameEnum.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import type { CheckBox } from '#src/ui/controls/checkBox.ts';
import type { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import type { ForceFilter } from '#src/ui/heroes/forceFilter.ts';
import type { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { askFirst } from '#src/ui/window/askFirst.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import type { BuildHeroList } from './buildHeroList.ts';
import type { DeckPanel } from './deckPanel.ts';
import { SlotPurchase } from './slotPurchase.ts';

/**
 * Shares the hero id 0 with the list. Being falsy, it also drops out wherever a real hero is
 * needed, as in showRecommend.
 */
const COMMON = 0;
/** Seconds after the opening: what is drawn for the first time is spread over several frames. */
const ENTRANCE = { tabs: 0.1, heroes: 0.1, decks: 0.1, list: 0.2, fade: 0.15 };

/** The player's decks, hero by hero: here they are made, renamed and deleted, and handed to the editor. */
export class BuildWin extends BaseWindow {
  heroes!: BuildHeroList;
  forces!: ForceFilter;
  ownBox!: CheckBox;
  allBox!: CheckBox;
  panel!: DeckPanel;
  deckBg!: RuntimeImg;
  editBtn!: CommonBtn;
  slotLabel!: Label;

  override isFullScreen = true;
  override hideBanner = true;

  /**
   * Set by show and not by a tap in the list, so the filter buttons look for the hero the window
   * was opened with.
   */
  private targetHeroId = COMMON;
  /** The last update that came while the window was hidden. */
  private pending: [decks: gamedef.Deck[], isCreated: boolean] | undefined;
  /**
   * One guard for both kinds of request: a deck can't be deleted while another is still being
   * made.
   */
  private readonly request = new OneRequest(ProtoBufId.CMSG_CRESPCREATEDECK, ProtoBufId.CMSG_CRESPREMOVEDECK);
  private readonly slots = new SlotPurchase();

  override show(heroId = COMMON) {
    this.targetHeroId = heroId;
    this.tick(true);
  }

  override start() {
    GameCore.on(GameCore.NOTIFY_UPDATE_DECK, this.onUpdateDeck, this);
    GameCore.on(GameCore.REMOVE_DECK, this.onRemoveDeck, this);
    GameCore.on(GameCore.Notify_DECK_MAXCOUNT, this.updateSlotCount, this);
    GameCore.on(GameCore.NOTIFY_UPDATEHERO, this.refill, this);
    GameCore.onDataRestored(this.onDataRestored, this);
    WebSocketMgr.instance.on(ProtoBufId.CMSG_CRESPREMOVEDECK, this.onRespRemoveDeck, this);
    this.heroes.node.on('selected', this.showHero, this);
    this.panel.node.on('addTab', () => this.slots.offerIfNeeded(), this);
    this.panel.node.on('emptyPlace', this.clickEdit, this);

    AudioMgr.inst.playUIEffect('ui_task');
    this.deckBg.load('popup/bg_wd_db');
    // The tabs are set up at 0.1 seconds and the list at 0.2, because filterHero passes the chosen
    // hero on to the panel.
    this.scheduleOnce(() => this.panel.init(), ENTRANCE.tabs);
    this.scheduleOnce(() => this.filterHero(), ENTRANCE.list);
    this.updateSlotCount();
    ViewUtil.fadeIn(this.heroes.node, ENTRANCE.heroes, ENTRANCE.fade);
    ViewUtil.fadeIn(this.panel.node, ENTRANCE.decks, ENTRANCE.fade);
    for (const step of [GuideIndexedId.eb3_2, GuideIndexedId.eb6_2])
      UserDataMgr.instance.guideData.checkAndAddGuide(this.editBtn.node, step);
  }

  override onEnable() {
    super.onEnable();
    const { pending } = this;
    // Cleared before it is handled, so the same update can't run again the next time the window is
    // enabled.
    this.pending = undefined;
    if (pending) this.onUpdateDeck(...pending);
  }

  override onClose(withSound?: unknown) {
    super.onClose(withSound);
    GameCore.emit(GameCore.UPDATE_TABLE_DESKINFO);
  }

  // ---- the list of heroes ----

  onToggle() {
    AudioMgr.inst.playClick();
    this.filterHero();
  }
  clickOwn() {
    // Reads the box before changing it, so a tap on the ticked one switches to the other. In
    // clickAll the same works without the negation: a ticked "all" gives tick(true), own heroes.
    this.tick(!this.ownBox.selected);
    this.filterHero();
  }
  clickAll() {
    this.tick(this.allBox.selected);
    this.filterHero();
  }

  private tick(onlyOwn: boolean) {
    this.ownBox.selected = onlyOwn;
    this.allBox.selected = !onlyOwn;
  }

  private filterHero(heroId = this.targetHeroId, deckId?: number) {
    this.heroes.show([COMMON, ...listedHeroes(this.forces.force, this.ownBox.selected)], heroId);
    // Compared with undefined, since 0 is the common deck. If the filter has removed the hero, the
    // panel keeps its last content and clickEdit refuses to act on it.
    if (this.heroes.selectedId !== undefined) this.showHero(heroId, deckId);
  }

  private showHero(heroId: number, deckId?: number) {
    this.panel.showHero(heroId);
    this.panel.updateTab(heroId, deckId);
  }

  // ---- the chosen deck ----

  clickEdit() {
    const { tab, deck, deckLabel } = this.panel;
    if (!tab || this.heroes.selectedId === undefined) return;
    // An existing deck goes straight to the editor. The add tab has none, so a blank one is
    // requested under the name on the label, and onUpdateDeck opens it once it has been made.
    if (deck) return this.openEditor(deck);
    const blank = { name: deckLabel.text, hero_id: tab.heroId, cards: [] };
    if (UserDataMgr.deckData.hasEmptyDeck) this.request.send(() => WebSocketMgr.instance.CreateDeck(blank));
    else if (!this.slots.offerIfNeeded()) GameCore.addActionInfo(words_ch.unlock_deck_max);
  }

  clickDelete() {
    const { deck } = this.panel;
    if (!deck || this.request.isUnderWay) return;
    // The deck is fixed when the question is asked, so changing tabs before the answer can't
    // redirect the deletion.
    const remove = () => this.request.send(() => WebSocketMgr.instance.DeleteDeck(deck.id));
    askFirst(words_ch.removeDeck_confirm, remove);
  }

  clickModifyName() {
    const { deck, deckLabel } = this.panel;
    if (deck) WinMgr.showWin(WinMgr.DeckModifyNameWin, WinMgr.None, deckLabel.text, deck.id);
  }

  showRecommend() {
    const heroId = this.heroes.selectedId;
    if (heroId) WinMgr.showWin(WinMgr.BuildRecommend, WinMgr.Hide, heroId);
  }

  clickHeroImg() {
    if (this.heroes.selectedId) this.panel.hero.showInfo();
  }

  private openEditor(deck: gamedef.Deck) {
    WinMgr.showWin(WinMgr.EditBuildWin, WinMgr.Hide, deck);
  }

  // ---- news ----

  private onUpdateDeck(decks: gamedef.Deck[], isCreated: boolean) {
    if (!this.node.active) {
      // A later update replaces an earlier one that is still waiting.
      this.pending = [decks, isCreated];
      return;
    }
    const heroId = this.panel.tab?.heroId;
    // An ordinary update refreshes the panel in place. A new deck needs a new tab, and the hero's
    // last deck is taken as the one just made.
    if (!isCreated) this.panel.updateDeckInfo();
    else if (heroId !== undefined)
      this.panel.updateTab(heroId, UserDataMgr.deckData.getHeroDeck(heroId, false)?.at(-1)?.id);
    this.updateCounts();
    // A blank deck has 0 cards and opens in the editor, while a complete recommended one leaves
    // the player here.
    if (isCreated && decks[0].cards.length < fullDeckSize()) this.openEditor(decks[0]);
  }

  private onRemoveDeck() {
    const { tab } = this.panel;
    if (tab) this.panel.updateTab(tab.heroId);
    this.updateCounts();
  }

  private onRespRemoveDeck({ error_code }: cmsg.CRespRemoveDeck) {
    // Tells the player of the success; the tabs themselves are redrawn by onRemoveDeck.
    if (!error_code) GameCore.addActionInfo(words_ch.BuildWin1);
  }

  private onDataRestored() {
    // A waiting update is older than the restored data and would otherwise be replayed over it.
    this.pending = undefined;
    this.refill();
    this.updateSlotCount();
  }
  /** The player stays with his hero and deck. */
  private refill() {
    // With nobody selected, the undefined id makes filterHero fall back on the target of the
    // opening.
    this.filterHero(this.heroes.selectedId, this.panel.tab?.deckId);
  }

  private updateCounts() {
    this.updateSlotCount();
    this.heroes.updateDeckCounts();
  }

  private updateSlotCount() {
    const { currentDeckCount, maxDeckCount } = UserDataMgr.deckData;
    this.slotLabel.text = StringUtils.Format(words_ch.build_deckcount, currentDeckCount, maxDeckCount);
  }
}
