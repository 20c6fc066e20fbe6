/*
 * Passes the leader and the other member of the shared team data to their seats, and opens the
 * invitation window.
 */
import { Component } from '#engine';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import type { Team2v2Item } from './team2v2Item.ts';

/** The two seats of a team, in the ladder window. */
export class Team2v2MatchViewComp extends Component {
  hostComp!: Team2v2Item;
  memberComp!: Team2v2Item;

  updateView() {
    const team = UserDataMgr.teamData;
    this.hostComp.initData(team.leaderUserInfo);
    this.memberComp.initData(team.member);
  }

  onInvite() {
    const team = UserDataMgr.teamData;
    // Without a team, or with a full one, the tap does nothing.
    if (team.isInAnyTeam && !team.teamIsfull) WinMgr.showWin(WinMgr.LADDERINVITEWIN, WinMgr.None, team.modeId);
  }
}
