/*
 * Runs the full-screen deck editor of a run: heroes to pick, one tab for each of two decks and a
 * third that lists buffs. `show` only stores which map and hero are wanted; `start` wires the
 * parts and selects a hero, whose stored decks become `decks`. Edits change the array behind the
 * open tab, and `checkSave` then refreshes the count, the buttons and the used marks from it.
 * Unsaved changes are found by comparing `decks` with the store's record, and leaving with them
 * asks first.
 */
import type { Label, Node, RichText } from '#engine';
import { type cmsg, gamedef, ProtoBufId } from '#proto';
import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';
import { type CardListFilter, cardsThatFit, cardsToFill, fullDeckSize, listedCards } from '#src/data/deckRules.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { OneRequest } from '#src/net/oneRequest.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { UserDataWarningType } from '#src/shell/gameEnum.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import type { BuildCardComp } from '#src/ui/cards/buildCardComp.ts';
import { showCardInfo } from '#src/ui/cards/showCardInfo.ts';
import type { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import type { TabGroup } from '#src/ui/controls/tabGroup.ts';
import { Choice } from '#src/ui/lists/choice.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import type { EditedPlaces, Takeoff } from '#src/windows/deck/editedPlaces.ts';
import type { OwnedCardList } from '#src/windows/deck/ownedCardList.ts';
import { buffLines, canSave, type DeckKind, decksOf, packed } from './runDecks.ts';
import { WsqzHeroItem } from './wsqzHeroItem.ts';

const { CARD_DECK_TYPE_WAR, CARD_DECK_TYPE_NORMAL } = gamedef.OGExpelCardDeckType;
/**
 * Must differ from both deck type values, since `kind` tells the buff tab from the decks by this
 * number alone.
 */
const TAB_BUFF = 2;
/** In the order of the header, where the first stands on the right. */
const TABS = [
  { label: words_ch.wsqz_buildcard_tab_2, value: TAB_BUFF },
  { label: words_ch.wsqz_buildcard_tab_1, value: CARD_DECK_TYPE_NORMAL },
  { label: words_ch.wsqz_buildcard_tab_0, value: CARD_DECK_TYPE_WAR },
];
/** What is drawn for the first time is spread over several frames. */
const LIST_DELAY = 0.1;

/** Edits the decks that the heroes of a run have there, and tells of the run's buffs. */
export class WsqzBuildcardWin extends BaseWindow {
  heroes!: Node;
  tabs!: TabGroup;
  /** All that belongs to a deck. */
  deckNode!: Node;
  countLabel!: Label;
  places!: EditedPlaces;
  owned!: OwnedCardList;
  fillBtn!: CommonBtn;
  saveBtn!: CommonBtn;
  buffNode!: Node;
  buffLabel!: RichText;
  noBuffNode!: Node;

  override isFullScreen = true;
  // Its tabs stand where the currencies would.
  override hideBanner = true;
  override updateCurrency = false;

  private _mapId = 0;
  private firstHeroId = 0;
  private readonly hero = new Choice<WsqzHeroItem>();
  private decks = decksOf(undefined);
  private readonly request = new OneRequest(ProtoBufId.CMSG_CRESPOGEXPELSETHERODECK);

  override show(mapId: number, _isEdited?: boolean, heroId = 0) {
    AudioMgr.inst.playUIOpen();
    this._mapId = mapId;
    this.firstHeroId = heroId;
  }

  /** Not in `show`: the list counts its columns by the size that the window has on this screen. */
  override start() {
    GameCore.on(GameCore.BUILD_UPDATE_CARD, this.onUpdateCard, this);
    WebSocketMgr.instance.on(ProtoBufId.CMSG_CRESPOGEXPELSETHERODECK, this.onSaved, this);
    this.places.onCard = this.showCard;
    // The arrow looks at the tab when it is called, so one source serves both decks.
    this.owned.source = (filter) => this.listed(filter);
    this.owned.init(this.showCard, LIST_DELAY);
    this.tabs.node.on('onTabChanged', this.onTabChanged, this);
    this.tabs.init(TABS, TABS.length - 1, false);

    const items = UserDataMgr.wsqzData.getMapHeroes(this._mapId).flatMap((hero) => this.addHero(hero) ?? []);
    const first = items.find(({ heroId }) => heroId === this.firstHeroId) ?? items[0];
    if (first) this.select(first);
  }

  override onDestroy() {
    super.onDestroy();
    // The flag falls before the warning goes out, so that whoever answers it by reading the flag
    // finds it cleared.
    UserDataMgr.wsqzData.newBuildRed = false;
    GameCore.emitWarning(UserDataWarningType.wsqz_new_get_card);
  }

  // ---- heroes ----

  private addHero(hero: gamedef.OGExpelMapHero): WsqzHeroItem | undefined {
    const item = ViewUtil.addView(this.heroes, 'adventure/prefabs/wsqzHeroItem', WsqzHeroItem);
    if (!item) return;
    item.heroData = hero;
    item.node.on('chosen', () => this.chooseHero(item), this);
    return item;
  }

  private chooseHero(item: WsqzHeroItem) {
    // A question about unsaved changes stops the switch: `hasUnsave` returns true as soon as it
    // has asked, without waiting for the answer.
    if (item === this.hero.view || this.hasUnsave(false)) return;
    AudioMgr.inst.playClick();
    this.select(item);
  }
  private select(item: WsqzHeroItem) {
    // The choice comes first, because `record` looks up the hero that is chosen now. Then his
    // stored decks replace the edited ones, and `showDeck` draws them.
    this.hero.switchTo(item);
    this.decks = decksOf(this.record);
    this.showDeck();
  }
  /** The hero as the store has him. */
  private get record(): gamedef.OGExpelMapHero | undefined {
    return UserDataMgr.wsqzData.getMapHeroData(this._mapId, this.hero.view?.heroId ?? 0);
  }

  // ---- tabs ----

  /** None while the buffs are shown. */
  private get kind(): DeckKind | undefined {
    const { selectedValue } = this.tabs;
    return selectedValue === TAB_BUFF ? undefined : selectedValue;
  }
  private get cards(): number[] | undefined {
    // Compared with undefined, since a deck type numbered 0 would still be a deck. The result is
    // the array inside `decks` itself, so what is pushed onto it is what `packed` gets on saving.
    return this.kind === undefined ? undefined : this.decks[this.kind];
  }
  private get isWar(): boolean {
    return this.kind === CARD_DECK_TYPE_WAR;
  }

  /**
   * On a deck tab the list's settings are made before `filterCard` runs, and the deck is drawn
   * from `decks`, so edits survive a change of tab. On the buff tab the lines are gathered anew;
   * with none of them the text is empty and `noBuffNode` shows.
   */
  private onTabChanged() {
    this.deckNode.active = this.kind !== undefined;
    this.buffNode.active = !this.deckNode.active;
    if (this.deckNode.active) {
      this.owned.marksMissing = !this.isWar;
      this.owned.noCardsWord = this.isWar ? words_ch.wsqz_buildcard_none : words_ch.editBuild_noCards;
      this.showDeck();
      this.owned.filterCard();
      return;
    }
    const lines = buffLines(this._mapId);
    this.buffLabel.text = lines.join('<br/>');
    this.noBuffNode.active = !lines.length;
  }

  onToggle() {
    AudioMgr.inst.playClick();
    this.owned.filterCard();
  }

  /** What the deck on top can be made of. */
  private listed(filter: CardListFilter): number[] {
    if (!this.isWar) return listedCards(filter);
    return cardsThatFit(UserDataMgr.wsqzData.getMapBuildCards(this._mapId), filter);
  }

  // ---- the deck on top ----

  private readonly showCard = ({ cardId, templateId, isDynamic, node }: BuildCardComp) => {
    if (templateId) showCardInfo({ tmplId: templateId, isDynamic }, node, this.cards);
    // A card that the table lacks has no information, whose button would take it out.
    else this.onUpdateCard(cardId, false);
  };

  private onUpdateCard(id: number, isAdd: boolean, takeoff?: Takeoff) {
    if (!this.cards) return;
    this.places.change(this.cards, id, isAdd, takeoff);
    this.checkSave();
  }

  clickAddAll() {
    const { cards, isWar } = this;
    if (!cards) return;
    const found = UserDataMgr.wsqzData.getMapBuildCards(this._mapId).map(({ Id }) => Id);
    // Only the war deck hands over a pool, the ids found on this map. The new cards join the array
    // before `checkSave` counts it: 20 cards and 4 added give 24.
    const added = cardsToFill(cards, isWar ? found : undefined);
    cards.push(...added);
    this.places.addAll(added);
    this.checkSave();
  }

  private showDeck() {
    // On the buff tab nothing is drawn; a hero chosen there has his deck drawn when a deck tab
    // opens.
    if (!this.cards) return;
    this.places.show(this.cards);
    this.places.deal();
    this.checkSave();
  }

  /**
   * Has to follow each change of deck, hero or request, because the buttons do not watch them. On
   * the buff tab the deck counts as empty.
   */
  private checkSave() {
    const { cards = [] } = this;
    this.countLabel.text = StringUtils.Format(words_ch.editBuild_count, cards.length);
    this.saveBtn.interactable = this.canSave && !this.request.isUnderWay;
    this.fillBtn.interactable = cards.length < fullDeckSize();
    this.owned.markUsed(cards);
  }

  // ---- saving ----

  private get canSave(): boolean {
    // Inside the getter the bare name means the imported function, not the getter itself. A hero
    // missing from the store has nothing to compare with, so nothing can be saved.
    return !!this.record && canSave(this.decks, decksOf(this.record));
  }

  clickSave() {
    const { heroId = 0 } = this.hero.view ?? {};
    // Both decks go out together, whichever tab is open, and `checkSave` then keeps the button off
    // while the request is under way.
    this.request.send(() => WebSocketMgr.instance.ReqOGExpelSetDeck(this._mapId, heroId, packed(this.decks)));
    this.checkSave();
  }
  private onSaved({ error_code }: cmsg.CRespOGExpelSetHeroDeck) {
    // After an error the edited decks stay as they are, and the button is judged again either way.
    if (!error_code) GameCore.addActionInfo(words_ch.wsqz_buildcard_saved_prompt);
    this.checkSave();
  }

  /** Asks about cards that would be lost, and tells whether it did. */
  private hasUnsave(isClosing: boolean): boolean {
    if (!this.canSave) return false;
    const name = HeroDataMgr.getHeroCard(this.hero.view?.heroId ?? 0)?.Name ?? '';
    const save = () => {
      this.request.free();
      this.clickSave();
      super.onClose();
    };
    // Closing goes through `super.onClose`, since the override below would ask the same question
    // again. Cancelling a change of hero leaves the edits standing.
    WinMgr.showConfirm(
      StringUtils.Format(words_ch.wsqz_buildcard_save_confirm, name),
      { btnName: words_ch.confirm, callback: save },
      { btnName: words_ch.cancel, callback: () => isClosing && super.onClose() },
    );
    return true;
  }

  override onClose(withSound?: unknown) {
    if (!this.hasUnsave(true)) super.onClose(withSound);
  }
}
