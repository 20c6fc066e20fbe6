// Free play: what a role may do in his turn, and the way of a card from his hand.
import { gameconf, logicmsg } from '#proto';
import { refuse } from '../feature.ts';
import { askToForbid } from './asks.ts';
import { attack, joinCombo, strike } from './attack.ts';
import {
  cardsNamed,
  checkAttack,
  checkCard,
  checkSpell,
  demand,
  isEquipment,
  possiblePayment,
  possibleTargets,
  rolesNamed,
} from './checks.ts';
import { cardFilterOf, MoveType, NUMBERS, REFUSED, SPELL } from './conf.ts';
import { turnFaceUp } from './faceDown.ts';
import type { Move } from './match.ts';
import { discard, move } from './moves.ts';
import { sourcesOf } from './numbers.ts';
import { ask, type Flow } from './questions.ts';
import { robotPlay } from './robot.ts';
import { ROWS } from './rows/index.ts';
import { type Battle, type Card, type Role, targetsOf } from './state.ts';
import { refresh } from './status.ts';
import { runSteps } from './steps.ts';
import { cast, shownTargets } from './triggers.ts';

const { CardType } = gameconf;
const { CNotifyCardEffectResolveStep_Step: ResolveStep, CNotifyPhaseWait_Type: WaitType } = logicmsg;

/** A checked request of free play, ready to be carried out. */
type Action = () => Flow;

/** Nothing if he ends his play. In public turns the question tells how his duel went, and against whom. */
export function askForAction(
  battle: Battle,
  role: Role,
  duel?: Pick<logicmsg.CNotifyPhaseWait, 'result' | 'target_id'>,
) {
  // The answer is an action that has been checked but not carried out. The caller runs it once the
  // question is closed, so it can ask questions of its own.
  return ask<Action | undefined>(battle, role, {
    seconds: NUMBERS.playSeconds,
    say: (wait_time) => ({
      name: 'CNotifyPhaseWait',
      fields: { role_id: role.id, wait_time, type: WaitType.PLAY_CARD, ...duel },
    }),
    read: (request) => actionOf(battle, role, request),
    silent: () => undefined,
    robot: () => robotPlay(battle, role),
  });
}

export function* freePlay(battle: Battle, role: Role): Flow {
  while (!role.isDead) {
    const action = yield* askForAction(battle, role);
    // Ending his play closes the turn only when no combo is open. With one, `strike` comes first,
    // and he is asked again if he lives.
    if (!action && !role.combo) return;
    if (action) yield* action();
    if (role.combo && (!action || role.isDead || role.combo.target.isDead))
      yield* strike(battle, role, role.combo.target);
  }
}

/**
 * Undefined means that he ends his play. A request to turn up a hero who isn't face down falls
 * through to the refusal.
 */
function actionOf(battle: Battle, role: Role, request: Move): Action | undefined {
  if (request.name === 'CReqCancel') return;
  if (request.name === 'CReqFaceUpHero' && role.isFaceDown) return () => turnFaceUp(battle, role);
  if (request.name === 'CReqUseCard') return cardAction(battle, role, request.fields);
  return request.name === 'CReqUseSpell' ? spellAction(battle, role, request.fields) : refuse(REFUSED.wrongPhase);
}

const aimed = (battle: Battle, role: Role, spellId: number, targets: logicmsg.TargetData[]) =>
  rolesNamed(
    targets.map((one) => one.target_id),
    possibleTargets(battle, role, spellId),
    spellId,
  );

function cardAction(battle: Battle, role: Role, request: logicmsg.CReqUseCard): Action {
  const card = role.hand.cards.find((one) => one.face.id === request.card_id) ?? refuse(REFUSED.notInHand);
  return checkedUse(battle, role, card, request);
}

/**
 * Makes the checks at once and leaves the changes to the action it returns, so a refusal leaves
 * the question open and the card where it was.
 */
export function checkedUse(
  battle: Battle,
  role: Role,
  card: Card,
  { targets, effect_idx }: logicmsg.CReqUseCard,
): Action {
  demand(checkCard(battle, role, card));
  // A card without `effects` counts as having one option, so index 0 passes and 1 is refused; with
  // two effects 1 passes too.
  if (effect_idx >= (ROWS[card.spellId]?.effects?.length ?? 1)) refuse(REFUSED.option);
  // The filter of a piece of equipment is for its spell; putting it on takes no target.
  if (isEquipment(card) && targets.length) refuse(REFUSED.targetCount);
  const chosen = isEquipment(card) ? [] : aimed(battle, role, card.spellId, targets);
  return function* () {
    // The card joins the combo after its own steps, so these still see the combo without it.
    yield* playCard(battle, role, card, chosen, effect_idx);
    if (card.isPublic && !role.isDead) joinCombo(battle, role, card);
  };
}

