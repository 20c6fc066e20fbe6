// Whether something may be played, by the same tables as in the client. A check gives the code of its refusal, or 0.
import { gameconf } from '#proto';
import { refuse } from '../feature.ts';
import { BUFF, cardFilterOf, REFUSED, roleFilterOf, SPELL, STATS, spellConf, templateConf } from './conf.ts';
import { holds, numberOf, type Source } from './numbers.ts';
import { ROWS } from './rows/index.ts';
import type { CardKind, Step } from './rows/vocabulary.ts';
import { isKnownAlly } from './sides.ts';
import type { Battle, Card, Role } from './state.ts';

const { CardCategoryType, CardType, CardZoneType } = gameconf;

export const isEquipment = (card: Card) =>
  [CardType.CTWeapon, CardType.CTArmor, CardType.CTTreasure].includes(card.type);

export function demand(code: number) {
  if (code) refuse(code);
}

/** The cards that a request names, each once and all among these. */
export function cardsNamed(ids: number[], allowed: Card[], least: number, most = least): Card[] {
  if (new Set(ids).size < ids.length || ids.length < least || ids.length > most) refuse(REFUSED.cardCount);
  return ids.map((id) => allowed.find((card) => card.face.id === id) ?? refuse(REFUSED.wrongCard));
}

export function rolesNamed(ids: number[], allowed: Role[], spellId: number): Role[] {
  const { targetCntMin = 0, targetCntMax = 0 } = roleFilterOf(spellId);
  if (new Set(ids).size < ids.length || ids.length < targetCntMin || ids.length > targetCntMax)
    refuse(REFUSED.targetCount);
  return ids.map((id) => allowed.find((role) => role.id === id) ?? refuse(REFUSED.target));
}

export function cardsOfKind(role: Role, kind: Exclude<CardKind, 'itself'>): Card[] {
  const exposed = [...role.equipment.cards, ...role.publicCards];
  return {
    public: role.publicCards,
    equipment: [...role.equipment.cards],
    treasure: role.worn(CardType.CTTreasure),
    exposed,
    unguarded: exposed.filter((card) => card.spellId !== SPELL.hammer || !role.buff(BUFF.hammer)),
    wounds: role.held(SPELL.wound),
  }[kind];
}

const TEAM = 1;
const ENEMY = 2;
const SELF = 3;

/** The roles that a spell of this role may be aimed at. */
export function possibleTargets(battle: Battle, self: Role, spellId: number): Role[] {
  const { cannotSelf, targetSide, requestRoleCard } = roleFilterOf(spellId);
  const row = ROWS[spellId];
  const heedsGuards = row?.steps?.some((step: Step) => 'cards' in step && step.cards === 'unguarded');
  const hasCards = (target: Role) => {
    const cards = cardsOfKind(target, heedsGuards ? 'unguarded' : 'exposed');
    const within = (type: gameconf.CardZoneType) => cards.filter((card) => card.zone.type === type).length;
    return requestRoleCard?.some(({ zoneType, cardNum }) => within(zoneType) >= cardNum) ?? true;
  };
  const isOnSide = (target: Role) =>
    ({
      [TEAM]: isKnownAlly(battle, self, target),
      [ENEMY]: !isKnownAlly(battle, self, target),
      [SELF]: target === self,
    })[targetSide ?? 0] ?? true;
  return battle
    .livingFrom(self)
    .filter((target) => !(cannotSelf && target === self) && isOnSide(target) && hasCards(target))
    .filter((target) => holds({ battle, self, target }, row?.targetIf));
}

const fitsCombo = ({ combo }: Role, { face }: Card) => !combo?.isOpen || !face.num || face.num > combo.number;

