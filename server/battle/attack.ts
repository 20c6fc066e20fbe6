// An attack: the exchange of attack and defence cards, the combo and the strike.
import { gameconf, logicmsg } from '#proto';
import { askToGive } from './asks.ts';
import { BUFF, MoveType, SPELL } from './conf.ts';
import { damage } from './life.ts';
import { move } from './moves.ts';
import { numberOf } from './numbers.ts';
import type { Flow } from './questions.ts';
import type { Battle, Card, Role, Said } from './state.ts';
import { comboTag, refresh } from './status.ts';
import { changeNumber } from './steps.ts';
import { shownNumber, tellUse, trigger } from './triggers.ts';

const {
  CNotifyOperateResult_OptType: ResultType,
  CNotifySubPhase_SubPhase: SubPhase,
  CNotifySubPhase_Type: Edge,
  CNotifyUpdatePKResultData_UpdateType: PkUpdate,
} = logicmsg;

/**
 * Goes with the moves of the cards and, spread into an asker, makes the question for defence cards
 * name the attack as its spell.
 */
const CAUSE = { spellId: SPELL.attack };

/**
 * The result is seen from the attacker's side: `is_win` is true when the attack was not blocked.
 */
export const attackResult = (role: Role, target: Role, is_win: boolean): Said => ({
  name: 'CNotifyUpdatePKResultData',
  fields: { role_id: role.id, dest_role_id: target.id, is_win },
});

export const comboPhase = (role: Role, type = Edge.BEGIN): Said => ({
  name: 'CNotifySubPhase',
  fields: { role_id: role.id, type, sub_phase: SubPhase.COMBO },
});

export function* attack(battle: Battle, self: Role, target: Role, cards: Card[]): Flow {
  tellUse(battle, self, SPELL.attack, [target]);
  // The cards lie on the stack while the attack is settled and are put away below on each path,
  // also when somebody died.
  move(battle, cards, battle.stack, MoveType.used, CAUSE);
  // Counted before any trigger runs, so a blocked or broken-off attack counts as well.
  self.attacksMade++;
  refresh(battle);
  yield* trigger('attacked', { battle, self: target, target: self });
  // The trigger may have killed either of them; then no defence is asked for and no result is
  // told.
  const isOff = self.isDead || target.isDead;
  const isBlocked = isOff || (yield* defend(battle, self, target, cards.length));
  move(battle, cards, battle.discard, MoveType.putAway, CAUSE);
  // Dropped only after the defence was worked out, and before the early return, so that nothing
  // meant for this attack reaches the next.
  for (const role of [self, target]) role.passing.attack = {};
  if (isOff) return;
  battle.tell(attackResult(self, target, !isBlocked));
  if (isBlocked) return yield* trigger('attackBlocked', { battle, self, target });
  // An attack with several cards still opens the combo with the first alone.
  yield* winAttack(battle, self, target, cards[0]);
}

/** Opens the combo, which begins with that card. */
export function* winAttack(battle: Battle, self: Role, target: Role, card: Card, hasBlow = true): Flow {
  self.count(gameconf.GameStatisticsDataType.GSDTPKWin);
  refresh(battle);
  yield* trigger('attackWon', { battle, self, target });
  yield* trigger('beaten', { battle, self: target, target: self });
  // With either buff there is no combo, and the strike follows at once. Otherwise this returns
  // with the combo open and no blow dealt yet.
  if (self.buff(BUFF.primal) || self.buff(BUFF.frozen)) return yield* strike(battle, self, target, hasBlow);
  self.combo = { target, cards: [card], number: 0, isOpen: true };
  battle.tell(comboTag(self));
  battle.tell(comboPhase(self));
}

/** Does the defender block so many attack cards? Those that he is spared are shown as a virtual card. */
function* defend(battle: Battle, attacker: Role, defender: Role, count: number): Flow<boolean> {
  const tellResult = (opt_type: logicmsg.CNotifyOperateResult_OptType, cards: number) =>
    battle.tell({ name: 'CNotifyOperateResult', fields: { opt_type, opt_role_id: defender.id, datas: [cards] } });
  // One attack card with 1 more demanded makes 2. If the defender's own number is -1 he needs 1
  // card, and the 1 he is spared is shown as virtual.
  const demanded = count + shownNumber(battle, attacker, 'defenceDemanded', defender);
  const needed = Math.max(0, demanded + numberOf(battle, defender, 'defenceNeeded', attacker));
  if (needed < demanded) tellResult(ResultType.VIRTUAL_PK_CARD, demanded - needed);
  // Nothing needed means blocked without a question.
  if (!needed) return true;
  const cards = yield* askToGive({ battle, self: attacker, ...CAUSE }, defender, needed, [SPELL.defenceCard]);
  // He declined or let his time run out, so the attack gets through.
  if (!cards) return false;
  move(battle, cards, battle.discard, MoveType.discarded, CAUSE);
  tellResult(ResultType.FANG_SHOU_CARD_COUNT, needed);
  return true;
}

/** A public card that was played in a combo lengthens it. */
export function joinCombo(battle: Battle, role: Role, card: Card) {
  const { combo } = role;
  if (!combo) return;
  combo.cards.push(card);
  // A card whose number is 0 leaves the last number of the combo standing.
  combo.number = card.face.num || combo.number;
  changeNumber(role, 'attack', 1, 'strike');
  battle.tell(comboTag(role));
  refresh(battle);
}

/**
 * May be called again without harm: a closed combo sends nothing. The combo itself stays on the
 * role until the strike drops it.
 */
export function closeCombo(battle: Battle, role: Role) {
  if (!role.combo?.isOpen) return;
  role.combo.isOpen = false;
  battle.tell(comboTag(role));
  battle.tell(comboPhase(role, Edge.END));
}

/**
 * Only sends word to the clients; the state of the battle is left alone.
 */
export function forgetAttack(battle: Battle, role: Role) {
  battle.tell({ name: 'CNotifyUpdatePKResultData', fields: { role_id: role.id, update_type: PkUpdate.RESET } });
}

/** Ends a won attack; the blow falls if both still live. */
export function* strike(battle: Battle, self: Role, target: Role, hasBlow = true): Flow {
  closeCombo(battle, self);
  // Decided once before the damage, so the hit still triggers when the blow kills the target.
  const isDealt = hasBlow && !self.isDead && !target.isDead;
  if (isDealt) {
    tellUse(battle, self, SPELL.strike, [target]);
    yield* damage({ battle, by: self, spellId: SPELL.strike }, target, numberOf(battle, self, 'attack'), 'physical');
  }
  // Cleared after the damage has read the attack number, but before the trigger, so a combo begun
  // by that trigger would not be wiped here.
  self.combo = undefined;
  self.passing.strike = {};
  refresh(battle);
  if (isDealt) yield* trigger('attackHit', { battle, self, target });
  forgetAttack(battle, self);
}
