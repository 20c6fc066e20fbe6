/*
 * Answers the requests that make, fill and leave a team of two, and lets its partner get ready.
 * The team lives on the account as account.team, which later requests read, and in world.teams,
 * where a joining player finds it by id. A real leader's start isn't handled here; the search is
 * begun here just for a scripted leader, once his partner is ready.
 */
import { cmsg, gameconf } from '#proto';
import type { Account } from '../account.ts';
import { type Feature, refuse } from '../feature.ts';
import { checkAdmission, MODE_NOT_OPEN, modeOf } from '../gathering/admission.ts';
import { GUEST_PLAYS, guestOf, inviteEverybody } from '../gathering/invitations.ts';
import { realMember } from '../gathering/member.ts';
import { acceptTeam } from '../gathering/scriptedFriends.ts';
import { Team } from '../gathering/team.ts';
import { checkEntry, hasQueue } from '../matching/entry.ts';
import { Search } from '../matching/search.ts';
import { looksOf } from '../people/looks.ts';

const NOT_NOW = 1010;
const NO_SUCH_TEAM = 30500;
const TEAM_FULL = 30501;
const IN_NO_TEAM = 30503;
const TEAM_SEARCHES = 30506;
const RANKS_TOO_FAR = 30514;

/** Teams of two. Their search is that of the queue. */
export const team: Feature = {
  atSignOut: leaveTeam,
  // Also from somebody whose team has just ended.
  CReqTeamLeave: (_, { account }) => leaveTeam(account),

  CReqCreateTeam({ mode_id }, { account, world }) {
    const mode = modeOf(mode_id);
    // A mode for two sides of two that has no queue is refused as well, since a team has nothing
    // else to do than search.
    if (mode.RuleType !== gameconf.GameRuleType.GRT2v2 || !hasQueue(world, mode)) refuse(MODE_NOT_OPEN);
    checkAdmission(account, mode);
    // Nothing is returned or stored here: making the Team is what ties it to its leader.
    new Team(world, mode, realMember(account));
  },

  CReqTeamSendInvite({ invite_type, dest_user_id }, { account, world }) {
    const team = account.team ?? refuse(IN_NO_TEAM);
    if (team.partner) refuse(TEAM_FULL);
    const inviter_info = looksOf(account, team.mode);
    const invitation = { team_id: team.id, mode_id: team.mode.ModeId };
    if (invite_type === cmsg.CReqTeamSendInvite_InviteType.ALL_USER) {
      const msg_type = gameconf.ChatMsgType.ChatMsgTeamInvite;
      return inviteEverybody(world, account, team.mode, { msg_type, param: invitation });
    }
    const guest = guestOf(world, account, dest_user_id, team.mode);
    // The ranks are compared before anything is sent, and once more when the guest joins.
    if (!team.fitsRank(guest)) refuse(RANKS_TOO_FAR);
    if (guest.account) guest.account.session?.send('CNotifyTeamInvite', { inviter_info, ...invitation });
    else acceptTeam(world, team, guest.looks);
  },

  CReqTeamJoin({ team_id }, { account, world }) {
    const team = world.teams.get(team_id) ?? refuse(NO_SUCH_TEAM);
    checkAdmission(account, team.mode);
    if (team.partner) refuse(TEAM_FULL);
    // The place is free here, but the leader may be occupied without a partner.
    if (team.isBusy) refuse(GUEST_PLAYS);
    if (!team.fitsRank(realMember(account))) refuse(RANKS_TOO_FAR);
    team.add(realMember(account));
  },

  CReqTeamPrepare({ is_prepare }, { account, world }) {
    const team = account.team ?? refuse(IN_NO_TEAM);
    if (account.search) refuse(TEAM_SEARCHES);
    // Only the partner gets ready, and not while he sits in a room. The leader shows his readiness
    // by starting.
    if (account.room || team.leader.account === account) refuse(NOT_NOW);
    // A scripted leader starts as soon as he can.
    const starts = is_prepare && !team.leader.account;
    // Checked before prepare, so a refused entry leaves the partner's readiness as it was.
    if (starts) checkEntry(world, account, team.mode, team);
    team.prepare(is_prepare);
    if (starts) Search.begin(world, team.mode, team.members);
  },
};

/**
 * Does nothing for an account without a team, which matters because it also runs at sign-out.
 */
function leaveTeam({ team, data }: Account) {
  team?.remove(data.user.user_id);
}
