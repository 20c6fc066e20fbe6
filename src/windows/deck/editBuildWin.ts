/*
 * Shows a deck beside the list of owned cards, and lets the player add, remove, fill, take a
 * recommendation and save. The changes go into the draft's working copy, and the places, the
 * count, the buttons and the marks in the list are drawn from it. Card changes arrive as events of
 * `GameCore`, and answers to a save as messages of the socket. `show` must set the draft before
 * `start` registers for these and schedules the first drawing. A change to the cards has to end in
 * `checkSave`, or the buttons no longer fit the deck.
 */
import type { Label, Node } from '#engine';
import type { gamedef, MessageId } from '#proto';
import { cardsToFill, hasRecommendations, ownsCard } from '#src/data/deckRules.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { GuideIndexedId as Step } from '#src/shell/gameEnum.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import type { BuildCardComp } from '#src/ui/cards/buildCardComp.ts';
import type { DeckHero } from '#src/ui/cards/deckHero.ts';
import { showCardInfo } from '#src/ui/cards/showCardInfo.ts';
import type { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { DeckDraft, SAVE_ANSWERS } from './deckDraft.ts';
import type { EditedPlaces, Takeoff } from './editedPlaces.ts';
import type { OwnedCardList } from './ownedCardList.ts';

/** Seconds after the opening: what is drawn for the first time is spread over several frames. */
const ENTRANCE = { filters: 0.02, deck: 0.04, hero: 0.06, list: 0.15, fade: 0.15 };

/** Edits the cards of one deck: of a held one, or of one on a ladder. */
export class EditBuildWin extends BaseWindow {
  hero!: DeckHero;
  deckLabel!: Label;
  countLabel!: Label;
  recommendIcon!: Node;
  places!: EditedPlaces;
  owned!: OwnedCardList;
  fillBtn!: CommonBtn;
  saveBtn!: CommonBtn;
  backBtn!: CommonBtn;

  override isFullScreen = true;

  private _draft: DeckDraft | undefined;

  private get draft(): DeckDraft {
    if (!this._draft) throw new Error('the editor was opened without a deck');
    return this._draft;
  }
  private get cards(): number[] {
    return this.draft.working.cards;
  }

  override show(deck?: gamedef.Deck, ladder?: gamedef.LadderData, ladderDeck?: gamedef.LadderDeck) {
    AudioMgr.inst.playUIOpen();
    // A held deck goes before a ladder's. With neither, the draft stays undefined; `start` then
    // does nothing, and closing still works because `onClose` reads the field and not the getter.
    this._draft = deck ? new DeckDraft(deck) : ladder && ladderDeck && DeckDraft.ofLadder(ladder, ladderDeck);
    this.recommendIcon.active = !!deck && hasRecommendations(deck.hero_id);
    const targets = [
      [this.fillBtn, Step.eb3_3, Step.eb6_3],
      [this.saveBtn, Step.eb3_4, Step.eb6_4],
      [this.backBtn, Step.eb3_5, Step.eb6_5],
    ] as const;
    for (const [{ node }, ...steps] of targets)
      for (const step of steps) UserDataMgr.instance.guideData.checkAndAddGuide(node, step);
  }

  /** Not in `show`: the list counts its columns by the size that the window has on this screen. */
  override start() {
    if (!this._draft) return;
    GameCore.on(GameCore.BUILD_UPDATE_CARD, this.onUpdateCard, this);
    GameCore.on(GameCore.NOTIFY_RECOMMEND_CARD, this.onRecommendCards, this);
    GameCore.on(GameCore.NOTIFY_UPDATEBUILDCARD, this.onOwnedCards, this);
    GameCore.onDataRestored(this.onDataRestored, this);
    // The handler keeps the id of its message, by which the draft tells the answer to an update
    // from that to a creation.
    for (const id of SAVE_ANSWERS)
      WebSocketMgr.instance.on(id, ({ error_code }: { error_code: number }) => this.onAnswer(id, !error_code), this);
    // Before the first `updateView`, because the card views get this handler when they are made.
    this.places.onCard = this.showCard;
    this.scheduleOnce(() => {
      this.updateView();
      this.places.deal();
    }, ENTRANCE.deck);
    this.owned.init(this.showCard, ENTRANCE.list);
    ViewUtil.fadeIn(this.hero.node, ENTRANCE.hero, ENTRANCE.fade);
    ViewUtil.fadeIn(this.owned.node, ENTRANCE.filters, ENTRANCE.fade);
  }

  // ---- buttons ----

  onToggle() {
    AudioMgr.inst.playClick();
    this.owned.filterCard();
  }

  addAllClick() {
    const added = cardsToFill(this.cards);
    // Changes the working array in place. Other changes put a new array there, so it is read
    // through the getter and not kept.
    this.cards.push(...added);
    this.places.addAll(added);
    this.checkSave();
  }

  clickRecommend() {
    const heroId = this.draft.working.hero_id;
    if (heroId) WinMgr.showWin(WinMgr.BuildRecommend, WinMgr.Hide, heroId, false);
  }

  clickHero() {
    this.hero.showInfo();
  }

  onSave() {
    this.draft.save();
    // A ladder's save is sent without waiting for its answer here, and the window closes right
    // after it.
    if (this.draft.ladder) super.onClose();
  }

  /** Asks first if cards would be lost, or the deck is unfit for play. */
  override onClose(withSound?: unknown) {
    // While a guide is unfinished, a question would stand in its way.
    if (!UserDataMgr.instance.guideData.isFinishAll) return WinMgr.clear();
    const draft = this._draft;
    // Closes without a question when a full deck has no changes, and for a ladder deck that can't
    // be saved, even if it is short: seven cards there are dropped.
    if (!draft || (!draft.canSave && (draft.isFull || draft.ladder))) return super.onClose(withSound);

    const leave = (btnName: string) => ({ btnName, callback: () => super.onClose() });
    const callback = () => {
      // As the last chance, this goes out even if an earlier save is still unanswered; otherwise
      // the newest cards would be lost.
      draft.save(true);
      super.onClose();
    };
    const save = { btnName: words_ch.save, callback };
    // Eight cards with a change ask the first question, seven with a change the next, and seven
    // that are saved already the last, where there is nothing to save and the choice is to go on
    // or quit.
    if (draft.isFull) WinMgr.showConfirm(words_ch.quitEditBuild_confirm1, save, leave(words_ch.quit));
    else if (draft.canSave) WinMgr.showConfirm(words_ch.quitEditBuild_confirm3, save, leave(words_ch.dontSave));
    else WinMgr.showConfirm(words_ch.quitEditBuild_confirm2, { btnName: words_ch.goon_edit }, leave(words_ch.quit));
  }

  private readonly showCard = ({ cardId, templateId, isDynamic, node }: BuildCardComp) => {
    if (templateId) showCardInfo({ tmplId: templateId, isDynamic }, node, this.cards);
    // A card that the table lacks has no information, whose button would take it out.
    else this.onUpdateCard(cardId, false);
  };

  // ---- changes of the deck ----

  private onUpdateCard(id: number, isAdd: boolean, takeoff?: Takeoff) {
    this.places.change(this.cards, id, isAdd, takeoff);
    this.checkSave();
  }

  private onRecommendCards(cards: readonly number[]) {
    this.draft.working.cards = [...cards];
    this.updateView();
  }

  private onAnswer(id: MessageId, isSaved: boolean) {
    // Without a matching save of this draft, such as after a reconnect, the answer shows no
    // message.
    if (!this.draft.takeAnswer(id, isSaved)) return;
    GameCore.addActionInfo(isSaved ? words_ch.EditBuildWin2 : words_ch.EditBuildWin1);
    // Cards changed since the sending still differ from what was saved, so the button may stay on
    // after a success.
    this.checkSave();
  }

  /** A card that the player has no longer couldn't be saved. */
  private onOwnedCards() {
    this.draft.working.cards = this.cards.filter(ownsCard);
    this.updateView();
    this.owned.filterCard();
  }

  private onDataRestored() {
    // First the new record of the store, then the drawing, which compares the cards with it. The
    // working copy stays, and unsaved changes with it.
    this.draft.reattach();
    this.updateView();
    this.owned.filterCard();
  }

  // ---- drawing ----

  private updateView() {
    const { working, ladder } = this.draft;
    this.hero.show(working.hero_id, words_ch.EditBuildWin);
    this.deckLabel.text = ladder ? words_ch.ladderDeck : ViewUtil.getDeckName(working);
    this.places.show(working.cards);
    this.checkSave();
  }

  private checkSave() {
    this.countLabel.text = StringUtils.Format(words_ch.editBuild_count, this.cards.length);
    this.saveBtn.interactable = this.draft.canSave;
    this.fillBtn.interactable = !this.draft.isFull;
    this.owned.markUsed(this.cards);
  }
}
