/*
 * Ties an icon and its tip to one card by its id. Setting the id picks the picture at once, while
 * the tip looks the card up again when it opens and so shows the card as the battle then has it.
 */
import { assets, type InputEvent, type Node, type Sprite } from '#engine';
import { BaseComponent } from '#src/ui/baseComponent.ts';
import { CardTips } from '#src/ui/tips/cardTips.ts';
import { TipsMgr } from '#src/ui/window/tipsMgr.ts';
import { BattleMgr } from '../../model/battleMgr.ts';

/** Among a hero's buffs: the icon of a card that waits to be judged. */
export class JudgeComp extends BaseComponent {
  icon!: Sprite;

  private _cardId = 0;

  get cardId(): number {
    return this._cardId;
  }
  set cardId(cardId: number) {
    this._cardId = cardId;
    const card = BattleMgr.getGamecardById(cardId);
    // An id that the battle doesn't know leaves the icon without a picture.
    this.icon.picture = card && assets.get(`battle/hero/judge_${card.spellId}`, 'picture');
    this.toolTip = CardTips;
  }

  override showTips(event?: InputEvent): Node | undefined {
    const card = BattleMgr.getGamecardById(this._cardId);
    return card && TipsMgr.showTip(CardTips, 'CardTips', card, event);
  }
}
