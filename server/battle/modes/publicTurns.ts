// The turn belongs to both: a duel, the use of the cards laid, the winner's combo; then both draw.
import { gameconf, logicmsg } from '#proto';
import { refuse } from '../../feature.ts';
import { comboPhase, strike, winAttack } from '../attack.ts';
import { checkCard, possibleTargets } from '../checks.ts';
import { DUEL_CARDS, heroConf, Phase, REFUSED, roleFilterOf, SPELL } from '../conf.ts';
import type { Move } from '../match.ts';
import { discard, draw } from '../moves.ts';
import { numberOf } from '../numbers.ts';
import { askForAction, checkedUse } from '../play.ts';
import { ask, type Flow, isCancel } from '../questions.ts';
import { cancel } from '../requests.ts';
import { cardMoves } from '../robot.ts';
import { ROWS } from '../rows/index.ts';
import type { Battle, Card, Role, Said } from '../state.ts';
import { comboTag } from '../status.ts';
import { trigger } from '../triggers.ts';
import { beginTurn, discardDown, endTurn } from '../turns.ts';
import { duelNotices, duelWinner, playDuel } from './duel.ts';
import type { Mode } from './mode.ts';

const { DRTWin, DRTNone } = gameconf.DuelResultType;
const { CNotifySubPhase_SubPhase: SubPhase, CNotifySubPhase_Type: Edge } = logicmsg;

/** Without a role it is everybody's phase. */
const phaseNotice = ({ phase }: Battle): Said => ({ name: 'CNotifyPhase', fields: { phase } });

function enter(battle: Battle, phase: number, sub_phase?: logicmsg.CNotifySubPhase_SubPhase) {
  battle.phase = phase;
  battle.tell(phaseNotice(battle));
  if (sub_phase !== undefined) battle.tell({ name: 'CNotifySubPhase', fields: { type: Edge.BEGIN, sub_phase } });
}

function* playRound(battle: Battle): Flow {
  const roles = battle.livingFrom(battle.first);
  enter(battle, Phase.begin);
  for (const role of roles) {
    beginTurn(battle, role);
    yield* trigger('turnBegins', { battle, self: role, target: role });
  }
  const earlierBuffs = roles.flatMap((role) => role.buffs);
  clearDuel(battle);
  enter(battle, Phase.play, SubPhase.DUEL);
  yield* playDuel(battle);
  const winner = duelWinner(battle);
  for (const role of battle.livingFrom(winner ?? battle.first)) yield* offerUse(battle, role);
  if (winner) yield* playCombo(battle, winner);
  enter(battle, Phase.draw, SubPhase.DEAL_CAD);
  for (const role of roles)
    draw(battle, role, numberOf(battle, role, 'publicDraw'), numberOf(battle, role, 'buildDraw'));
  enter(battle, Phase.end);
  for (const role of roles) yield* discardDown(battle, role);
  for (const role of roles) yield* trigger('turnEnds', { battle, self: role, target: role });
  // What the other has just laid on him is meant for his next turn.
  for (const role of roles) endTurn(battle, role, (buff) => buff.caster === role || earlierBuffs.includes(buff));
}

/** The cards lie as long as the clients show them: until the next duel. */
function clearDuel(battle: Battle) {
  const { duel } = battle;
  discard(battle, [...duel.zone.cards]);
  duel.laid.clear();
  duel.isShown = false;
  duel.comboOf = undefined;
}

function isUsable(battle: Battle, role: Role, card: Card): boolean {
  // Outside free play a client takes the card 决斗 for the question of its own duel.
  if ([...DUEL_CARDS, SPELL.duelCard].includes(card.spellId) || checkCard(battle, role, card)) return false;
  return possibleTargets(battle, role, card.spellId).length >= (roleFilterOf(card.spellId).targetCntMin ?? 0);
}

/** Where the card has options, their "cancel" comes as the option 0. */
const isRefusal = (request: Move) =>
  isCancel(request) || (request.name === 'CReqOperate' && request.fields.datas.join() === '0');

function* offerUse(battle: Battle, role: Role): Flow {
  const card = battle.duel.laid.get(role);
  if (!card || !isUsable(battle, role, card)) return;
  battle.acting = role;
  const use = yield* ask(battle, role, {
    say: (wait_time) => ({
      name: 'CAskChooseUseCard',
      fields: { wait_role: role.id, wait_time: { wait_time }, cards: [card.face], can_cancel: true },
    }),
    read(request) {
      if (isRefusal(request)) return;
      if (request.name !== 'CReqUseCard') return refuse(REFUSED.wrongPhase);
      if (request.fields.card_id !== card.face.id) refuse(REFUSED.wrongCard);
      return checkedUse(battle, role, card, request.fields);
    },
    silent: () => undefined,
    robot: () => [...cardMoves(battle, role, [card])].at(0) ?? cancel(role),
  });
  if (use) yield* use();
}

/** A won duel is a won attack. Who may not attack has his combo, but no blow. */
function* playCombo(battle: Battle, self: Role): Flow {
  const [target] = battle.others(self);
  const card = battle.duel.laid.get(self);
  if (!card) return;
  const mayAttack = () => numberOf(battle, self, 'attacks') > 0;
  battle.acting = self;
  if (mayAttack()) yield* trigger('attacked', { battle, self: target, target: self });
  yield* winAttack(battle, self, target, card, mayAttack());
  if (self.combo) battle.duel.comboOf = self;
  while (self.combo) {
    const action = yield* askForAction(battle, self, { result: mayAttack() ? DRTWin : DRTNone, target_id: target.id });
    yield* action ? action() : strike(battle, self, target, mayAttack());
  }
  for (const role of battle.roles) role.passing.attack = {};
}

/** The pile has no attack and defence cards, and some spells take no others. */
const canBePaid = (spellId: number) => ROWS[spellId]?.paidWith?.some((kind) => DUEL_CARDS.includes(kind)) ?? true;

/** It takes a wound for one more attack, and here nobody attacks with cards. */
const WAR_BLESSING = 100049;

export const publicTurns: Mode = {
  deals: (spellId) => spellId !== WAR_BLESSING,
  offers: (_, heroId) => heroConf(heroId).SpellIds?.every(canBePaid) ?? true,
  hasDuelZone: true,
  playRound,
  resumeNotices(battle, viewer) {
    if (!battle.round) return [];
    const { comboOf } = battle.duel;
    const combo = comboOf ? [comboTag(comboOf), comboPhase(comboOf)] : [];
    if (comboOf && !comboOf.combo?.isOpen) combo.push(comboPhase(comboOf, Edge.END));
    return [phaseNotice(battle), ...duelNotices(battle, viewer), ...combo];
  },
};
