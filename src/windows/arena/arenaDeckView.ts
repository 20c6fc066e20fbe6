import { Component, type Node, stopTweensOf, tween } from '#engine';
import type { gamedef } from '#proto';
import { GameCore } from '#src/shell/gameCore.ts';
import { layCards } from '#src/ui/cards/cardRow.ts';
import type { HeroItemComp } from '#src/ui/heroes/heroItemComp.ts';

const SLIDE_SECONDS = 0.3;

/** The hero and the cards of a run, on a panel that slides in from the right. */
export class ArenaDeckView extends Component {
  hero!: HeroItemComp;
  /** Each holds the next `perRow` cards, as high as told. */
  rows: Node[] = [];
  perRow = 4;
  cardHeight = 150;

  private isStale = true;

  get isOpen(): boolean {
    return this.node.active;
  }

  open(run: gamedef.ArenaBaseData) {
    if (this.isStale) this.draw(run);
    this.node.active = true;
    this.node.x = this.node.width / 2;
    this.slideTo(0, 255);
  }

  close() {
    this.slideTo(this.node.width / 2, 0, () => {
      this.node.active = false;
    });
  }

  /** The run has changed; a run whose deck can't be shown any more closes the panel. */
  refresh(run: gamedef.ArenaBaseData | undefined) {
    this.isStale = true;
    if (!this.isOpen) return;
    if (run) this.draw(run);
    else this.close();
  }

  private draw({ hero, build_cards }: gamedef.ArenaBaseData) {
    this.isStale = false;
    this.hero.enableTips = !GameCore.isNative;
    this.hero.heroId = hero;
    for (const [i, row] of this.rows.entries()) {
      const ids = build_cards.slice(i * this.perRow, (i + 1) * this.perRow);
      for (const card of layCards(row, ids, this.cardHeight))
        if (GameCore.isNative) card.node.on('touchEnd', card.showCardInfoWin, card);
    }
  }

  private slideTo(x: number, opacity: number, arrived?: () => void) {
    stopTweensOf(this.node);
    tween(this.node)
      .to(SLIDE_SECONDS, { x, opacity }, { easing: 'sineOut' })
      .call(() => arrived?.())
      .start();
  }
}
