import { Component, type Label, type Node, stopTweensOf } from '#engine';
import type { gamedef } from '#proto';
import { GameCore } from '#src/shell/gameCore.ts';
import type { SelectBuildItemComp } from '#src/ui/cards/selectBuildItemComp.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';

const FADE_SECONDS = 0.3;

/** On a pick window's root: names the chosen deck, and shows its cards while the player points at that name. */
export class DeckPreview extends Component {
  nameArea!: Node;
  nameLabel!: Label;
  row!: SelectBuildItemComp;

  private chosen: gamedef.Deck | undefined;
  private isPinned = false;
  /** The touch that is being handled has put the cards away, so it mustn't bring them back. */
  private wasShown = false;

  get deck(): gamedef.Deck | undefined {
    return this.chosen;
  }
  set deck(deck: gamedef.Deck | undefined) {
    this.chosen = deck;
    this.nameLabel.text = ViewUtil.getDeckName(deck);
    if (this.row.node.active) this.fill();
  }

  override onLoad() {
    if (GameCore.isNative) {
      this.node.on('touchEnd', this.onAnyTouch, this, true);
      this.nameArea.on('touchEnd', () => this.wasShown || this.showCurrentDeck(), this);
    } else {
      this.nameArea.on('mouseEnter', this.showCurrentDeck, this);
      this.nameArea.on('mouseLeave', this.hideCurrentDeck, this);
    }
  }

  /** From now on the cards stay, at full size, in the middle at that height. */
  pin(y: number) {
    this.isPinned = true;
    stopTweensOf(this.row.node);
    Object.assign(this.row.node, { x: 0, y, scaleX: 1, scaleY: 1, opacity: 255 });
    this.fill();
  }

  private showCurrentDeck() {
    if (this.isPinned) return;
    this.fill();
    ViewUtil.fadeIn(this.row.node, 0, FADE_SECONDS);
  }
  private hideCurrentDeck() {
    if (this.isPinned) return;
    stopTweensOf(this.row.node);
    this.row.node.active = false;
  }
  private onAnyTouch() {
    this.wasShown = this.row.node.active;
    this.hideCurrentDeck();
  }
  private fill() {
    this.row.node.active = !!this.chosen;
    if (this.chosen) this.row.deck = this.chosen;
  }
}
