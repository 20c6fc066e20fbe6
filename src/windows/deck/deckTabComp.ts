/*
 * Holds the ids behind one tab and draws them: the deck's name or the plus, and the look of a
 * chosen tab. It doesn't clear the selection of other tabs; whoever sets `selected` has to do
 * that.
 */
import { assets, Component, type Label, type Node } from '#engine';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import type { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';

/** One deck of a hero or, with the id 0, the place for his next one. */
export class DeckTabComp extends Component {
  button!: CommonBtn;
  nameLabel!: Label;
  addIcon!: Node;
  normalColor = 0xffffff;
  selectedColor = 0xffffff;

  heroId = 0;
  deckId = 0;
  private _selected = false;

  setData(heroId: number, deckId: number) {
    this.heroId = heroId;
    this.deckId = deckId;
    this.addIcon.active = !deckId;
    // The name is copied at this moment, so `setData` must be called again after the deck is
    // renamed.
    this.nameLabel.text = ViewUtil.getDeckName(UserDataMgr.deckData.getDeck(deckId));
  }

  get selected(): boolean {
    return this._selected;
  }
  set selected(isSelected: boolean) {
    this._selected = isSelected;
    this.nameLabel.color = isSelected ? this.selectedColor : this.normalColor;
    this.button.normal = assets.get(`popup/buildwin/deck_tab_${isSelected ? 'selected' : 'normal'}`, 'picture');
  }
}
