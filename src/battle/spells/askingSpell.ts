import { BattleMgr } from '../model/battleMgr.ts';
import type { RoleFilter } from './roleFilter.ts';
import { Spell } from './spell.ts';
import { answer } from './spellUtil.ts';

/** A spell that is cast on a role and then asks for cards: the same object serves the caster and who is asked. */
export class AskingSpell extends Spell {
  override get roleFilter(): RoleFilter | undefined {
    return BattleMgr.isActive ? this._roleFilter : undefined;
  }
  override use() {
    if (BattleMgr.isActive) super.use();
    else answer(BattleMgr.selectedCardIds);
  }
}
