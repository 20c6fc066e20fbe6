/*
 * Two linked lists choose what goes on the ladder: a hero, then one of his full decks. Choosing a
 * hero rebuilds the deck list and picks a deck in advance; the choice is held as two ids, and the
 * lists only mirror it. Saving looks the cards up by deck id at that moment and sends an edit if a
 * deck is being replaced, otherwise an addition. New hero data or a restored connection rebuilds
 * both lists around the chosen hero.
 */
import type { gamedef } from '#proto';
import { isOfForce } from '#src/data/config/forces.ts';
import { ModeDataMgr } from '#src/data/config/modeDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import type { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import type { ForceFilter } from '#src/ui/heroes/forceFilter.ts';
import type { HeroItemComp } from '#src/ui/heroes/heroItemComp.ts';
import { LadderHeroItemComp } from '#src/ui/heroes/ladderHeroItemComp.ts';
import type { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';
import { LadderSelectDeckItemComp } from './ladderSelectDeckItemComp.ts';
import { type SeasonHero, selectableHeroes } from './seasonHeroes.ts';

/** Seconds after the opening: the heads and the decks are drawn in frames of their own. */
const DECKS_DELAY = 0.06;

/**
 * Order counts: the same cards in another order make another deck.
 */
const isSameDeck = (a: readonly number[], b: readonly number[]) =>
  a.length === b.length && a.every((id, place) => id === b[place]);

/** Puts a hero with one of his decks into a ladder deck: a new one, or in the place of another. */
export class EditLadderDeckWin extends BaseWindow {
  heroList!: ListViewCtrl;
  deckList!: ListViewCtrl;
  forces!: ForceFilter;
  hero!: HeroItemComp;
  saveBtn!: CommonBtn;

  override isFullScreen = true;
  override black = 'popup/bg/bg/spriteFrame';
  override hideBanner = true;

  private ladderType = 0;
  private seasonId = 0;
  private replaced: gamedef.LadderDeck | undefined;
  /** He stays chosen while the filter hides him. */
  private heroId = 0;
  private deckId: number | undefined;
  private heads: LadderHeroItemComp[] = [];
  private decks: LadderSelectDeckItemComp[] = [];

  override show(ladderType: number, seasonId: number, replaced?: gamedef.LadderDeck) {
    this.ladderType = ladderType;
    this.seasonId = seasonId;
    // A copy, so that later changes to the caller's deck alter neither the comparison of cards nor
    // the hero id that names the deck to replace.
    this.replaced = replaced && structuredClone(replaced);
    // Nothing can be saved, and no hero is shown, until one is selected.
    this.saveBtn.interactable = this.hero.node.active = false;
    AudioMgr.inst.playUIOpen();
  }

  // Not in `show`: the lists count their columns by the size that the window has on this screen.
  override start() {
    const heroes = this.filterHero();
    // Editing starts with the hero of the replaced deck, and adding with the first hero in the
    // list who isn't taken.
    const first = this.replaced?.hero_id ?? heroes.find(({ isTaken }) => !isTaken)?.id;
    // A hero touched during the delay is already in heroId and isn't overridden by the default.
    if (first) this.scheduleOnce(() => this.heroId || this.selectHero(first), DECKS_DELAY);
    GameCore.on(GameCore.NOTIFY_UPDATEHERO, this.refill, this);
    GameCore.onDataRestored(this.refill, this);
  }

  onToggle() {
    AudioMgr.inst.playClick();
    this.filterHero();
  }

  clickSave() {
    // The id is compared with undefined, so an id of 0 would still count as a choice. If the deck
    // is gone by now there are no cards, and the window closes without sending.
    const cards = this.deckId !== undefined && UserDataMgr.deckData.getDeck(this.deckId)?.cards;
    if (cards && this.heroId) {
      const deck = { hero_id: this.heroId, cards };
      const { ladderType, seasonId, replaced } = this;
      if (replaced) WebSocketMgr.instance.ReqLadderEditDeck(ladderType, seasonId, replaced.hero_id, deck);
      else WebSocketMgr.instance.ReqLadderAddDeck(ladderType, seasonId, deck);
    }
    this.onClose();
  }

  /** No hero is marked in the new list; who was chosen stays so until another is touched. */
  private filterHero(): SeasonHero[] {
    // The array is emptied together with the list, so that marking a hero no longer touches heads
    // that were removed.
    this.heads = [];
    this.heroList.removeAllItems();
    const season = ModeDataMgr.getLadderSeasonById(this.ladderType, this.seasonId);
    if (!season) return [];
    const ladder = UserDataMgr.ladderData.getLadderData(this.seasonId, this.ladderType);
    const used = ladder ? UserDataMgr.instance.getUsedHeroInLadder(ladder) : [];
    // The hero of the replaced deck counts as free, or he couldn't be kept with another deck. With
    // heroes 3 and 7 in use and 7 being replaced, only 3 is taken.
    const taken = used.filter((id) => id !== this.replaced?.hero_id);
    const heroes = selectableHeroes(season, taken).filter(({ id }) => isOfForce(id, this.forces.force));
    this.heroList.fillInSlices(heroes, (hero) => this.addHead(hero));
    return heroes;
  }

  private addHead({ id, isFree, isTaken }: SeasonHero) {
    const head = ViewUtil.createPrefabNode('prefabs/win/ladder/ladderHeroItem')?.component(LadderHeroItemComp);
    if (!head) return;
    head.node.name = `hero_${id}`;
    head.setData(id, isFree);
    head.hasChoosed = isTaken;
    // A taken hero is shown but gets no handler, so he can't be chosen.
    if (!isTaken) head.node.on('touchEnd', () => this.onHeroTouch(id), this);
    this.heroList.addItem(head.node);
    this.heads.push(head);
  }

  private onHeroTouch(id: number) {
    AudioMgr.inst.playClick();
    this.selectHero(id);
  }

  private selectHero(id: number) {
    this.heroId = id;
    for (const head of this.heads) head.selected = head.heroId === id;
    this.hero.node.active = true;
    this.hero.heroId = id;
    this.showDecks();
  }

  /** Only full decks can go on the ladder. */
  private showDecks() {
    this.decks = [];
    // Clears the previous hero's deck and turns saving off first; if the new hero has no full
    // deck, it stays that way.
    this.selectDeck(undefined);
    this.deckList.removeAllItems();
    // Without the global config the size is 0, and then every deck of the hero passes as full.
    const size = GameCore.globalData?.MaxCardCountInDeck ?? 0;
    const full = UserDataMgr.deckData.getHeroDeck(this.heroId).filter(({ cards }) => cards.length >= size);
    const { replaced } = this;
    // The deck on the ladder holds cards and no deck id, so the matching deck is found by its
    // cards. Another hero gives false and no match gives undefined; both fall back to the first
    // full deck.
    const same = replaced?.hero_id === this.heroId && full.find(({ cards }) => isSameDeck(cards, replaced.cards));
    const chosen = same || full[0];
    this.deckList.fillInSlices(full, ({ id }) => this.addDeck(id));
    if (chosen) this.selectDeck(chosen.id);
  }

  private addDeck(id: number) {
    const item = ViewUtil.createPrefabNode('prefabs/win/ladder/ladderSelectDeckItem');
    const deck = item?.component(LadderSelectDeckItemComp);
    if (!deck) return;
    deck.node.name = `deck_${id}`;
    deck.deckId = id;
    // Rows made after the choice take their mark from deckId; those already in the list are marked
    // by selectDeck.
    deck.selected = id === this.deckId;
    deck.node.on('touchEnd', () => this.onDeckTouch(id), this);
    this.deckList.addItem(deck.node);
    this.decks.push(deck);
  }

  private onDeckTouch(id: number) {
    AudioMgr.inst.playClick();
    this.selectDeck(id);
  }

  private selectDeck(id: number | undefined) {
    this.deckId = id;
    for (const deck of this.decks) deck.selected = deck.deckId === id;
    this.saveBtn.interactable = id !== undefined;
  }

  /** The player stays with his hero: if he has lost him, the server says so. */
  private refill() {
    // The heads come first, since selecting the hero marks those in the list. His decks are then
    // read again, and a deck is picked anew, not kept from before.
    this.filterHero();
    if (this.heroId) this.selectHero(this.heroId);
  }
}
