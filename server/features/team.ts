import { cmsg, gameconf } from '#proto';
import type { Account } from '../account.ts';
import { checkAdmission, LEVEL_TOO_LOW, lackOf, modeOf } from '../admission.ts';
import { MODE_NOT_OPEN } from '../battle/hosting/playable.ts';
import { type Feature, refuse } from '../feature.ts';
import { inviteEverybody } from '../invitations.ts';
import { looksOf } from '../looks.ts';
import { checkEntry, hasQueue } from '../matching/entry.ts';
import { Search } from '../matching/search.ts';
import { realMember } from '../member.ts';
import { Team } from '../team.ts';

const NOT_NOW = 1010;
const NO_SUCH_PLAYER = 1014;
const NO_SUCH_TEAM = 30500;
const TEAM_FULL = 30501;
const IN_NO_TEAM = 30503;
const TEAM_SEARCHES = 30506;
const GUEST_IN_A_TEAM = 30510;
const GUEST_PLAYS = 30511;
const GUEST_OFFLINE = 30512;
const GUEST_TOO_LOW = 30513;
const RANKS_TOO_FAR = 30514;
const GUEST_LACKS_HEROES = 30515;
const INVITES_HIMSELF = 30517;
const GUEST_IN_A_ROOM = 40100;

/** Teams of two. Their search is that of the queue. */
export const team: Feature = {
  atSignOut: leaveTeam,
  // Also from somebody whose team has just ended.
  CReqTeamLeave: (_, { account }) => leaveTeam(account),

  CReqCreateTeam({ mode_id }, { account, world }) {
    const mode = modeOf(mode_id);
    if (mode.RuleType !== gameconf.GameRuleType.GRT2v2 || !hasQueue(world, mode)) refuse(MODE_NOT_OPEN);
    checkAdmission(account, mode);
    new Team(world, mode, realMember(account));
  },

  CReqTeamSendInvite({ invite_type, dest_user_id }, { account, world }) {
    const team = account.team ?? refuse(IN_NO_TEAM);
    if (team.partner) refuse(TEAM_FULL);
    const inviter_info = looksOf(account, team.mode);
    const invitation = { team_id: team.id, mode_id: team.mode.ModeId };
    if (invite_type === cmsg.CReqTeamSendInvite_InviteType.ALL_USER) {
      const msg_type = gameconf.ChatMsgType.ChatMsgTeamInvite;
      return inviteEverybody(world, account, { msg_type, sender: inviter_info, param: invitation });
    }
    const guest = world.accountOf(dest_user_id) ?? refuse(NO_SUCH_PLAYER);
    if (guest === account) refuse(INVITES_HIMSELF);
    checkGuest(guest, team);
    guest.session?.send('CNotifyTeamInvite', { inviter_info, ...invitation });
  },

  CReqTeamJoin({ team_id }, { account, world }) {
    const team = world.teams.get(team_id) ?? refuse(NO_SUCH_TEAM);
    checkAdmission(account, team.mode);
    if (team.partner) refuse(TEAM_FULL);
    if (team.isBusy) refuse(GUEST_PLAYS);
    if (!team.fitsRank(realMember(account))) refuse(RANKS_TOO_FAR);
    team.add(realMember(account));
  },

  CReqTeamPrepare({ is_prepare }, { account, world }) {
    const team = account.team ?? refuse(IN_NO_TEAM);
    if (account.search) refuse(TEAM_SEARCHES);
    if (account.room || team.leader.account === account) refuse(NOT_NOW);
    // A scripted leader starts as soon as he can.
    const starts = is_prepare && !team.leader.account;
    if (starts) checkEntry(world, account, team.mode, team);
    team.prepare(is_prepare);
    if (starts) Search.begin(world, team.mode, team.members);
  },
};

function leaveTeam({ team, data }: Account) {
  team?.remove(data.user.user_id);
}

function checkGuest(guest: Account, team: Team) {
  if (!guest.session) refuse(GUEST_OFFLINE);
  if (guest.room) refuse(guest.room.isPlaying ? GUEST_PLAYS : GUEST_IN_A_ROOM);
  if (guest.search) refuse(GUEST_PLAYS);
  if (guest.team) refuse(GUEST_IN_A_TEAM);
  const lack = lackOf(guest, team.mode);
  if (lack) refuse(lack === LEVEL_TOO_LOW ? GUEST_TOO_LOW : GUEST_LACKS_HEROES);
  if (!team.fitsRank(realMember(guest))) refuse(RANKS_TOO_FAR);
}
