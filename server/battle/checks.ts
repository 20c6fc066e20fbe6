// Whether something may be played, by the same tables as in the client. A check gives the code of its refusal, or 0.
import { gameconf } from '#proto';
import { refuse } from '../feature.ts';
import { BUFF, cardFilterOf, heroConf, REFUSED, roleFilterOf, SPELL, STATS, spellConf, templateConf } from './conf.ts';
import { holds, numberOf, type Source } from './numbers.ts';
import { ROWS } from './rows/index.ts';
import type { CardKind, Step } from './rows/vocabulary.ts';
import { isKnownAlly } from './sides.ts';
import type { Battle, Card, Role } from './state.ts';

const { CardCategoryType, CardType } = gameconf;

export const isEquipment = (card: Card) =>
  [CardType.CTWeapon, CardType.CTArmor, CardType.CTTreasure].includes(card.type);

/**
 * Joins the checks to the requests: code 0 passes, and every other code goes to refuse.
 */
export function demand(code: number) {
  if (code) refuse(code);
}

/** The cards that a request names, each once and all among these. */
export function cardsNamed(ids: number[], allowed: Card[], least: number, most = least): Card[] {
  // A repeated id makes the set smaller than the list, so [7, 7] is refused even where two cards
  // are wanted. Without a separate upper bound the count must be exactly `least`.
  if (new Set(ids).size < ids.length || ids.length < least || ids.length > most) refuse(REFUSED.cardCount);
  return ids.map((id) => allowed.find((card) => card.face.id === id) ?? refuse(REFUSED.wrongCard));
}

/**
 * Gives the roles in the order of the ids. Only count, repetition and membership are tested here,
 * so the caller must already have narrowed `allowed` to fitting targets. Where the filter has no
 * counts, both bounds are 0: an empty list passes and any named role is refused.
 */
export function rolesNamed(ids: number[], allowed: Role[], spellId: number): Role[] {
  const { targetCntMin = 0, targetCntMax = 0 } = roleFilterOf(spellId);
  if (new Set(ids).size < ids.length || ids.length < targetCntMin || ids.length > targetCntMax)
    refuse(REFUSED.targetCount);
  return ids.map((id) => allowed.find((role) => role.id === id) ?? refuse(REFUSED.target));
}

/**
 * Each buff guards one sort of card only. Whether a card is equipment goes by its type, not by the
 * zone where it lies.
 */
const isGuarded = (role: Role, card: Card) =>
  (card.spellId === SPELL.hammer && !!role.buff(BUFF.hammer)) || (isEquipment(card) && !!role.buff(BUFF.sanctuary));

/**
 * Builds every list and then picks one by kind. The equipment is copied, so that changing the
 * result leaves the zone as it is.
 */
export function cardsOfKind(role: Role, kind: Exclude<CardKind, 'itself'>): Card[] {
  const exposed = [...role.equipment.cards, ...role.publicCards];
  return {
    public: role.publicCards,
    equipment: [...role.equipment.cards],
    treasure: role.worn(CardType.CTTreasure),
    exposed,
    unguarded: exposed.filter((card) => !isGuarded(role, card)),
    wounds: role.held(SPELL.wound),
  }[kind];
}

/**
 * The values of targetSide. Any other, such as the default 0, finds no entry in isOnSide and
 * leaves the side open.
 */
const TEAM = 1;
const ENEMY = 2;
const SELF = 3;

