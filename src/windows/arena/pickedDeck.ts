import { Component, type Node, type Picture, type Prefab } from '#engine';
import { CardComp } from '#src/battle/views/cards/cardComp.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { BuildCardComp } from '#src/ui/cards/buildCardComp.ts';
import { returnCardViews } from '#src/ui/cards/cardViews.ts';
import { EfeMgr } from '#src/ui/runtime/efeMgr.ts';

const NOT_PLAYED = -1;
const MOST_CARDS = 10;

/** The cards that have been picked so far, in a row round the middle of its node, with empty places behind them. */
export class PickedDeck extends Component {
  emptyPlace!: Prefab;
  gap = 0;

  /** By slot: the card that has already been welcomed there. */
  private readonly played: number[] = Array(MOST_CARDS).fill(NOT_PLAYED);
  private readonly cards: BuildCardComp[] = [];
  private places: Node[] = [];

  get isEmpty(): boolean {
    return !this.cards.length && !this.places.length;
  }
  /** The art of all cards, in their order. */
  get pictures(): (Picture | undefined)[] {
    return this.cards.map((card) => card.cardImg.spriteFrame);
  }

  show(ids: readonly number[], size: number) {
    this.clear();
    for (const [slot, id] of ids.entries()) this.addCard(id, slot, size);
    this.places = Array.from({ length: Math.max(0, size - ids.length) }, (_, i) => {
      const place = this.emptyPlace.instantiate();
      this.put(place, ids.length + i, size);
      return place;
    });
  }

  clear() {
    returnCardViews(this.cards);
    for (const place of this.places.splice(0)) place.destroy();
  }

  private addCard(id: number, slot: number, size: number) {
    const card = GameCore.getBuildCardNode()?.component(BuildCardComp);
    if (!card) return;
    card.showOwnstatu = false;
    card.cardId = id;
    card.enableTip = true;
    this.cards.push(card);
    this.put(card.node, slot, size);
    if (this.played.includes(id)) return;
    this.played[slot] = id;
    EfeMgr.playEffOnce(EfeMgr.jjc_card_selected, card.node);
  }

  private put(node: Node, slot: number, size: number) {
    node.x = (CardComp.size.width + this.gap) * (slot - (size - 1) / 2);
    this.node.addChild(node);
  }
}
