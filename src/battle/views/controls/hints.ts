// Which cards a beginner is told to play.
import { BattleMgr } from '../../model/battleMgr.ts';
import type { Card } from '../../model/card.ts';
import type { RoleData } from '../../model/roleData.ts';
import { SpellMaps } from '../../spells/spellMaps.ts';
import { hasTargets, isBarred, isBuild } from './activation.ts';

/** A single attack is worth it against so many public cards at most. */
const FEW_CARDS = 3;

const byNumber = (cards: readonly Card[]) => [...cards].sort((a, b) => a.num - b.num);
const weightOf = (card: Card | undefined) => card?.spell?.operateWeight ?? 0;

/** Whether it would only break the player's own shield. */
const hurtsOneself = ({ spell, spellId }: Card) =>
  spellId === SpellMaps.POJIASHU && !BattleMgr.roles.some((role) => !role.isSelf && spell?.roleFilter?.isAllow(role));

export function hintedCards(hand: readonly Card[], role: RoleData): Card[] {
  const combo = role.comboData;
  return combo?.is_open && combo.can_combo ? findComboCard(hand, role, combo.card_num) : findPromptCard(hand, role);
}

function findPromptCard(hand: readonly Card[], role: RoleData): Card[] {
  const usable = hand.filter((card) => card.spell?.activated && !isBarred(card, role));
  const best = usable.sort((a, b) => weightOf(b) - weightOf(a)).at(0);
  const attack = role.getSpell(SpellMaps.ATTACK);
  const attackWeight = attack.activated ? attack.operateWeight : 0;
  if (best && weightOf(best) > attackWeight) return hasTargets(best.spell) && !hurtsOneself(best) ? [best] : [];
  const opponent = BattleMgr.roles.find((other) => other !== role);
  return attackWeight && opponent ? findAttackCards(hand, opponent.pubCardCount) : [];
}

/** No more than the opponent could answer, and the low ones: the high ones are for the combo. */
function findAttackCards(hand: readonly Card[], opponentCards: number): Card[] {
  const attacks = hand.filter(({ spellId }) => spellId === SpellMaps.JINGONG);
  if (attacks.length === 1) return opponentCards <= FEW_CARDS ? attacks : [];
  return byNumber(attacks).slice(0, Math.max(opponentCards, 1));
}

function findComboCard(hand: readonly Card[], role: RoleData, lastNumber: number): Card[] {
  const goesOn = (card: Card) => !isBuild(card) && card.num > lastNumber && card.spell?.activated;
  const isUseful = (card: Card) => hasTargets(card.spell) && (card.spellId !== SpellMaps.ZHILIAO || role.isHurt);
  return byNumber(hand.filter((card) => goesOn(card) && isUseful(card))).slice(0, 1);
}