/** The columns of a spell's filter that ask something of the target alone. */
function fitsFilter(battle: Battle, target: Role, spellId: number): boolean {
  // The three minimums are paired with STATS by index further down, so both must keep the same
  // order. A minimum of 0 asks nothing.
  const { minStrength = 0, minIntellect = 0, minSpeed = 0, ...filter } = roleFilterOf(spellId);
  const { targetIshurt, buffIds = [], invisibleBuffIds = [], heroIds, heroTag, requestRoleCard } = filter;
  const heroId = target.choice?.heroId ?? 0;
  // If a step of the spell works on unguarded cards, guarded ones must not count, or the spell
  // could be aimed at a role on whom that step finds nothing. A role under sanctuary with just a
  // cloak then has 0 cards, and a cardNum of 1 fails.
  const heedsGuards = ROWS[spellId]?.steps?.some((step: Step) => 'cards' in step && step.cards === 'unguarded');
  const cards = cardsOfKind(target, heedsGuards ? 'unguarded' : 'exposed');
  // Without a cardType, or with 0, cards of all types in the zone count.
  const count = (zoneType: number, cardType?: number) =>
    cards.filter((card) => card.zone.type === zoneType && (!cardType || card.type === cardType)).length;
  // All of buffIds are needed, one of invisibleBuffIds is enough to rule a target out, and one
  // fulfilled entry of requestRoleCard suffices. A missing heroIds or requestRoleCard asks
  // nothing, whereas an empty list would fit nobody.
  return (
    [minStrength, minIntellect, minSpeed].every((least, i) => !least || numberOf(battle, target, STATS[i]) >= least) &&
    (!targetIshurt || target.hp < numberOf(battle, target, 'maxHp')) &&
    buffIds.every((id) => target.buff(id)) &&
    ![BUFF.withdrawn, ...invisibleBuffIds].some((id) => target.buff(id)) &&
    (heroIds?.includes(heroId) ?? true) &&
    (!heroTag || !!heroConf(heroId).Tags?.includes(heroTag)) &&
    (requestRoleCard?.some(({ zoneType, cardType, cardNum }) => count(zoneType, cardType) >= cardNum) ?? true)
  );
}

/** The roles that a spell of this role may be aimed at. */
export function possibleTargets(battle: Battle, self: Role, spellId: number): Role[] {
  const { cannotSelf, targetSide = 0 } = roleFilterOf(spellId);
  const isOnSide = (target: Role) => {
    const isAlly = isKnownAlly(battle, self, target);
    return { [TEAM]: isAlly, [ENEMY]: !isAlly, [SELF]: target === self }[targetSide] ?? true;
  };
  const others = battle.others(self);
  // The first and last of the others count as neighbours: among 102, 103 and 104 an obstructed 101
  // reaches 102 and 104. Spells other than the attack are not held back.
  const isInReach = (target: Role) =>
    spellId !== SPELL.attack || !self.buff(BUFF.obstructed) || target === others[0] || target === others.at(-1);
  return battle
    .livingFrom(self)
    .filter((target) => !(cannotSelf && target === self) && isOnSide(target) && isInReach(target))
    .filter(
      (target) => fitsFilter(battle, target, spellId) && holds({ battle, self, target }, ROWS[spellId]?.targetIf),
    );
}

/**
 * Only an open combo restricts, and a card without a number fits it too. Otherwise the number must
 * rise: on a 5, another 5 fails and a 6 fits.
 */
const fitsCombo = ({ combo }: Role, { face }: Card) => !combo?.isOpen || !face.num || face.num > combo.number;

/** The cards of his hand with which a role can pay for a spell. */
export function possiblePayment(role: Role, spellId: number): Card[] {
  const { categoryType, suits, isCombo } = cardFilterOf(spellId);
  const attackCards = role.buff(BUFF.defenceAttacks) ? [SPELL.attackCard, SPELL.defenceCard] : [SPELL.attackCard];
  // The attack takes its kinds from the buff above and not from its row; every other spell goes by
  // paidWith.
  const kinds = spellId === SPELL.attack ? attackCards : ROWS[spellId]?.paidWith;
  // A missing column lets every card through, but an empty list would let none. Any categoryType
  // other than CCATTPublic picks the cards that are not public.
  return role.hand.cards.filter(
    (card) =>
      (!categoryType || card.isPublic === (categoryType === CardCategoryType.CCATTPublic)) &&
      (suits?.includes(card.face.suit) ?? true) &&
      (kinds?.includes(card.spellId) ?? true) &&
      (!isCombo || fitsCombo(role, card)),
  );
}

/**
 * StatType is an index into STATS, so 1 reads intellect. UseBaseValue compares the role's own
 * base, or 0 without one, instead of what numberOf works out. No requirements means strong enough.
 */
function isStrongEnough(battle: Battle, role: Role, needs: ReturnType<typeof spellConf>['StatReq'] = []) {
  return needs.every(({ StatType, Value, UseBaseValue }) => {
    const name = STATS[StatType];
    return (UseBaseValue ? (role.base[name] ?? 0) : numberOf(battle, role, name)) >= Value;
  });
}

