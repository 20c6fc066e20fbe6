import { Component, type Node, type Point, type Prefab } from '#engine';
import type { BuildCardComp } from '#src/ui/cards/buildCardComp.ts';
import { dealIn, type OnCard, readCard, returnCardViews, takeCardView } from './cardViews.ts';
import { fullDeckSize } from './deckRules.ts';

/** The cards of a deck in a grid that fills its node, and empty places up to a full deck. */
export class CardPlaces extends Component {
  emptyPlace!: Prefab;
  columns = 4;
  /** Of the cards. */
  scale = 1;
  onCard: OnCard = readCard;

  /** In the order of the deck. */
  protected readonly views: BuildCardComp[] = [];
  private made: Node[] | undefined;

  get places(): readonly Node[] {
    this.made ??= Array.from({ length: fullDeckSize() }, (_, index) =>
      this.putAt(this.emptyPlace.instantiate(), index),
    );
    return this.made;
  }

  show(cards: readonly number[]) {
    returnCardViews(this.views);
    for (const [index, place] of this.places.entries()) place.active = this.showsPlace(index, cards.length);
    for (const id of cards) this.append(id);
  }

  /** The cards that are shown appear one after the other. */
  deal(delay = 0) {
    for (const [index, { node }] of this.views.entries()) dealIn(node, index, delay);
  }

  protected showsPlace(index: number, cardCount: number): boolean {
    return index >= cardCount;
  }

  protected append(id: number): BuildCardComp | undefined {
    const view = takeCardView(id, this.scale, this.onCard);
    if (!view) return undefined;
    this.putAt(view.node, this.views.length);
    this.views.push(view);
    return view;
  }

  protected positionOf(index: number): Point {
    const { columns, node } = this;
    const rows = Math.ceil(fullDeckSize() / columns);
    return {
      x: node.width * (((index % columns) + 0.5) / columns - 0.5),
      y: node.height * (0.5 - (Math.floor(index / columns) + 0.5) / rows),
    };
  }

  private putAt(node: Node, index: number): Node {
    const { x, y } = this.positionOf(index);
    node.setPosition(x, y);
    this.node.addChild(node);
    return node;
  }
}
