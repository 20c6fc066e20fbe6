// What each step of a row does.
import { gameconf, logicmsg } from '#proto';
import { askOption, askRole, askSuit, askToAgree, askToChoose, askToGive, askToLay, showHero } from './asks.ts';
import { cardsOfKind, isJudgedBy } from './checks.ts';
import { MoveType, WOUND_TEMPLATE } from './conf.ts';
import { turnFaceUp } from './faceDown.ts';
import { damage, heal, lose, type Origin } from './life.ts';
import { discard, draw, move, topCards } from './moves.ts';
import { amountOf, holds, type Scope, type Source } from './numbers.ts';
import type { Flow } from './questions.ts';
import type { Lasts, NumberName, Step } from './rows/vocabulary.ts';
import { groupOf } from './sides.ts';
import type { Card, Role } from './state.ts';
import { addBuff, refresh, removeBuff } from './status.ts';
import { tellUse } from './triggers.ts';

/**
 * Interprets the steps of a row as generators, so that a step can pause on a question to a player
 * and go on with the answer. runSteps walks a list in order and hands each step to runStep, which
 * calls the life, move, status and asking helpers and goes back into runSteps for branches and
 * nested lists. The run carries who acts, who is aimed at and the spell; a nested list with
 * another target gets a copy of it. Steps pass results on through run.count, which therefore
 * reaches only those that share the same run object.
 */
const { CardType, GameStatisticsDataType: Statistic } = gameconf;
const { CNotifyOperateResult_OptType: ResultType, JudgeResultType } = logicmsg;

/** A row at work. */
export type Run = Scope & Source & { chosen: Role[] };
type StepOf<Name> = Step & { do: Name };

/**
 * The death of the one who acts ends the whole list, while a dead role named by a step only skips
 * that step. Both are checked anew before each step, since an earlier one may have killed
 * somebody. The refresh after each step tells the clients changed numbers before the next step
 * runs.
 */
export function* runSteps(run: Run, steps: Step[] = []): Flow {
  for (const step of steps) {
    if (run.self.isDead) return;
    if ('who' in step && run[step.who].isDead) continue;
    yield* runStep(run, step);
    refresh(run.battle);
  }
}

/**
 * Without a duration the base number itself changes and stops at 0: a base of 2 changed by -5
 * becomes 0. With one, the change goes to the passing numbers, which may fall below zero, so that
 * -5 is kept whole; endTurn empties those that last a turn.
 */
export function changeNumber(role: Role, name: NumberName, by: number, lasts?: Lasts) {
  const numbers = lasts ? role.passing[lasts] : role.base;
  const value = (numbers[name] ?? 0) + by;
  numbers[name] = lasts ? value : Math.max(0, value);
}

/**
 * Harm from a judge card has no role behind it. Otherwise it counts as done by whoever gave the
 * buff, and by the acting role if no buff is at work.
 */
function originOf({ battle, self, spellId, card, buff }: Run): Origin {
  return { battle, spellId, card, by: card?.type === CardType.CTJudge ? undefined : (buff?.caster ?? self) };
}