/**
 * Public cards are never barred. Of the others, noBuildCards stops all, the remaining two buffs
 * only skill cards.
 */
function isBarred(battle: Battle, role: Role, card: Card): boolean {
  if (card.isPublic) return false;
  if (role.buff(BUFF.noBuildCards)) return true;
  if (card.type !== CardType.CTSkill) return false;
  const wiser = role.buff(BUFF.outwitted)?.caster;
  // Compared anew at each check, so the bar lifts when the intellects change. It takes a strictly
  // higher one: 7 against 7 bars nothing.
  const isOutwitted = wiser && numberOf(battle, wiser, 'intellect') > numberOf(battle, role, 'intellect');
  return !!(isOutwitted || role.buff(BUFF.noSkillCards));
}

/** May a role play this card of his hand in his turn? */
export function checkCard(battle: Battle, role: Role, card: Card): number {
  // The first check that fails decides the code, so their order shows in what a client is told.
  const row = ROWS[card.spellId];
  if (!row) return REFUSED.cardNotUsable;
  if (isBarred(battle, role, card)) return REFUSED.barred;
  if (card.isPublic && !fitsCombo(role, card)) return REFUSED.comboNumber;
  // Equipment is settled here by the needs of its template, not of its spell, and without asking
  // the row's `when` or `if`.
  if (isEquipment(card)) {
    if (card.type === CardType.CTArmor && role.buff(BUFF.primal)) return REFUSED.slotLocked;
    return isStrongEnough(battle, role, templateConf(card.face.template_id).StatReq) ? 0 : REFUSED.tooWeakToWear;
  }
  if (!isStrongEnough(battle, role, spellConf(card.spellId).StatReq)) return REFUSED.tooWeak;
  // Only a second card of the same spell in the role's judge zone is refused; `when` and `if` are
  // not asked here either.
  if (card.type === CardType.CTJudge) return isJudgedBy(role, card) ? REFUSED.cardNotUsable : 0;
  return row.when === 'used' && holds({ battle, self: role, target: role }, row.if) ? 0 : REFUSED.cardNotUsable;
}

export const isJudgedBy = (role: Role, card: Card) => role.judge.cards.some((other) => other.spellId === card.spellId);

/**
 * Cooldown is told before the limit of the game, and that before the limit of the turn. A missing
 * bound is Infinity. With a turn limit of 1, 0 uses pass and 1 is refused.
 */
export function checkLimit(role: Role, { spellId, row: { limit } }: Source): number {
  if (!limit) return 0;
  const uses = role.usesOf(spellId);
  if (uses.cooldown) return REFUSED.coolingDown;
  if (uses.game >= (limit.game ?? Infinity)) return REFUSED.usedUp;
  return uses.turn >= (limit.turn ?? Infinity) ? REFUSED.spellNotUsable : 0;
}

const HERO_SPELL = 3;

/** May a role cast this spell of his hero, his spirit or his equipment in his turn? */
export function checkSpell(battle: Battle, role: Role, source: Source): number {
  const { row, spellId } = source;
  const isHeroSpell = spellConf(spellId).SpellType === HERO_SPELL;
  if (row.when !== 'used' || (isHeroSpell && role.buff(BUFF.noHeroSpells))) return REFUSED.spellNotUsable;
  if (!isStrongEnough(battle, role, spellConf(spellId).StatReq)) return REFUSED.tooWeak;
  // A limit's code is non-zero and wins over the row's condition, in which the role stands as his
  // own target because none is named yet.
  return checkLimit(role, source) || (holds({ battle, self: role, target: role }, row.if) ? 0 : REFUSED.spellNotUsable);
}

/**
 * Any combo blocks the attack, open or not. With 2 attacks allowed, a role passes after 0 or 1 and
 * is refused after 2.
 */
export function checkAttack(battle: Battle, role: Role): number {
  if (role.combo) return REFUSED.wrongPhase;
  return role.attacksMade < numberOf(battle, role, 'attacks') ? 0 : REFUSED.noAttackLeft;
}
