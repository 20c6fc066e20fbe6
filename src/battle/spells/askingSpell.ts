import { BattleMgr } from '../model/battleMgr.ts';
import type { RoleFilter } from './roleFilter.ts';
import { Spell } from './spell.ts';
import { answer } from './spellUtil.ts';

/** A spell that asks for cards once it is cast: the same object serves the caster and whoever is asked. */
export class AskingSpell extends Spell {
  override get roleFilter(): RoleFilter | undefined {
    return BattleMgr.isActive ? this._roleFilter : undefined;
  }
  override use() {
    if (BattleMgr.isActive) super.use();
    else answer(BattleMgr.selectedCardIds);
  }
}
