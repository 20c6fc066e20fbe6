import { assets } from '#engine';
import { CardDataMgr } from '#src/data/config/cardDataMgr.ts';
import { CardTips } from '#src/ui/tips/cardTips.ts';
import type { Card } from '../../model/card.ts';
import { EquipView, equipPicture } from './equipView.ts';

/** A piece that another role wears. */
export class EquipCardOtherComp extends EquipView {
  /** Set before `card`. */
  enableTips = false;
  /** How many characters of the name there is room for, where not for all; a badge takes that of the last one. */
  nameLength: number | undefined;

  get card(): Card | undefined {
    return this._card;
  }
  set card(card: Card | undefined) {
    this.bind(card);
    const quality = card && CardDataMgr.GetBuildCardByTmplId(card.tmplId)?.Quality;
    this.equipIcon.picture = assets.get(`tips/cardtips/cardtype_${this.cardType}`, 'picture');
    this.backdrop.picture = equipPicture(`bg_quality_${quality || 1}`);
    this.toolTip = card && this.enableTips ? CardTips : undefined;
    this.updateBadges();
  }
  get cardType(): number {
    return this._card?.type ?? 0;
  }
  get cardId(): number {
    return this._card?.id ?? 0;
  }

  protected updateBadges() {
    const turns = this._card?.spell?.cd ?? 0;
    this.showCoolDown(turns);
    if (turns <= 0) this.showRemaining();
    const hasBadge = this.cdNode.active || this.remainNode.active;
    this.label.text = this._card?.name.slice(0, this.nameLength && this.nameLength - Number(hasBadge));
  }
}
