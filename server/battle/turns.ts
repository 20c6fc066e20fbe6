// The course of a match from the first hands on: rounds, turns and phases.
import { gameconf, logicmsg } from '#proto';
import { refuse } from '../feature.ts';
import { cardsNamed } from './checks.ts';
import { MoveType, NUMBERS, Phase, REFUSED } from './conf.ts';
import { finish } from './life.ts';
import { discard, draw, move } from './moves.ts';
import { numberOf, type Source, sourcesOf } from './numbers.ts';
import { freePlay } from './play.ts';
import { ask, askAll, type Flow, isCancel, operated } from './questions.ts';
import { cancel, operate } from './requests.ts';
import { leastWanted } from './robot.ts';
import { leadingSide } from './sides.ts';
import { type Battle, type Buff, idsOf, type Role, type Said } from './state.ts';
import { buffNotice, refresh, removeBuff } from './status.ts';
import { trigger } from './triggers.ts';

/**
 * Runs a match from the offer to swap cards through its rounds to the finish, as generators that
 * pause whenever a player must answer. A mode may replace the round as a whole or add to the start
 * of a turn. Within a turn the phases follow a fixed order, with triggers between them that can
 * kill the acting role at any point. beginTurn and endTurn keep the bookkeeping of cooldowns,
 * lifetimes, buffs and uses for a turn, and both end with a refresh so that clients see the
 * result.
 */
const {
  CAskOperate_CommonAskType: CommonAsk,
  CAskOperate_OperateType: OperateType,
  CNotifyPhaseWait_Type: WaitType,
  CNotifyTurn_Type: TurnType,
} = logicmsg;

/**
 * This notice and the two below read the battle as it stands, so round, acting and phase must be
 * set before they are told.
 */
export const roundNotice = ({ round }: Battle): Said => ({ name: 'CNotifyGameRound', fields: { round } });
export const turnNotice = ({ acting }: Battle): Said => ({
  name: 'CNotifyTurn',
  fields: { role_id: acting.id, type: TurnType.BEGIN },
});
export const phaseNotice = ({ acting, phase }: Battle): Said => ({
  name: 'CNotifyPhase',
  fields: { role_id: acting.id, phase },
});

export function* playMatch(battle: Battle): Flow {
  yield* offerSwap(battle);
  for (const role of battle.livingFrom(battle.first))
    yield* trigger('battleStart', { battle, self: role, target: role });
  // The round is raised before it is played, so the one numbered lastRound is still played in
  // full. After it the leading side is handed to finish.
  while (battle.round < NUMBERS.lastRound) {
    battle.round++;
    battle.tell(roundNotice(battle));
    yield* (battle.mode.playRound ?? playRound)(battle);
  }
  yield* finish(battle, leadingSide(battle));
}

function* playRound(battle: Battle): Flow {
  // The list is made when the round starts, so a role killed before his turn has to be skipped
  // here.
  for (const role of battle.livingFrom(battle.first)) if (!role.isDead) yield* playTurn(battle, role);
}

/** Whoever may is asked once whether he wants other public cards. */
function* offerSwap(battle: Battle): Flow {
  yield* askAll(battle, {
    roles: battle.roles.filter((role) => role.choice?.maySwap),
    say: (wait_time, _, waited) => ({
      name: 'CAskOperate',
      fields: {
        wait_role: waited.map((role) => role.id),
        wait_data: { wait_time },
        opt_type: OperateType.COMMON,
        ask_type: CommonAsk.SHOU_QI_KA,
        can_cancel: true,
      },
    }),
    read(request, role) {
      if (isCancel(request)) return false;
      const [itemId] = operated(request);
      // Where the battle has no paySwap, any item will do; where it has one, a false answer
      // refuses the request.
      return (battle.options.paySwap?.(role.id, itemId) ?? true) || refuse(REFUSED.noSwap);
    },
    silent: () => false,
    robot: cancel,
    // As many public cards are drawn as were put back, 4 for 4, and no build cards. The pile is
    // shuffled only after the draw.
    answered(role, isWanted) {
      if (!isWanted) return;
      const cards = role.publicCards;
      move(battle, cards, battle.pile, MoveType.putAway);
      draw(battle, role, cards.length, 0);
      battle.pile.cards = battle.shuffled(battle.pile.cards);
    },
  });
}

