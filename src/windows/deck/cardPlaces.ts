import { Change, Component, type Node, type Point, type Prefab } from '#engine';
import { CardComp } from '#src/battle/views/cards/cardComp.ts';
import { fullDeckSize } from '#src/data/deckRules.ts';
import type { BuildCardComp } from '#src/ui/cards/buildCardComp.ts';
import { type OnCard, readCard, returnCardViews, takeCardView } from '#src/ui/cards/cardViews.ts';
import { dealIn } from '#src/ui/lists/entrance.ts';

const TALL_COLUMNS = 3;

/** The cards of a deck in a grid round the middle of its node, and empty places up to a full deck. */
export class CardPlaces extends Component {
  emptyPlace!: Prefab;
  columns = 4;
  /** Of the cards. */
  scale = 1;
  gap = 0;
  /** Where the node is high enough for that, the cards stand in three columns, at this scale. */
  tallScale = 0;
  onCard: OnCard = readCard;
  marksMissing = true;

  /** In the order of the deck. */
  protected readonly views: BuildCardComp[] = [];
  private made: Node[] | undefined;

  get places(): readonly Node[] {
    if (!this.made) {
      this.made = Array.from({ length: fullDeckSize() }, () => this.emptyPlace.instantiate());
      for (const place of this.made) this.node.addChild(place);
      this.arrange();
    }
    return this.made;
  }

  override onLoad() {
    this.node.watch(Change.size, () => this.arrange());
  }

  show(cards: readonly number[]) {
    returnCardViews(this.views);
    for (const [index, place] of this.places.entries()) place.active = this.showsPlace(index, cards.length);
    for (const id of cards) this.append(id);
  }

  /** The cards that are shown appear one after the other. */
  deal() {
    for (const [index, { node }] of this.views.entries()) dealIn(node, index);
  }

  protected showsPlace(index: number, cardCount: number): boolean {
    return index >= cardCount;
  }

  protected append(id: number): BuildCardComp | undefined {
    const view = takeCardView(id, this.grid.scale, this.onCard, this.marksMissing);
    if (!view) return undefined;
    this.putAt(view.node, this.views.length, this.grid.scale);
    this.node.addChild(view.node);
    this.views.push(view);
    return view;
  }

  protected get grid(): { columns: number; scale: number } {
    const { tallScale } = this;
    const needed = Math.ceil(fullDeckSize() / TALL_COLUMNS) * (CardComp.size.height * tallScale + this.gap);
    return tallScale && this.node.height >= needed ? { columns: TALL_COLUMNS, scale: tallScale } : this;
  }

  /** A last row that isn't full stands in the middle. */
  protected positionOf(index: number): Point {
    const { columns, scale } = this.grid;
    const row = Math.floor(index / columns);
    const rows = Math.ceil(fullDeckSize() / columns);
    const inRow = Math.min(columns, fullDeckSize() - row * columns);
    return {
      x: (CardComp.size.width * scale + this.gap) * ((index % columns) - (inRow - 1) / 2),
      y: (CardComp.size.height * scale + this.gap) * ((rows - 1) / 2 - row),
    };
  }

  private arrange() {
    const { scale } = this.grid;
    for (const [index, place] of this.made?.entries() ?? []) this.putAt(place, index, scale / this.scale);
    for (const [index, { node }] of this.views.entries()) this.putAt(node, index, scale);
  }

  private putAt(node: Node, index: number, scale: number) {
    const { x, y } = this.positionOf(index);
    node.setPosition(x, y);
    node.setScale(scale);
  }
}
