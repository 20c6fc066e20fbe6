import { assets, type InputEvent, type Label, type Node, type Sprite } from '#engine';
import { BaseComponent } from '#src/ui/baseComponent.ts';
import { CardTips } from '#src/ui/tips/cardTips.ts';
import { TipsMgr } from '#src/ui/window/tipsMgr.ts';
import { BattleMgr } from '../../model/battleMgr.ts';
import type { Card } from '../../model/card.ts';

/** A longer cool-down lasts for good, and shows no number. */
export const LONGEST_COOL_DOWN = 9;

export const equipPicture = (name: string | number) => assets.get(`battle/equip/${name}`, 'picture');

/** What the player's slots and the entries of the others have in common: a card, and badges that follow its spell. */
export abstract class EquipView extends BaseComponent {
  backdrop!: Sprite;
  label!: Label;
  equipIcon!: Sprite;
  cdNode!: Node;
  cdLabel!: Label;
  /** The turns that the piece will last. */
  remainNode!: Node;
  remainLabel!: Label;

  protected _card: Card | undefined;

  protected abstract updateBadges(): void;

  protected bind(card: Card | undefined) {
    this._card?.removeAll(this);
    BattleMgr.removeAll(this);
    this._card = card;
    if (card?.spell) BattleMgr.onSpellData(card.spellId, card.spell.roleId, this.updateBadges, this);
  }

  protected showCoolDown(turns: number) {
    this.cdNode.active = turns > 0;
    this.cdLabel.text = turns > LONGEST_COOL_DOWN ? '' : String(turns);
  }
  protected showRemaining() {
    const turns = this._card?.spell?.existRemainTurn ?? -1;
    this.remainNode.active = turns >= 0;
    this.remainLabel.text = String(turns);
  }

  override showTips(event?: InputEvent): Node | undefined {
    return this._card && TipsMgr.showTip(CardTips, 'CardTips', this._card, event);
  }
}
