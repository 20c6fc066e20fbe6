import { assets, Component, type Label, type Node } from '#engine';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { ViewUtil } from '#src/shell/view/viewUtil.ts';
import type { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { layCards } from '#src/windows/deck/cardRow.ts';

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
  set deckId(id: number) {
    this._deckId = id;
    const deck = UserDataMgr.deckData.getDeck(id);
    if (!deck) return;
    this.deckName.text = ViewUtil.getDeckName(deck);
    if (deck.is_common) this.heroImg.spriteFrame = assets.get('popup/buildwin/common_hero', 'picture');
    else this.heroImg.loadHeroHead(deck.hero_id);
    for (const card of layCards(this.cards, deck.cards, CARD_HEIGHT)) card.enableTip = true;
  }

  set selected(isSelected: boolean) {
    this.selectedNode.active = isSelected;
  }
}
