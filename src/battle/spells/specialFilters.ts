// The rules for targets that "spell_filter" can't express. Each adds one condition to its spell's row.
import { BattleMgr } from '../model/battleMgr.ts';
import type { Card } from '../model/card.ts';
import type { RoleData } from '../model/roleData.ts';
import { CardFilter } from './cardFilter.ts';
import { RoleFilter } from './roleFilter.ts';
import { Spell_10011 } from './ruleSpells.ts';
import { SpellMaps } from './spellMaps.ts';

export class RoleFilter_100089 extends RoleFilter {
  override isAllow(role: RoleData): boolean {
    // The row's own conditions are asked first here and in the filters below, so a subclass can
    // only narrow the choice, never widen it.
    return super.isAllow(role) && role.isFaceDown;
  }
}

export class RoleFilter_100123 extends RoleFilter {
  override isAllow(role: RoleData): boolean {
    return super.isAllow(role) && role.hasBuff(SpellMaps.BUFF_HUDUN);
  }
}

export class RoleFilter_200066 extends RoleFilter {
  override isAllow(role: RoleData): boolean {
    return super.isAllow(role) && role.hasBuff(SpellMaps.BUFF_TU);
  }
}

export class RoleFilter_NoFigure extends RoleFilter {
  override isAllow(role: RoleData): boolean {
    // A figure of 0 counts as none.
    return super.isAllow(role) && !role.figure;
  }
}

/** Who is obstructed attacks only his neighbours. */
export class RoleFilter_ZuAi extends RoleFilter {
  override isAllow(role: RoleData): boolean {
    const self = BattleMgr.selfRole;
    // The buff is looked for on the own role, not on the target. Without it, or without an own
    // role, the row alone decides.
    return super.isAllow(role) && (!self?.hasBuff(SpellMaps.BUFF_ZUAI) || BattleMgr.isNeighbor(self.id, role.id));
  }
}

/** Nobody gets more of the reward than his share. */
export class RoleFilter_10011 extends RoleFilter {
  override isAllow(role: RoleData): boolean {
    // The shares live in Spell_10011, so under another spell nobody passes.
    if (!(this._spell instanceof Spell_10011)) return false;
    const { assignCardResult, maxCountPerRole } = this._spell;
    const given = assignCardResult.find(({ role_id }) => role_id === role.id)?.cards;
    // With a share of 3 and 1 card given, 2 selected cards still fit, since 1 + 2 = 3, but 3 do
    // not. A role that has no entry yet isn't counted here; the bound that Spell_10011 writes into
    // its card filter covers it.
    return super.isAllow(role) && (!given || given.length + BattleMgr.selectedCardIds.length <= maxCountPerRole);
  }
}

/** Each card of the reward is given once. */
export class CardFilter_10011 extends CardFilter {
  override isAllow(card: Card): boolean {
    if (!(this._spell instanceof Spell_10011)) return false;
    const { targetCardIds, assignCardResult } = this._spell;
    // Looks through what all roles have received, so a card given to one can't be given to
    // another. While targetCardIds is empty, no card passes.
    const isGiven = assignCardResult.some(({ cards }) => cards.includes(card.id));
    return super.isAllow(card) && targetCardIds.includes(card.id) && !isGiven;
  }
}
