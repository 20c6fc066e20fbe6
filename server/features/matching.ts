/*
 * Turns a client's wish to queue, leave or confirm into calls on a Search. Start checks the mode,
 * team and partner and then begins the search; leaving and confirming work on the one found in
 * `account.search`. Its `check` tells the two stages apart: leaving needs it absent, confirming
 * needs it present.
 */
import { cmsg } from '#proto';
import { type Feature, refuse } from '../feature.ts';
import { modeOf } from '../gathering/admission.ts';
import { realMember } from '../gathering/member.ts';
import { currentLadders, setStars } from '../ladder.ts';
import { checkEntry, checkPartner } from '../matching/entry.ts';
import { tellPenalty } from '../matching/penalty.ts';
import { Search } from '../matching/search.ts';

const NOT_SEARCHING = 30007;
const MATCH_FOUND = 30010;
const SEARCHING_AGAIN = 30012;
const LEADER_ONLY = 30504;

/** The queue and its ready check. */
export const matching: Feature = {
  startAccount({ data }, profile) {
    // So that the first win raises the rank.
    if (profile === 'normal') for (const ladder of currentLadders(data)) setStars(ladder, 1);
  },

  afterSignIn: ({ account }) => tellPenalty(account),
  atSignOut: ({ search, data }) => search?.abandon(data.user.user_id),

  CReqStartMatch({ mode_id }, session) {
    const { account, world } = session;
    const mode = modeOf(mode_id);
    // A team formed for another mode is passed over, and the player queues alone.
    const team = account.team?.mode === mode ? account.team : undefined;
    if (team && team.leader.account !== account) refuse(LEADER_ONLY);
    checkEntry(world, account, mode, team);
    if (team) checkPartner(world, team);
    // All checks stand above this answer, so a refused request begins no search.
    session.answerNow(0);
    Search.begin(world, mode, team?.members ?? [realMember(account)]);
  },

  CReqLeaveMatch(_, session) {
    const { account } = session;
    const search = account.search ?? refuse(NOT_SEARCHING);
    // The first member counts as leader; a lone player is his own.
    if (search.members[0].account !== account) refuse(LEADER_ONLY);
    if (search.check) refuse(MATCH_FOUND);
    session.answerNow(0);
    search.end(cmsg.LeaveMatchReason.LeaveMatchReasonActive);
  },

  CReqMatchConfirm({ is_ready }, { account }) {
    const search = account.search ?? refuse(NOT_SEARCHING);
    (search.check ?? refuse(SEARCHING_AGAIN)).decide(account.data.user.user_id, is_ready);
  },
};