function spellAction(battle: Battle, role: Role, { spell_id, cardIds, targets }: logicmsg.CReqUseSpell): Action {
  // Buffs are left out because they carry spell ids as well, but aren't spells he can choose to
  // use.
  const source = sourcesOf(battle, role).find((one) => one.spellId === spell_id && !one.buff);
  // The plain attack needs no source. Without one it goes to `attack` below instead of `cast`.
  if (spell_id === SPELL.attack) demand(checkAttack(battle, role));
  else demand(source ? checkSpell(battle, role, source) : REFUSED.noSuchSpell);
  const { targetCntMin = 0, targetCntMax = 0 } = cardFilterOf(spell_id);
  const paid = cardsNamed(cardIds, possiblePayment(role, spell_id), targetCntMin, targetCntMax);
  // Defence cards only join an attack.
  if (spell_id === SPELL.attack && !paid.some((card) => card.spellId === SPELL.attackCard)) refuse(REFUSED.wrongCard);
  const chosen = aimed(battle, role, spell_id, targets);
  // A spell without a target gets the caster himself as target, so that its row has a role to
  // read.
  const [target = role] = chosen;
  return () =>
    source ? cast(source, { battle, self: role, target }, chosen, paid) : attack(battle, role, target, paid);
}

type Forbidden = { caster_id: number; card_template_id: number };

/**
 * The use is told before the move, so clients learn whose card it is and at whom it aims before it
 * changes zones.
 */
function putOnStack(battle: Battle, role: Role, card: Card, targets: Role[], target_card_data?: Forbidden) {
  battle.tell({
    name: 'CNotifyUseCard',
    fields: { src_role_id: role.id, cards: [card.face], targets: targetsOf(targets), target_card_data },
  });
  move(battle, [card], battle.stack, MoveType.used, { spellId: card.spellId });
}

/** Asks the others who hold a forbid card, until one plays it. */
function* isForbidden(battle: Battle, user: Role, card: Card): Flow<boolean> {
  // Only cards used in the user's own turn can be forbidden, and a CTDuel card not even then. A
  // forbid card given as an answer below doesn't pass through `playCard`, so nobody is asked to
  // forbid it in turn.
  if (user !== battle.acting || card.type === CardType.CTDuel) return false;
  for (const role of battle.others(user).filter((other) => other.held(SPELL.forbid).length)) {
    const forbid = yield* askToForbid(battle, role, user, card);
    if (!forbid) continue;
    putOnStack(battle, role, forbid, [user], { caster_id: user.id, card_template_id: card.face.template_id });
    move(battle, [forbid], battle.discard, MoveType.putAway, { spellId: SPELL.forbid });
    battle.rowsRun.add(SPELL.forbid);
    return true;
  }
  return false;
}

/**
 * Takes a card over the stack to where it ends: equipment is worn, a judge card stays with its
 * player, and the rest run their steps and are discarded.
 */
export function* playCard(battle: Battle, self: Role, card: Card, chosen: Role[], effect = 0): Flow {
  const { spellId } = card;
  const row = ROWS[spellId] ?? {};
  const steps = row.effects?.[effect] ?? row.steps;
  const scope = { battle, self, target: chosen.at(0) ?? self };
  const targets = row.when === 'used' && !isEquipment(card) ? shownTargets(scope, steps, chosen) : [self];
  putOnStack(battle, self, card, targets);
  // Returns before `isForbidden`, so nobody is asked to forbid equipment.
  if (isEquipment(card)) return wear(battle, self, card);
  if (!(yield* isForbidden(battle, self, card))) {
    // It stays in his judge zone, where `sourcesOf` finds its row.
    if (card.type === CardType.CTJudge) return move(battle, [card], self.judge, MoveType.used, { spellId });
    battle.tell({
      name: 'CNotifyCardEffectResolveStep',
      fields: {
        step: ResolveStep.EFFECT,
        src_role_id: self.id,
        spell_id: spellId,
        targets: targetsOf(targets),
        cards: [card.face],
      },
    });
    battle.rowsRun.add(spellId);
    yield* runSteps({ ...scope, spellId, row, card, chosen }, steps);
  }
  // A forbidden card comes here as well, without having run its steps.
  move(battle, [card], battle.discard, MoveType.putAway, { spellId });
}

function wear(battle: Battle, role: Role, card: Card) {
  // The old piece has to go first: after the move `worn` would find the new card too and discard
  // both.
  discard(battle, role.worn(card.type));
  refresh(battle);
  role.usesOf(card.spellId).age = 0;
  move(battle, [card], role.equipment, MoveType.used, { spellId: card.spellId });
  refresh(battle);
}