function* runStep(run: Run, step: Step): Flow {
  const { battle, self, target, spellId } = run;
  const role = 'who' in step ? run[step.who] : self;
  // A step without an amount means as many as there are; takeOrDiscard cuts Infinity down to the
  // cards on offer.
  const amount = 'amount' in step ? amountOf(run, step.amount ?? Infinity) : Infinity;
  switch (step.do) {
    case 'damage':
      return yield* damage(originOf(run), role, amount, step.kind);
    case 'lose':
      return yield* lose(originOf(run), role, amount);
    case 'heal':
      return heal(originOf(run), role, amount);
    case 'healUpTo':
      // The amount is the level to reach, so the gap is what gets healed: up to 5 from 3 hit
      // points heals 2.
      return heal(originOf(run), role, amount - role.hp);
    case 'draw':
      // The third argument counts public cards and the fourth cards of the role's own build pile,
      // so a step with a pile draws from only one of the two.
      return draw(battle, role, step.pile ? 0 : amount, step.pile ? amount : 0, { spellId });
    case 'take':
    case 'discard':
      return yield* takeOrDiscard(run, step, amount);
    case 'change':
      return changeNumber(role, step.number, amountOf(run, step.by), step.lasts);
    case 'buff':
      return addBuff(battle, role, {
        buffId: step.id,
        caster: self,
        spellId,
        stack: step.stack ?? 1,
        turns: step.turns,
      });
    case 'unbuff': {
      const buff = role.buff(step.id);
      // Kept before the buff goes, so that later steps of this run can still use the size of its
      // stack. Without such a buff the count becomes undefined.
      run.count = buff?.stack;
      return buff && removeBuff(battle, role, buff);
    }
    case 'wound':
      return move(
        battle,
        [battle.makeCard({ TemplateId: WOUND_TEMPLATE }, battle.removed)],
        role.hand,
        // Of dealt cards the log tells only the number.
        MoveType.taken,
        { spellId },
      );
    case 'faceUp':
      return yield* turnFaceUp(battle, role);
    case 'peek':
      return yield* showHero(run, role);
    case 'loot':
      // The card comes at random from the build pile of the acting role, whoever receives it.
      return move(battle, battle.shuffled(self.buildPile.cards).slice(0, 1), role.hand, MoveType.taken, { spellId });
    case 'if':
      // Either branch may be missing: runSteps takes undefined as an empty list.
      return yield* runSteps(run, holds(run, step.if) ? step.yes : step.no);
    case 'judge':
      return yield* runSteps(run, judge(run, step.suits) ? step.yes : step.no);
    case 'passOn':
      return passOn(run);
    case 'each':
      // The dead are skipped here because an earlier pass may have killed someone further down the
      // list. Each pass has its own copy of the run, so a count set for one target does not leak
      // into the next.
      for (const each of step.of === 'chosen' ? run.chosen : groupOf(battle, self, step.of))
        if (!each.isDead) yield* runSteps({ ...run, target: each }, step.steps);
      return;
    case 'anyEnemy': {
      const [enemy] = battle.shuffled(groupOf(battle, self, 'enemies'));
      if (!enemy) return;
      // The enemy is drawn by lot only now, after cast has told the use, so a second notice has to
      // show whom it hits.
      tellUse(battle, self, spellId, [enemy]);
      return yield* runSteps({ ...run, target: enemy }, step.steps);
    }
    case 'askToAgree':
      return yield* runSteps(run, (yield* askToAgree(run, target)) ? step.yes : step.no);
    // Whoever has too few public cards is not asked at all: with 1 card against a price of 2, the
    // steps for not paying run at once.
    case 'askToPay': {
      // Everybody knows how many public cards he has, but not which.
      const paid = target.publicCards.length < amount ? undefined : yield* askToGive(run, target, amount, step.cards);
      return paid ? discard(battle, paid, { spellId }) : yield* runSteps(run, step.no);
    }
    case 'askToLay':
      return yield* contest(run, step);
    case 'askOption': {
      const option = yield* askOption(run, step.options.length);
      tellUse(battle, self, spellId, [self], option);
      return yield* runSteps(run, step.options[option]);
    }
    case 'askSuit': {
      const suit = yield* askSuit(run, target);
      // Picked at random once the suit has been named. The notice carries effect 1 for a match and
      // 0 for a miss, and only a match hands the card over and runs the further steps.
      const card = battle.pick(target.publicCards);
      const isRight = card.face.suit === suit;
      tellUse(battle, self, spellId, [target], Number(isRight));
      if (!isRight) return;
      take(run, [card]);
      return yield* runSteps(run, step.yes);
    }
    case 'askRole': {
      const chosen = yield* askRole(run);
      if (!chosen) return;
      tellUse(battle, self, spellId, [chosen]);
      return yield* runSteps({ ...run, target: chosen }, step.steps);
    }
  }
}

