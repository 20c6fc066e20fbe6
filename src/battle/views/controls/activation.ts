// What the player may use, read from the battle's state. Nothing here changes it.
import { gameconf, type logicmsg } from '#proto';
import { BattleMgr } from '../../model/battleMgr.ts';
import type { Card } from '../../model/card.ts';
import { RoleData } from '../../model/roleData.ts';
import type { Spell } from '../../spells/spell.ts';
import { SpellMaps } from '../../spells/spellMaps.ts';

const { CardCategoryType, CardType, CardZoneType } = gameconf;

export const isBuild = (card: Card | undefined) => card?.category === CardCategoryType.CCATTBuild;

export const needsCards = (spell: Spell | undefined) => (spell?.cardFilter?.targetCntMin ?? 0) > 0;

/** Whether the card can be chosen for that operation. */
export const fitsOperation = (card: Card, spell: Spell) => needsCards(spell) && !!spell.cardFilter?.isAllow(card);

export function hasCardFor(spell: Spell): boolean {
  const cards = [CardZoneType.CZTHand, CardZoneType.CZTEquip].flatMap(
    (zone) => BattleMgr.selfRole?.getCardsByZoneType(zone) ?? [],
  );
  return cards.some((card) => fitsOperation(card, spell));
}

export function hasTargets(spell: Spell | undefined): boolean {
  const filter = spell?.roleFilter;
  return !filter?.targetCntMin || BattleMgr.roles.filter((role) => filter.isAllow(role)).length >= filter.targetCntMin;
}

/** Whether something that lies on the hero forbids him the card. */
export const isBarred = (card: Card, role: RoleData) =>
  (isBuild(card) && role.hasBuff(SpellMaps.BUFF_SILIENCE)) ||
  (card.type === CardType.CTSkill && (RoleData.hasZSLR(role) || role.hasBuff(SpellMaps.BUFF_PFZY)));

/** A combo goes on with rising numbers; a card without a number always fits. */
export function fitsCombo(num: number, combo: logicmsg.RoleComboData | undefined): boolean {
  return !combo || (combo.can_combo && (combo.no_limit || !num || num > combo.card_num));
}

/** Whether a card of the hand can be played in free play. */
export function isPlayable(card: Card): boolean {
  const { spell } = card;
  const role = BattleMgr.selfRole;
  if (!role || !spell?.activated || (spell.verifyTarget && !hasTargets(spell))) return false;
  if (isBuild(card)) return !isBarred(card, role);
  // In public turns all free play is a combo.
  return (BattleMgr.isDuijue && !role.isInCombo) || fitsCombo(card.num, role.comboData);
}

export function isEquipUsable(card: Card): boolean {
  const spell = BattleMgr.lastOperateSpell;
  if (spell) return card.id === spell.cardId || fitsOperation(card, spell);
  return BattleMgr.isActive && !!card.spell?.activated;
}