function* playTurn(battle: Battle, role: Role): Flow {
  battle.acting = role;
  battle.tell(turnNotice(battle));
  const scope = { battle, self: role, target: role };
  const isJudged = ({ card }: Source) => card?.zone.type === gameconf.CardZoneType.CZTJudge;
  /** A role that has died goes through no more phases. */
  const enters = (phase: number) => {
    if (role.isDead) return false;
    battle.phase = phase;
    battle.tell(phaseNotice(battle));
    return true;
  };
  enters(Phase.begin);
  beginTurn(battle, role);
  if (battle.mode.turnBegins) yield* battle.mode.turnBegins(battle, role);
  // The same moment is triggered twice with opposite filters: first for all but the judge zone,
  // then for the cards in it, so that no source runs in both.
  yield* trigger('turnBegins', scope, (source) => !isJudged(source));
  // The zone is looked at before entering, so without cards in it no judge phase is told.
  if (role.judge.cards.length && enters(Phase.judge)) yield* trigger('turnBegins', scope, isJudged);
  if (enters(Phase.play)) yield* freePlay(battle, role);
  // Drawing comes after playing, so these cards come too late for the play phase just ended.
  if (enters(Phase.draw)) draw(battle, role, numberOf(battle, role, 'publicDraw'), numberOf(battle, role, 'buildDraw'));
  if (enters(Phase.end)) yield* discardDown(battle, role);
  yield* trigger('turnEnds', scope);
  // Reached even if the role has died, since the uses and passing numbers of the others must be
  // reset too.
  endTurn(battle, role);
}

export function beginTurn(battle: Battle, role: Role) {
  // Cooldowns run by the turns of their owner: one of 2 falls to 1 at his next turn and to 0 at
  // the one after.
  for (const uses of role.allUses) uses.cooldown = Math.max(0, uses.cooldown - 1);
  // Only cards with a lifetime grow older. With a lifetime of 3 a piece reaches age 1, then 2, and
  // is discarded at the start of the third turn.
  for (const { row, card, spellId } of sourcesOf(battle, role))
    if (card && row.limit?.lifetime && ++role.usesOf(spellId).age >= row.limit.lifetime)
      discard(battle, [card], { spellId });
  refresh(battle);
}

export function endTurn(battle: Battle, role: Role, countsDown: (buff: Buff) => boolean = () => true) {
  // removeBuff puts a new list in place of role.buffs, so this loop goes on over the old one and
  // skips nobody. Buffs without turns stay; one with 2 turns is told with 1 left, one with 1 is
  // removed.
  for (const buff of role.buffs) {
    if (!buff.turns || !countsDown(buff)) continue;
    buff.turns--;
    if (buff.turns) battle.tell(buffNotice(role, buff));
    else removeBuff(battle, role, buff);
  }
  role.attacksMade = 0;
  // All roles are reset, not just the acting one, as the others may have used spells in this turn
  // as well.
  for (const each of battle.roles) {
    each.passing.turn = {};
    for (const uses of each.allUses) uses.turn = 0;
  }
  refresh(battle);
}

export function* discardDown(battle: Battle, role: Role): Flow {
  const excess = () => role.hand.cards.length - numberOf(battle, role, 'handLimit');
  // Counted anew after each answer, as he may give fewer than asked: with 9 cards and a limit of
  // 6, giving 1 of 3 leads to a question for 2.
  for (let count = excess(); count > 0; count = excess()) {
    const spare = () => leastWanted(battle, role).slice(0, count);
    const cards = yield* ask(battle, role, {
      say: (wait_time) => ({
        name: 'CNotifyPhaseWait',
        fields: { role_id: role.id, wait_time, type: WaitType.DISCARD, discard_count: count },
      }),
      // He can't decline. If he stays silent, the cards he is likely to miss least go instead.
      read: (request) =>
        isCancel(request) ? refuse(REFUSED.mustDiscard) : cardsNamed(operated(request), role.hand.cards, 1, count),
      silent: spare,
      robot: () => operate(role, idsOf(spare())),
    });
    discard(battle, cards);
  }
}
