// The duel of a public turn: both lay a card unseen, and the cards are shown together.
import { gameconf, logicmsg } from '#proto';
import { refuse } from '../../feature.ts';
import { cardsNamed } from '../checks.ts';
import { DUEL_CARDS, MoveType, REFUSED, SPELL } from '../conf.ts';
import { move } from '../moves.ts';
import { askAll, type Flow, operated } from '../questions.ts';
import { operate } from '../requests.ts';
import { highestFirst } from '../robot.ts';
import { type Battle, type Card, facesOf, type Role, type Said } from '../state.ts';

const { DRTWin, DRTLose, DRTDraw } = gameconf.DuelResultType;

/** The `ask_type` of the question for a card. */
const ASKS_CARD = 2;

const isDuelCard = (card: Card) => DUEL_CARDS.includes(card.spellId);

/** Any card beats none, a duel card any other, and each kind of them one other kind. Between equals the higher number wins. */
export function beats(card: Card | undefined, other: Card | undefined): boolean {
  if (!card || !other) return !!card;
  if (isDuelCard(card) !== isDuelCard(other)) return isDuelCard(card);
  if (!isDuelCard(card) || card.spellId === other.spellId) return card.face.num > other.face.num;
  return DUEL_CARDS[(DUEL_CARDS.indexOf(card.spellId) + 1) % DUEL_CARDS.length] === other.spellId;
}

/** Nobody in a draw. */
export function duelWinner({ roles, duel }: Battle): Role | undefined {
  return roles.find((role) => roles.some((other) => beats(duel.laid.get(role), duel.laid.get(other))));
}

function resultNotice(battle: Battle): Said {
  const winner = duelWinner(battle);
  const data = battle.roles.map((role) => {
    const decided = role === winner ? DRTWin : DRTLose;
    return { roleId: role.id, result: winner ? decided : DRTDraw, card: battle.duel.laid.get(role)?.face };
  });
  return { name: 'CNotifyDuelResult', fields: { data } };
}

/** Any of his duel cards, so that nobody can foresee it; without one his highest card. */
function cardToLay(battle: Battle, role: Role): Card {
  const cards = role.publicCards.filter(isDuelCard);
  return cards.length ? battle.pick(cards) : highestFirst(role.publicCards)[0];
}

/** Who has no public card lays none. */
export function* playDuel(battle: Battle): Flow {
  const { round, duel } = battle;
  yield* askAll(battle, {
    roles: battle.roles.filter((role) => role.publicCards.length),
    say: (wait_time, _, waited) => ({
      name: 'CAskOperate',
      fields: {
        wait_role: waited.map((role) => role.id),
        wait_data: { wait_time },
        opt_type: logicmsg.CAskOperate_OperateType.SPELL,
        spell_id: SPELL.duel,
        ask_type: ASKS_CARD,
        datas: [round],
      },
    }),
    read(request, role) {
      const [answered, ...ids] = operated(request);
      return answered === round ? cardsNamed(ids, role.publicCards, 1)[0] : refuse(REFUSED.wrongPhase);
    },
    silent: (role) => cardToLay(battle, role),
    robot: (role) => operate(role, [round, cardToLay(battle, role).face.id]),
    answered(role: Role, card: Card) {
      duel.laid.set(role, card);
      move(battle, [card], duel.zone, MoveType.duel);
    },
  });
  duel.isShown = true;
  battle.tell({ name: 'CNotifyShowCard', fields: { cards: facesOf([...duel.laid.values()]) } });
  battle.tell(resultNotice(battle));
}

/** The duel as far as it has come. A client's row takes cards only from moves; these come from no zone, to count nowhere. */
export function duelNotices(battle: Battle, viewer: Role): Said[] {
  const { zone, laid, isShown } = battle.duel;
  const moves = [...laid].map(([role, card]): Said => {
    const cards = role === viewer && card.zone === zone ? [card.face] : [];
    const data = { type: MoveType.duel, to_zone_id: zone.id, src_role_id: role.id, cards, total_card_count: 1 };
    return { name: 'CNotifyMoveCard', fields: { data } };
  });
  return isShown ? [...moves, resultNotice(battle)] : moves;
}
