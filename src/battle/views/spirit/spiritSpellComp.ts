/*
 * Draws one spell's button and holds its two states, selected and activated. The owner calls
 * `setData` first, which fixes name and background, and then sets the states; their setters change
 * the looks at once. The spell itself is not kept but looked up through `BattleMgr` by role and
 * spell id.
 */
import { assets, type InputEvent, type Label, type Node, type Sprite } from '#engine';
import { BaseComponent } from '#src/ui/baseComponent.ts';
import { CardTips } from '#src/ui/tips/cardTips.ts';
import { TipsMgr } from '#src/ui/window/tipsMgr.ts';
import { BattleMgr } from '../../model/battleMgr.ts';
import type { Spell } from '../../spells/spell.ts';

/** The button of a spirit's spell. It leaves its touches to the panel. */
export class SpiritSpellComp extends BaseComponent {
  spellName!: Label;
  selectedNode!: Node;
  bgSp!: Sprite;
  roleId = 0;
  spellId = 0;

  private _selected = false;
  private _activated = false;

  /**
   * Looked up at each use, so it is undefined while the role is not found.
   */
  get spell(): Spell | undefined {
    return BattleMgr.getRoleById(this.roleId)?.getSpell(this.spellId);
  }
  setData(roleId: number, spellId: number) {
    this.roleId = roleId;
    this.spellId = spellId;
    this.toolTip = CardTips;
    const { spell } = this;
    if (!spell) return;
    this.spellName.text = spell.spellName;
    this.bgSp.picture = assets.get(`battle/operate/spell_${spell.isActive ? 'active' : 'passive'}`, 'picture');
  }

  get selected(): boolean {
    return this._selected;
  }
  set selected(isSelected: boolean) {
    // The flag and the visible mark are set together so that they cannot differ here.
    this._selected = this.selectedNode.active = isSelected;
  }
  get activated(): boolean {
    return this._activated;
  }
  /** A passive spell never changes, and so keeps its colours. */
  set activated(isUsable: boolean) {
    if (isUsable === this._activated) return;
    this._activated = isUsable;
    if (!isUsable) this.selectedNode.active = false;
    this.bgSp.grey = !isUsable;
    this.spellName.color = isUsable ? 0xffffff : 0xcccccc;
  }

  override showTips(event?: InputEvent): Node | undefined {
    const { spell } = this;
    // Without a spell there is no tip, and the result is undefined.
    return spell && TipsMgr.showTip(CardTips, 'CardTips', spell, event);
  }
}