function take({ battle, self, spellId }: Run, cards: Card[]) {
  self.count(Statistic.GSDTHandCardControl, cards.length);
  move(battle, cards, self.hand, MoveType.taken, { spellId, caster: self });
}

function* takeOrDiscard(run: Run, step: StepOf<'take' | 'discard'>, amount: number): Flow {
  const { battle, self, spellId, card } = run;
  const role = run[step.who];
  // The card at work can be taken only while it still lies in a zone of that role; if it has moved
  // on, nothing is offered.
  const itself = card?.zone.owner === role ? [card] : [];
  const offered = step.cards === 'itself' ? itself : cardsOfKind(role, step.cards);
  const count = Math.min(amount, offered.length);
  // Set even when it is 0, so that later steps don't read a count left by an earlier one. Wanting
  // 3 of 2 offered cards gives 2.
  run.count = count;
  if (!count) return;
  const cards = step.isChosen
    ? yield* askToChoose(run, offered, count, step.do)
    : battle.shuffled(offered).slice(0, count);
  if (step.do === 'take') return take(run, cards);
  // Discarding one's own cards is not counted as control over another's hand.
  if (role !== self) self.count(Statistic.GSDTHandCardControl, count);
  discard(battle, cards, { spellId, caster: self });
}

/** Turns the top card of the pile: is it of one of these suits? */
function judge({ battle, self, spellId }: Run, suits: gameconf.CardSuitType[]): boolean {
  // An empty pile counts as a miss, without any notice. Otherwise the card lies on the stack while
  // the result is told, and is put away before the steps of either branch run.
  const [card] = topCards(battle, 1);
  if (!card) return false;
  const isMet = suits.includes(card.face.suit);
  const result = isMet ? JudgeResultType.JudgeResultTypeSuccess : JudgeResultType.JudgeResultTypeFailed;
  move(battle, [card], battle.stack, MoveType.judged, { spellId });
  battle.tell({ name: 'CNotifyJudgeCard', fields: { card: card.face } });
  battle.tell({ name: 'CNotifyJudgeResult', fields: { role_id: self.id, spell_id: spellId, card: card.face, result } });
  move(battle, [card], battle.discard, MoveType.putAway, { spellId });
  return isMet;
}

function passOn({ battle, self, card, spellId }: Run) {
  // The card goes to the first of the others who isn't already judged by one like it. If there is
  // none, it stays where it is.
  const next = card && battle.others(self).find((role) => !isJudgedBy(role, card));
  if (next) move(battle, [card], next.judge, MoveType.used, { spellId });
}

function* contest(run: Run, { most, lost }: StepOf<'askToLay'>): Flow {
  const { battle, self, target, spellId } = run;
  const [own, other] = yield* askToLay(run, target, most);
  // Whoever lays nothing has a sum of 0.
  const [ownSum, otherSum] = [own, other].map((cards) => cards.reduce((sum, card) => sum + card.face.num, 0));
  // As discards, so that the log says who has laid what.
  discard(battle, [...own, ...other], { spellId });
  // This result has room for one card a side, with 0 as the id where none was laid.
  if (most === 1) {
    const datas = [self.id, own.at(0)?.face.id ?? 0, ownSum, target.id, other.at(0)?.face.id ?? 0, otherSum];
    battle.tell({
      name: 'CNotifyOperateResult',
      fields: { opt_type: ResultType.JUE_DOU_CARD_RESULT, opt_role_id: self.id, datas },
    });
  }
  // The steps run with the winner as self and the loser as target, hence the swap below. Sums of
  // 10 and 9 make the asking role the winner; equal sums run nothing.
  if (ownSum > otherSum) yield* runSteps(run, lost);
  if (ownSum < otherSum) yield* runSteps({ ...run, self: target, target: self }, lost);
}