/** The cards of his hand with which a role can pay for a spell. */
export function possiblePayment(role: Role, spellId: number): Card[] {
  const { categoryType, suits, isCombo } = cardFilterOf(spellId);
  const attackCards = role.buff(BUFF.defenceAttacks) ? [SPELL.attackCard, SPELL.defenceCard] : [SPELL.attackCard];
  const kinds = spellId === SPELL.attack ? attackCards : ROWS[spellId]?.paidWith;
  return role.hand.cards.filter(
    (card) =>
      (!categoryType || card.isPublic === (categoryType === CardCategoryType.CCATTPublic)) &&
      (suits?.includes(card.face.suit) ?? true) &&
      (kinds?.includes(card.spellId) ?? true) &&
      (!isCombo || fitsCombo(role, card)),
  );
}

function isStrongEnough(battle: Battle, role: Role, needs: ReturnType<typeof spellConf>['StatReq'] = []) {
  return needs.every(({ StatType, Value, UseBaseValue }) => {
    const name = STATS[StatType];
    return (UseBaseValue ? (role.base[name] ?? 0) : numberOf(battle, role, name)) >= Value;
  });
}

function isBarred(battle: Battle, role: Role, card: Card): boolean {
  if (card.isPublic) return false;
  if (role.buff(BUFF.noBuildCards)) return true;
  if (card.type !== CardType.CTSkill) return false;
  const wiser = role.buff(BUFF.outwitted)?.caster;
  const isOutwitted = wiser && numberOf(battle, wiser, 'intellect') > numberOf(battle, role, 'intellect');
  return !!(isOutwitted || role.buff(BUFF.noSkillCards));
}

/** May a role play this card of his hand in his turn? */
export function checkCard(battle: Battle, role: Role, card: Card): number {
  const row = ROWS[card.spellId];
  if (!row) return REFUSED.cardNotUsable;
  if (isBarred(battle, role, card)) return REFUSED.barred;
  if (card.isPublic && !fitsCombo(role, card)) return REFUSED.comboNumber;
  if (isEquipment(card)) {
    if (card.type === CardType.CTArmor && role.buff(BUFF.primal)) return REFUSED.slotLocked;
    return isStrongEnough(battle, role, templateConf(card.face.template_id).StatReq) ? 0 : REFUSED.tooWeakToWear;
  }
  if (!isStrongEnough(battle, role, spellConf(card.spellId).StatReq)) return REFUSED.tooWeak;
  if (card.type === CardType.CTJudge) return isJudgedBy(role, card) ? REFUSED.cardNotUsable : 0;
  return row.when === 'used' && holds({ battle, self: role, target: role }, row.if) ? 0 : REFUSED.cardNotUsable;
}

export const isJudgedBy = (role: Role, card: Card) => role.judge.cards.some((other) => other.spellId === card.spellId);

export function checkLimit(role: Role, { spellId, row: { limit } }: Source): number {
  if (!limit) return 0;
  const uses = role.usesOf(spellId);
  if (uses.cooldown) return REFUSED.coolingDown;
  if (uses.game >= (limit.game ?? Infinity)) return REFUSED.usedUp;
  return uses.turn >= (limit.turn ?? Infinity) ? REFUSED.spellNotUsable : 0;
}

/** May a role cast this spell of his hero or his equipment in his turn? */
export function checkSpell(battle: Battle, role: Role, source: Source): number {
  const { row, card, spellId } = source;
  const isWorn = card?.zone.type === CardZoneType.CZTEquip;
  if (row.when !== 'used' || (!isWorn && role.buff(BUFF.noHeroSpells))) return REFUSED.spellNotUsable;
  if (!isStrongEnough(battle, role, spellConf(spellId).StatReq)) return REFUSED.tooWeak;
  return checkLimit(role, source) || (holds({ battle, self: role, target: role }, row.if) ? 0 : REFUSED.spellNotUsable);
}

export function checkAttack(battle: Battle, role: Role): number {
  if (role.combo) return REFUSED.wrongPhase;
  return role.attacksMade < numberOf(battle, role, 'attacks') ? 0 : REFUSED.noAttackLeft;
}
