import type { Node, Point } from '#engine';
import type { Card } from '#src/battle/model/card.ts';
import { HandRow } from '#src/battle/views/controls/handRow.ts';
import { GuideComp } from '#src/data/player/guideComp.ts';
import { ClickComponet } from '#src/ui/controls/clickComponet.ts';

/** The player's hand in a battle of the tutorial. Only cards that a step has pointed at can be chosen. */
export class GuideHand {
  private readonly row: HandRow;
  private readonly marked = new Set<Card>();
  private layoutmarkDirty = false;

  constructor(
    node: Node,
    private readonly onSelect: (card: Card) => void,
  ) {
    this.row = new HandRow(node, (card) => this.select(card));
  }

  get cards(): Card[] {
    return this.row.cards;
  }
  has(card: Card): boolean {
    return this.cards.includes(card);
  }

  deal(cards: readonly Card[], from: Point) {
    for (const card of cards) {
      this.row.add(card, true, from);
      // The overlay takes the release of a long press for the tap that its step waits for.
      const press = this.row.viewOf(card.id)?.node.component(ClickComponet);
      if (press) press.enabled = false;
    }
    this.layoutmarkDirty = true;
  }

  /** Takes a card out, and tells where it lay. */
  take(card: Card): Point {
    const { x, y } = this.row.viewOf(card.id)?.node ?? { x: 0, y: 0 };
    this.row.remove([card.id], []);
    this.layoutmarkDirty = true;
    return { x, y };
  }
  clear() {
    for (const card of this.cards) this.take(card);
  }

  /** Makes a card the target of a step. */
  mark(cardId: number, stepKey: number) {
    const view = this.row.viewOf(cardId);
    if (!view?.card) return;
    this.marked.add(view.card);
    view.selected_border.active = true;
    (view.node.component(GuideComp) ?? view.node.addComponent(GuideComp)).addGuideId(stepKey);
  }

  update() {
    if (!this.layoutmarkDirty) return;
    this.layoutmarkDirty = false;
    this.row.layOut();
  }

  /** Heard after the overlay has ended the step: the next one is current already. */
  private select(card: Card) {
    if (!this.marked.delete(card)) return;
    card.selected = true;
    this.layoutmarkDirty = true;
    this.onSelect(card);
  }
}
