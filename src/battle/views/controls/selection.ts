// Keeps the battle's lists of selected cards and roles within the limits of the current operation.
import { GameCore } from '#src/shell/gameCore.ts';
import { BattleMgr } from '../../model/battleMgr.ts';
import type { Card } from '../../model/card.ts';
import type { RoleData } from '../../model/roleData.ts';
import { needsCards } from './activation.ts';

type Choice = Card | RoleData;

/** One pick too many drops the oldest. */
function note({ id, selected }: Choice, ids: number[], most: number, find: (id: number) => Choice | undefined) {
  if (ids.includes(id)) ids.splice(ids.indexOf(id), 1);
  if (!selected) return;
  ids.push(id);
  const oldest = ids.length > most ? find(ids.shift() ?? 0) : undefined;
  if (oldest) oldest.selected = false;
}

/** After the card's `selected` has changed. */
export function noteCard(card: Card) {
  const spell = BattleMgr.lastOperateSpell;
  const most = needsCards(spell) ? spell?.cardFilter?.targetCntMax : undefined;
  note(card, BattleMgr.selectedCardIds, most ?? Number.POSITIVE_INFINITY, BattleMgr.getGamecardById);
}

/** After the role's `selected` has changed. */
export function noteRole(role: RoleData) {
  const most = BattleMgr.lastOperateSpell?.roleFilter?.targetCntMax;
  note(role, BattleMgr.selectedRoleIds, most ?? Number.POSITIVE_INFINITY, BattleMgr.getRoleById);
}

/** Marks whom the current operation can target, and selects a target that is obvious. */
export function offerRoles() {
  const spell = BattleMgr.lastOperateSpell;
  const filter = BattleMgr.roleSelectable ? spell?.roleFilter : undefined;
  const allowed = BattleMgr.roles.filter((role) => !filter || filter.isAllow(role));
  for (const role of BattleMgr.roles) {
    role.activate = allowed.includes(role);
    role.selected = false;
  }
  if (!spell || !filter) return;

  const obvious = allowed.find(({ id }) => allowed.length === 1 || (filter.selfFirst && BattleMgr.isSelf(id)));
  if (obvious) obvious.selected = true;
  if (!allowed.length && !spell.filterRoleWhenSelectCard && spell.noTargetsPrompt)
    GameCore.addActionInfo(spell.noTargetsPrompt);
}
