/*
 * Passes the requests of a battle on to the one in the account's room and keeps no state of its
 * own. Choices of heroes and advice to partners go to methods of the battle, while the moves of
 * the game are wrapped with their name and share one path. Without a battle a request is refused,
 * except for the few that clients send late, which are dropped.
 */
import { grantWish } from '../battle/hosting/wayIn.ts';
import type { Move } from '../battle/match.ts';
import { type Feature, refuse } from '../feature.ts';
import type { Session } from '../session.ts';

const NOT_NOW = 900000;

/**
 * Refuses both an account without a room and a room in which no battle is running.
 */
const battleOf = ({ account }: Session) => account.room?.battle ?? refuse(NOT_NOW);
const play = (session: Session, move: Move) => battleOf(session).move(session, move);

/** The requests of a running battle. */
export const battle: Feature = {
  afterSignIn: grantWish,

  CReqBanHero: (answer, session) => battleOf(session).banHero(session, answer),
  CReqSelectHero: (answer, session) => battleOf(session).selectHero(session, answer),
  CReqPreSelectHero: (wish, session) =>
    battleOf(session).consult(session, (partners, one) => partners.preSelect(one, wish)),
  CReqSelectHeroRecommend: (advice, session) =>
    battleOf(session).consult(session, (partners, one) => partners.recommend(one, advice)),
  CReqUseCard: (fields, session) => play(session, { name: 'CReqUseCard', fields }),
  CReqUseSpell: (fields, session) => play(session, { name: 'CReqUseSpell', fields }),
  CReqOperate: (fields, session) => play(session, { name: 'CReqOperate', fields }),
  CReqChooseCard: (fields, session) => play(session, { name: 'CReqChooseCard', fields }),
  CReqChooseTriggerSpell: (fields, session) => play(session, { name: 'CReqChooseTriggerSpell', fields }),
  CReqFaceUpHero: (fields, session) => play(session, { name: 'CReqFaceUpHero', fields }),
  CReqPreviewSpell: (fields, session) => play(session, { name: 'CReqPreviewSpell', fields }),
  CReqChangePlayerState: (_, session) => battleOf(session).takeControlBack(session),

  // Clients cancel on timers of their own, and show a match a little longer than it lasts.
  CReqCancel(fields, session) {
    // play would refuse a request that comes just after the end, so the battle is looked for first
    // and silence is the answer.
    if (session.account.room?.battle) play(session, { name: 'CReqCancel', fields });
  },
  CReqLookHandCard(request, session) {
    session.account.room?.battle?.lookAtHand(session, request);
  },
  CReqSetNeedCard(fields, session) {
    if (session.account.room?.battle) play(session, { name: 'CReqSetNeedCard', fields });
  },

  CReqDebugCommand(command, session) {
    // Checked before the battle, so without the option the refusal is the same in and out of a
    // match.
    if (!session.world.options.debugCommands) refuse(NOT_NOW);
    battleOf(session).debug(session, command);
  },
};
