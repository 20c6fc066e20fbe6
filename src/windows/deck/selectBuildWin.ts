/*
 * Lists decks, remembers the row last tapped and, on confirming, acts on that row's deck. `show`
 * fixes the mode, and `onSave` reads it again to choose between a request for the profile and an
 * event for the battle. In the profile mode the window gathers the decks itself; otherwise the
 * caller supplies them.
 */
import type { Label, Node } from '#engine';
import type { gamedef } from '#proto';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { TableDataMgr } from '#src/data/tableDataMgr.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { words_ch } from '#src/shell/words.ts';
import { SelectBuildItemComp } from '#src/ui/cards/selectBuildItemComp.ts';
import type { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { Choice } from '#src/ui/lists/choice.ts';
import type { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';

/** The full decks of the player's heroes. */
function decksToShow(): gamedef.Deck[] {
  // `filter` makes a new array, so the sort leaves the order in `deckData` alone. As long as
  // `globalData` is absent no length equals undefined, and the list is empty.
  return UserDataMgr.deckData
    .getAllDeck()
    .filter((deck) => !deck.is_common && deck.cards.length === GameCore.globalData?.MaxCardCountInDeck)
    .sort((a, b) => a.hero_id - b.hero_id);
}

/** Picks one deck: for the coming battle, or to be shown on the player's profile. */
export class SelectBuildWin extends BaseWindow {
  ctrl!: ListViewCtrl;
  title!: Label;
  confirm!: CommonBtn;
  cancel!: Node;

  override isBlur = true;
  override hideBanner = true;

  private _isSetShow = false;
  private readonly choice = new Choice<SelectBuildItemComp>();
  /** Who is to play the common deck. */
  private _heroid = 0;

  /**
   * The hero arrives inside an array; without one `_heroid` is 0.
   */
  override show(
    _target?: undefined,
    _onlyFull?: undefined,
    decks: readonly gamedef.Deck[] = [],
    isSetShow = false,
    [heroId = 0]: [heroId?: number] = [],
  ) {
    AudioMgr.inst.playUIOpen();
    this._isSetShow = isSetShow;
    this._heroid = heroId;
    this.title.text = isSetShow ? words_ch.title_setshow : words_ch.selectBuild_title2;
    this.cancel.active = !isSetShow;
    if (isSetShow) this.confirm.node.x = 0;
    const listed = isSetShow ? decksToShow() : decks;
    this.ctrl.fillInSlices(listed, (deck) => this.addRow(deck));
    // Judged by `listed` and not by the rows, so it doesn't matter how many of them have been
    // added yet.
    ViewUtil.markEmpty(this.ctrl.node, !listed.length, words_ch.selectBuild_none);
  }

  onSave() {
    const deck = this.choice.view?.deck;
    // Without a chosen row nothing is sent and the window stays open.
    if (!deck) return;
    if (this._isSetShow) WebSocketMgr.instance.ReqSetShowDeck(deck.id);
    else {
      GameCore.emit(GameCore.NOTIFY_SELECT_BUILD, deck);
      // `||` and not `??`, because a common deck's hero_id is 0 and not absent: 0 with `_heroid` 5
      // sends 5, while a deck of hero 2 sends 2.
      if (TableDataMgr.is2v2normal) WebSocketMgr.instance.ReqPreSelectHero(deck.hero_id || this._heroid, deck.id);
    }
    this.onClose();
  }

  private addRow(deck: gamedef.Deck) {
    const row = ViewUtil.createPrefabNode('prefabs/win/build/selectBuildItem')?.component(SelectBuildItemComp);
    if (!row) return;
    // The name carries the deck's id, so a row can be found by it: deck 4 is `deck_4`.
    row.node.name = `deck_${deck.id}`;
    row.deck = deck;
    row.node.on('touchEnd', () => this.onRowClick(row), this);
    this.ctrl.addItem(row.node);
  }

  private onRowClick(row: SelectBuildItemComp) {
    AudioMgr.inst.playClick();
    this.choice.switchTo(row);
    this.confirm.interactable = true;
  }
}
