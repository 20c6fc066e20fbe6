/*
 * Puts a spell's icon on the node's sprite and opens a card tip for it. `setData` picks the
 * picture and switches the tooltip on or off; `showTips` later uses the stored ids.
 */
import { type InputEvent, type Node, Sprite } from '#engine';
import { SpellDataMgr } from '#src/data/config/spellDataMgr.ts';
import { BaseComponent } from '#src/ui/baseComponent.ts';
import { CardTips } from '#src/ui/tips/cardTips.ts';
import { TipsMgr } from '#src/ui/window/tipsMgr.ts';
import { BattleMgr } from '../../model/battleMgr.ts';
import { heroPicture } from './heroPicture.ts';

/** The icon of a spell that has no button, such as that of a scroll or a potion. */
export class BuffSpellComp extends BaseComponent {
  static override readonly requires = [Sprite];

  private _roleId = 0;
  private _spellId = 0;

  setData(roleId: number, spellId: number) {
    this._roleId = roleId;
    this._spellId = spellId;
    // A role id of 0 and a spell without a ShowIconId both give no icon, which clears picture and
    // tooltip, so a reused node keeps nothing of its former spell.
    const iconId = roleId && SpellDataMgr.getSpellData(spellId)?.ShowIconId;
    this.node.component(Sprite)!.picture = iconId ? heroPicture(`buff_${iconId}`) : undefined;
    this.toolTip = iconId ? CardTips : undefined;
  }

  override showTips(event?: InputEvent): Node | undefined {
    // The spell is looked up when the tip opens, so one the role no longer has gets none.
    const spell = BattleMgr.getRoleById(this._roleId)?.getSpell(this._spellId);
    return spell && TipsMgr.showTip(CardTips, 'CardTips', spell, event);
  }
}
