import { Component, type Node, type RichText } from '#engine';
import type { DeckRecommend } from '#src/data/config/sheets/cards.ts';
import { bestOwnedLook } from '#src/data/deckRules.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { words_ch } from '#src/shell/words.ts';
import type { DeckHero } from '#src/ui/cards/deckHero.ts';
import type { CardPlaces } from './cardPlaces.ts';

/** Above and below the text of the reason. */
const REASON_MARGIN = 18;

/** A recommended deck, which grows downwards by its reason. Its node emits "confirm" (this) when it is used. */
export class BuildRecommendComp extends Component {
  hero!: DeckHero;
  cards!: CardPlaces;
  reasonNode!: Node;
  reasonText!: RichText;
  /** The button that holds the arrow. */
  reasonToggle!: Node;
  arrow!: Node;

  /** The row, with the cards that are shown. */
  data: (DeckRecommend & { CardIds: number[] }) | undefined;
  private closedHeight = 0;

  setData(row: DeckRecommend) {
    this.data = { ...row, CardIds: (row.CardIds ?? []).map(bestOwnedLook) };
    this.hero.show(row.HeroId);
    this.hero.nameLabel.text = row.Name;
    this.cards.show(this.data.CardIds);
    this.cards.deal();
    this.closedHeight ||= this.node.height;
    this.reasonToggle.active = !!row.Reason;
    this.reasonText.text = words_ch.build_recommend + (row.Reason ?? '');
    this.showReason(!!row.Reason);
  }

  btnUseCommon() {
    this.node.emit('confirm', this);
  }

  showReasonNode() {
    if (!this.data?.Reason) return;
    this.showReason(!this.reasonNode.active);
    GameCore.emit(GameCore.NOTIFY_RESIZE_LIST);
  }

  private showReason(isOpen: boolean) {
    const { reasonNode, reasonText } = this;
    reasonNode.active = isOpen;
    this.arrow.angle = isOpen ? -90 : 0;
    reasonNode.height = reasonText.node.height + 2 * REASON_MARGIN;
    this.node.height = this.closedHeight + (isOpen ? reasonNode.height : 0);
  }
}
