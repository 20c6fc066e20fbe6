/*
 * Fills a row with the name, head picture and cards of a deck when its id is set, and shows or
 * hides the mark of selection.
 */
import { Component, type Label, type Node } from '#engine';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { layCards } from '#src/ui/cards/cardRow.ts';
import { showDeckHead } from '#src/ui/cards/deckHero.ts';
import type { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';

const CARD_HEIGHT = 112;

/** One of the player's decks, to be taken into a ladder deck. */
export class LadderSelectDeckItemComp extends Component {
  deckName!: Label;
  heroImg!: RuntimeImg;
  cards!: Node;
  selectedNode!: Node;

  private _deckId = 0;

  get deckId(): number {
    return this._deckId;
  }
  /**
   * Keeps the id even when no such deck exists; the row then goes on showing what it had.
   */
  set deckId(id: number) {
    this._deckId = id;
    const deck = UserDataMgr.deckData.getDeck(id);
    if (!deck) return;
    this.deckName.text = ViewUtil.getDeckName(deck);
    // A common deck passes 0 in place of a hero id.
    showDeckHead(this.heroImg, deck.is_common ? 0 : deck.hero_id, this.heroImg.node.height);
    layCards(this.cards, deck.cards, CARD_HEIGHT);
  }

  set selected(isSelected: boolean) {
    this.selectedNode.active = isSelected;
  }
}
