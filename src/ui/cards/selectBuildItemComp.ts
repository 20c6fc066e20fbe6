/*
 * Fills one row in either of two ways: `deck` shows a deck under its name, `heroRecord` a hero's
 * results with the cards. Both go through `showDeck`, which switches between name and results,
 * then through `showHero` and `layCards`. `selected` touches nothing but the border.
 */
import { Component, type Label, type Node } from '#engine';
import type { gamedef } from '#proto';
import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';
import { fullDeckSize } from '#src/data/deckRules.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import type { RuntimeImg } from '../runtime/runtimeImg.ts';
import { ViewUtil } from '../view/viewUtil.ts';
import type { BuildCardComp } from './buildCardComp.ts';
import { layCards } from './cardRow.ts';
import { showDeckHead } from './deckHero.ts';

const CARD_HEIGHT = 126;
const LINE_HEIGHT = 130;

/** How a player has fared with a hero in a season. */
export type HeroRecord = { hero_id: number; build_cards: readonly number[]; total_count: number; win_count: number };

/** A deck as a row: its hero, its name or its results, and its cards. */
export class SelectBuildItemComp extends Component {
  heroImg!: RuntimeImg;
  heroName!: Label;
  cards!: Node;
  buildName!: Label;
  buildNameNode!: Node;
  selectedBorder!: Node;
  seasonInfoNode!: Node;
  countLabel!: Label;
  winrateLabel!: Label;

  private _deck: gamedef.Deck | undefined;
  /**
   * What `breakLines` has added to the node's height, so that the next deck starts from the height
   * of one line again.
   */
  private extraHeight = 0;

  get deck(): gamedef.Deck | undefined {
    return this._deck;
  }
  set deck(deck: gamedef.Deck) {
    // The id alone decides whether the row is drawn again. A hero record clears `_deck`, so the
    // same deck is drawn anew after it.
    if (deck.id === this._deck?.id) return;
    this.showDeck(deck);
    this.buildName.text = ViewUtil.getDeckName(deck);
    this.showHero(deck.is_common ? 0 : deck.hero_id);
    const cards = layCards(this.cards, deck.cards, CARD_HEIGHT);
    this.breakLines(cards);
    for (const card of cards) {
      card.enableTip = false;
      card.isPlayAnimation = true;
      if (GameCore.isNative) card.node.on('touchEnd', card.showCardInfoWin, card);
    }
  }

  set heroRecord({ hero_id, build_cards, total_count, win_count }: HeroRecord) {
    this.showDeck(undefined);
    this.showHero(hero_id);
    // So small, a card can only be told by opening it.
    for (const card of layCards(this.cards, build_cards, CARD_HEIGHT))
      if (GameCore.isNative) card.node.on('touchEnd', card.showCardInfoWin, card);
    this.countLabel.text = String(total_count);
    // Without a game there is nothing to divide by.
    this.winrateLabel.text = total_count ? ViewUtil.getRateStr(win_count, total_count) : '0%';
  }

  set selected(isSelected: boolean) {
    this.selectedBorder.active = isSelected;
  }

  /** In the adventure a hero fights with two decks. The row grows upwards for the second. */
  private breakLines(cards: readonly BuildCardComp[]) {
    const { node } = this;
    const lengthOfLine = fullDeckSize();
    // With lines of 8, 16 cards give 1 line above: cards 0 to 7 lie at y 130, cards 8 to 15 at 0
    // with the x of the first eight. No cards would give -1, hence the lower bound.
    const linesAbove = Math.max(0, Math.ceil(cards.length / lengthOfLine) - 1);
    for (const [i, card] of cards.entries())
      card.node.setPosition(cards[i % lengthOfLine].node.x, LINE_HEIGHT * (linesAbove - Math.floor(i / lengthOfLine)));

    const height = node.height - this.extraHeight;
    this.extraHeight = linesAbove * LINE_HEIGHT * this.cards.scaleY;
    node.height = height + this.extraHeight;
    // Keeps the lower edge in place: a row 100 high that gains 65 gets the anchor 50 / 165, still
    // 50 above that edge.
    node.anchorY = height / 2 / node.height;
  }

  private showDeck(deck: gamedef.Deck | undefined) {
    this._deck = deck;
    this.buildNameNode.active = !!deck;
    this.seasonInfoNode.active = !deck;
  }

  private showHero(heroId: number) {
    const hero = HeroDataMgr.getHeroCard(heroId);
    this.heroName.text = hero?.Name;
    showDeckHead(this.heroImg, hero?.Id ?? 0, this.heroImg.node.height);
  }
}
